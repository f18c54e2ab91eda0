import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, button, dialog, drawn, expect, go, hold, payBy, row, tab, tap, test, toFront } from './app'

/** A payment is in doubt until the mall has said what became of it. Meanwhile nobody pays twice. */

const { order, group, miaosha, book, crowdfunding } = ApiTable
const again = '刚才的付款可能还在确认，仍要付款吗？'
const unheard = '没有收到付款结果，可能已经支付成功'
const confirming = '支付确认中'

/** The payment service tells the mall at last. */
const hear = (mall: Mall) => mall.state.tasks.splice(0).forEach(({ run }) => run())
const goods = (goods_id: number) => ({ goods_id, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] })
/** Nuts for 89, of which points take off 12. */
const nuts = `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list: [goods(26)] }])}`

const lists: [
  kind: string,
  where: { as: number; on?: 'wechat'; path: string; row: string; id: number },
  way: string[],
  request: [entry: string, params: Record<string, string>],
][] = [
  [
    'an order of the mall',
    { as: 6, path: '/order/list?status=0', row: '水蜜桃', id: 101 },
    ['付款', '微信支付'],
    [order.wxapp_pay, { parent_user_id: '0' }],
  ],
  [
    'a group order',
    { as: 40, path: '/pt/orders?status=0', row: '高山香蕉', id: 4001 },
    ['付款', '线上支付', '支付宝支付'],
    [group.app_pay_data, { parent_id: '0' }],
  ],
  [
    'a flash-sale order',
    { as: 40, path: '/miaosha/orders?status=0', row: '可颂', id: 4052 },
    ['付款', '线上支付', '微信支付'],
    [miaosha.app_pay_data, { parent_id: '0' }],
  ],
  [
    'a booking',
    { as: 60, path: '/book/orders?status=0', row: '支付', id: 6001 },
    ['支付', '线上支付', '微信支付'],
    [book.order_pay, { parent_id: '0' }],
  ],
  [
    'a booking, on its own screen',
    { as: 60, path: '/book/order?oid=6001', row: '', id: 6001 },
    ['支付', '线上支付', '微信支付'],
    [book.order_pay, { parent_id: '0' }],
  ],
  [
    'the support for a project',
    { as: 60, path: '/crowdfund/orders', row: '风铃', id: 6102 },
    ['付款', '线上支付', '微信支付'],
    [crowdfunding.app_pay_data, { parent_id: '0' }],
  ],
  [
    'a points order',
    { as: 50, on: 'wechat', path: '/points/orders?status=0', row: 'T恤', id: 5001 },
    ['付款'],
    [ApiTable.integral.order.pay_data, { id: '5001' }],
  ],
]
for (const [kind, { as, on = 'app', path, row: text, id }, way, [entry, params]] of lists)
  test(`${kind} offers nothing while the mall has not heard of its money`, async ({ open, page, mall }) => {
    const paid = mall.state.orders.find((each) => each.id === id)!
    Object.assign(paid, { payment: -1, is_pay: 0 })
    await open(path, { as, on: { phone: on, pay: 'late' } })
    const shown = text ? row(page, text) : page.locator('main')
    await tap(shown, way[0]!)
    for (const step of way.slice(1)) await tap(page, step)
    await expect.poll(() => mall.state.tasks.length).toBe(1)
    expect(mall.sent(entry).at(-1)).toMatchObject(params)

    await go(page, path)
    await expect(page).toHaveURL((url) => url.hash === `#${path}`)
    await page.reload()
    await expect(shown).toContainText(confirming)
    await expect(button(shown, /付款|支付|取消/)).toHaveCount(0)
    hear(mall)
    await expect(page.getByText(confirming)).toHaveCount(0)
    expect(paid.is_pay).toBe(1)
  })

