/*
 * Checks the screens of a single shop by what they show and by the requests that reach the mall.
 * Apart from the first test, which calls leadsTo directly, the pattern is to queue answers with
 * mall.force where needed, open a shop, act, and compare the rows with mall.sent. Forced answers
 * are used up in the order they were queued; after that the mall answers from its own state. The
 * number of requests matters as much as the rows, since many tests prove that something is not
 * asked for twice.
 */
import type { Page } from '@playwright/test'
import { leadsTo } from '../src/merchant/shop/bar'
import type { ShopPage } from '../src/shell/api/mch/shop'
import { ApiTable, button, dialog, drawn, expect, go, hold, rewrite, tap, test } from './app'

const { shop } = ApiTable.mch
const menu = (page: Page) => page.getByRole('navigation', { name: '店铺菜单' })
/**
 * A name given as text matches part of the link's name, so 全部 would find 全部商品 as well.
 */
const entry = (page: Page, name: string) => menu(page).getByRole('link', { name })
const cards = (page: Page) => page.locator('main li:has(a[href*="/goods/detail"])')
/**
 * The second argument is appended as it stands and has to begin with an ampersand.
 */
const shopPath = (mch_id: number, more = '') => `/mch/shop/shop?mch_id=${mch_id}${more}`

test('an entry of a merchant’s own bar is active on the tab that it leads to', () => {
  const shown = { path: '/mch/shop/shop', mch_id: 7, tab: 2 }
  // The path, the shop and the tab must all agree, while the order of parameters and extra ones
  // such as sort don't matter. A value ends at a second equals sign, so 7=8 is read as 7. An entry
  // without a tab is not active on tab 2, and neither is one without any address.
  const cases: [url: string | null, active: boolean][] = [
    ['/mch/shop/shop?mch_id=7&tab=2', true],
    ['/mch/shop/shop?tab=2&mch_id=7=8&sort=3', true],
    ['/mch/shop/shop?mch_id=7&tab=1', false],
    ['/mch/shop/shop?mch_id=8&tab=2', false],
    ['/mch/shop/shop?mch_id=7', false],
    ['/mch/shop/shop', false],
    ['/merchant/categories?mch_id=7&tab=2', false],
    ['', false],
    [null, false],
  ]
  for (const [url, active] of cases) expect(leadsTo({ url }, shown), String(url)).toBe(active)
})

test('a shop without a home of its own: hot goods, sorting, what is new, categories; one Back leaves it', async ({
  page,
  open,
  mall,
}) => {
  await open('/merchant/list')
  await page.getByRole('link', { name: '进店逛逛' }).nth(4).click()
  await expect(page.getByRole('heading', { name: '热销商品' })).toBeVisible()
  await expect(page.getByText('商品数：36')).toBeVisible()
  expect(mall.sent(ApiTable.user.browse)).toEqual([{ id: '5', type: '1' }])
  // Opening takes two requests, one for the home itself and one for the first hot goods.
  expect(mall.sent(shop)).toHaveLength(2)

  await entry(page, '全部商品').click()
  // The first tap on the price sorts upwards, from 9.00, and the second turns the order round,
  // from 74.00.
  await page.getByRole('link', { name: '价格' }).click()
  await expect(cards(page).first()).toContainText('￥9.00')
  await page.getByRole('link', { name: '价格' }).click()
  await expect(cards(page).first()).toContainText('￥74.00')
  await page.mouse.wheel(0, 6000)
  await expect(cards(page)).toHaveCount(20)
  // The orders stay in reach.
  await expect(page.getByRole('link', { name: '销量' })).toBeInViewport()

  await entry(page, '新品上架').click()
  await expect(page.getByRole('heading', { name: '本周上新' })).toBeVisible()
  const asked = mall.sent(shop).length
  await entry(page, '店铺首页').click()
  await expect(page.getByRole('heading', { name: '热销商品' })).toBeVisible()
  await entry(page, '新品上架').click()
  await expect(page.getByRole('heading', { name: '近期上新' })).toBeVisible()
  // The way home and back to what is new costs one request for both screens together, so one of
  // them is shown from what is already held. The count is read only after the heading has
  // appeared.
  expect(mall.sent(shop).length - asked).toBe(1)

  await entry(page, '商品分类').click()
  await page.getByRole('link', { name: '笔', exact: true }).click()
  await expect(cards(page)).toHaveCount(6)
  await expect(cards(page).first()).toContainText('钢笔')
  // The goods of a category are shown under tab 2, that of all goods, with cat_id added to the
  // request.
  expect(mall.sent(shop).at(-1)).toMatchObject({ tab: '2', cat_id: expect.stringMatching(/\d+/) })

  await cards(page).nth(2).click()
  await page.waitForURL(/goods\/detail/)
  await page.goBack()
  await expect(cards(page)).toHaveCount(6)
  // One step back has to leave the shop, so none of the taps on tabs, orders and categories above
  // may have added an entry to the history.
  await page.goBack()
  await expect(page).toHaveURL(/merchant\/list/)
})

