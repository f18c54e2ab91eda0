/*
 * Drives the clerk's pages in a browser, from a scanned code through the confirmation to the list
 * of orders, and checks two plain functions at the end. Each page test acts through the page and
 * then looks at the `mall` fixture: `mall.sent` gives the requests an endpoint received,
 * `mall.state` holds the orders, and `mall.force` sets the outcome of a call beforehand. Waiting
 * for something visible comes before a count of requests, because a count taken too early would
 * prove nothing.
 */
import { askedOrder } from '../src/work/clerk/askedOrder'
import { ordersText } from '../src/work/clerk/summary'
import { ApiTable, button, dialog, expect, go, hold, row, signIn, tab, tap, test } from './app'

const { order, integral } = ApiTable
/** Hands out what is collected in shop 1. */
const as = 21

test('a points order is handed out once, by the clerk of its shop who scanned it', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  // This is the mall's own record, not a copy, so its `is_confirm` can be read again after the
  // page has acted.
  const wanted = state.orders.find(({ id }) => id === 2152)!
  await open(`/stores/points-order?scene=${wanted.order_no}`, { as })
  await expect(page.getByRole('region', { name: '价格明细' })).toContainText('400积分+¥9.9')
  await tap(page, '确认核销')
  await tap(page, '否')
  // The question has to be gone before the requests are counted; otherwise one sent by the refusal
  // could still be on its way.
  await expect(button(page, '否')).toHaveCount(0)
  expect(mall.sent(integral.order.clerk)).toEqual([])
  await tap(page, '确认核销')
  // A double click must still lead to a single request, which the list of exactly one entry below
  // proves. `exact` is needed because Playwright otherwise matches any button whose name contains
  // the text.
  await page.getByRole('button', { name: '是', exact: true }).dblclick()
  await expect(dialog(page)).toContainText('核销成功')
  await tap(page, '确认')
  await expect(page.getByText('已核销')).toBeVisible()
  await expect(page.getByRole('button', { name: '确认核销' })).toHaveCount(0)
  expect(mall.sent(integral.order.clerk)).toEqual([{ order_id: wanted.order_no }])
  expect(wanted.is_confirm).toBe(1)

  // The next code is another order, and its button is for that one.
  await go(page, '/stores/points-order?scene=2151')
  await expect(page.getByText('慢生活杂志')).toBeVisible()
  // The order is handed out although no answer arrives. The page can't tell, so it asks the clerk
  // to check, and after that it shows the order's real state.
  mall.force(integral.order.clerk, 'unanswered')
  await tap(page, '确认核销')
  await tap(page, '是')
  await expect(dialog(page)).toContainText('请核对订单状态')
  await tap(page, '确认')
  await expect(page.getByText('已核销')).toBeVisible()
  expect(mall.sent(integral.order.clerk)[1]).toEqual({ order_id: '2151' })
})

test('a refused order leads to the list; an address without one leads back', async ({ open, page, mall }) => {
  // The list with status 4 is opened first so that there is a page to go back to. The missing code
  // returns exactly there, while the refused order 401 leads to status 3, which tells the two
  // routes apart.
  await open('/stores/clerk-orders?status=4', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  await go(page, '/stores/points-order')
  await expect(dialog(page)).toContainText('数据不存在')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/status=4/)
  await go(page, '/stores/points-order?scene=401')
  await expect(dialog(page)).toContainText('订单不存在')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/clerk-orders\?status=3/)
  expect(mall.sent(integral.order.clerk)).toEqual([])
})

test('an order that the mall no longer shows once it is handed out leads to the list', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/points-order?scene=2151', { as })
  await tap(page, '确认核销')
  // Forced only now, because the page needed a good answer from the same endpoint to show the
  // button at all. The refusal then meets the reload that follows the handing out.
  mall.force(integral.order.detail, { code: 1, msg: '订单已完成' })
  await tap(page, '是')
  await expect(dialog(page)).toContainText('核销成功')
  await tap(page, '确认')
  await expect(dialog(page)).toContainText('订单已完成')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/clerk-orders\?status=3/)
  expect(mall.sent(integral.order.clerk)).toHaveLength(1)
})