test.describe('from a checkout', () => {
  test.beforeEach(({ mall }) => void (mall.state.orders = []))

  test('the order comes to those that are paid by itself, from every merchant', async ({
    open,
    page,
    mall,
  }) => {
    const both = [
      { mch_id: 0, goods_list: [goods(26)] },
      { mch_id: 1, goods_list: [{ goods_id: 18, num: 1, attr: [{ attr_id: 1801 }, { attr_id: 1821 }] }] },
    ]
    await open(`/checkout/submit?mch_list=${JSON.stringify(both)}`, {
      as: 1,
      on: { phone: 'app', pay: 'late' },
    })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page).toHaveURL(/order\/list\?status=1/)
    await expect(page.getByText('还没有相关订单')).toBeVisible()
    await tab(page, '待付款').click()
    await expect(page.getByText(confirming)).toHaveCount(2)
    await tab(page, '待发货').click()
    await expect(page.getByText('还没有相关订单')).toBeVisible()
    hear(mall)
    await expect(page.getByRole('article')).toHaveCount(2)
    await tab(page, '待付款').click()
    await expect(page.getByText('还没有相关订单')).toBeVisible()
  })

  test('a booking is in doubt, too, although its submission names none', async ({ open, page, mall }) => {
    await open('/book/submit?goods_info=[{"id":1008,"attr":[]}]', {
      as: 60,
      on: { phone: 'app', pay: 'late' },
    })
    await page.getByLabel('联系人').fill('可可')
    await tap(page, '提交')
    await tap(page, '微信支付')
    await expect(tab(page, '待使用')).toHaveAttribute('aria-selected', 'true')
    await tab(page, '待付款').click()
    await expect(page.getByRole('article')).toContainText(confirming)
    hear(mall)
    await expect(page.getByRole('article')).toHaveCount(0)
  })

  test('a mall that stays silent gets the buttons back after half an hour, with a question', async ({
    open,
    page,
    mall,
  }) => {
    await page.clock.install()
    await open(nuts, { as: 1, on: { phone: 'app', pay: 'late' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page).toHaveURL(/status=1/)
    await tab(page, '待付款').click()
    await expect(page.getByText(confirming)).toBeVisible()
    await page.clock.fastForward(29 * 60_000)
    await expect(page.getByText(confirming)).toBeVisible()
    await page.clock.fastForward(61_000)
    await tap(page, '付款')
    await expect(dialog(page)).toContainText(again)
    await tap(page, '否')
    await expect(dialog(page)).toHaveCount(0)
    expect(mall.sent(order.pay_data)).toHaveLength(0)
    await tap(page, '付款')
    await tap(page, '是')
    await expect(button(page, '余额支付')).toBeVisible()
  })

  test('a phone that says nothing is waited for ten seconds; what it says later counts', async ({
    open,
    page,
    mall,
  }) => {
    await page.clock.install()
    await open(nuts, { as: 1, on: { phone: 'app' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page.getByRole('dialog', { name: '微信支付' })).toBeVisible()
    await page.clock.runFor(60_000)
    await expect(page).toHaveURL(/checkout/)
    await toFront(page)
    await page.clock.runFor(10_000)
    await expect(page).toHaveURL(/order\/list\?status=0/)
    await expect(page.getByText(unheard)).toBeVisible()
    await expect(page.getByRole('article')).toContainText(confirming)
    await tap(page.getByRole('dialog', { name: '微信支付' }), '取消')
    await expect(button(page, '付款')).toBeVisible()
    await expect(page.getByText(confirming)).toHaveCount(0)
    expect(mall.state.orders).toHaveLength(1)
  })

  test('whoever reloads while the phone asks finds the order in doubt, and another member does not', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1, on: { phone: 'app', pay: 'silent' } })
    await payBy(page, '支付宝支付')
    mall.force(order.list, { data: { list: [], row_count: 0, page_count: 0, pay_type_list: [] } })
    await tap(page, '提交')
    await expect.poll(() => mall.state.orders[0]?.is_pay).toBe(1)
    // The mall forgets it for a while.
    mall.state.orders[0]!.is_pay = 0
    await page.reload()
    await expect(page).toHaveURL(/order\/list\?status=0/)
    await expect(page.getByText('刚才的订单可能已经支付成功')).toBeVisible()
    await tab(page, '待付款').click()
    await expect(page.getByRole('article')).toContainText(confirming)

    // Another mall store shows the same orders.
    await page.evaluate(() => localStorage.setItem('store_id', '2'))
    await page.reload()
    await expect(page.getByRole('article')).toContainText(confirming)

    const friend = mall.state.members.find(({ id }) => id === 6)!
    mall.state.orders[0]!.member_id = 6
    const login = JSON.stringify({ access_token: friend.access_token, id: 6 })
    await page.evaluate((user) => localStorage.setItem('user', user), login)
    await page.reload()
    await expect(button(page, '付款')).toBeVisible()
  })
})

