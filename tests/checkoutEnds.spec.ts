/*
 * Places orders, interrupts the buyer at some point between submitting and the next screen, and
 * checks what a return to the same checkout shows. The interruptions come from the mall, which can
 * lose, refuse or withhold an answer, and from the browser, through reloads, Back and a clock set
 * forward. A checkout that was paid leads to its order once; after the buyer has seen it, or a day
 * later, the same address opens as new. `submit` hides the difference between the counter and the
 * other checkouts, so the tests can run the same steps on either.
 */
import type { Page } from '@playwright/test'
import type { OrderMade } from '../src/shell/api/records/checkout'
import { ApiTable, button, dialog, expect, go, hold, payBy, rewrite, row, tab, tap, test } from './app'

/** Where a checkout leads once its order is paid or cancelled, wherever that happened. */

const { order, group } = ApiTable
/**
 * What a buyer is told on coming back to a checkout that was paid meanwhile. The text after it is
 * for an order that exists but isn't paid.
 */
const paid = '刚才的订单已经支付成功'
const isOpen = '订单已提交，还没有付款'

const goods = { goods_id: 26, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
const checkout = (...mch_list: object[]) => `/checkout/submit?mch_list=${JSON.stringify(mch_list)}`
const ofMall = { mch_id: 0, goods_list: [goods] }
const ofMerchant = {
  mch_id: 1,
  goods_list: [{ goods_id: 18, num: 1, attr: [{ attr_id: 1801 }, { attr_id: 1821 }] }],
}
const nuts = checkout(ofMall)
/**
 * The same goods with a different `type`: one opens a group, the other is bought alone. They lead
 * to different screens once paid.
 */
const groupNuts = (type: 'GROUP_BUY' | 'ONLY_BUY') =>
  `/pt/submit?goods_info=${JSON.stringify({ ...goods, type, deliver_type: 3 })}`
const counter = '/checkout/pay-shop?price=12'

/** Submits the order of a checkout. */
async function submit(page: Page, way: string) {
  // The counter has a button of its own and asks for the way of paying only after it. Elsewhere
  // the way is chosen first and the order submitted second. For a balance, confirming is left to
  // the caller.
  if (page.url().includes(counter)) {
    await tap(page, '已与店员确认，立即买单')
    return tap(page, way)
  }
  await payBy(page, way)
  await tap(page, '提交')
}

// The samples of other orders are in the way here.
test.beforeEach(({ mall }) => void (mall.state.orders = []))

/**
 * Each row holds the checkout, the address it should lead to and a text that proves the right
 * order is on the screen. Only the group is found by the order's id; the others land in a list or
 * on the receipt.
 */
const purchases: [what: string, path: string, landing: RegExp, text: string][] = [
  ['goods', nuts, /order\/list\?status=1/, '每日坚果'],
  ['a place in a group', groupNuts('GROUP_BUY'), /pt\/group\?oid=\d+/, '还差2人成团'],
  ['goods alone', groupNuts('ONLY_BUY'), /pt\/orders\?status=2/, '每日坚果'],
  ['an amount at a counter', counter, /pay-shop/, '￥12.00'],
]
for (const [what, path, landing, text] of purchases)
  test(`who has paid for ${what} without hearing of it is shown what they bought`, async ({
    open,
    page,
    mall,
  }) => {
    await open(path, { as: 1 })
    // Both requests for payment are silenced, since the checkouts don't all use the same one. The
    // mall still takes the money, as `is_pay` shows at the end, and only the answer is missing.
    for (const entry of [order.pay_data, group.app_pay_data]) mall.force(entry, 'unanswered')
    await submit(page, '余额支付')
    // A group's checkout pays from the balance without asking for confirmation, so there is no
    // such button to tap.
    if (!path.startsWith('/pt')) await tap(page, '确定')
    await expect(page.getByText('没有收到付款结果，可能已经支付成功')).toBeVisible()
    await page.reload()
    await expect(page.getByText(paid)).toBeVisible()
    await expect(page).toHaveURL(landing)
    await expect(page.getByText(text).first()).toBeVisible()
    expect(mall.state.orders).toMatchObject([{ is_pay: 1 }])
  })

test.describe('whoever comes back before the next screen is there', () => {
  // Coming back from another screen needs a screen to go back to. That is why the test opens the
  // list of shops before the checkout.
  const returns: [how: string, comeBack: (page: Page, path: string) => Promise<unknown>][] = [
    ['by a reload', (page) => page.reload()],
    [
      'from another screen',
      async (page, path) => {
        await page.goBack()
        await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
        await go(page, path)
      },
    ],
  ]
  for (const [how, comeBack] of returns)
    test(`${how} is led to what was paid`, async ({ open, page, mall }) => {
      // What was ordered has left the cart, and can't be priced once more.
      const { id } = mall.state.cart.find(({ member_id, goods_id }) => member_id === 2 && goods_id === 26)!
      // Ordered by the id of the cart's line, not by the goods. Once the order is made the line is
      // gone, so the checkout has to remember the order and can't fall back on a new preview.
      const path = checkout({ mch_id: 0, goods_list: [{ cart_id: id }] })
      await open('/stores/shops', { as: 2 })
      await go(page, path)
      await payBy(page, '余额支付')
      // The next screen's files come when the buyer is on the way back, and may be in time for the old page.
      let back = () => {}
      const late = new Promise<void>((isBack) => (back = isBack))
      // Holds the scripts loaded from now on until `back` is called. The payment goes through, but
      // the screen that would show it can't appear yet.
      await page.route(/assets\/.*\.js$/, (route) => late.then(() => route.fallback()))
      await tap(page, '提交')
      await tap(page, '确定')
      await expect.poll(() => mall.state.orders[0]?.is_pay).toBe(1)
      await expect(page.getByText('正在提交')).toHaveCount(0)
      // Not awaited here: a reload needs the very scripts that are being held, so waiting for it
      // before `back()` would never end.
      const returned = comeBack(page, path)
      back()
      await returned
      await expect(page.getByText(paid)).toBeVisible()
      await expect(page).toHaveURL(/order\/list\?status=1/)
      // Now they know of it, and may want the same once more.
      await go(page, nuts)
      // The notice was seen once, so the same address is a fresh checkout again.
      await expect(button(page, '提交')).toBeVisible()
    })

  test('by Back, where the app began with the checkout, finds no second one', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await submit(page, '余额支付')
    await tap(page, '确定')
    await expect(row(page, '每日坚果')).toBeVisible()
    await page.goBack()
    await expect(page.getByText(paid)).toBeVisible()
    await expect(page).toHaveURL(/order\/list\?status=1/)
    // Going back neither submits again nor offers the goods a second time; the one request is the
    // first one.
    expect(mall.sent(order.new_submit)).toHaveLength(1)
  })

  test('on the next day can pay at the same counter', async ({ open, page }) => {
    await open(counter, { as: 1 })
    await submit(page, '余额支付')
    await tap(page, '确定')
    await expect(page.getByText('订单已支付')).toBeVisible()
    // The script runs in pages loaded from now on, so it takes effect with the reload. It keeps
    // the real `now` and adds 86,400,000 ms, which is 24 hours, and the old receipt no longer
    // counts.
    await page.addInitScript(() => {
      const { now } = Date
      Date.now = () => now() + 86_400_000
    })
    await page.reload()
    await expect(button(page, '已与店员确认，立即买单')).toBeVisible()
  })

  test('on the next day finds the checkout of goods as new, also without a reload', async ({
    open,
    page,
    mall,
  }) => {
    await open('/stores/shops', { as: 1 })
    await go(page, nuts)
    await payBy(page, '余额支付')
    // The handler neither answers nor passes the request on, so the next screen never comes and
    // the buyer never sees the order.
    await page.route(/assets\/.*\.js$/, () => undefined)
    await tap(page, '提交')
    await tap(page, '确定')
    await expect.poll(() => mall.state.orders[0]?.is_pay).toBe(1)
    await expect(page.getByText('正在提交')).toHaveCount(0)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // There is no reload in this test, so the clock of the running page is changed directly. An
    // init script would wait for a page load that doesn't happen.
    await page.evaluate(() => {
      const { now } = Date
      Date.now = () => now() + 86_400_000
    })
    await go(page, nuts)
    await expect(button(page, '提交')).toBeEnabled()
  })

  /** On a slow line the old page can be used until the new one comes: what happens in `meanwhile` happens then. */
  async function reloadSlowly(page: Page, meanwhile: () => Promise<unknown>) {
    // Notes when the reload is meant to have begun. `sessionStorage` outlives a reload of the same
    // tab, so the new page can read it.
    await page.evaluate(() => sessionStorage.setItem('reload', String(Date.now())))
    await meanwhile()
    // Makes the new page's clock count from the noted time. If `meanwhile` took three seconds,
    // `performance.now()` starts at about 3000 and not near zero, so the page seems to have begun
    // loading before those things happened.
    await page.addInitScript(() => {
      const begun = Number(sessionStorage.getItem('reload'))
      performance.now = () => Date.now() - begun
    })
    await page.reload()
  }

  test('has read of it before, where the list is only shown again while the page reloads', async ({
    open,
    page,
  }) => {
    const bought = row(page, '每日坚果')
    await open(nuts, { as: 1 })
    await submit(page, '余额支付')
    await tap(page, '确定')
    await expect(bought).toBeVisible()
    // The list is read on the old page, after the new one is meant to have begun. It must still
    // count as read, so the checkout further down opens as new.
    await reloadSlowly(page, async () => {
      await go(page, '/account/centre')
      await page.getByRole('link', { name: '待发货' }).click()
      await expect(bought).toBeVisible()
    })
    await go(page, nuts)
    await expect(button(page, '提交')).toBeVisible()
  })

  test('hears that it was paid while the page reloaded, though they have read that it was open', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    // The mall refuses the payment, so the buyer first reads in the list that the order is open.
    // Paying it during the slow reload is news, and the checkout has to tell it.
    mall.force(order.pay_data, { code: 1, msg: '系统繁忙' })
    await submit(page, '余额支付')
    await tap(page, '确定')
    await tap(page, '确认')
    await expect(row(page, '每日坚果')).toContainText('待付款')
    await reloadSlowly(page, async () => {
      await tap(row(page, '每日坚果'), '付款')
      await tap(page, '余额支付')
      await tap(page, '确定')
      await expect(row(page, '每日坚果')).toContainText('待发货')
    })
    await go(page, nuts)
    await expect(page.getByText(paid)).toBeVisible()
    await expect(page).toHaveURL(/order\/list\?status=1/)
  })

  // The same address, reached in three ways. Back leads to the receipt of what was paid, while
  // scanning the code, or coming from a screen that was reloaded, begins a new payment.
  const openings: [how: string, open: (page: Page) => Promise<unknown>, text: string][] = [
    [
      'by Back from another site',
      (page) => page.goto('data:text/html,elsewhere').then(() => page.goBack()),
      '订单已支付',
    ],
    [
      'by its code, scanned once more',
      async (page) => {
        // Kept before leaving, so that the address can be opened again as a new visit instead of a
        // step back.
        const address = page.url()
        await page.goto('data:text/html,scanner')
        await page.goto(address)
      },
      '已与店员确认，立即买单',
    ],
    [
      'after a reload of another screen',
      async (page) => {
        await page.getByRole('link', { name: '查看订单' }).click()
        await expect(row(page, '￥12.00')).toBeVisible()
        await page.reload()
        await go(page, counter)
      },
      '已与店员确认，立即买单',
    ],
  ]
  for (const [how, openAgain, text] of openings)
    test(`to the counter ${how} reads “${text}”`, async ({ open, page }) => {
      await open(counter, { as: 1 })
      await submit(page, '余额支付')
      await tap(page, '确定')
      await expect(page.getByText('订单已支付')).toBeVisible()
      await openAgain(page)
      await expect(page.getByText(text)).toBeVisible()
    })

  test('finds an order that cost nothing, too', async ({ open, page, mall }) => {
    // A price of 0 leaves nothing to pay, so no payment follows although a way was chosen. After
    // the reload such an order has to be found like a paid one.
    mall.force(order.new_submit, { data: { order_id: 5, p_price: 0 } })
    await open(nuts, { as: 1 })
    await submit(page, '微信支付')
    await expect(page.getByText('提交成功')).toBeVisible()
    await page.reload()
    await expect(page.getByText(paid)).toBeVisible()
    await expect(page).toHaveURL(/order\/list\?status=1/)
  })

  test('reads once more what was paid at the counter', async ({ open, page }) => {
    await open(counter, { as: 1 })
    // The first round pays and the second only reloads, and both must show the same receipt. Once
    // the order was looked at in the list, the counter takes a new payment.
    for (const reload of [false, true]) {
      if (reload) await page.reload()
      else {
        await submit(page, '余额支付')
        await tap(page, '确定')
      }
      await expect(page.getByText('订单已支付')).toBeVisible()
      await expect(page.getByText('￥12.00')).toBeVisible()
    }
    await page.getByRole('link', { name: '查看订单' }).click()
    await expect(row(page, '￥12.00')).toBeVisible()
    await go(page, counter)
    await expect(button(page, '已与店员确认，立即买单')).toBeVisible()
  })
})

