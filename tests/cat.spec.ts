/*
 * Tries the category screen in its different layouts: links to goods lists, tabs that load goods
 * page by page, and putting goods into the cart from their row or from a pop-up. Two fixtures
 * carry the tests: `show` sets the layout in the mall's state and loads the app afresh, and `idOf`
 * turns a category's name into the id used in addresses and requests. Changes to goods, stock or
 * answers are made in the mall before the step that reads them.
 */
import type { Page } from '@playwright/test'
import { everyCategory } from '../demo/mall/state/categories'
import { listOf } from '../src/shell/utils'
import { ApiTable, test as base, button, expect, go, hold, rewrite, row, signIn, tab } from './app'
import { drag } from './finger'

const { cat_list, goods_list, goods_detail } = ApiTable.default
const { add_cart, sub_cart } = ApiTable.cart

interface Categories {
  /** Opens the category screen anew, in one of its layouts, at a category given by its name. */
  show: (cat_style: number, category?: string) => Promise<void>
  /**
   * Looks through top and lower categories alike and takes the first of that name; a name that
   * does not exist throws. The id comes as text, as addresses and requests carry it.
   */
  idOf: (name: string) => string
}
const test = base.extend<Categories>({
  idOf: ({ mall }, use) =>
    use((name) => String(everyCategory(mall.state.categories).find((each) => each.name === name)!.id)),
  show: ({ page, open, mall, idOf }, use) =>
    use(async (cat_style, category) => {
      mall.state.stores[0]!.cat_style = cat_style
      // The app's routes sit behind a '#', and going to an address that differs just there would
      // not load the page again. The detour makes the app start anew and read the layout.
      await page.goto('about:blank')
      await open(`/goods/cat${category ? `?cat_id=${idOf(category)}` : ''}`, { as: 1 })
    }),
})

/**
 * Layouts with sub-categories can have two tabs selected at once, which is why many tests take the
 * first.
 */
const chosen = (page: Page) => page.getByRole('tab', { selected: true })

/** Pulls the goods up by so many px. */
const pull = (page: Page, far: number) => drag(page, [250, 600], [250, 600 - far])

test('categories lead to their goods in every layout that shows no goods itself', async ({
  page,
  show,
  idOf,
}) => {
  // For each layout, the links that must be on the screen when it is opened at '茶饮咖啡'.
  const cases: [cat_style: number, categories: string[]][] = [
    [1, ['茶饮咖啡', '茶叶', '节日礼盒与企业团购定制']],
    [2, ['茶叶']],
    [3, ['茶饮咖啡', '叶菜']],
    [4, ['酒水饮料']],
    [7, ['咖啡', '绿茶']],
  ]
  for (const [cat_style, categories] of cases) {
    await show(cat_style, '茶饮咖啡')
    for (const name of categories) {
      await page.getByRole('link', { name, exact: true }).click()
      // The layout goes along as the message of a failure. The '$' keeps a longer id that begins
      // with the same digits from passing.
      await expect(page, `${cat_style}`).toHaveURL(new RegExp(`/goods/list\\?cat_id=${idOf(name)}$`))
      await page.goBack()
    }
  }
  await show(4)
  await page.getByRole('link', { name: '时令鲜果的活动' }).click()
  await expect(page).toHaveURL(/page_id=2$/)

  // None of them leads anywhere, in the mall's own way of writing that.
  await rewrite(page, cat_list, ({ list }) =>
    listOf(list).map((cat) => Object.assign(cat, { advert_url: [] })),
  )
  await show(4)
  // The selected tab shows that the screen was still drawn, although an empty list stands where an
  // address is expected.
  await expect(chosen(page)).toBeVisible()
})

test('a link chooses the category; Back finds the one that was chosen since', async ({
  page,
  show,
  idOf,
}) => {
  for (const cat_style of [2, 4, 5, 6, 7, 8]) {
    await test.step(`layout ${cat_style}`, async () => {
      await show(cat_style, '茶饮咖啡')
      await expect(chosen(page).first()).toHaveText('茶饮咖啡')
      await tab(page, '烘焙零食').click()
      await go(page, '/goods/search')
      // Makes sure that the category screen has really been left before Back is tried.
      await page.getByRole('search').waitFor()
      await page.goBack()
      await expect(chosen(page).first()).toHaveText('烘焙零食')
      // Below the top categories there is nothing to choose: the first one it is.
      await go(page, `/goods/cat?cat_id=${idOf('咖啡')}`)
      await expect(chosen(page).first()).toHaveText('时令鲜果')
    })
  }
})

