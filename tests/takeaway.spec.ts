/*
 * Orders dishes in a takeaway shop, from the picker of specifications through the cart in the
 * footer to the checkout. The tests work on one shop's menu and follow its sums, because a wrong
 * price, a lost piece or a forgotten choice shows up there first. They also hold answers back or
 * lose them to see that a late one opens nothing, and compare the requests sent to see that
 * nothing is loaded twice. The last tests change the shop's own answer to try menus with missing
 * settings, among other blocks or absent.
 */
import type { Page } from '@playwright/test'
import type { ShopPage } from '../src/shell/api/mch/shop'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, expect, go, hold, rewrite, row, tab, tap, test } from './app'
import { drag } from './finger'

const { shop, shop_goods_list, shop_comment_list } = ApiTable.mch
const { goods_detail } = ApiTable.default
const menu = '/mch/shop/shop?mch_id=1'
const picker = (page: Page, name: string) => page.getByRole('dialog', { name })
/**
 * Matched by a pattern, not the whole name, since the button also carries the number of pieces
 * taken.
 */
const specs = (page: Page, name: string) => button(row(page, name), /选规格/)
/** Chooses values of a dish and takes so many pieces of them. */
async function order(page: Page, dish: string, values: string[], pieces = 1) {
  await specs(page, dish).click()
  const popup = picker(page, dish)
  for (const value of values) await button(popup, value).click()
  await button(popup, '加入').click()
  // 加入 already takes the first piece, so the loop starts at 1 and adds `pieces - 1` more.
  for (let more = 1; more < pieces; more++) await button(popup, '增加').click()
  // Waits until the count is drawn, so that the popup isn't closed while a tap is still being
  // worked off.
  await expect(popup.getByRole('group', { name: '数量' })).toHaveText(String(pieces))
  await button(popup, '关闭').click()
  await expect(popup).toBeHidden()
}

test('a meal from the menu: three dishes, one cheaper by quantity, with the shop’s coupon, in one order', async ({
  page,
  open,
  mall,
}) => {
  await open(menu, { as: 1 })
  // With an empty cart there is nothing to buy, so the button is hidden.
  await expect(button(page, '立即购买')).toBeHidden()
  await button(page, /^店铺优惠券/).click()
  const coupons = picker(page, '优惠券')
  const ticket = coupons.getByRole('listitem').filter({ hasText: '下午茶券' })
  // A 'lost' request never took effect, so the coupon can still be received with a second tap.
  mall.force(ApiTable.coupon.receive, 'lost')
  await button(ticket, '立即领取').click()
  await expect(page.getByText('领取失败')).toBeVisible()
  await button(ticket, '立即领取').click()
  await expect(ticket).toContainText('已领取')
  // Received, but the connection broke before the answer.
  const other = coupons.getByRole('listitem').filter({ hasText: '茶舍见面礼' })
  mall.force(ApiTable.coupon.receive, 'unanswered')
  await button(other, '立即领取').click()
  await expect(other).toContainText('已领取')
  await button(coupons, '关闭').click()

  // Two large cups cost 20 each in place of 22.
  await order(page, '龙井鲜奶茶', ['大杯', '少冰'], 2)
  // Two pieces at 20. One cup alone costs 22, as the footer in the next test shows.
  await expect(page.locator('footer').first()).toContainText('￥40.00')
  await tab(page, '鲜奶茶')
    .or(page.getByRole('tab', { name: '鲜奶茶' }))
    .first()
    .click()
  await order(page, '红茶厚乳', ['中杯', '热饮'])
  await page.getByRole('tab', { name: '冷泡茶' }).click()
  await order(page, '桂花冷泡乌龙', ['无糖'])
  await expect(page.locator('footer').first()).toContainText('￥74.00')
  // The tab counts pieces, not dishes: 2 of 龙井鲜奶茶 and 1 of 红茶厚乳.
  await expect(page.getByRole('tab', { name: '鲜奶茶' })).toContainText('3')

  // A look at a goods changes nothing here, whichever way leads back.
  await page.getByRole('link', { name: '青柑冷泡白茶' }).click()
  await page.getByRole('link', { name: '进店逛逛' }).click()
  await expect(specs(page, '桂花冷泡乌龙')).toContainText('1')

  await tap(page, '立即购买')
  await page.waitForURL(/mch_list=/)
  const block = page.locator('section').filter({ hasText: '山野茶舍' }).first()
  // By courier, with a fee of 9, and 12 off by points.
  await expect(page.getByText('总计：')).toHaveText('总计：￥71.00')
  // 74 and 9 less 12 are the 71 above; the coupon then takes off 5, which leaves 66.
  await block.getByRole('button', { name: /优惠券/ }).click()
  await page.getByRole('dialog').getByText('茶舍下午茶券').click()
  await expect(page.getByText('总计：')).toHaveText('总计：￥66.00')

  // Going to the checkout must not empty the cart, as the guest may come back to change it.
  await page.goBack()
  await expect(page.locator('footer').first()).toContainText('￥74.00')
})