test('a home of blocks: its own bar and title, the shop’s coupons, goods without a quick dialog', async ({
  page,
  open,
  mall,
}) => {
  await open(shopPath(2), { as: 1 })
  await expect(page.getByRole('heading', { name: '木作日常', level: 1 })).toBeVisible()
  await expect(entry(page, '工坊')).toHaveAttribute('aria-current', 'page')
  expect(mall.sent(shop)).toHaveLength(1)
  await expect(button(page, /客服/)).toBeHidden()

  const coupon = page.getByRole('button', { name: /满99可用/ })
  // The refusal answers only the first tap. The button has to stay usable after it, so that the
  // second tap reaches the mall and succeeds.
  mall.force(ApiTable.coupon.receive, { code: 1, msg: '今天领完了' })
  await coupon.click()
  await expect(page.getByText('今天领完了')).toBeVisible()
  await expect(coupon).toContainText('立即领取')
  await coupon.click()
  await expect(coupon).toContainText('已领取')
  await expect(page.getByRole('button', { name: /可用/ })).toHaveCount(3)

  // What the mall knew before offers nothing again.
  await expect.poll(() => mall.sent(shop).length).toBe(3)
  // The requests that followed the first two taps have to be through by now, because the hold and
  // the lost answer are meant for those that come next.
  const answer = hold(mall, shop)
  mall.force(shop, 'lost')
  const other = page.getByRole('button', { name: /满299可用/ })
  await other.click()
  await expect(other).toContainText('已领取')
  await page.getByRole('button', { name: /满100可用/ }).click()
  await expect(page.getByRole('button', { name: /已领取/ })).toHaveCount(3)
  // With this list emptied the mall no longer counts any coupon as taken, so an answer made from
  // it would offer all three again. The screen has to go by the taps and keep showing them as
  // taken.
  const { ownedCoupons } = mall.state
  mall.state.ownedCoupons = []
  // The wait is set up before the held answer is let go; otherwise the failure of the newer
  // request could pass unseen.
  const newer = page.waitForEvent('requestfailed')
  answer()
  await newer
  await drawn(page)
  await expect(page.getByRole('button', { name: /已领取/ })).toHaveCount(3)
  // The same list is put back, so the steps below find the coupons owned again.
  mall.state.ownedCoupons = ownedCoupons

  await entry(page, '全部').click()
  await expect(cards(page)).toHaveCount(10)
  await expect(entry(page, '全部')).toHaveAttribute('aria-current', 'page')
  await entry(page, '工坊').click()
  await expect(coupon).toContainText('已领取')
  // This button was hidden when only the home had been asked for. After a visit to the goods it is
  // there and stays on the way back.
  await expect(button(page, /客服/)).toBeVisible()
  // Coming back to 工坊 shows the home that is already held, so tab 1 is asked for once in the whole
  // visit.
  expect(mall.sent(shop).filter(({ tab }) => tab === '1')).toHaveLength(1)

  await button(page, '看看').first().click()
  await expect(page).toHaveURL(/goods\/detail/)
  // The coupon belongs to these goods and to no others.
  await page.goBack()
  await go(page, '/goods/detail?id=3')
  await expect(page.getByRole('heading', { name: /水蜜桃/ }).first()).toBeVisible()
  // The text is read once and not retried, so the heading of the new goods has to be awaited
  // first. Otherwise the page that is being left could be read.
  expect((await page.locator('main').textContent())!).not.toContain('木作')
})

test('a merchant’s own bar may lead to another page of the shop, which is asked for once', async ({
  page,
  open,
  mall,
}) => {
  // The mall's real answer is fetched and only the address of its first bar entry is changed, so
  // the home is otherwise what the shop would show anyway.
  const answer = await page.request.get(`/api${shop}?mch_id=2&tab=1`)
  const { data } = (await answer.json()) as { data: ShopPage }
  data.navbar!.navs![0]!.url = shopPath(2, '&page_id=2')
  mall.force(shop, { data })
  await open(shopPath(2))
  await entry(page, '工坊').click()
  await expect(page.getByRole('heading', { name: '木器保养', level: 1 })).toBeVisible()
  expect(mall.sent(shop).filter(({ page_id }) => page_id === '2')).toHaveLength(1)
  await entry(page, '全部').click()
  await expect(cards(page)).toHaveCount(10)
})

