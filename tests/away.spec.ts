/*
 * Covers what happens when the app comes back to the front after the mall's state has moved on.
 * The tests change that state directly, call toFront, and then look at what the page shows or
 * count the requests the mall received for an entry. The counts matter as much as the rows: they
 * tell a single fresh request apart from none or from a repeated one.
 */
import { missingIn } from '../demo/campaigns/group/state/groups'
import { sendOrder } from '../demo/mall/state/orderLife'
import { ApiTable, button, expect, go, hold, row, tab, test, toFront } from './app'

/** What others did while the app was in a pocket. */

test('the list of what waits for its parcel loses a sent one, shown or not, and no Back asks for it again', async ({
  open,
  page,
  mall,
}) => {
  const asked = () => mall.sent(ApiTable.order.list).length
  const order = mall.state.orders.find(({ id }) => id === 104)!
  await open('/order/list?status=1', { as: 6 })
  const rows = page.getByRole('article')
  await expect(rows.first()).toBeVisible()
  const count = await rows.count()
  // Holding this answer keeps the old rows on the page, so the button can be tested before
  // answer() lets the shorter list in.
  const answer = hold(mall, ApiTable.order.list)
  sendOrder(mall.state, order)
  await toFront(page)
  // Nobody has done anything here: what is shown can be used until the answer comes.
  await expect.poll(asked).toBe(2)
  await expect(button(rows.first(), '退款')).toHaveCSS('pointer-events', 'auto')
  answer()
  await expect(rows).toHaveCount(count - 1)

  await go(page, '/stores/shops')
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  // The order waits again, so the list reached by Back must have count rows, not count - 1.
  order.is_send = 0
  await toFront(page)
  await toFront(page)
  // Two returns while the shops are shown add no request; the list asks once when it is next
  // shown, which makes 3.
  expect(asked()).toBe(2)
  await page.goBack()
  await expect(rows).toHaveCount(count)
  expect(asked()).toBe(3)
  await page.goForward()
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await page.goBack()
  await expect(rows).toHaveCount(count)
  expect(asked()).toBe(3)
})

const screens = [
  { as: 6, path: '/order/detail?id=111', entry: ApiTable.order.detail },
  {
    as: 40,
    path: '/order/refund-detail?id=4021&pageType=PINTUAN',
    entry: ApiTable.group.order.refund_detail,
  },
  { as: 20, path: '/stores/tasks', entry: ApiTable.user.get_delivery_list },
  { as: 21, path: '/stores/clerk-orders', entry: ApiTable.order.clerk_list },
  { as: 10, path: '/account/centre', entry: ApiTable.user.index },
  { as: 25, path: '/distribution/center', entry: ApiTable.share.get_info },
]
for (const { as, path, entry } of screens)
  test(`${path} is asked for again when the app is back`, async ({ open, page, mall }) => {
    const asked = () => mall.sent(entry).length
    await open('/stores/shops', { as })
    await go(page, path)
    await expect(page.locator('.card, article').first()).toBeVisible()
    // A late request from opening the screen would otherwise be counted as the one caused by
    // toFront.
    await page.waitForLoadState('networkidle')
    const before = asked()
    await toFront(page)
    await expect.poll(asked).toBe(before + 1)
  })

test('a group that filled up while it was looked at lacks nobody in the list', async ({
  open,
  page,
  mall,
}) => {
  await open('/pt/orders', { as: 40 })
  await tab(page, '拼团中').click()
  const order = row(page, '每日坚果')
  await expect(order).toContainText('还差1人')
  await order.getByRole('link', { name: '查看拼团' }).click()
  await expect(button(page, '邀请好友参团')).toBeVisible()
  const group = mall.state.group.list.find(({ oid }) => oid === 4002)!
  expect(missingIn(group)).toBe(1)
  // The copied seat fills the single place that missingIn reported.
  Object.assign(group, { fail: 2, seats: [...group.seats, group.seats[0]] })
  Object.assign(mall.state.orders.find(({ id }) => id === 4002)!.group!, { status: 3 })
  await toFront(page)
  await expect(button(page, '邀请好友参团')).toHaveCount(0)
  await page.goBack()
  await expect(order).toHaveCount(0)
})