test('what is paid on delivery is shown, too, and not called paid', async ({ open, page, mall }) => {
  await open(nuts, { as: 1 })
  // Marks the order as one to be paid on delivery when its details are asked for. After the reload
  // the notice then speaks of an order placed, not of one paid.
  await rewrite(page, order.detail, (data) => Object.assign(data, { pay_type: 2 }))
  mall.force(order.app_pay_data, 'unanswered')
  await submit(page, '货到付款')
  await expect(page.getByText(isOpen)).toBeVisible()
  await page.reload()
  await expect(page.getByText('提交成功')).toBeVisible()
  await expect(page).toHaveURL(/order\/list\?status=1/)
  await expect(row(page, '每日坚果')).toBeVisible()
})

test('who has left before the answer isn’t told that an order on delivery is paid', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/shops', { as: 1 })
  await go(page, nuts)
  // Has to be set before submitting. The buyer goes back only when the request has reached the
  // mall, and `answer()` then lets it finish while another screen is showing.
  const answer = hold(mall, order.app_pay_data)
  await submit(page, '货到付款')
  await expect.poll(() => mall.sent(order.app_pay_data).length).toBe(1)
  await page.goBack()
  answer()
  await expect(dialog(page)).toContainText('提交成功')
})

test('whoever buys it again is shown the first one, and their balance as it is now', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/shops', { as: 1 })
  await go(page, nuts)
  mall.force(order.pay_data, 'unanswered')
  await submit(page, '余额支付')
  await tap(page, '确定')
  await expect(page.getByText('没有收到付款结果')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
  await go(page, nuts)
  await expect(page.getByText(paid)).toBeVisible()
  await expect(page).toHaveURL(/order\/list\?status=1/)
  await expect(row(page, '每日坚果')).toBeVisible()

  await go(page, nuts)
  await submit(page, '余额支付')
  // The balance asked for at the second purchase has to be the one left by the first. An amount
  // remembered from the earlier checkout would be too high.
  await expect(dialog(page)).toContainText('当前账户余额：611')
})