test('an entry without an address leads nowhere, and takes nothing from the shop', async ({ page, open }) => {
  await rewrite(page, shop, ({ navbar }) => Object.assign(navbar!.navs![0]!, { url: null }))
  await open(shopPath(2))
  await entry(page, '全部').click()
  await expect(cards(page)).toHaveCount(10)
  await entry(page, '工坊').click()
  // The checks below are already true before the tap. Without a wait here they would pass too
  // early to notice a wrong change.
  await drawn(page)
  await expect(entry(page, '全部')).toHaveAttribute('aria-current', 'page')
  await expect(cards(page)).toHaveCount(10)
})

test('a shop that can’t go on just now is asked again, and keeps its customer service', async ({
  page,
  open,
  mall,
}) => {
  // The helper tea is declared further down, which works because a test body runs after the whole
  // module has been loaded.
  const goods = (id: number) => ({ data: { goods_list: [tea(id)] } })
  // The four answers are taken in turn: a first page that also names the shop and its customer
  // service, a refusal, the page asked for again, and an empty page that ends the list.
  mall.force(shop, { data: { ...goods(1).data, shop: { id: 2, name: '木作日常' }, cs_icon: 1 } })
  mall.force(shop, { code: 2, msg: '系统繁忙' })
  mall.force(shop, goods(2))
  mall.force(shop, { data: { goods_list: [] } })
  await open(shopPath(2, '&tab=2'))
  await expect(page.getByText('系统繁忙').first()).toBeVisible()
  // A refusal of a later page is told in the list, next to the rows that are already there, and
  // not in a dialog.
  await expect(dialog(page)).toHaveCount(0)
  await page.getByRole('button', { name: '轻触重试' }).click()
  await expect(cards(page)).toHaveText([/第1款茶/, /第2款茶/])
  await expect(page.getByText('没有更多了')).toBeVisible()
  // The home of blocks has it only where the mall says so.
  await entry(page, '店铺首页').click()
  await expect(page.getByRole('button', { name: /满99可用/ })).toBeVisible()
  await expect(button(page, /客服/)).toBeVisible()
})

test('a home that can’t be shown just now says why, and can be asked again', async ({ page, open, mall }) => {
  mall.force(shop, { code: 2, msg: '系统繁忙' })
  await open(shopPath(2))
  // Code 2 on the very first request leaves nothing to show, so the message takes the place of the
  // content and offers to load again.
  await expect(page.getByRole('main').getByText('系统繁忙')).toBeVisible()
  await tap(page, '重新加载')
  await expect(page.getByRole('heading', { name: '木作日常', level: 1 })).toBeVisible()
})

test('what can’t be opened says why, and the next tap works', async ({ page, open, mall }) => {
  await open('/merchant/list')
  await go(page, '/mch/shop/shop?mch_id=')
  await expect(dialog(page)).toContainText('店铺不存在！店铺id为空')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/merchant\/list/)
  // An empty id is turned down before any request is made, and people stay on the list they came
  // from.
  expect(mall.sent(shop)).toHaveLength(0)

  mall.force(shop, 'lost')
  await go(page, shopPath(5))
  await tap(page, '重新加载')
  await expect(cards(page).first()).toBeVisible()

  // The categories alone are no shop.
  mall.force(shop, 'lost')
  await go(page, shopPath(7, '&tab=4'))
  await tap(page, '重新加载')
  await expect(entry(page, '店铺首页')).toBeVisible()
  await expect(page.getByRole('link', { name: '招牌' })).toBeVisible()
  // This leads from shop 7 back to shop 5, where the next steps take place.
  await page.goBack()

  // A late answer for a tab that has been left changes nothing on the next.
  let answer = () => {}
  // A promise as the forced answer keeps the request waiting until answer is called. It carries no
  // data, so the mall's own goods follow.
  mall.force(shop, new Promise<void>((done) => (answer = done)))
  await entry(page, '全部商品').click()
  await page.getByRole('link', { name: '价格' }).click()
  await expect(cards(page).first()).toContainText('￥9.00')
  // The goods in their usual order arrive only now, after those sorted by price. If they were
  // taken over, the first card would no longer be the one for 9.00.
  answer()
  await expect(cards(page)).toHaveCount(10)
  await expect(cards(page).first()).toContainText('￥9.00')

  // Goods that arrive while people look at what is new are there when they come back.
  mall.force(shop, new Promise<void>((done) => (answer = done)))
  await entry(page, '全部商品').click()
  await entry(page, '新品上架').click()
  await expect(page.getByRole('heading', { name: '本周上新' })).toBeVisible()
  // The pattern picks out the held request for all goods, and the wait starts before answer lets
  // it go. Waiting for finished as well makes sure that the whole body has arrived before the tab
  // is opened.
  const arrived = page.waitForResponse(/tab=2&sort=1&/)
  answer()
  await (await arrived).finished()
  await entry(page, '全部商品').click()
  await expect(cards(page)).toHaveCount(10)

  // An id that the mall doesn't know ends on the start page, unlike the empty id above, which
  // leads back to the list.
  await go(page, shopPath(999))
  await expect(dialog(page)).toContainText('店铺不存在或已关闭')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/#\/$/)
})