test('the column of layout 4 begins where it was left, also for the next user', async ({
  page,
  show,
  mall,
}) => {
  await show(4)
  await tab(page, '烘焙零食').click()
  // The refused cart is the way to the login, where somebody else signs in. The empty cart seen
  // next shows that the login is through.
  mall.force(ApiTable.cart.list, { code: 401 })
  await go(page, '/checkout/cart')
  await expect(page).toHaveURL(/account\/login/)
  await signIn(page, '13800000003')
  await expect(page.getByText('购物车还是空的哦')).toBeVisible()
  await go(page, '/goods/cat')
  await expect(chosen(page)).toHaveText('烘焙零食')
  // The categories were loaded again along the way, so the chosen tab was kept in spite of that
  // and not for want of a new answer.
  expect(mall.sent(cat_list).length).toBeGreaterThan(2)
})

test('goods are asked for page by page, up to an empty one', async ({ page, show, mall, idOf }) => {
  await show(5)
  await expect(row(page, '洛川红富士')).toContainText('已售137')
  // A single request, all its values text: the second page is not asked for before it is needed.
  expect(mall.sent(goods_list)).toEqual([{ cat_id: '', page: '1', sort: '0', sort_type: '-1', goods_id: '' }])

  await tab(page, '烘焙零食').click()
  await expect(page.getByText('- 没有更多了 -')).toBeVisible()
  await tab(page, '坚果蜜饯').click()
  await expect(page.getByRole('article')).toHaveCount(2)
  // Choosing a sub-category leaves its parent selected, so two tabs are chosen at once.
  await expect(tab(page, '烘焙零食')).toHaveAttribute('aria-selected', 'true')
  await page.getByText('- 没有更多了 -').waitFor()
  const asked = mall.sent(goods_list).map(({ cat_id, page }) => [cat_id, page])
  // Two requests for each category: page 1 brings the goods, page 2 comes back empty, and that is
  // how the end is known.
  expect(asked.slice(-4)).toEqual([
    [idOf('烘焙零食'), '1'],
    [idOf('烘焙零食'), '2'],
    [idOf('坚果蜜饯'), '1'],
    [idOf('坚果蜜饯'), '2'],
  ])
})

test('a late answer brings no goods of the category before; a failed page can be asked for again', async ({
  page,
  show,
  mall,
}) => {
  await show(8, '烘焙零食')
  // With the end reached no further page is pending, so the answer held next belongs to the
  // category tapped next.
  await page.getByText('- 没有更多了 -').waitFor()
  let answer = () => {}
  mall.force(goods_list, new Promise<void>((resolve) => (answer = resolve)))
  await tab(page, '坚果蜜饯').click()
  // The overlay keeps fingers away; a screen reader's click still arrives.
  await tab(page, '糖果巧克力').dispatchEvent('click')
  await row(page, '黑巧克力').waitFor()
  // The wait begins before the release, or a quick answer could slip by unseen.
  const late = page.waitForResponse((response) => response.url().includes(goods_list))
  answer()
  await late
  // The one article is the chocolate; the late answer's two goods must not join it.
  await expect(page.getByRole('article')).toHaveCount(1)
  await page.getByText('- 没有更多了 -').waitFor()

  mall.force(goods_list, { code: 1, msg: '活动太火爆了' })
  await tab(page, '坚果蜜饯').click()
  await expect(page.locator('.van-toast')).toHaveText('活动太火爆了')
  await page.getByRole('button', { name: '轻触重试' }).click()
  await expect(row(page, '每日坚果')).toBeVisible()
})