test('orders that the mall names in a list alone, or in its text, are paid and shown', async ({
  open,
  page,
  mall,
}) => {
  // Empties the single id and turns the list into JSON text, so `[1, 2]` becomes `"[1,2]"`. The
  // payment still has to name both orders, as the check on `pay_data` shows.
  const inText = (made: OrderMade) =>
    Object.assign(made, { order_id: '', order_id_list: JSON.stringify(made.order_id_list) })
  await rewrite(page, order.new_submit, inText)
  await rewrite(page, group.submit, inText)
  await open(checkout(ofMall, ofMerchant), { as: 1 })
  await submit(page, '余额支付')
  await tap(page, '确定')
  await expect(page).toHaveURL(/order\/list\?status=1/)
  const paid = mall.state.orders.map(({ id }) => id)
  expect(mall.state.orders).toMatchObject([{ is_pay: 1 }, { is_pay: 1 }])
  expect(mall.sent(order.pay_data)).toMatchObject([{ order_id: '', order_id_list: JSON.stringify(paid) }])

  // The payment's answer carries no data. The id in the group's address has to come from the order
  // that was just made.
  mall.force(group.app_pay_data, { data: null })
  await go(page, groupNuts('GROUP_BUY'))
  await submit(page, '余额支付')
  await expect(page).toHaveURL(/pt\/group/)
  expect(page.url()).toContain(`oid=${mall.state.orders.find(({ kind }) => kind === 'PINTUAN')!.id}`)
})

