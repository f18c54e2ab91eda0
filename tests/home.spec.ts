/*
 * Drives the shop's home screen and its configurable pages in a browser, against a mall whose
 * answers a test can replace with mall.force. A test lines up an answer, opens an address or pulls
 * the page down, and looks at what is drawn. It then often counts requests with mall.sent, which
 * tells a page kept by the app from one that was fetched anew. An answer has to be lined up before
 * the step that asks for it, so the order of the lines matters.
 */
import type { Page } from '@playwright/test'
import type { PageRecord } from '../src/shell/api/records/page'
import { ApiTable, expect, hold, menuEntry, rewrite, test } from './app'
import { drag } from './finger'

const { index, store, navbar, cat_list, goods_attr_info } = ApiTable.default

/**
 * Names match by substring unless exact is set, and 不同意 contains 同意: without it the refusing
 * button would match too.
 */
const agree = (page: Page) => page.getByRole('button', { name: '同意', exact: true }).click()
const menu = (page: Page, entry: string) =>
  page.getByRole('navigation', { name: '主菜单' }).getByRole('link', { name: entry })

/**
 * Pulls the page down until it reloads. A busy page may miss a finger, or take it for a tap: beside the cards there is nothing
 * to open.
 */
async function pullDown(page: Page, x = 5) {
  // Repeats the whole gesture until a request for the shop's settings was seen.
  await expect(async () => {
    // The wait starts before the finger moves, or a quick request could slip by. Its ten seconds
    // end an attempt whose pull was missed, so that toPass can make the next one.
    const asked = page.waitForRequest(/default\/store$/, { timeout: 10_000 })
    // The finger goes 240 pixels straight down. This ends when the request is sent, not when it is
    // answered, so callers still have to wait for what the answer brings.
    await Promise.all([asked, drag(page, [x, 300], [x, 540])])
  }).toPass()
}

/**
 * A page with a single block. The text is both title and content, so a test can find it as the
 * heading or as the notice's button.
 */
const notice = (content: string): PageRecord => ({
  title: content,
  status: 'diy',
  template: [{ type: 'notice', param: { content } }],
})

test('the home page opens once, asks for agreement, and is there at once on return', async ({
  open,
  page,
  mall,
}) => {
  await open('/', { as: 1 })
  const question = page.getByRole('dialog').filter({ hasText: '隐私政策' })
  await expect(page.getByText('整点秒杀')).toBeVisible()
  await page.getByRole('button', { name: '不同意' }).click()
  // Refusing does not dismiss the question.
  await expect(question).toBeVisible()

  await question.getByRole('link', { name: '隐私政策' }).click()
  await expect(question).toBeHidden()
  // Following the link hid the question without answering it. Back on the home screen it has to be
  // there again, or agree would find no button.
  await page.goBack()
  await agree(page)
  await expect(question).toBeHidden()

  await menu(page, '我的').click()
  await expect(page.getByText('整点秒杀')).toBeHidden()
  await page.goBack()
  await expect(page.getByText('整点秒杀')).toBeVisible()
  await expect(question).toBeHidden()
  // An address without page_id asks for '-1'. The home screen was shown three times, yet there is
  // one request: both returns used the page that was already there.
  expect(mall.sent(index)).toEqual([{ page_id: '-1' }])
})

