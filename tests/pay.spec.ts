/*
 * Takes orders through the checkout and the order list in a browser, and checks both sides of each
 * payment: what the screen says, and what the demo mall holds in `mall.state` or was asked in
 * `mall.sent`. Trouble is prepared before the tap that meets it: `mall.force` sets the answer to a
 * coming request, and `hold` keeps a request waiting until the function it returned is called. The
 * order in use is nuts for 77.00 after points, so member 1 goes from a balance of 688 to 611 when
 * it is paid once; a second payment would show in that number.
 */
import type { Page } from '@playwright/test'
import type { AnyEntry, Mall } from '../demo/mall'
import { expireLogin } from '../demo/mall/state/people'
import type { PhoneAddress } from '../demo/standIn/script'
import { ApiTable, expect, go, hold, payBy, rewrite, signIn, tap, test } from './app'

const { order } = ApiTable

/**
 * One line of an order in the shape that the checkout's address takes as JSON, with a single
 * chosen attribute.
 */
const goods = (goods_id: number, num = 1) => ({ goods_id, num, attr: [{ attr_group_id: 1, attr_id: 1 }] })
/** Nuts for 89, sent without a fee; points take off 12. */
const nuts = `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list: [goods(26)] }])}`

// The samples of other orders are in the way here.
test.beforeEach(({ mall }) => void (mall.state.orders = []))

/**
 * The button says 提交 until there is an order and 继续支付 once one waits for its payment. The pattern
 * is anchored at both ends, so it doesn't match the 提交中 of a payment under way.
 */
const submit = (page: Page) => page.getByRole('button', { name: /^(提交|继续支付)$/ }).click()
const yes = (page: Page) => page.getByRole('button', { name: '确定' }).click()

/**
 * `pay` is how the phone answers and is left out where no phone is asked. `told` is the dialog
 * that comes first, if there is one. `status` is the list's tab in the address, `is_pay` the mark
 * on the order itself: payment on delivery lands on tab 1 while the order is still unpaid.
 */
const endings: {
  way: string
  pay?: PhoneAddress['pay']
  told?: string
  status: 0 | 1
  is_pay: 0 | 1
}[] = [
  { way: '微信支付', pay: 'paid', status: 1, is_pay: 1 },
  { way: '微信支付', pay: 'cancelled', told: '订单尚未支付', status: 0, is_pay: 0 },
  { way: '支付宝支付', pay: 'paid', status: 1, is_pay: 1 },
  { way: '支付宝支付', pay: 'no-list', told: '获取支付通道失败', status: 0, is_pay: 0 },
  { way: '货到付款', status: 1, is_pay: 0 },
]
for (const { way, pay, told, status, is_pay } of endings) {
  test(`${way}${pay ? `, ${pay}` : ''}: the order list takes the checkout's place`, async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1, on: { phone: 'app', pay } })
    await payBy(page, way)
    await submit(page)
    if (told) {
      await expect(page.getByRole('dialog')).toContainText(told)
      await page.getByRole('button', { name: '我知道了' }).click()
    }
    await expect(page).toHaveURL(new RegExp(`/order/list\\?status=${status}`))
    expect(mall.state.orders).toHaveLength(1)
    // The mall counts in cents: 8900 for the nuts less 1200 for the points is 7700. The price is
    // the same whether the payment went through or not.
    expect(mall.state.orders[0]).toMatchObject({ is_pay, pay_price: 7700 })
  })
}

// The first question is declined, which must leave the mall without a request. Then a double click
// and one confirmation have to end in a single order, and a balance that is too low has to be
// refused by the mall.
test('the balance is shown and asked for, and pays once however often one taps', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === 1)!
  await open(nuts, { as: 1 })
  await payBy(page, '余额支付')
  await submit(page)
  await expect(page.getByRole('dialog')).toContainText('当前账户余额：688')
  await page.getByRole('button', { name: '取消' }).click()
  expect(mall.sent(order.new_submit)).toHaveLength(0)

  // The refreshed record lacks the login, which goes on all the same.
  const { access_token, ...refreshed } = { ...member, money: 610.5 }
  // The forced record says 610.5 where the mall's own member has 688, so the number on the screen
  // can later be told from the true one.
  mall.force(ApiTable.user.userinfo, { data: refreshed })
  // `exact` is needed because a name is otherwise matched in part, and 提交中 would fit too.
  await page.getByRole('button', { name: '提交', exact: true }).dblclick()
  await yes(page)
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders).toHaveLength(1)
  // 688 less 77. The mall reckons with its own record, not with the 610.5 that the page was given.
  expect(member.money).toBe(611)
  expect(member.integral).toBe(0)

  // The balance changes in the mall alone. Going to an address that differs after the # doesn't
  // reload the page, so the question still names 610.5 and the refusal has to come from the mall.
  member.money = 5
  await page.goto(`/#${nuts}`)
  await payBy(page, '余额支付')
  await submit(page)
  await expect(page.getByText('当前账户余额：610.5')).toBeVisible()
  await yes(page)
  await expect(page.getByRole('dialog')).toContainText('余额不足')
  await page.getByRole('button', { name: '确认' }).click()
  // The order was made before its payment was refused, so the way leads to the unpaid ones, and
  // the 5 is left as it was.
  await expect(page).toHaveURL(/status=0/)
  expect(member.money).toBe(5)
})