test('who has paid one of two orders in their list is led to the other', async ({ open, page }) => {
  await open(checkout(ofMall, ofMerchant), { as: 1 })
  await submit(page, '微信支付')
  await expect(page.getByText(isOpen)).toBeVisible()
  await go(page, '/order/list?status=0')
  await tap(row(page, '每日坚果'), '付款')
  await tap(page, '余额支付')
  await tap(page, '确定')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(tab(page, '待付款')).toHaveAttribute('aria-selected', 'true')
  // The order paid in the list is gone from this tab, which leaves the merchant's order. Back from
  // the checkout leads to this tab and not to the paid one.
  await expect(page.getByRole('article')).toHaveCount(1)
})

test('who hears in their list that two orders are paid is led to both', async ({ open, page, mall }) => {
  await open(checkout(ofMall, ofMerchant), { as: 1 })
  // Both orders are paid, but the checkout doesn't learn of it. Reading the whole list tells it,
  // so Back leads on to the paid orders.
  mall.force(order.pay_data, 'unanswered')
  await submit(page, '余额支付')
  await tap(page, '确定')
  await expect(page.getByText('没有收到付款结果')).toBeVisible()
  await go(page, '/order/list')
  await expect(page.getByRole('article')).toHaveCount(2)
  await page.goBack()
  await expect(page).toHaveURL(/status=1/)
})