test('a mall without articles does not ask for agreement', async ({ open, page, mall }) => {
  mall.state.stores[0]!.settings.store.option.client_privacy_id = 0
  await open('/', { as: 1 })
  // The content has to be there first, because toBeHidden also passes for a dialog that is merely
  // not drawn yet.
  await expect(page.getByText('整点秒杀')).toBeVisible()
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('a refused first page is asked for again at the next visit', async ({ open, page, mall }) => {
  // The refusal is used up by the first request. Seeing the normal page after the return therefore
  // proves that the refusal was not kept as the page's content.
  mall.force(index, { code: 1, msg: '维护中' })
  await open('/', { as: 1 })
  await agree(page)
  await expect(page.getByText('维护中')).toBeVisible()
  await menu(page, '我的').click()
  // Waits until the other screen is really there; going back too early would not count as a new
  // visit.
  await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
  await page.goBack()
  await expect(page.getByText('整点秒杀')).toBeVisible()
})

test('a lost first page can be asked for again', async ({ open, page, mall }) => {
  mall.force(index, 'lost', 2)
  await open('/', { as: 1 })
  await agree(page)
  // Also checks that a failed load ends in something to tap, since the click fails where no button
  // is offered.
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('整点秒杀')).toBeVisible()
})

test('pulling down reloads the shop data; each accepted answer counts by itself', async ({
  open,
  page,
  mall,
}) => {
  await open('/', { as: 1 })
  await agree(page)
  await expect(page.getByText('整点秒杀')).toBeVisible()

  mall.force(index, { data: notice('新公告') })
  // In the same reload the page is accepted and the menu refused: the new notice has to appear
  // while the old menu stays.
  mall.force(navbar, { code: 1, msg: '菜单没有了' })
  await pullDown(page)
  await expect(page.getByRole('button', { name: '新公告' })).toBeVisible()
  await expect(menu(page, '分类')).toBeVisible()
  // Two each, one from the opening and one from the pull. The refused menu counts as well, as it
  // was asked for.
  for (const entry of [store, navbar, cat_list, index]) expect(mall.sent(entry)).toHaveLength(2)

  // Without the settings nothing is new, and the indicator goes all the same.
  mall.force(index, { data: notice('更新的公告') })
  // The page's own answer would be good here, but losing the settings fails the whole reload: 新公告
  // from the reload before has to stay.
  mall.force(store, 'lost')
  await pullDown(page)
  await expect(page.getByText('刷新失败')).toBeVisible()
  await expect(page.locator('.van-pull-refresh__head')).not.toContainText('加载中')
  await expect(page.getByRole('button', { name: '新公告' })).toBeVisible()
  await expect(page.getByText('更新的公告')).toBeHidden()

  // A menu and categories that are broken keep nobody from the page.
  mall.force(index, { data: notice('更新的公告') })
  for (const entry of [navbar, cat_list]) mall.force(entry, 'lost')
  await pullDown(page)
  await expect(page.getByRole('button', { name: '更新的公告' })).toBeVisible()
  await expect(menu(page, '分类')).toBeVisible()
  // The page itself is not optional like the menu: losing it alone is enough for the failure
  // message.
  mall.force(index, 'lost')
  await pullDown(page)
  await expect(page.getByText('刷新失败')).toBeVisible()
})

test('pulling on a scrolled column of goods scrolls it and reloads nothing', async ({ open, page, mall }) => {
  // Nine goods for each category, named by category and position: 蔬菜8 is the last of its group and
  // directly precedes 茶饮0. Inside the callback, index is the position and hides the API entry of
  // that name.
  const goods = (cat: string) =>
    Array.from({ length: 9 }, (_, index) => ({ id: index, name: `${cat}${index}`, pic_url: '', price: 1 }))
  const list = ['水果', '蔬菜', '茶饮'].map((name) => ({ name, goods_list: goods(name) }))
  const param = { is_cat: 1, is_cat_left: 1, name: 1, list }
  // The tall line below the goods makes the page itself long enough to scroll, which the last step
  // needs.
  const template = [
    { type: 'goods', param },
    { type: 'line', param: { height: 900 } },
  ]
  // Answers two requests: the opening and the one reload that this test expects.
  mall.force(index, { data: { status: 'diy', template } }, 2)
  await open('/home/page?page_id=9')
  await page.getByRole('tab', { name: '茶饮' }).click()
  await expect(page.getByText('茶饮0')).toBeInViewport()
  // The column stands at its last category, so there is room above. Pulling down uncovers 蔬菜8 and
  // must not count as a pull on the page.
  await drag(page, [250, 300], [250, 540])
  await expect(page.getByText('茶饮0')).toBeInViewport()
  await expect(page.getByText('蔬菜8')).toBeInViewport()
  expect(mall.sent(index)).toHaveLength(1)

  await page.getByRole('tab', { name: '水果' }).click()
  await expect(page.getByText('水果0')).toBeInViewport()
  // Back at the first category the column is at its top, and now the same gesture in the same
  // place does reload.
  await pullDown(page, 250)
  await expect.poll(() => mall.sent(index)).toHaveLength(2)

  // At its end the column lets the finger move the page.
  await page.getByRole('tab', { name: '茶饮' }).click()
  // Repeated, because the column may use up the first drags for its own scrolling before the page
  // moves. scrollY belongs to the window, so movement inside the column does not count.
  await expect
    .poll(async () => {
      await drag(page, [250, 500], [250, 260])
      return page.evaluate(() => scrollY)
    })
    .toBeGreaterThan(100)
})

test('the bars at its top stay in view on the home screen, and on no other page', async ({
  open,
  page,
  mall,
}) => {
  const template = [
    { type: 'shop_info', param: {} },
    { type: 'search', param: { placeholder: '找点什么' } },
    { type: 'line', param: { height: 3000 } },
  ]
  // The same template serves both screens, so that they differ in nothing but their address.
  mall.force(index, { data: { status: 'diy', template } }, 2)
  const bars = [page.getByText('选择门店'), page.getByText('找点什么')]
  await open('/home/page?page_id=9')
  await expect(bars[0]!).toBeInViewport()
  await page.evaluate(() => scrollTo(0, 1500))
  for (const bar of bars) await expect(bar).not.toBeInViewport()

  await page.goto('/#/?page_id=9')
  // The question belongs to the home screen; the same page under /home/page was shown without it.
  await agree(page)
  await expect(bars[0]!).toBeInViewport()
  await page.evaluate(() => scrollTo(0, 1500))
  for (const bar of bars) await expect(bar).toBeInViewport()
  // Had the scrolling been cut short, the bars would be in view for the wrong reason. The exact
  // position rules that out.
  expect(await page.evaluate(() => scrollY)).toBe(1500)
})

test('pages open by their id and come from the cache, refreshed by a pull-down', async ({
  open,
  page,
  mall,
}) => {
  mall.force(index, { data: notice('第四页') })
  await open('/home/page?page_id=4')
  await expect(page.getByRole('heading', { name: '第四页' })).toBeVisible()
  await expect(page).toHaveTitle('第四页')
  mall.force(index, { data: notice('新的第四页') })
  await pullDown(page)
  await expect(page.getByRole('button', { name: '新的第四页' })).toBeVisible()

  mall.force(index, { code: 1 })
  await page.goto('/#/home/page?page_id=5')
  // Opening, pull-down and the refused page 5. Waiting for the third request makes sure that the
  // refusal was used up before the address changes again.
  await expect.poll(() => mall.sent(index).map(({ page_id }) => page_id)).toEqual(['4', '4', '5'])
  await page.goto('/#/home/page?page_id=4')
  await expect(page.getByRole('button', { name: '新的第四页' })).toBeVisible()
  // The refused page is asked for again.
  await page.goto('/#/home/page?page_id=5')
  await expect(page).toHaveTitle('会员日')
  // The ids are 4, 4, 5 and 5: the visit to page 4 in between cost no request, the second one to
  // page 5 did.
  expect(mall.sent(index)).toHaveLength(4)
})

test('the home screen shows the page of its address, and the mall home without one', async ({
  open,
  page,
  mall,
}) => {
  mall.force(index, { data: notice('第七页') })
  await open('/?page_id=7', { as: 1 })
  await agree(page)
  await expect(page.getByRole('button', { name: '第七页' })).toBeVisible()
  await menu(page, '首页').click()
  await expect(page.getByText('整点秒杀')).toBeVisible()
  // Has to be lined up before going back, since the home screen asks for page 7 again instead of
  // keeping it.
  mall.force(index, { data: notice('新的第七页') })
  await page.goBack()
  await expect(page.getByRole('button', { name: '新的第七页' })).toBeVisible()
  expect(mall.sent(index).map(({ page_id }) => page_id)).toEqual(['7', '-1', '7'])
})

test('a block with broken content, or of an unknown type, leaves the others alone', async ({
  open,
  page,
  mall,
}) => {
  const broken = { type: 'goods', param: { list: [{ goods_list: [null] }] } }
  // The good block comes last, so it is only drawn if none of the three before it stops the rest.
  const template = [
    { type: 'puzzle', param: {} },
    broken,
    { type: 'nav', param: null },
    ...notice('还在').template!,
  ]
  mall.force(index, { data: { template } })
  await open('/home/page?page_id=9')
  await expect(page.getByText('还在')).toBeVisible()
  await expect(menu(page, '首页')).toBeVisible()
})

test('a page whose lists have gaps is drawn whole', async ({ open, page }) => {
  /** As records with numbers for keys. */
  const gappy = (value: unknown): unknown =>
    value && typeof value === 'object'
      ? Object.fromEntries(Object.entries(value).map(([key, each]) => [key, gappy(each)]))
      : value
  // Lays the converted fields over the record. A list [a, b] becomes { 0: a, 1: b } at every
  // depth; null and plain values pass through unchanged.
  await rewrite(page, index, (data) => Object.assign(data, gappy(data)))
  await open('/', { as: 1 })
  await agree(page)
  await page.getByRole('button', { name: '加购' }).first().click()
  await expect(page.getByText('购买数量')).toBeVisible()
})

test('a goods is chosen in the quick dialog and put into the cart', async ({ open, page, mall }) => {
  await open('/', { as: 1 })
  await agree(page)
  const card = page.getByRole('article').filter({ hasText: '重磅纯棉T恤' })
  const dialog = page.getByRole('dialog', { name: /重磅纯棉T恤/ })
  const add = dialog.getByRole('button', { name: '加入购物车' })
  // Exact, because a short name such as S would otherwise match any button with that letter in it.
  const chip = (name: string) => dialog.getByRole('button', { name, exact: true })
  await card.getByRole('button', { name: '加购' }).click()

  await add.click()
  await expect(page.getByText('请选择颜色')).toBeVisible()
  await chip('雾蓝').click()
  // 雾蓝 is sold out in S and M.
  await expect(chip('S')).toBeDisabled()
  // The page already brought the specifications, so what is sold out is known without asking the
  // mall.
  expect(mall.sent(goods_attr_info)).toHaveLength(0)
  await chip('XL').click()
  await expect(dialog).toContainText('￥84.00')

  await dialog.getByLabel('购买数量').fill('999')
  await add.click()
  await expect(page.getByText('商品库存不足')).toBeVisible()
  // The cart ends up with 2 pieces: the typed 0 counts as 1 before the plus adds another.
  await dialog.getByLabel('购买数量').fill('0')
  await dialog.getByRole('button', { name: '增加' }).click()
  await add.click()
  await expect(page.getByText('已加入购物车')).toBeVisible()
  await expect(dialog).toBeHidden()
  expect(mall.state.cart.at(-1)).toMatchObject({ member_id: 1, num: 2 })

  // The choice stays for the next time; a refusal closes the dialog too, a lost answer does not.
  await card.getByRole('button', { name: '加购' }).click()
  await expect(chip('XL')).toHaveAttribute('aria-pressed', 'true')
  mall.force(ApiTable.cart.add_cart, 'lost')
  await add.click()
  // The first request was the successful one above. Without waiting for the second, the dialog
  // would be found open before the loss had any effect.
  await expect.poll(() => mall.sent(ApiTable.cart.add_cart)).toHaveLength(2)
  await expect(dialog).toBeVisible()
  mall.force(ApiTable.cart.add_cart, { code: 1, msg: '超过限购数量' })
  await add.click()
  await expect(page.getByText('超过限购数量')).toBeVisible()
  await expect(dialog).toBeHidden()
})

test('where a page brings no specifications, goods that have some are chosen on their own screen', async ({
  open,
  page,
}) => {
  // Takes the specifications out of every goods block before the app sees the page.
  await rewrite(page, index, ({ template = [] }) => {
    for (const block of template)
      if (block.type === 'goods')
        for (const goods of block.param.list.flatMap(({ goods_list }) => goods_list))
          delete goods.attr_group_list
  })
  await open('/')
  await agree(page)
  const add = (name: string) =>
    page.getByRole('article').filter({ hasText: name }).getByRole('button', { name: '加购' }).click()
  await add('重磅纯棉T恤')
  await expect(page).toHaveURL(/goods\/detail\?id=28$/)
  await page.goBack()
  // Its specifications were removed too, yet with nothing but 默认 to choose the dialog is enough.
  await add('手工黄油可颂')
  await expect(page.getByRole('dialog').getByRole('button', { name: '默认' })).toBeVisible()
})

test('the dialog sells the goods that was tapped, and direct purchases go to the checkout', async ({
  open,
  page,
  mall,
}) => {
  await open('/home/page?page_id=2', { as: 1 })
  // Two blocks have tabs; the one below shows its second.
  await page.getByRole('tab', { name: '数码', exact: true }).click()
  // The tab shown is not the first, so a mix-up of positions between the tabs would open the
  // dialog of other goods.
  await page.getByRole('article').filter({ hasText: '主动降噪头戴耳机' }).getByRole('button').first().click()
  await expect(page.getByRole('dialog', { name: /主动降噪头戴耳机/ })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog')).toBeHidden()

  // In the column of all categories a tap on one brings its goods into view.
  const buy = page.getByRole('button', { name: '购买' })
  const voucher = page.getByRole('article').filter({ hasText: '双人下午茶券', has: buy }).first()
  await page.getByRole('tab', { name: '茶饮' }).click()
  await expect(voucher).toBeInViewport()
  await voucher.locator(buy).click()
  const dialog = page.getByRole('dialog', { name: /双人下午茶券/ })
  await expect(dialog.getByRole('button', { name: '默认' })).toHaveAttribute('aria-pressed', 'true')
  await dialog.getByRole('button', { name: '加入购物车' }).click()
  await expect(dialog).toBeHidden()
  // The route stands behind the #, so the address's own search part does not hold mch_list and the
  // query is cut from the hash.
  const query = new URL(page.url()).hash.split('?')[1]
  const [{ mch_id, goods_list }] = JSON.parse(new URLSearchParams(query).get('mch_list')!)
  expect(mch_id).toBe(1)
  expect(goods_list[0]).toMatchObject({ goods_id: 20, num: 1 })
  // attr is JSON text within the JSON and needs a second parse.
  expect(JSON.parse(goods_list[0].attr)).toMatchObject([{ attr_group_id: 1, attr_id: 1 }])
  expect(mall.sent(ApiTable.cart.add_cart)).toHaveLength(0)
  // The dialog went with the screen, and opens again.
  await page.goBack()
  await expect(dialog).toBeHidden()
  await voucher.locator(buy).click()
  await expect(dialog).toBeVisible()
})

test('count-downs are right on return and change their phase while one watches', async ({
  open,
  page,
  mall,
}) => {
  const start = Date.parse('2026-05-01T10:00:00+08:00')
  // Installed before the app opens, so that its timers run on this clock and move only with
  // runFor.
  await page.clock.install({ time: start })
  await page.clock.pauseAt(start + 500)
  // Seconds from the answer: time 100 is first shown as 00:01:40, and time_end 400 is what the
  // second phase counts towards.
  const goods = { id: 1, name: '秒杀苹果', pic_url: '', price: '1.00', is_start: 0, time_content: '距开始' }
  const param = {
    list_style: 1,
    count_down: 1,
    name: 1,
    list: [{ goods_list: [{ ...goods, time: 100, time_end: 400 }] }],
  }
  const block = { type: 'miaosha', param }
  mall.force(index, { data: { status: 'diy', template: [block], time_all: { miaosha_0: block } } })
  await open('/home/page?page_id=9', { as: 1 })
  await page.clock.runFor(100)
  await expect(page.getByText('距开始 00:01:40')).toBeVisible()
  await page.clock.runFor(3000)
  await expect(page.getByText('距开始 00:01:37')).toBeVisible()

  await menu(page, '我的').click()
  await expect(page.getByText('秒杀苹果')).toBeHidden()
  // A minute passes on another screen. 00:01:37 less 60 seconds is 00:00:37, so the count must go
  // by the clock and not by ticks while visible.
  await page.clock.runFor(60_000)
  await page.goBack()
  await expect(page.getByText('距开始 00:00:37')).toBeVisible()
  await page.clock.runFor(36_000)
  await expect(page.getByText('仅剩 00:05:01')).toBeVisible()
  await page.clock.runFor(302_000)
  await expect(page.getByText('已结束')).toBeVisible()
})

test('a received coupon shows it wherever the page is shown again', async ({ open, page, mall }) => {
  await open('/home/page?page_id=4', { as: 1 })
  const coupon = page.getByRole('button', { name: /满59可用/ })
  await expect(coupon).toContainText('立即领取')
  await coupon.click()
  await expect(coupon).toContainText('已领取')
  await menu(page, '首页').click()
  await agree(page)
  await page.goto('/#/home/page?page_id=4')
  await expect(coupon).toContainText('已领取')
  // One request for page 4 and one for the mall home. The last visit came from the cache, so the
  // received coupon must have been noted there.
  expect(mall.sent(index)).toHaveLength(2)

  await coupon.click()
  await expect(page.getByText('您已经领过这张券了')).toBeVisible()
  await expect(coupon).toContainText('已领取')
})

test('the front page is used while it loads: the question for agreement, and the menu', async ({
  open,
  page,
  mall,
}) => {
  const answer = hold(mall, ApiTable.default.index)
  await open()
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await menuEntry(page, '分类').click()
  await expect(page.getByRole('tab', { name: '时令鲜果' })).toBeVisible()
  // Released while the categories are on screen: the page arrives out of view and has to be there
  // on return.
  answer()
  await menuEntry(page, '首页').click()
  await expect(page.getByText('整点秒杀')).toBeVisible()
})