test('a refused order keeps what was entered; an order that exists is only paid', async ({
  open,
  page,
  mall,
}) => {
  // The page's timers have to be replaced before it loads, so that `runFor` can move its messages
  // along later.
  await page.clock.install()
  await open(nuts, { as: 1 })
  await page.getByPlaceholder('选填，给商家留言').fill('放门口')
  await payBy(page, '微信支付')
  // A refusal of the order itself: nothing is made, the mall's words are shown, and the form stays
  // filled in. The next tap therefore submits again.
  mall.force(order.new_submit, { code: 1, msg: '活动太火爆，请稍后再试' })
  await submit(page)
  await expect(page.getByText('活动太火爆，请稍后再试')).toBeVisible()
  await expect(page.getByPlaceholder('选填，给商家留言')).toHaveValue('放门口')
  expect(mall.state.orders).toHaveLength(0)

  // Each row is an answer to the request for pay data and the message it leads to. The first tap
  // of the loop makes the order; the later ones find it and go straight to the payment.
  const failures: [Parameters<typeof mall.force>[1] | undefined, string][] = [
    [{ code: 1, msg: '支付服务繁忙' }, '支付服务繁忙'],
    ['lost', '出现错误3'],
    // A plain browser has no payment service.
    [undefined, '出现错误3'],
  ]
  for (const [how, told] of failures) {
    if (how) mall.force(order.app_pay_data, how)
    await submit(page)
    await expect(page.getByText(told)).toBeVisible()
    // The message has to be gone before the next round. The last two rows expect the same words,
    // and a message left over from one would pass for the other.
    await page.clock.runFor(2000)
    await expect(page.getByText(told)).toBeHidden()
  }
  // The way of paying can still be changed when the order exists. The first try from the balance
  // gets no answer, the second one pays.
  await payBy(page, '余额支付')
  mall.force(order.pay_data, 'lost')
  await submit(page)
  await yes(page)
  await expect(page.getByText('出现错误6')).toBeVisible()
  await submit(page)
  await yes(page)
  await expect(page).toHaveURL(/status=1/)

  // Two requests for six taps: the one that was refused, and the one that made the order. The
  // other four taps went into payments.
  expect(mall.sent(order.new_submit)).toHaveLength(2)
  expect(mall.state.orders).toHaveLength(1)
  // The note typed before the refusal has reached the order that was made after it.
  expect(mall.state.orders[0]).toMatchObject({ is_pay: 1, payment: 3, content: '放门口' })
  expect(mall.state.members[0]!.money).toBe(611)
})

test('answers that are lost after the mall has acted leave one order, paid once', async ({
  open,
  page,
  mall,
}) => {
  await open(nuts, { as: 1 })
  await payBy(page, '余额支付')
  // Unlike a refusal, this leaves the order made while the page hears nothing, so the page can't
  // know whether there is one.
  mall.force(order.new_submit, 'unanswered')
  await submit(page)
  await yes(page)
  await expect(page.getByText('出现错误5')).toBeVisible()
  // Nobody is invited to order again: the list tells that there is an order.
  await expect(page).toHaveURL(/order\/list\?status=0/)
  // The same for the payment: the money is taken, but no answer comes. The button to pay has to
  // go, since another tap could pay a second time.
  mall.force(order.pay_data, 'unanswered')
  await page.getByRole('button', { name: '付款' }).click()
  await page.getByRole('button', { name: '余额支付' }).click()
  await yes(page)
  await expect(page.getByText('没有收到付款结果，可能已经支付成功')).toBeVisible()
  await expect(page.getByRole('button', { name: '付款' })).toHaveCount(0)

  // The same again, once the first is seen among those that are paid, is another order.
  await page.getByRole('tab', { name: '待发货' }).click()
  await expect(page.getByRole('article')).toContainText('每日坚果')
  await page.goto(`/#${nuts}`)
  await payBy(page, '货到付款')
  await submit(page)
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders).toHaveLength(2)
  // Both orders exist, but the balance has gone down once: 688 less 77. The second order is paid
  // on delivery and doesn't touch it.
  expect(mall.state.members[0]).toMatchObject({ money: 611, integral: 0 })
})