test('a clerk stays one while the mall takes its time to say who that is', async ({ open, page, mall }) => {
  await open('/stores/clerk-orders', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  // The reply is held until `answer()` is called in the last step, so the list and the address are
  // both checked while the mall has not yet said who this is.
  const answer = hold(mall, ApiTable.user.userinfo, 2)
  await page.reload()
  await expect(page.getByRole('article').first()).toBeVisible()
  await expect(page).toHaveURL(/clerk-orders/)
  answer()
})

test('several orders are handed out at once, and what is paid on delivery is paid then', async ({
  open,
  page,
  mall,
}) => {
  const { orders } = mall.state
  await open('/stores/clerk-orders?status=3', { as })
  await expect(row(page, '大概七点')).toContainText('送货方式：到店自提')
  await expect(row(page, '大概七点')).toContainText('平台自营')
  await tap(page, '批量核销')
  await row(page, '大概七点').getByRole('checkbox').click()
  // Three clicks mark, unmark and mark again, so the order has to be sent once and not be lost or
  // doubled.
  await row(page, '口红').getByRole('checkbox').click()
  await row(page, '口红').getByRole('checkbox').click()
  await row(page, '口红').getByRole('checkbox').click()
  await page.getByRole('button', { name: '确认核销' }).dblclick()
  await expect(page.getByText('核销成功')).toBeVisible()
  await expect(row(page, '大概七点')).toHaveCount(0)
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  // Both orders travel in one request, under keys such as `order_id_arr[0]`. The values are sorted
  // before comparing because the order of marking is of no interest.
  const [sent, ...more] = mall.sent(order.clerk)
  expect(more).toEqual([])
  expect(Object.values(sent!).sort()).toEqual(['2101', '2103'])
  expect(Object.keys(sent!).every((key) => /^order_id_arr\[\d\]$/.test(key))).toBe(true)
  expect(orders.find(({ id }) => id === 2103)).toMatchObject({ is_pay: 1, is_confirm: 1 })

  // What was marked before another list was shown is no longer meant.
  await tap(page, '批量核销')
  await row(page, '双肩包').getByRole('checkbox').click()
  await tab(page, '已完成').click()
  await tab(page, '待核销').click()
  await expect(row(page, '双肩包').getByRole('checkbox')).not.toBeChecked()

  // One of several has been handed out elsewhere: none of them counts.
  orders.find(({ id }) => id === 2102)!.is_confirm = 1
  await row(page, '平底锅').getByRole('checkbox').click()
  await row(page, '双肩包').getByRole('checkbox').click()
  await tap(page, '确认核销')
  await expect(page.getByText('请勿重复操作')).toBeVisible()
  expect(orders.find(({ id }) => id === 2105)!.is_confirm).toBe(0)
})

test("a buyer's code opens the clerk's list at that order; only 确定 changes the search", async ({
  open,
  page,
  mall,
}) => {
  const { order_no } = mall.state.orders.find(({ id }) => id === 2105)!
  await open(`/stores/clerk-orders?status=3&order_no=${order_no}`, { as })
  await expect(row(page, '双肩包')).toBeVisible()
  await expect(page.getByRole('article')).toHaveCount(1)

  await go(page, '/stores/clerk-orders')
  await expect(page.getByRole('tab', { selected: true })).toHaveCount(0)
  await tap(page, '搜索')
  await page.getByLabel('搜索订单').fill('温如言')
  await tap(page, '取消')
  await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight))
  // Loading the second page forces a fresh request after the search was cancelled. Without waiting
  // for it, the next check would look only at requests made before anything was typed.
  await expect.poll(() => mall.sent(order.clerk_list).some(({ page: at }) => at === '2')).toBe(true)
  expect(mall.sent(order.clerk_list).every(({ key }) => key === undefined)).toBe(true)
  await tap(page, '搜索')
  await page.getByLabel('搜索订单').fill('平底锅')
  await tap(page, '确定')
  await expect(page.getByRole('article')).toHaveCount(1)
  await tab(page, '已完成').click()
  await expect(row(page, '平底锅')).toHaveCount(0)
  // Changing the tab starts at page 1 and drops the search word: a request that still carried
  // `key` would not equal this one.
  await expect.poll(() => mall.sent(order.clerk_list)).toContainEqual({ status: '4', page: '1' })
})

