/*
 * Follows a guest through choosing a mall store, a pick-up point and a shop. A choice of store
 * shows in three places that have to agree: the main menu on the page, the `store_id` sent with
 * requests, and the one kept in localStorage. Much of the code makes the mall fail, or holds an
 * answer back and releases it at a chosen moment, to see which store the page ends up with. A
 * forced answer serves one request, after which the mall answers as usual, so it has to be set
 * right before the step it is meant for.
 */
import type { Page } from '@playwright/test'
import { withChosen } from '../src/stores/store/chosen'
import { ApiTable, button, drawn, expect, go, hold, rewrite, test } from './app'

const menu = (page: Page) => page.getByRole('navigation', { name: '主菜单' })

test('another mall store brings its name, home page, menu and categories', async ({ open, page, mall }) => {
  await open('/')
  await button(page, '同意').click()
  await expect(menu(page)).toContainText('快买')
  await go(page, '/stores/switch')
  await button(page, '青禾生鲜').click()
  await expect(menu(page)).toContainText('选菜')
  await expect(menu(page)).not.toContainText('快买')
  const { default: entries } = ApiTable
  // The store 青禾生鲜 has the id 2, so these are the requests made for it after the switch.
  const ofNew = mall.requests.filter(({ store_id }) => store_id === 2).map(({ entry }) => entry)
  // Both sides are sorted because the four may leave in any order; what counts is that they come
  // before anything else for the new store.
  expect(ofNew.slice(0, 4).toSorted()).toEqual(
    [entries.store, entries.navbar, entries.index, entries.cat_list].toSorted(),
  )

  await page.reload()
  await expect(menu(page)).toContainText('选菜')
  await go(page, '/stores/switch')
  await expect(page.getByRole('heading', { name: /当前商城/ })).toContainText('青禾生鲜')
})

test('a switch that fails leaves the old store whole', async ({ open, page, mall }) => {
  const { store } = ApiTable.default
  await open('/stores/switch')
  await expect(button(page, '山野集')).toBeVisible()
  // The two failures differ in their text: a broken connection gets the page's own words, a
  // refusal with code 1 gets the mall's message.
  mall.force(store, 'lost')
  await button(page, '山野集').click()
  await expect(page.getByText('切换失败，请检查网络后重试')).toBeVisible()
  mall.force(store, { code: 1, msg: '商城装修中' })
  await button(page, '山野集').click()
  await expect(page.getByText('商城装修中')).toBeVisible()
  await expect(page.getByRole('heading', { name: /当前商城/ })).toContainText('拾光生活')
  // The choice may be stored only once the switch has succeeded, or the next start would open a
  // store that never answered.
  expect(await page.evaluate(() => localStorage.getItem('store_id'))).toBeNull()

  await go(page, '/')
  await button(page, '同意').click()
  await expect(menu(page)).toContainText('快买')
  // The requests also have to go on for the old store, not just the name on the page.
  expect(mall.requests.at(-1)!.store_id).toBe(1)
})

test('a mall store can be chosen whose menu, home page and categories are broken, until they answer', async ({
  open,
  page,
}) => {
  await open('/')
  await button(page, '同意').click()
  await expect(menu(page)).toContainText('快买')
  await go(page, '/stores/switch')
  await expect(button(page, '青禾生鲜')).toBeVisible()
  // The entry for the store itself is left out, so the switch succeeds and only what is loaded
  // after it breaks.
  const broken = /\/api\/default\/(navbar|cat-list|index)/
  // The body says code 0 with a status of 500; the page has to treat that as a failure all the
  // same.
  await page.route(broken, (route) => route.fulfill({ status: 500, json: { code: 0 } }))
  await button(page, '青禾生鲜').click()
  await expect(page.getByText('网络好像断了')).toBeVisible()
  // Has to come before the tap on 重新加载, which would otherwise meet the same broken answers.
  await page.unroute(broken)
  await button(page, '重新加载').click()
  await go(page, '/goods/cat')
  await expect(menu(page)).toContainText('选菜')
})