test.describe('an order that stands in its list before its checkout hears of it', () => {
  /** The mall acts at once, and its answer comes when released. */
  async function answerLate(page: Page, entry: string) {
    let answer = () => {}
    const released = new Promise<void>((release) => (answer = release))
    await page.route(`**/api${entry}`, async (route) => {
      const response = await route.fetch()
      await released
      await route.fulfill({ response })
    })
    return answer
  }
  async function submitSlowly(page: Page, mall: Mall) {
    mall.state.orders = []
    await go(page, nuts)
    await payBy(page, '余额支付')
    const answer = await answerLate(page, order.new_submit)
    await tap(page, '提交')
    await tap(page, '确定')
    await expect.poll(() => mall.state.orders.length).toBe(1)
    await go(page, '/order/list?status=0')
    return answer
  }

  test('is paid there, and not from the balance as well', async ({ open, page, mall }) => {
    await open('/', { as: 1, on: { phone: 'app', pay: 'late' } })
    const answer = await submitSlowly(page, mall)
    await tap(page, '付款')
    await tap(page, '微信支付')
    await expect.poll(() => mall.state.tasks.length).toBe(1)
    answer()
    await expect(page.getByText('刚才的订单已经支付成功')).toBeVisible()
    hear(mall)
    expect(mall.state.orders).toMatchObject([{ is_pay: 1, payment: 0 }])
    expect(mall.state.members[0]!.money).toBe(688)
  })

  test('is left to whoever is choosing there how to pay', async ({ open, page, mall }) => {
    await open('/', { as: 1, on: { phone: 'app', pay: 'paid' } })
    const answer = await submitSlowly(page, mall)
    await tap(page, '付款')
    await expect(button(page, '微信支付')).toBeVisible()
    const answered = page.waitForResponse(`**/api${order.new_submit}`)
    answer()
    await answered
    await tap(page, '微信支付')
    await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
    await expect(dialog(page)).toHaveCount(0)
    expect(mall.sent(order.pay_data)).toMatchObject([{ pay_type: 'WECHAT_PAY' }])
    expect(mall.state.members[0]!.money).toBe(688)
  })

  test('is not called unpaid, where its submission names none', async ({ open, page, mall }) => {
    mall.state.orders = []
    await open('/book/submit?goods_info=[{"id":1008,"attr":[]}]', {
      as: 60,
      on: { phone: 'app', pay: 'paid' },
    })
    await page.getByLabel('联系人').fill('可可')
    const answer = await answerLate(page, book.submit)
    await tap(page, '提交')
    await tap(page, '微信支付')
    await expect.poll(() => mall.state.orders.length).toBe(1)
    await go(page, '/book/orders?status=0')
    await tap(page.getByRole('article'), '支付')
    await tap(page, '线上支付')
    await tap(page, '微信支付')
    await expect(tab(page, '待使用')).toHaveAttribute('aria-selected', 'true')
    const answered = page.waitForResponse(`**/api${book.submit}`)
    answer()
    await answered
    await drawn(page)
    await expect(page.getByText('还没有付款')).toHaveCount(0)
    await expect(page.getByRole('article')).toContainText('待使用')
  })

  test('is not paid through the phone while its balance payment is on the way', async ({
    open,
    page,
    mall,
  }) => {
    mall.state.orders = []
    await open('/', { as: 1, on: { phone: 'app', pay: 'cancelled' } })
    await go(page, nuts)
    await payBy(page, '微信支付')
    const noData = hold(mall, order.app_pay_data)
    await tap(page, '提交')
    await expect.poll(() => mall.sent(order.app_pay_data).length).toBe(1)
    await go(page, '/order/list?status=0')
    await expect(button(page, '付款')).toBeVisible()
    noData()
    await tap(page, '我知道了')
    const paid = hold(mall, order.pay_data)
    await tap(page, '付款')
    await tap(page, '余额支付')
    await tap(page, '确定')
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    await tap(page, '继续支付')
    await expect(page).toHaveURL(/order\/list/)
    await expect(page.getByRole('article')).toContainText(confirming)
    expect(mall.sent(order.app_pay_data)).toHaveLength(1)
    paid()
    await expect.poll(() => mall.state.orders[0]!.payment).toBe(3)
  })
})