// A plain browser can't finish the payment, so the order is made and stays open. The login ends
// just before the next try, and after signing in the list offers that order instead of a checkout
// that could make another.
test('whoever has to sign in before paying comes back to the order, not to the checkout', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === 1)!
  await open(nuts, { as: 1 })
  await payBy(page, '支付宝支付')
  await submit(page)
  await expect(page.getByText('订单已提交，还没有付款')).toBeVisible()
  expireLogin(mall.state, member)
  await submit(page)
  await signIn(page, member.mobile)
  await expect(page.getByRole('button', { name: '付款' })).toBeVisible()
  await expect(page).toHaveURL(/order\/list\?status=0/)
  expect(mall.state.orders).toHaveLength(1)
})

test('accepted orders that need no payment, or have no way on', async ({ open, page, mall }) => {
  await page.clock.install()
  // Each row holds the mall's answer to the order, the message, how often pay data is asked for,
  // and the tab reached. A price of 0 ends at once as done; an empty order id gives nothing to pay
  // with, so the order goes to the unpaid ones.
  const answers: [made: object, told: string, asked: number, landing: RegExp][] = [
    [{ order_id: 5, p_price: 0 }, '提交成功', 0, /status=1/],
    [{ order_id: '', p_price: 77 }, '', 0, /status=0/],
    // A coupon of the mall's own covers it all; the phone, which is missing here, is not asked.
    [{ order_id: 7, p_price: 77 }, '', 1, /status=1/],
  ]
  for (const [data, told, asked, landing] of answers) {
    mall.force(order.new_submit, { data })
    if (asked) mall.force(order.app_pay_data, { data: { price: '0.00' } })
    // Leaving for a blank page makes the next `open` load the app anew. A change after the # alone
    // would keep the running app and what it remembers.
    await page.goto('about:blank')
    await open(nuts, { as: 1 })
    await payBy(page, '微信支付')
    await submit(page)
    if (told) {
      await expect(page.getByText(told)).toBeVisible()
      await page.clock.runFor(2000)
    }
    await expect(page).toHaveURL(landing)
    // The mall lives through the whole test and its requests add up, so the row that asks once has
    // to stand last: the counts are 0, 0 and 1.
    expect(mall.sent(order.app_pay_data)).toHaveLength(asked)
  }
})

// The phone cancels the first payment, which leaves an open order to work with. From the list the
// choice is then called off, refused by the mall, and at last paid from the balance, with the same
// button each time.
test('an open order is paid from the list, at once or after a choice', async ({ open, page, mall }) => {
  await open(nuts, { as: 1, on: { phone: 'app', pay: 'cancelled' } })
  await payBy(page, '微信支付')
  await submit(page)
  await page.getByRole('button', { name: '我知道了' }).click()

  const pay = page.getByRole('button', { name: '付款' })
  await pay.click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  // The list asks `wxapp_pay` for a payment by phone, while the checkout asked `app_pay_data`, so
  // the refusal has to be set here.
  mall.force(order.wxapp_pay, { code: 1, msg: '订单正在处理' })
  await pay.click()
  await page.getByRole('button', { name: '支付宝支付' }).click()
  await expect(page.getByText('订单正在处理')).toBeVisible()
  await pay.click()
  await page.getByRole('button', { name: '余额支付' }).click()
  await expect(page.getByText('是否使用余额')).toBeVisible()
  await yes(page)
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders[0]).toMatchObject({ is_pay: 1, payment: 3 })
  expect(mall.state.members[0]!.money).toBe(611)
})