test('layout 6 narrows to a sub-category, and leads on to the next category when pulled up', async ({
  page,
  show,
}) => {
  await show(6, '烘焙零食')
  await page.getByText('上拉浏览「服饰鞋包」').waitFor()
  await tab(page, '坚果蜜饯').click()
  await expect(page.getByRole('article')).toHaveCount(2)

  const box = button(page, '全部下级分类')
  await box.click()
  await button(page, '全部').click()
  await expect(row(page, '黄油可颂')).toBeVisible()
  await expect(box).toHaveAttribute('aria-expanded', 'true')
  // The open box counts as a step of its own: Back closes it and stays on the screen.
  await page.goBack()
  await expect(box).toHaveAttribute('aria-expanded', 'false')

  await tab(page, '时令鲜果').click()
  const hint = page.getByText('上拉浏览「生鲜时蔬」')
  // Goods arrive page by page, so the last article keeps moving down. Each try scrolls to the
  // current last one, and the short timeout lets the next try start soon.
  await expect(async () => {
    await page.getByRole('article').last().scrollIntoViewIfNeeded()
    await expect(hint).toBeVisible({ timeout: 200 })
  }).toPass()
  // Above the column's end a pull only scrolls.
  await page.getByRole('article').first().scrollIntoViewIfNeeded()
  await pull(page, 300)
  await expect(chosen(page).first()).toHaveText('时令鲜果')
  await hint.scrollIntoViewIfNeeded()
  // At the end of the column 120 px are too little to move on, and the 200 px below are enough.
  await pull(page, 120)
  await expect(chosen(page).first()).toHaveText('时令鲜果')
  await pull(page, 200)
  await expect(chosen(page).first()).toHaveText('生鲜时蔬')

  await tab(page, '节日礼盒与企业团购定制').click()
  await expect(page.getByText('暂无商品')).toBeVisible()
  // The same 200 px that led on before change nothing here.
  await pull(page, 200)
  await expect(chosen(page).first()).toHaveText('节日礼盒与企业团购定制')
})

test('layout 8 centres the chosen category; one without sub-categories shows no goods', async ({
  page,
  show,
}) => {
  await show(8)
  await tab(page, '数码家电').click()
  // The middle of the tab across the screen: with left 160 and width 70 it is 195. It is polled,
  // as the row may still be scrolling.
  const middle = () =>
    tab(page, '数码家电').evaluate((entry) => {
      const { left, width } = entry.getBoundingClientRect()
      return Math.round(left + width / 2)
    })
  await expect.poll(middle).toBe(195)
  await tab(page, '图书文具').click()
  await expect(page.getByText('- 暂无下级分类 -')).toBeVisible()
  await expect(page.getByRole('article')).toHaveCount(0)
})

test('goods without specifications go into and out of the cart from their row', async ({
  page,
  show,
  mall,
}) => {
  const held = () => mall.state.cart.filter(({ member_id }) => member_id === 1).map(({ num }) => num)
  await show(6, '烘焙零食')
  const nuts = row(page, '每日坚果')
  const count = nuts.getByRole('group', { name: '数量' })
  const plus = nuts.getByRole('button', { name: '增加' })
  const minus = nuts.getByRole('button', { name: '减少' })
  await expect(minus).toBeHidden()
  await plus.click()
  await expect(count).toHaveText('1')
  await plus.click()
  await expect(count).toHaveText('2')
  // One line of two pieces, not two lines of one.
  expect(held()).toEqual([2])
  expect(mall.sent(add_cart)[0]).toEqual({
    goods_id: '26',
    attr: '[{"attr_group_id":1,"attr_id":1}]',
    num: '1',
  })

  mall.force(add_cart, { code: 1, msg: '商品已下架' })
  await plus.click()
  await expect(page.getByText('商品已下架')).toBeVisible()
  // The refused piece must not stay in the count. A '−' that is lost leaves it at 2 as well, and
  // the next one takes it to 1.
  await expect(count).toHaveText('2')
  mall.force(sub_cart, 'lost')
  await minus.click()
  await expect(count).toHaveText('2')
  await minus.click()
  await expect(count).toHaveText('1')
  await minus.click()
  await expect(minus).toBeHidden()
  // At nothing the line itself is gone from the cart, rather than staying with a 0.
  await expect.poll(held).toEqual([])
})

test('of more taps than the mall has pieces, as many count as there are', async ({ page, show, mall }) => {
  // Set before the screen is opened: three pieces are left of the nuts, and five taps follow.
  mall.state.goods.find(({ id }) => id === 26)!.combinations[0]!.num = 3
  await show(6, '烘焙零食')
  const nuts = row(page, '每日坚果')
  // Held so that all five taps are made before the mall can say that there are too few.
  const answer = hold(mall, add_cart)
  for (let taps = 0; taps < 5; taps++) await nuts.getByRole('button', { name: '增加' }).click()
  answer()
  await expect(page.getByText('库存不足')).toBeVisible()
  await expect(nuts.getByRole('group', { name: '数量' })).toHaveText('3')
  expect(mall.state.cart.find(({ member_id, goods_id }) => member_id === 1 && goods_id === 26)?.num).toBe(3)
  // The set folds equal values together: however many requests went out, each was for one piece.
  expect(new Set(mall.sent(add_cart).map(({ num }) => num))).toEqual(new Set(['1']))
})