test('what was marked as handed out says so, also when the answer was lost; the next customer is looked for anew', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/clerk-orders?status=3&order_no=2101', { as })
  await tap(page, '批量核销')
  await page.getByRole('checkbox').click()
  mall.force(order.clerk, 'unanswered')
  await tap(page, '确认核销')
  await expect(page.getByText('订单 2101 已核销')).toBeVisible()

  await tap(page, '搜索')
  await page.getByLabel('搜索订单').fill('平底锅')
  await tap(page, '确定')
  // The order number the list was opened with still limits the search, so 平底锅 is not found until
  // the clerk widens it to all orders.
  await expect(page.getByText('现在只查找订单 2101')).toBeVisible()
  await tap(page, '在全部订单中查找')
  await expect(row(page, '平底锅')).toBeVisible()
})

test('a clerk who has to sign in first comes back to the scanned order', async ({ open, page, mall }) => {
  const { order_no } = mall.state.orders.find(({ id }) => id === 2105)!
  // Opened without `as`, so nobody is signed in. The order number in the address has to survive
  // the sign-in for this row to appear.
  await open(`/stores/clerk-orders?status=3&order_no=${order_no}`)
  await signIn(page, '13800000021')
  await expect(row(page, '双肩包')).toBeVisible()
})

test('who is no clerk is sent to the member centre, and asks the mall nothing', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/clerk-orders', { as: 1 })
  await expect(page).toHaveURL(/account\/centre/)
  expect(mall.sent(order.clerk_list)).toEqual([])
})

test.describe('rules', () => {
  // `order_no` wins over `id`, and `id` over `scene`. `type` is kept only beside a bare `scene`,
  // and there it also means the code was not scanned. A `type` alone names no order.
  const asked: [query: object, order: unknown][] = [
    [{ scene: '8' }, { id: '8', type: '', scanned: true }],
    [
      { scene: '8', type: 'IN' },
      { id: '8', type: 'IN', scanned: false },
    ],
    [
      { scene: '8', id: '9' },
      { id: '9', type: '', scanned: false },
    ],
    [
      { type: 'IN', id: '9' },
      { id: '9', type: '', scanned: false },
    ],
    [
      { id: '9', order_no: 'N7' },
      { id: 'N7', type: '', scanned: false },
    ],
    [{ type: 'IN' }, undefined],
    [{}, undefined],
  ]
  for (const [query, found] of asked)
    test(`the order of ${JSON.stringify(query)}`, () => expect(askedOrder(query)).toEqual(found))

  test('the copied summary numbers the orders, up to 99', () => {
    // More orders than the limit of 99, and goods on the first one alone, so that its goods line
    // can be told from the buyers' lines.
    const orders = Array.from({ length: 120 }, (_, at) => ({
      order_text: `买家${at + 1}`,
      goods_list: at ? [] : [{ name: '坚果', num: 2 }],
    }))
    // `trimEnd` keeps a closing line break from becoming an empty last line, which `lines.at(-1)`
    // would then pick up. Numbers have two digits, so the first order is 0 and 1.
    const lines = ordersText(orders).trimEnd().split('\n')
    expect(lines.slice(1, 3)).toEqual(['0️⃣ 1️⃣买家1', '💵坚果*2'])
    expect(lines).toContain('4️⃣ 5️⃣买家45')
    expect(lines.at(-1)).toBe('9️⃣ 9️⃣买家99')
  })
})