test('Back while a dish is on its way leaves the shop and its cart as they are', async ({
  open,
  page,
  mall,
}) => {
  // Starts on another page so that Back has somewhere to lead; it must only give up the loading
  // and not leave the shop.
  await open('/order/list', { as: 1 })
  await go(page, menu)
  await page.getByRole('tab', { name: '鲜奶茶' }).click()
  await order(page, '龙井鲜奶茶', ['大杯', '少冰'])
  const arrives = hold(mall, goods_detail)
  await specs(page, '红茶厚乳').click()
  await expect(page.getByText('加载中')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('加载中')).toBeHidden()
  // Has to be set up before the answer is released, because a response that came earlier would be
  // missed.
  const answered = page.waitForResponse(/goods-detail|goods_detail/)
  arrives()
  await answered
  // What was given up doesn't open over the next one.
  await specs(page, '龙井鲜奶茶').click()
  // The locator takes any dialog, so the check would fail if the dish that was given up had opened
  // as well.
  await expect(page.getByRole('dialog')).toHaveAccessibleName('龙井鲜奶茶')
  await page.goBack()
  await expect(page.locator('footer').first()).toContainText('￥22.00')
})

test('the picker opens after a lost answer, as it was left, and sells nothing beyond the stock', async ({
  page,
  open,
  mall,
}) => {
  await open(menu)
  await page.getByRole('tab', { name: '鲜奶茶' }).click()
  mall.force(goods_detail, 'lost')
  await specs(page, '抹茶燕麦奶').click()
  await expect(page.getByText('网络不给力，请稍后再试')).toBeVisible()
  await specs(page, '抹茶燕麦奶').click()
  const popup = picker(page, '抹茶燕麦奶')
  await button(popup, '加入').click()
  await expect(page.getByText('请选择规格')).toBeVisible()
  // 加入 and the first 增加 make two pieces at 21 each. The second 增加 goes beyond the stock of 2 and
  // is refused, so the sum stays at 42.
  for (const name of ['中杯', '少冰', '加入', '增加', '增加']) await button(popup, name).click()
  await expect(page.getByText('商品库存不足')).toBeVisible()
  await expect(popup).toContainText('￥42.00')
  // Down to no pieces, which takes the dish out of the cart but keeps the chosen values for the
  // next opening.
  for (const name of ['减少', '减少']) await button(popup, name).click()
  await expect(popup).toContainText('￥0.00')
  await button(popup, '关闭').click()
  await expect(button(page, '立即购买')).toBeHidden()

  const asked = mall.sent(goods_detail).length
  await specs(page, '抹茶燕麦奶').click()
  await expect(button(popup, '少冰')).toHaveAttribute('aria-pressed', 'true')
  await expect(popup).toContainText('￥0.00')
  // The second opening uses what was loaded before and asks for nothing.
  expect(mall.sent(goods_detail)).toHaveLength(asked)
})

test('a dish without specifications is sold, with whatever table and groups it comes', async ({
  page,
  open,
}) => {
  await open(menu)
  await page.getByRole('tab', { name: '冷泡茶' }).click()
  const none = { attr: '[]', attr_group_list: [] }
  // Four forms of the same dish: as the mall sends it, with an empty table, with no groups, and
  // with both empty.
  for (const missing of [{}, { attr: none.attr }, { attr_group_list: none.attr_group_list }, none]) {
    await rewrite(page, goods_detail, (goods) => Object.assign(goods, missing))
    await specs(page, '山泉冷泡绿茶').click()
    const popup = picker(page, '山泉冷泡绿茶')
    // One piece, two more and one less make 2 at 12, so 24.
    for (const name of ['加入', '增加', '增加', '减少']) await button(popup, name).click()
    await expect(popup).toContainText('￥24.00')
    await button(popup, '关闭').click()
    await expect(page.locator('footer').first()).toContainText('￥24.00')
    // Empties the cart and drops the dish already loaded; otherwise the changed answer of the next
    // round would never be asked for.
    await page.reload()
    await page.getByRole('tab', { name: '冷泡茶' }).click()
  }
})