test('a receipt at the counter names what was paid in the order list', async ({ open, page }) => {
  await open(counter, { as: 1 })
  await submit(page, '微信支付')
  await expect(page.getByText(isOpen)).toBeVisible()
  await go(page, '/order/list?status=0')
  await tap(page, '付款')
  await tap(page, '余额支付')
  await tap(page, '确定')
  await expect(page).toHaveURL(/status=3/)
  // The order was paid in the list and not at the counter, yet going back has to show the receipt
  // with its amount.
  await page.goBack()
  await expect(page.getByText('订单已支付')).toBeVisible()
  await expect(page.getByText('￥12.00')).toBeVisible()
})

test('goods bought alone and paid in their list lead to no group', async ({ open, page }) => {
  await open(groupNuts('ONLY_BUY'), { as: 1 })
  await payBy(page, '线上支付')
  await tap(page, '微信支付')
  await expect(button(page, /^支付方式/)).toContainText('线上支付')
  await tap(page, '提交')
  await expect(page.getByText(isOpen)).toBeVisible()
  await go(page, '/pt/orders?status=0')
  await tap(row(page, '每日坚果'), '付款')
  await tap(page, '余额支付')
  await tap(page, '确定')
  await expect(tab(page, '拼团成功')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  // Goods bought alone belong to no group, so Back leads to the list of group orders with the
  // status of the paid one.
  await expect(page).toHaveURL(/pt\/orders\?status=2/)
  await expect(row(page, '每日坚果')).toBeVisible()
})

test('who pays another order meanwhile still hears that this one is open', async ({ open, page, mall }) => {
  await open(counter, { as: 1, on: { phone: 'app', pay: 'cancelled' } })
  await submit(page, '微信支付')
  await tap(page, '我知道了')
  await expect(button(page, '付款')).toBeVisible()
  await go(page, nuts)
  // The second order is held while the buyer begins to pay the first one from the list. When the
  // answer arrives, the notice has to be about the second order, in spite of the payment dialog
  // that is open.
  const answer = hold(mall, order.new_submit)
  await submit(page, '微信支付')
  await expect.poll(() => mall.sent(order.new_submit).length).toBe(2)
  await go(page, '/order/list?status=0')
  await tap(page, '付款')
  await expect(button(page, '余额支付')).toBeVisible()
  answer()
  await expect(page.getByText('刚才的订单还没有确认付款')).toBeVisible()
})

test('what was cancelled in its list is ordered anew, also after a reload on a bad line', async ({
  open,
  page,
  mall,
}) => {
  await open(nuts, { as: 1 })
  await submit(page, '微信支付')
  await expect(page.getByText(isOpen)).toBeVisible()
  await go(page, '/order/list?status=0')
  // The cancelling happens in a page that has been reloaded, so it has to reach what was
  // remembered of the checkout before the reload.
  await page.reload()
  await tap(row(page, '每日坚果'), '取消')
  await tap(page, '是')
  await tap(page, '确认')
  await expect(dialog(page)).toHaveCount(0)
  // The details of an order can't be read now. The checkout has to know without them that the old
  // order is gone, and so makes a second one.
  mall.force(order.detail, 'lost', 9)
  await go(page, nuts)
  await submit(page, '货到付款')
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders).toHaveLength(2)
})

test('an open order about which the mall says nothing can be paid all the same', async ({
  open,
  page,
  mall,
}) => {
  await open(nuts, { as: 1, on: { phone: 'app', pay: 'paid' } })
  mall.force(order.app_pay_data, 'lost')
  await submit(page, '微信支付')
  await expect(page.getByText(isOpen)).toBeVisible()
  // After the reload the mall refuses to say how the order stands. The buyer can go on paying it,
  // and the single order at the end shows that no second one was made.
  mall.force(order.detail, { code: 1, msg: '系统繁忙' }, 9)
  await page.reload()
  await tap(page, '继续支付')
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders).toMatchObject([{ is_pay: 1 }])
})

test('after a reload while the phone asks for the money nobody waits for a slow mall', async ({
  open,
  page,
  mall,
}) => {
  await open(nuts, { as: 1, on: { phone: 'app' } })
  await submit(page, '微信支付')
  await expect(page.getByRole('dialog', { name: '微信支付' })).toBeVisible()
  // The details are held back before the reload, so the screen has to move on without them. Not
  // knowing the outcome, it may only say that the order was possibly paid.
  const answer = hold(mall, order.detail, 9)
  await page.reload()
  await expect(page).toHaveURL(/order\/list\?status=0/)
  await expect(page.getByText('刚才的订单可能已经支付成功')).toBeVisible()
  // Released only after the checks, so they can't have passed thanks to a late answer.
  answer()
})