test('a chosen mall store that is busy at the start is there again at the next one', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/switch')
  await button(page, '青禾生鲜').click()
  await expect(menu(page)).toContainText('选菜')
  const busy = { code: 1, msg: '系统繁忙' }
  mall.force(ApiTable.default.store, busy)
  await page.reload()
  await expect(page.getByText('商城暂时打不开，当前为拾光生活')).toBeVisible()
  await expect(menu(page)).toContainText('快买')
  // The refusal was used up by the first reload. That the chosen store comes back shows that the
  // fallback to 拾光生活 didn't overwrite the choice.
  await page.reload()
  await expect(menu(page)).toContainText('选菜')

  // Who chooses the store that is open wants to stay there.
  await go(page, '/stores/switch')
  mall.force(ApiTable.default.store, busy)
  await page.reload()
  // 拾光生活 is open only as a stand-by here, while 青禾生鲜 is still the stored choice. A tap on the open
  // store must therefore be saved as a real choice, which the '1' below shows.
  await button(page, '拾光生活').first().click()
  await expect(page.getByRole('heading', { name: '选择自提点' })).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('store_id'))).toBe('1')
})

test('the last two chosen stores are remembered, each once', () => {
  const [a, b, c] = ['甲', '乙', '丙'].map((name, id) => ({ id, name }))
  // The newest comes first: 甲 gives [甲], 乙 gives [乙, 甲], and 甲 again moves to the front without a
  // second entry. 丙 then pushes 乙 out. 甲 has the id 0, so an id must not be tested for truthiness.
  const chosen = [a!, b!, a!].reduce(withChosen, [])
  expect(chosen).toEqual([a, b])
  expect(withChosen(chosen, c!)).toEqual([c, a])
})

test('stores are found by name, also without a position', async ({ open, page, context, mall }) => {
  // Without the permission the page gets no position, so longitude and latitude go out as empty
  // texts.
  await context.clearPermissions()
  await open('/stores/switch')
  await expect(page.getByText('获取位置信息失败')).toBeVisible()
  const field = page.getByLabel('搜索商城名称')
  await field.press('Enter')
  await expect(page.getByText('请输入商城名称')).toBeVisible()
  await field.fill('没有的店')
  await field.press('Enter')
  await expect(page.getByText('没有找到相关商城')).toBeVisible()
  await field.fill('山野')
  await field.press('Enter')
  await expect(page.getByRole('list', { name: '搜索结果' })).toHaveText('山野集')
  // Three requests in all: the list at the opening and two searches. Enter in the empty field
  // asked for nothing.
  expect(mall.sent(ApiTable.default.store_list)).toEqual([
    { keyword: '', longitude: '', latitude: '' },
    { keyword: '没有的店', longitude: '', latitude: '' },
    { keyword: '山野', longitude: '', latitude: '' },
  ])
  await button(page, '清空').click()
  await expect(button(page, '青禾生鲜')).toBeVisible()
})

test('a pick-up point near the phone is found, chosen and shown on the home page', async ({ open, page }) => {
  await open('/stores/pickup')
  const points = page.getByRole('article')
  await expect(page.getByText('附近有 26 个自提点')).toBeVisible()
  await expect(points).toHaveCount(10)
  // Scrolling to the last point loads the next page of ten: 10, 20, then the remaining 6 make 26.
  await points.last().scrollIntoViewIfNeeded()
  await expect(points).toHaveCount(20)
  await points.last().scrollIntoViewIfNeeded()
  await expect(points).toHaveCount(26)
  await expect(page.getByText('- 附近的自提点都在这里了 -')).toBeVisible()
  // One point is not on the map, one has no telephone.
  await expect(points.filter({ hasNotText: '距您' })).toHaveCount(1)
  // The link of a point is its telephone, so the point without a link is the one that has none.
  await expect(points.filter({ hasNot: page.getByRole('link') })).toHaveCount(1)

  const field = page.getByLabel('搜索自提点')
  await field.fill('月球')
  await field.press('Enter')
  await expect(page.getByText('附近没有搜索到该门店')).toBeVisible()
  await field.fill('牡丹广场')
  await field.press('Enter')
  // Read before the choice, because the name is looked for on the home page and again in the list.
  const name = await points.first().getByRole('heading').textContent()
  await button(page, '选择').first().click()
  await button(page, '同意').click()
  await expect(page.getByText(name!)).toBeVisible()
  await go(page, '/stores/pickup')
  await expect(points.filter({ hasText: '当前选择' })).toContainText(name!)
})