test('a category goes on page by page; one chosen by hand and an empty one ask for nothing', async ({
  page,
  open,
  mall,
}) => {
  await open(menu)
  const dishes = page.getByRole('article')
  await expect(dishes).toHaveCount(4)
  await page.getByRole('tab', { name: '春季限定' }).click()
  await expect(page.getByText('暂无商品')).toBeVisible()
  // 春季限定 is empty, and the menu knows this without asking.
  expect(mall.sent(shop_goods_list)).toHaveLength(0)

  mall.force(shop_goods_list, 'lost')
  await page.getByRole('tab', { name: '手作茶点' }).click()
  await dishes.last().scrollIntoViewIfNeeded()
  await page.getByRole('button', { name: /轻触重试/ }).click()
  await expect(dishes).toHaveCount(20)
  await dishes.last().scrollIntoViewIfNeeded()
  await expect(dishes).toHaveCount(27)
  // Page 1 is never asked for, because it comes with the shop. The first '2' was lost and the
  // second is the retry; 20 dishes and then 7 more make 27.
  expect(mall.sent(shop_goods_list).map(({ page }) => page)).toEqual(['2', '2', '3'])
})

test('what guests say, with five filters; paying at the counter leaves the open tab', async ({
  page,
  open,
  mall,
}) => {
  await open(menu, { as: 1 })
  await tab(page, '评价').click()
  await expect(page.getByRole('article').first()).toContainText('送来的时候还是热的')
  // The answer to a filter that is no longer chosen shows nowhere.
  let answer = () => {}
  // The forced answer is a promise that settles only when `answer` is called, so the answer for 好评
  // comes after the one for 差评.
  mall.force(shop_comment_list, new Promise<void>((done) => (answer = done)))
  await page.getByRole('button', { name: /^好评/ }).click()
  await page.getByRole('button', { name: /^差评/ }).click()
  await expect(page.getByRole('article')).toHaveCount(5)
  answer()
  await expect(page.getByRole('article').first()).toContainText('等了快一个小时')
  // A tap on the chosen one asks again.
  await page.getByRole('button', { name: /^差评/ }).click()
  const asked = () => mall.sent(shop_comment_list).map(({ comment_type }) => comment_type)
  // The '3' is the held request for 好评, and the second '1' comes from the repeated tap. Polled
  // because that last request may still be on its way.
  await expect.poll(asked).toEqual(['0', '3', '1', '1'])

  await page.getByRole('tab', { name: '买单' }).click()
  await page.waitForURL('**/*#/checkout/pay-shop?mch_id=1')
  await expect(page.getByRole('heading', { name: '山野茶舍' })).toBeVisible()
  // Paying opens a page of its own, so Back has to find the guests' comments with the filter still
  // chosen.
  await page.goBack()
  await expect(page.getByRole('article')).toHaveCount(5)
})

test('a menu that doesn’t say what it shows shows names and prices', async ({ page, open }) => {
  await rewrite(page, shop, ({ template }) => {
    // Undefined has no form in JSON, so both settings are missing from the answer rather than
    // switched off.
    for (const { param } of listOf(template)) Object.assign(param, { name: undefined, price: undefined })
  })
  await open(menu)
  // Wants some text in front of a price, so neither a bare price nor a bare name would do.
  await expect(page.getByRole('article').first()).toContainText(/[^\s￥].*￥\d+/)
  await expect(page.getByRole('article').first().getByRole('heading')).toHaveText(/./)
})

test('a menu among other blocks lets the page move on; a takeaway shop without a menu shows its goods', async ({
  page,
  open,
  mall,
}) => {
  // Fetches the mall's own answer for a shop, so that the forced ones below differ from it only in
  // their blocks.
  const homeOf = async (mch_id: number) => {
    const answer = await page.request.get(`/api${shop}?mch_id=${mch_id}&tab=1`)
    return ((await answer.json()) as { data: ShopPage }).data
  }
  const [teahouse, workshop] = [await homeOf(1), await homeOf(2)]
  // Hides the address of the same name from above: here it is the first block of the teahouse's
  // template.
  const [menu] = teahouse.template!
  // Three blocks of the other shop come before the menu, so the menu isn't the whole page and the
  // footer starts out of view.
  mall.force(shop, { data: { ...workshop, template: [...workshop.template!.slice(0, 3), menu] } })
  await open('/mch/shop/shop?mch_id=2')
  await page.getByRole('tab', { name: '手作茶点' }).click()
  const footer = page.getByText('选好商品，一起下单')
  await expect(footer).not.toBeInViewport()
  // Both drags go 600 pixels up, one at x 250 and one near the left edge. A menu that kept such
  // drags to itself would leave the footer out of reach.
  await drag(page, [250, 700], [250, 100])
  await drag(page, [40, 700], [40, 100])
  await expect(footer).toBeInViewport()

  // No blocks at all: the shop then falls back to a list of its goods, of which the first ten are
  // drawn.
  mall.force(shop, { data: { ...teahouse, template: [] } })
  await go(page, '/mch/shop/shop?mch_id=1')
  await expect(page.getByText(/^商品数：/)).toBeVisible()
  await expect(page.locator('main li:has(a[href*="/goods/detail"])')).toHaveCount(10)
})
