/*
 * Tests the quick-buy menu together with its cart, from the first "+" to the address of the
 * checkout. The same goods can stand under hot goods and under their own category, so the helpers
 * look for a row inside a named section. Counts are changed in the rows, in the popup for
 * specifications or in the cart panel, and the tests check that these places and the total in the
 * bar agree. Stock, prices on request and the menu itself are changed through `mall` or by
 * rewriting answers.
 */
import type { Page } from '@playwright/test'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, expect, go, rewrite, test } from './app'

const { list } = ApiTable.quick

const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
/**
 * The category is needed: 海南椰青, for one, has a row under 热销 and another under 时令鲜果.
 */
const row = (page: Page, category: string, name: string) =>
  section(page, category).getByRole('article').filter({ hasText: name })
const count = (of: ReturnType<Page['locator']>) => of.getByRole('group', { name: '数量' })
const cart = (page: Page) => page.getByRole('dialog', { name: '已选商品' })
const bar = (page: Page) => page.locator('footer').filter({ hasText: '立即购买' })

/**
 * The popup is found by the goods' own heading, and the buttons are tapped in the order given. It
 * is returned still open, so the caller has to close it.
 */
async function chooseSpecs(page: Page, goods: ReturnType<Page['locator']>, ...taps: string[]) {
  await goods.getByRole('button', { name: '选规格' }).click()
  const popup = page.getByRole('dialog', { name: (await goods.getByRole('heading').textContent())! })
  for (const tap of taps) await button(popup, tap).click()
  return popup
}

test('the menu has hot goods on top and each goods once; a tap on a category scrolls to it', async ({
  page,
  open,
}) => {
  await open('/goods/quick-buy')
  const names = page.getByRole('tab')
  await expect(names).toHaveText([
    /热销/,
    /早餐/,
    /时令鲜果/,
    /生鲜时蔬/,
    /茶饮/,
    /烘焙/,
    /服饰/,
    /数码/,
    /家居/,
    /美妆/,
    /运动/,
    /图书/,
  ])
  await expect(page.getByRole('tab', { selected: true })).toHaveCount(0)
  // The croissant belongs to two categories.
  await expect(row(page, '早餐', '黄油可颂')).toContainText('销量988')
  await expect(row(page, '热销', '黄油可颂')).toHaveCount(1)
  await expect(row(page, '烘焙零食', '黄油可颂')).toHaveCount(0)

  await page.getByRole('tab', { name: '家居生活' }).click()
  // How far the section's top is from that of the box around it; zero means it has been scrolled
  // to the top. It is polled because scrolling takes time, and less than half a pixel is
  // tolerated.
  const distance = () =>
    section(page, '家居生活').evaluate(
      (each) => each.getBoundingClientRect().top - each.parentElement!.getBoundingClientRect().top,
    )
  await expect.poll(distance).toBeCloseTo(0, 0)
  await page
    .getByRole('link', { name: /铸铁|手拉坯/ })
    .first()
    .click()
  await expect(page).toHaveURL(/goods\/detail\?id=\d+&quick=1/)
  await page.goBack()
  await expect.poll(distance).toBeCloseTo(0, 0)
})

test('goods are collected, changed in the panel and bought in one order', async ({ page, open, mall }) => {
  await open('/goods/quick-buy', { as: 1 })
  await expect(button(page, '立即购买')).toBeDisabled()
  await button(page, '已选商品').click()
  await expect(cart(page)).toBeHidden()

  // Three coconuts and more are cheaper.
  const coconut = row(page, '时令鲜果', '海南椰青')
  // Two cost twice 12.90. Three cost 34.50, which is 11.50 each, instead of 38.70.
  for (const amount of ['12.90', '25.80', '34.50']) {
    await button(coconut, '增加').click()
    await expect(bar(page)).toContainText(`￥${amount}`)
  }
  await expect(count(row(page, '热销', '海南椰青'))).toHaveText('3')

  const peach = row(page, '时令鲜果', '水蜜桃')
  // Tapping 加入 before anything is chosen only brings the hint. After that 12个装 is chosen, which
  // rules out 礼盒包装.
  const popup = await chooseSpecs(page, peach, '加入', '12个装')
  await expect(page.getByText('请选择规格')).toBeVisible()
  await expect(button(popup, '礼盒包装')).toBeDisabled()
  // Puts in 12个装 and raises it to two, then adds one 8个装. That makes the 3 on the row's button,
  // while the popup shows the price of the last choice.
  for (const tap of ['不需要', '加入', '增加', '8个装', '加入']) await button(popup, tap).click()
  await expect(popup).toContainText('￥68.00')
  await button(popup, '关闭').click()
  await expect(peach.getByRole('button', { name: '选规格' })).toContainText('3')

  // Of the combinations in the cart, the first one of the goods' table is chosen in advance.
  await chooseSpecs(page, peach)
  await expect(button(popup, '8个装')).toHaveAttribute('aria-pressed', 'true')
  await expect(count(popup)).toHaveText('1')
  await button(popup, '减少').click()
  await expect(button(popup, '加入')).toBeVisible()
  await button(popup, '关闭').click()

  await button(page, '已选商品').click()
  const lines = cart(page).getByRole('listitem')
  // Two boxes of twelve at 96.00 make 192.00. With one taken away, the bar shows 34.50 + 96.00 =
  // 130.50.
  await expect(lines).toHaveText([/海南椰青.*￥34.50/, /水蜜桃.*12个装 不需要.*￥192.00/])
  await button(lines.last(), '减少').click()
  await expect(bar(page)).toContainText('￥130.50')
  await button(page, '立即购买').click()

  await page.waitForURL(/mch_list=/)
  // Takes what follows the last question mark, wherever in the address it stands.
  const query = new URLSearchParams(page.url().split('?').at(-1))
  expect(JSON.parse(query.get('mch_list')!)).toEqual([
    {
      mch_id: 0,
      goods_list: [
        { goods_id: 8, num: 3, attr: [{ attr_id: 1, attr_name: '默认' }] },
        {
          goods_id: 3,
          num: 1,
          attr: [
            { attr_id: 302, attr_name: '12个装' },
            { attr_id: 321, attr_name: '不需要' },
          ],
        },
      ],
    },
  ])
  // The goods travel in the address alone; the mall's own cart isn't touched.
  expect(mall.sent(ApiTable.cart.add_cart)).toHaveLength(0)
  await page.goBack()
  await expect(button(page, '立即购买')).toBeDisabled()
})