test.describe('from the balance', () => {
  test.beforeEach(({ mall }) => void (mall.state.orders = []))
  const money = (mall: Mall) => mall.state.members[0]!.money

  test('a lost answer is called one, and only the balance is tried again', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    mall.force(order.pay_data, 'unanswered')
    await tap(page, '提交')
    await tap(page, '确定')
    for (const reload of [false, true]) {
      if (reload) await page.reload()
      await expect(page.getByText(unheard)).toBeVisible()
      await tap(page, /^支付方式/)
      const ways = page.getByRole('dialog', { name: '请选择支付方式' })
      await expect(button(ways, /^余额支付/)).toBeVisible()
      await expect(button(ways, /微信|支付宝|货到付款/)).toHaveCount(0)
      await tap(ways, /^余额支付/)
    }
    // All of it was needed.
    mall.state.members[0]!.money = 0
    await page.reload()
    await tap(page, '继续支付')
    await tap(page, '确定')
    await expect(page).toHaveURL(/status=1/)
    expect(mall.state.orders).toMatchObject([{ is_pay: 1, payment: 3 }])
    expect(money(mall)).toBe(0)
  })

  test('at a counter nobody is sent to pay in cash', async ({ open, page, mall }) => {
    await open('/checkout/pay-shop?price=12', { as: 1 })
    mall.force(order.pay_data, 'unanswered')
    await tap(page, '已与店员确认，立即买单')
    await tap(page, '余额支付')
    await tap(page, '确定')
    await expect(page.getByText(unheard)).toBeVisible()
    await tap(page, '继续支付')
    await expect(button(page, '线下支付')).toHaveCount(0)
    await tap(page, '余额支付')
    await tap(page, '确定')
    await expect(page.getByText('订单已支付')).toBeVisible()
    expect(money(mall)).toBe(676)
  })

  test('the list knows, and what it shows as paid is not paid on the checkout', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    mall.force(order.pay_data, 'unanswered')
    await tap(page, '提交')
    await tap(page, '确定')
    await page.getByRole('link', { name: unheard }).click()
    await expect(page.getByRole('article')).toContainText('待发货')
    await page.goBack()
    await expect(page).toHaveURL(/order\/list/)
    expect(money(mall)).toBe(611)
  })

  test('refused the second time, it leaves every other way', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    mall.force(order.pay_data, 'lost')
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByText(unheard)).toBeVisible()
    mall.state.members[0]!.money = 5
    await tap(page, '继续支付')
    await tap(page, '确定')
    await tap(page, '确认')
    await expect(button(page, '付款')).toBeVisible()
  })

  test('on delivery nothing was paid, and the words say so', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '货到付款')
    mall.force(order.app_pay_data, 'lost')
    await tap(page, '提交')
    await expect(page.getByText('订单已提交，还没有付款')).toBeVisible()
  })

  test('a list says that the answer was lost, and waits a minute', async ({ open, page, mall }) => {
    await page.clock.install()
    await open(nuts, { as: 1, on: { phone: 'app', pay: 'cancelled' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await tap(page, '我知道了')
    const answer = hold(mall, order.list)
    mall.force(order.pay_data, 'lost')
    answer()
    await tap(page, '付款')
    await tap(page, '余额支付')
    await tap(page, '确定')
    await expect(page.getByText(unheard)).toBeVisible()
    await expect(page.getByRole('article')).toContainText(confirming)
    await page.clock.fastForward(61_000)
    await tap(page, '付款')
    await expect(dialog(page)).toContainText(again)
  })
})

test('a phone that says nothing leaves no dead button where no order is paid', async ({ open, page }) => {
  await page.clock.install()
  await open('/account/recharge', { as: 1, on: { phone: 'app', pay: 'silent' } })
  await page.getByRole('button', { name: /元/ }).first().click()
  const answered = page.waitForResponse(/stand-in\/payments/)
  await tap(page, '立即充值')
  await answered
  await toFront(page)
  await page.clock.runFor(10_000)
  await expect(dialog(page)).toContainText(unheard)
  await tap(page, '我知道了')
  await expect(button(page, '立即充值')).toBeEnabled()
})