/**
 * The id is part of the name, 第1款茶 for 1, which lets the tests tell rows and their order apart by
 * text.
 */
const tea = (id: number) => ({ id, name: `第${id}款茶`, price: 9, pic_url: '' })

test('goods go on page by page, also where only the first answer names the shop', async ({
  open,
  page,
  mall,
}) => {
  // The second answer has no shop at all and the third an empty list in its place. Neither may
  // wipe out the name from the first. Nobody scrolls, so the later pages have to be fetched
  // without it.
  const pages = [{ shop: { id: 1, name: '山野茶舍' }, goods_list: [tea(1)] }]
  for (const data of [...pages, { goods_list: [tea(2)] }, { shop: [], goods_list: [tea(3)] }])
    mall.force(shop, { data })
  await open('/mch/shop/shop?mch_id=1&tab=2')
  await expect(page.getByText('第3款茶')).toBeVisible()
  await expect(page.getByRole('heading', { name: '山野茶舍' })).toBeVisible()
})

test('hot goods are all there, once each, though the home brings some in another order', async ({
  open,
  page,
  mall,
}) => {
  // The first answer goes to the home and brings tea 3, the others are pages with 1, 2, 3 and
  // nothing. The rows have to read 1, 2, 3: tea 3 neither stays in front nor appears twice.
  for (const goods_list of [[tea(3)], [tea(1)], [tea(2)], [tea(3)], []])
    mall.force(shop, { data: { goods_list } })
  await open(shopPath(5))
  await expect(page.getByText('没有更多了')).toBeVisible()
  await expect(cards(page)).toHaveText([/第1款茶/, /第2款茶/, /第3款茶/])
})

test('a merchant whose id is longer than a number can be has a shop, too', async ({ open, page, mall }) => {
  // Numbers are exact only up to 9007199254740991. Turned into one, this id would lose its last
  // digits, so it has to remain a string from the address to the request.
  const id = '9007199254740993127'
  // The 9 repeats the answer, since one visit asks more than once.
  mall.force(shop, { data: { shop: { id, name: '长号茶舍' }, goods_list: [tea(1)] } }, 9)
  await open(`/mch/shop/shop?mch_id=${id}`)
  await expect(page.getByRole('heading', { name: '长号茶舍' })).toBeVisible()
  await expect(page.getByText('第1款茶').first()).toBeVisible()
  // A set of one shows that each request carried the id digit for digit.
  expect(new Set(mall.sent(shop).map(({ mch_id }) => mch_id))).toEqual(new Set([id]))

  // So have its groups and flash sales, and pages of the mall.
  for (const [path, entry] of [
    ['/pt/home?mch_id=', ApiTable.group.index],
    ['/miaosha/slots?mch_id=', ApiTable.miaosha.slot_list],
    ['/home/page?page_id=', ApiTable.default.index],
  ] as const) {
    await go(page, path + id)
    // The parameter that holds the id differs between these entries, so all values of the latest
    // request are searched. Before there is a request the empty object keeps the poll going.
    await expect.poll(() => Object.values(mall.sent(entry).at(-1) ?? {})).toContain(id)
  }
})

test('shop information: the phone, the way there and the licence', async ({ page, open, mall }) => {
  await open(shopPath(2))
  await page.getByRole('link', { name: '木作日常' }).click()
  await expect(page.getByRole('link', { name: '拨打电话' })).toHaveAttribute('href', 'tel:0379-6000002')
  await button(page, '放大营业执照').click()
  await expect(page.getByRole('dialog', { name: '大图' })).toBeVisible()
  // Back closes the large picture and stays on the shop information, as the next line proves.
  await page.goBack()
  await expect(page.getByText('手作木器与家居小物。')).toBeVisible()

  // A shop that nobody has put on the map.
  await go(page, '/merchant/info?mch_id=23')
  await expect(page.getByText('地址')).toBeVisible()
  await expect(button(page, '在地图上查看')).toBeHidden()
  await page.goBack()
  await expect(button(page, '在地图上查看')).toBeVisible()

  // The sales figure is switched off in the settings of the store, the other three texts are
  // emptied for the merchant. The page has to be loaded again to learn of it.
  mall.state.stores[0]!.settings.store.is_sales = 0
  Object.assign(mall.state.merchants[1]!, { service_tel: '', address: '', about: '' })
  await page.reload()
  // Texts that are absent would also be absent from a page still loading, so the licence is
  // awaited first.
  await expect(page.getByText('营业执照')).toBeVisible()
  for (const text of ['电话', '地址', '店铺简介', /^已售/]) await expect(page.getByText(text)).toHaveCount(0)
})