test.describe('an order under way', () => {
  test.beforeEach(({ mall }) => void (mall.state.orders = []))
  // Read anew at each call, because the balance changes while a test runs.
  const money = (mall: Mall) => mall.state.members[0]!.money

  test('whoever leaves during a payment hears how it ended, and can not pay twice', async ({
    open,
    page,
    mall,
  }) => {
    // Starting on another screen gives Back a place to go inside the app, which keeps running with
    // the payment still open.
    await open('/stores/shops', { as: 1 })
    await go(page, nuts)
    await payBy(page, '余额支付')
    const answer = hold(mall, order.pay_data)
    await tap(page, '提交')
    await tap(page, '确定')
    // The request must have reached the mall before the page is left; otherwise this would test
    // leaving before a payment, not during one.
    await expect.poll(() => mall.sent(order.pay_data).length).toBe(1)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()

    // The same again finds the payment that is under way.
    await go(page, nuts)
    await expect(page.getByText('订单已提交，正在等待付款结果')).toBeVisible()
    await expect(page.getByRole('button', { name: '提交中' })).toBeVisible()
    await page.goBack()
    answer()
    await expect(page.getByRole('dialog')).toContainText('刚才的订单已经支付成功')
    await tap(page, '我知道了')
    expect(mall.state.orders).toHaveLength(1)
    expect(money(mall)).toBe(611)
    // Bought again, it is another order.
    await go(page, nuts)
    // The finished order is no longer found for the same goods, so the button offers a new one
    // instead of 提交中 or 继续支付.
    await expect(page.getByRole('button', { name: '提交', exact: true })).toBeVisible()
  })

  test('a refusal that comes late says what it is about', async ({ open, page, mall }) => {
    await open('/stores/shops', { as: 1 })
    await go(page, nuts)
    await payBy(page, '货到付款')
    const answer = hold(mall, order.new_submit)
    await tap(page, '提交')
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(1)
    await page.goBack()
    await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
    // The stock is emptied while the request waits. The mall deals with it when it is released, so
    // the order that looked possible at the tap is refused.
    mall.state.goods.find(({ id }) => id === 26)!.combinations[0]!.num = 0
    answer()
    await expect(page.getByText('刚才的订单没有提交成功：')).toBeVisible()
    expect(mall.state.orders).toHaveLength(0)
  })

  // Answers that report success but carry nothing to pay with. The phone can't be called with
  // them, so they have to count as unpaid and not as done.
  for (const data of [null, []])
    test(`with ${JSON.stringify(data)} for pay data nothing is paid, and the order list offers it again`, async ({
      open,
      page,
      mall,
    }) => {
      await open(nuts, { as: 1, on: { phone: 'app' } })
      await payBy(page, '微信支付')
      mall.force(order.app_pay_data, { data })
      await tap(page, '提交')
      await expect(page.getByRole('dialog')).toContainText('订单尚未支付')
      await tap(page, '我知道了')
      await expect(page.getByRole('button', { name: '付款' })).toBeVisible()
    })

  // The order of the first member is held while another signs in on the same page. When the answer
  // comes, the payment from the balance must not follow, as it would now go out under the friend's
  // login.
  test('another member hears nothing of it, and pays for nobody else', async ({ open, page, mall }) => {
    const friend = mall.state.members.find(({ id }) => id === 6)!
    await open('/account/centre', { as: 1 })
    await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
    await go(page, nuts)
    await payBy(page, '余额支付')
    const answer = hold(mall, order.new_submit)
    await tap(page, '提交')
    await tap(page, '确定')
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(1)
    await page.goBack()
    await tap(page, '切换用户')
    await tap(page, '退出')
    await tap(page, '重新登录')
    await signIn(page, friend.mobile)
    await expect(page.getByRole('heading', { name: friend.nickname })).toBeVisible()
    // The wait is set up before the release, since a response that arrives earlier would be
    // missed.
    const answered = page.waitForResponse(/new-submit/)
    answer()
    await answered
    // The first member's order waits for them.
    await go(page, '/order/list?status=0')
    // The list has to be on the screen first. Without this line the two checks for nothing could
    // pass before anything had time to appear.
    await expect(page.getByRole('tab', { name: '待付款' })).toBeVisible()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    expect(mall.sent(order.pay_data)).toHaveLength(0)
    expect(mall.state.orders).toMatchObject([{ member_id: 1, is_pay: 0 }])
  })

  // Each row names the request to hold and the steps that lead to it. The checkout is held at its
  // pay data, when the order already exists; the booking and the points order are held at the
  // submit itself. The phones can pay, so a payment sheet would be possible.
  const asked: [
    what: string,
    where: { path: string; as: number; on: 'app' | 'wechat' },
    entry: AnyEntry,
    pay: (page: Page) => Promise<unknown>,
  ][] = [
    [
      'a checkout',
      { path: nuts, as: 1, on: 'app' },
      order.app_pay_data,
      async (page) => {
        await payBy(page, '微信支付')
        await tap(page, '提交')
      },
    ],
    [
      'a booking',
      { path: '/book/submit?goods_info=[{"id":1008,"attr":[]}]', as: 60, on: 'app' },
      ApiTable.book.submit,
      async (page) => {
        await page.getByLabel('联系人').fill('可可')
        await tap(page, '提交')
        await tap(page, '微信支付')
      },
    ],
    [
      'a points order',
      { path: '/points/submit?goods_info={"goods_id":41,"attr":[{"attr_id":1}]}', as: 1, on: 'wechat' },
      ApiTable.integral.submit,
      (page) => tap(page, '提交'),
    ],
  ]
  for (const [what, { path, as, on }, entry, pay] of asked)
    test(`whoever has left ${what} is told of the open order, and not asked for money elsewhere`, async ({
      open,
      page,
      mall,
    }) => {
      await open('/stores/shops', { as, on: { phone: on } })
      await go(page, path)
      const answer = hold(mall, entry)
      await pay(page)
      await expect.poll(() => mall.sent(entry).length).toBe(1)
      await page.goBack()
      await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
      answer()
      // The message is awaited first, so the check for the missing payment sheet is made after the
      // answer has been dealt with.
      await expect(page.getByText('刚才的订单还没有')).toBeVisible()
      await expect(page.getByRole('dialog', { name: '微信支付' })).toHaveCount(0)
    })

  // The lost payment leaves an order without a payment. The reload clears the page's memory, yet
  // the button must say 继续支付 and the total must be the 77.00 of that order, not of a new
  // reckoning.
  test('a reload finds the order that was made, and pays what was shown for it', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    mall.force(order.pay_data, 'lost')
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByText('出现错误6')).toBeVisible()
    await page.reload()
    await expect(page.getByText('总计：￥77.00')).toBeVisible()
    await tap(page, '继续支付')
    await tap(page, '确定')
    await expect(page).toHaveURL(/order\/list\?status=1/)
    expect(mall.state.orders).toHaveLength(1)
    expect(money(mall)).toBe(611)
  })

  test('a reload before the mall has answered leads to the orders, not to a second one', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '货到付款')
    const answer = hold(mall, order.new_submit)
    await tap(page, '提交')
    // The mall has the request but hasn't acted on it when the page reloads. The app can't tell
    // whether an order will come of it, so it shows the list.
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(1)
    await page.reload()
    await expect(page).toHaveURL(/order\/list\?status=0/)
    answer()
    // The order has been made by now and has used the points. Submitting the same goods must lead
    // to that order, although this checkout was reckoned without them.
    await go(page, nuts)
    await payBy(page, '货到付款')
    await tap(page, '提交')
    // The first order has the points that this nuts could not offer.
    await tap(page, '继续支付')
    await expect(page).toHaveURL(/status=1/)
    expect(mall.state.orders).toHaveLength(1)
  })

  test('nothing to pay as text says nothing: the order is paid in the chosen way, without a question', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    // The price is the text '0', not the number 0 that ends an order as done without paying. Here
    // the payment is still asked for.
    mall.force(order.new_submit, { data: { order_id: 5, order_id_list: [5], p_price: '0' } })
    // For the balance an empty answer means paid, unlike the pay data for a phone, where null
    // leaves the order open.
    mall.force(order.pay_data, { data: null })
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page).toHaveURL(/status=1/)
    expect(mall.sent(order.pay_data)).toMatchObject([{ order_id: '5', pay_type: 'BALANCE_PAY' }])
  })

  test('another amount than the one beside the button is asked for first', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    // The mall asks 186 where 77 was shown. The new amount needs a yes of its own; after a no it
    // stands beside the button and no payment is sent.
    mall.force(order.new_submit, { data: { order_id: 5, order_id_list: [5], p_price: 186 } })
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByRole('dialog')).toContainText('￥186.00')
    await tap(page, '取消')
    await expect(page.getByText('总计：￥186.00')).toBeVisible()
    expect(mall.sent(order.pay_data)).toHaveLength(0)
  })

  test('the price in the pay data is for the phone, which may want it in cents', async ({ open, page }) => {
    // 7700 isn't the 77 of the checkout, but this price isn't compared with it: the payment goes
    // through without the question that another order price brings.
    await rewrite(page, order.app_pay_data, (data) => Object.assign(data!, { price: 7700 }))
    await open(nuts, { as: 1, on: { phone: 'app', pay: 'paid' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page).toHaveURL(/status=1/)
  })

  test('prices that have changed are asked for anew, and what was typed stays', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await page.getByPlaceholder('选填，给商家留言').fill('放门口')
    await payBy(page, '货到付款')
    // Each price goes up by 1000 cents, so the new total is 89 + 10 - 12 = 87.00. It can appear
    // only if the checkout asks for its prices again after the refusal.
    for (const each of mall.state.goods.find(({ id }) => id === 26)!.combinations) each.price += 1000
    mall.force(order.new_submit, { code: 1, msg: '价格已变化，请重新结算' })
    await tap(page, '提交')
    await expect(page.getByText('价格已变化，请重新结算')).toBeVisible()
    await expect(page.getByText('总计：￥87.00')).toBeVisible()
    await expect(page.getByPlaceholder('选填，给商家留言')).toHaveValue('放门口')
  })

  // `told` is what the checkout itself must say when it can't move on, and `status` is where its
  // link leads. With `lost` the mall's answer to that request never arrives, so the words must not
  // claim an order.
  const untold: [how: string, way: string, told: string, status: number, lost?: AnyEntry][] = [
    ['paid for', '余额支付', '订单已支付', 1],
    ['to be paid on delivery', '货到付款', '订单已提交', 1],
    ['perhaps not made', '余额支付', '没有收到商城的回复', 0, order.new_submit],
  ]
  for (const [how, way, told, status, lost] of untold)
    test(`where the next screen can’t be loaded an order that is ${how} isn’t called otherwise`, async ({
      open,
      page,
      mall,
    }) => {
      await open(nuts, { as: 1 })
      await payBy(page, way)
      if (lost) mall.force(lost, 'unanswered')
      // Blocked after the checkout has loaded, so that what fails is the script of the next
      // screen. It is let through again before the link is used.
      await page.route(/assets\/.*\.js$/, (route) => route.abort())
      await tap(page, '提交')
      if (way === '余额支付') await tap(page, '确定')
      // `exact` matters for 订单已提交, which also begins longer messages such as the one about an
      // order not yet paid.
      await expect(page.getByText(told, { exact: true })).toBeVisible()
      await page.unroute(/assets\/.*\.js$/)
      await page.getByRole('link', { name: '查看订单' }).click()
      await expect(page).toHaveURL(new RegExp(`order/list\\?status=${status}`))
    })

  test('whoever is quicker than their own record pays from the balance all the same', async ({
    open,
    page,
    mall,
  }) => {
    // Without the member's record there is no balance to show. The tap has to wait for it and then
    // bring up the question by itself, with no second tap.
    const release = hold(mall, ApiTable.user.userinfo, 9)
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    await submit(page)
    await expect(page.getByText('加载中')).toBeVisible()
    release()
    await expect(page.getByRole('dialog')).toContainText('当前账户余额：688')
    await yes(page)
    await expect(page).toHaveURL(/status=1/)
    expect(mall.state.orders).toMatchObject([{ is_pay: 1 }])
  })

  test('an address that the mall refuses leaves the old one', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await page.getByRole('button', { name: /收货人：/ }).click()
    // The prices for the new address are refused, so the choice must be undone: the old address is
    // back and the order can still be submitted.
    mall.force(order.mch_preview, { code: 1, msg: '该地址不配送' })
    await page.getByRole('button', { name: /公司/ }).click()
    await expect(page.getByText('该地址不配送')).toBeVisible()
    await expect(page.getByRole('button', { name: /锦绣苑/ })).toBeVisible()
    await expect(page.getByRole('button', { name: '提交' })).toBeEnabled()
    // The added parameter makes this a different address, so the checkout is prepared again. It
    // has to ask with address 1, which shows that the refused one wasn't kept.
    await go(page, `${nuts}&live_room=7`)
    await expect.poll(() => mall.sent(order.mch_preview).at(-1)).toMatchObject({ address_id: '1' })
  })
})