test('who stands at a pick-up point reads where that is, and that it is no way', async ({
  open,
  page,
  mall,
}) => {
  mall.state.stores[0]!.settings.store.client_shop_select_module = 'shop'
  mall.force(ApiTable.default.get_location, { data: '洛阳市西工区中州中路' })
  // A distance of 0 is falsy and must still be drawn as "0km", not left out like that of a point
  // without a place.
  await rewrite(page, ApiTable.default.pickup_list, ({ list }) => (list[0]!.distance = 0))
  await open('/stores/pickup')
  await expect(page.getByText('洛阳市西工区中州中路', { exact: true })).toBeVisible()
  await expect(page.getByRole('article').first()).toContainText('距您 0km')
})

test('without an answer about the place the list can be tried again', async ({ open, page, mall }) => {
  mall.force(ApiTable.default.get_location, 'lost')
  await open('/stores/pickup')
  await button(page, '重新加载').click()
  await expect(page.getByRole('article').first()).toBeVisible()
  // One request in all, so the list isn't asked for until the place is known.
  expect(mall.sent(ApiTable.default.pickup_list)).toHaveLength(1)
})

test('shops are listed, searched and shown with rating, hours, telephone and description', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/shops')
  const shops = page.getByRole('listitem')
  await expect(shops).toHaveCount(10)
  const field = page.getByLabel('搜索门店')
  await field.fill('王城公园店')
  await field.press('Enter')
  await expect(shops).toHaveCount(3)
  await field.fill('')
  await field.press('Enter')
  await expect(shops).toHaveCount(10)
  // An emptied field leaves the keyword out altogether and doesn't send it as an empty text.
  expect(mall.sent(ApiTable.default.shop_list).at(-1)).not.toHaveProperty('keyword')

  const three = shops.filter({ has: page.getByRole('img', { name: '3星' }) }).first()
  const name = await three.locator('b').textContent()
  await three.click()
  await expect(page.getByRole('heading', { name: name!, exact: true })).toBeVisible()
  await expect(page.getByRole('img', { name: '3星' })).toBeVisible()
  await expect(page.getByRole('link', { name: '拨打电话' })).toHaveAttribute('href', /^tel:0379/)
  await expect(page.getByText(/冷链直达/)).toBeVisible()

  // No shop has the id 99; the page says so in a dialog, and closing that leads to the home page.
  await go(page, '/stores/shop?shop_id=99')
  await expect(page.getByRole('dialog')).toContainText('门店不存在或已停业')
  await button(page, '我知道了').click()
  await expect(page).toHaveURL(/#\/$/)
})

test('a mall store that was left again stays away', async ({ open, page, mall }) => {
  await open('/stores/shops')
  await go(page, '/stores/switch')
  await expect(page.getByRole('list').getByRole('button').first()).toBeVisible()
  // `hold` keeps the answer back until the returned function is called, which leaves time to go
  // back in between.
  const answer = hold(mall, ApiTable.default.store)
  await page.getByRole('list').getByRole('button').first().click()
  await expect(page.getByText('切换中')).toBeVisible()
  await page.goBack()
  answer()
  await drawn(page)
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  // The late answer may neither move the guest to another page nor store the choice that was given
  // up.
  expect(await page.evaluate(() => localStorage.getItem('store_id'))).toBeNull()
})

test('the nearest mall store can be chosen while the list of all is on its way', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/shops')
  const arrive = hold(mall, ApiTable.default.store_list)
  mall.force(ApiTable.default.shortest_store, { data: { store: { id: 2, name: '青禾生鲜' } } })
  await go(page, '/stores/switch')
  await button(page, '青禾生鲜').click()
  // The full list arrives after the tap and must not undo the switch that is already running.
  arrive()
  await expect(menu(page)).toContainText('选菜')
})