test('for goods with specifications a pop-up prices the choice and adds one piece', async ({
  page,
  show,
  mall,
}) => {
  await show(8)
  const popup = page.getByRole('dialog', { name: /水蜜桃|草莓/ })
  // Finds the specifications and the pop-up's own '加入购物车' alike, as both are buttons in it.
  const value = (name: string) => popup.getByRole('button', { name, exact: true })
  mall.force(goods_detail, { code: 1, msg: '商品已下架' })
  await row(page, '水蜜桃').getByRole('button', { name: '选规格' }).click()
  // The first tap uses up the forced refusal and opens nothing; the second gets the real answer.
  await row(page, '水蜜桃').getByRole('button', { name: '选规格' }).click()
  await expect(popup).toContainText('￥68.00')
  await expect(popup.getByText('规格 :')).toBeVisible()

  await value('12个装').click()
  // Choosing a size greys the packings that cannot be had with it, before anything is put in the
  // cart.
  await expect(value('礼盒包装')).toBeDisabled()
  // One group is still open, so this asks for the rest instead of adding. The price moves from 68
  // to 96 once the choice is complete.
  await value('加入购物车').click()
  await expect(page.getByText('请选择规格')).toBeVisible()
  await value('不需要').click()
  await expect(popup).toContainText('￥96.00')
  await value('加入购物车').click()
  await expect(popup).toBeHidden()
  await expect(page.getByText('已加入购物车')).toBeVisible()
  expect(mall.state.cart.at(-1)).toMatchObject({ member_id: 1, goods_id: 3, num: 1 })
  expect(JSON.parse(mall.sent(add_cart)[0]!.attr as string)).toMatchObject([
    { attr_group_name: '规格', attr_name: '12个装' },
    { attr_group_name: '送礼', attr_name: '不需要' },
  ])

  // A single group greys nothing; the tap on what is sold out is refused. The choice before has gone.
  await page.getByRole('tab', { name: '浆果葡萄' }).click()
  await row(page, '丹东99草莓').getByRole('button', { name: '选规格' }).click()
  await value('大果').click()
  await expect(page.getByText('商品库存不足')).toBeVisible()
  await expect(value('大果')).toHaveAttribute('aria-pressed', 'false')
  await value('中果').click()
  await expect(value('中果')).toHaveAttribute('aria-pressed', 'true')
})

test('goods with their price on request lead to the seller, and into no cart', async ({
  page,
  show,
  mall,
}) => {
  // Both goods are changed before either layout is shown.
  for (const name of ['每日坚果', '水蜜桃'])
    mall.state.goods.find((goods) => goods.name.includes(name))!.is_negotiable = true
  const cases: [cat_style: number, category: string, name: string][] = [
    [6, '烘焙零食', '每日坚果'],
    [8, '时令鲜果', '水蜜桃'],
  ]
  for (const [cat_style, category, name] of cases) {
    await show(cat_style, category)
    await expect(row(page, name)).toContainText('价格面议')
    // Neither the '增加' of layout 6 nor the '选规格' of layout 8 may be there, so no way into the cart
    // is left in the row.
    await expect(row(page, name).getByRole('button')).toHaveCount(0)
    await row(page, name).getByRole('link').click()
    await expect(page.getByRole('link', { name: '联系卖家' })).toBeVisible()
  }
})

test('categories that did not arrive can be asked for again', async ({ page, open, mall }) => {
  // Begins on another screen, so that the loss is arranged before the category screen asks. Just
  // one answer is lost, and the button's new request gets through.
  await open('/goods/search')
  await page.getByRole('search').waitFor()
  mall.force(cat_list, 'lost')
  await go(page, '/goods/cat')
  await expect(page.getByText('获取分类错误')).toBeVisible()
  await button(page, '重新加载').click()
  await expect(tab(page, '时令鲜果')).toBeVisible()
})