test('nothing is sold beyond the stock', async ({ page, open, mall }) => {
  const [watermelon, strawberry] = [mall.state.goods[3]!, mall.state.goods[10]!]
  // The stock has to be lowered before the page opens and loads its menu. The second "+" on the
  // melon then goes beyond it.
  watermelon.combinations[0]!.num = 1
  strawberry.combinations[0]!.num = 1
  await open('/goods/quick-buy')
  const melon = row(page, '时令鲜果', '麒麟西瓜')
  await button(melon, '增加').click()
  await button(melon, '增加').click()
  await expect(page.getByText('商品库存不足')).toBeVisible()
  await expect(count(melon)).toHaveText('1')

  // The sold-out value of a single group is grey from the start, and stays so.
  const popup = await chooseSpecs(page, row(page, '时令鲜果', '草莓'))
  await expect(button(popup, '大果')).toBeDisabled()
  for (const tap of ['中果', '加入', '增加']) await button(popup, tap).click()
  await expect(count(popup)).toHaveText('1')
  await expect(button(popup, '大果')).toBeDisabled()
})

test('goods with their price on request are asked for, not sold', async ({ page, open, mall }) => {
  await rewrite(page, list, (menu) => {
    for (const { goods } of listOf(menu.list))
      for (const each of goods) each.is_negotiable = Number(each.id === 8)
  })
  await open('/goods/quick-buy')
  const coconut = row(page, '热销', '海南椰青')
  await expect(coconut).toContainText('价格面议')
  await expect(coconut.getByRole('button')).toHaveCount(0)

  // Where the menu doesn't say so, the goods itself does.
  mall.state.goods.find(({ name }) => name.includes('水蜜桃'))!.is_negotiable = true
  await row(page, '时令鲜果', '水蜜桃').getByRole('button', { name: '选规格' }).click()
  await expect(page.getByRole('link', { name: '联系卖家' })).toBeVisible()
})

test('the cart outlives the screen, also for goods that have left the menu', async ({ page, open, mall }) => {
  await open('/goods/quick-buy')
  await button(row(page, '时令鲜果', '海南椰青'), '增加').click()
  await button(row(page, '时令鲜果', '攀枝花大芒果'), '增加').click()
  // Left open on purpose: after coming back, no dialog may be showing.
  await chooseSpecs(page, row(page, '时令鲜果', '水蜜桃'))

  await go(page, '/goods/search')
  await page.getByRole('search').waitFor()
  // The goods vanish only when the search page is there, so the menu loses them on the way back
  // and the cart has to keep them by itself.
  mall.state.goods = mall.state.goods.filter(({ name }) => !name.includes('海南椰青'))
  await page.goBack()
  await expect(row(page, '时令鲜果', '海南椰青')).toHaveCount(0)
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(count(row(page, '时令鲜果', '攀枝花大芒果'))).toHaveText('1')
  await expect(bar(page)).toContainText('￥58.80')

  await button(page, '已选商品').click()
  const gone = cart(page).getByRole('listitem').filter({ hasText: '海南椰青' })
  // Goods that are no longer on the menu can't become more, only fewer.
  await button(gone, '增加').click()
  await expect(count(gone)).toHaveText('1')
  await button(gone, '减少').click()
  await expect(gone).toBeHidden()
  await button(cart(page), '清空').click()
  await expect(cart(page)).toBeHidden()
  await expect(button(page, '立即购买')).toBeDisabled()
})

test('a member whose id comes as a number here and as a text there keeps the cart', async ({
  page,
  open,
}) => {
  // `void` drops the assigned text, so that the callback returns nothing.
  await rewrite(page, ApiTable.user.index, ({ user_info }) => void (user_info.id = String(user_info.id)))
  await open('/goods/quick-buy', { as: 6 })
  await button(row(page, '时令鲜果', '攀枝花大芒果'), '增加').click()
  await go(page, '/account/centre')
  // Waits until the member's page has been drawn before going back to the menu.
  await expect(button(page, '切换用户')).toBeVisible()
  await go(page, '/goods/quick-buy')
  await expect(count(row(page, '时令鲜果', '攀枝花大芒果'))).toHaveText('1')
})

test('a menu that did not arrive can be asked for again', async ({ page, open, mall }) => {
  // Has to be set before `open`, as the menu is asked for when the page loads.
  mall.force(list, 'lost')
  await open('/goods/quick-buy')
  await button(page, '重新加载').click()
  await expect(section(page, '热销')).toBeVisible()
})
