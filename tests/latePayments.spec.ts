/*
 * Plays payments whose outcome the app learns late or not at all, and checks that no order is paid
 * or bought a second time. A test opens a screen as some member, sets up the demo mall's answers
 * with force, hold, rewrite or answerLate, taps through a purchase, and compares the screen with
 * mall.state, which it reads and changes directly. With late payments the mall's news waits in
 * state.tasks until hear runs it. An answer must be forced or held before the step that sends its
 * request. Tables such as lists, ends and seconds feed the loops that make the tests.
 */
import type { Page } from '@playwright/test'
import type { AnyEntry, Mall } from '../demo/mall'
import { cancelOrder, payOrders } from '../demo/mall/state/orders'
import {
  ApiTable,
  button,
  dialog,
  drawn,
  expect,
  go,
  hold,
  payBy,
  rewrite,
  row,
  tab,
  tap,
  test,
  toFront,
} from './app'

/** A payment is in doubt until the mall has said what became of it. Meanwhile nobody pays twice. */

const { order, group, miaosha, book, crowdfunding } = ApiTable
/**
 * Three stages in the app's words: confirming while an order offers no way to pay, unheard when a
 * payment has ended without an answer, and again once the waiting time is over and paying is
 * possible but asked about first.
 */
const again = '刚才的付款可能还在确认，仍要付款吗？'
const unheard = '没有收到付款结果，可能已经支付成功'
const confirming = '支付确认中'

/** The payment service tells the mall at last. */
const hear = (mall: Mall) => mall.state.tasks.splice(0).forEach(({ run }) => run())
const goods = (goods_id: number) => ({ goods_id, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] })
/** Nuts for 89, of which points take off 12. */
const checkout = (...mch_list: object[]) => `/checkout/submit?mch_list=${JSON.stringify(mch_list)}`
const ofMall = { mch_id: 0, goods_list: [goods(26)] }
const nuts = checkout(ofMall)
/**
 * One submission for two merchants, from which the mall makes two orders. Tests that open this
 * address find them as orders[0] and orders[1].
 */
const both = checkout(ofMall, {
  mch_id: 1,
  goods_list: [{ goods_id: 18, num: 1, attr: [{ attr_id: 1801 }, { attr_id: 1821 }] }],
})

/**
 * Tests compare their path with this string to tell a booking, which needs a contact name first,
 * from the other purchases in their tables.
 */
const table = '/book/submit?goods_info=[{"id":1008,"attr":[]}]'
/**
 * Books a table, pays through the phone and waits for the tab on which the app lands. That is 待使用
 * when the phone reports the payment and the booking can be followed up; callers pass 全部 where an
 * answer of the mall gets lost.
 */
async function bookTable(page: Page, landing = '待使用') {
  await page.getByLabel('联系人').fill('可可')
  await tap(page, '提交')
  await tap(page, '微信支付')
  await expect(tab(page, landing)).toHaveAttribute('aria-selected', 'true')
}
/** How an order comes to its end without its checkout. */
const ends: [how: string, end: (mall: Mall) => unknown, told: string][] = [
  ['cancelled by the mall', ({ state }) => cancelOrder(state, state.orders[0]!), '刚才的订单已取消'],
  ['paid on another phone', ({ state }) => payOrders(state, state.orders, 3), '刚才的订单已经支付成功'],
]

/**
 * The first step of way is tapped inside the row, the others anywhere on the page, since the
 * choice of ways isn't part of the row. An empty row means that the screen shows one order, and
 * its whole main part is searched. The last member names the request that must have gone out, with
 * some of its parameters. The points order has a single step: its payment starts without a choice
 * of ways.
 */
const lists: [
  kind: string,
  where: { as: number; on?: 'wechat'; path: string; row: string; id: number },
  way: string[],
  request: [entry: AnyEntry, params: Record<string, string>],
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
/** The phone has said so: a list with tabs has led on to the one where the order will stand. */
async function isPaid(page: Page, path: string) {
  // Waits until the hash is no longer the path that was opened, for example until
  // #/order/list?status=0 has given way to another tab. Without this wait a later go to the same
  // path could run before the app has moved. A path without status has no tabs to lead on to.
  if (path.includes('status')) await expect(page).not.toHaveURL(({ hash }) => hash === `#${path}`)
}
for (const [kind, { as, on = 'app', path, row: text, id }, way, [entry, params]] of lists)
  test(`${kind} offers nothing while the mall has not heard of its money`, async ({ open, page, mall }) => {
    const paid = mall.state.orders.find((each) => each.id === id)!
    // Puts the order back to unpaid, whatever the demo data says. paid is the same object as the
    // one in mall.state, so is_pay can be read from it at the end.
    Object.assign(paid, { payment: -1, is_pay: 0 })
    await open(path, { as, on: { phone: on, pay: 'late' } })
    const shown = text ? row(page, text) : page.locator('main')
    await tap(shown, way[0]!)
    for (const step of way.slice(1)) await tap(page, step)
    // One waiting task shows that the phone has paid and the mall hasn't heard of it. Had the
    // payment been settled at once, the checks below would say nothing about doubt.
    await expect.poll(() => mall.state.tasks.length).toBe(1)
    expect(mall.sent(entry).at(-1)).toMatchObject(params)

    await isPaid(page, path)
    // The screen is opened again at its old path and then reloaded, so the doubt can't live in
    // memory alone. The URL is checked in between, because a reload during the change of screen
    // could load the wrong one.
    await go(page, path)
    await expect(page).toHaveURL((url) => url.hash === `#${path}`)
    await page.reload()
    await expect(shown).toContainText(confirming)
    // None of these words may stand on a button here: paying again and cancelling are both
    // withheld as long as the order is in doubt.
    await expect(button(shown, /付款|支付|取消/)).toHaveCount(0)
    // The page isn't reloaded after this, so it has to find out by itself that the mall has now
    // heard.
    hear(mall)
    await expect(page.getByText(confirming)).toHaveCount(0)
    expect(paid.is_pay).toBe(1)
  })

test('a booking can be paid whatever code its way of paying has', async ({ open, page, mall }) => {
  // Each booking in the answer gets pay_type 2 on its way to the page, while the mall's own state
  // keeps its value. The payment has to go through regardless of this field.
  await rewrite(page, book.order_list, ({ list }) =>
    list.forEach((row) => Object.assign(row, { pay_type: 2 })),
  )
  await open('/book/orders?status=0', { as: 60, on: { phone: 'app', pay: 'paid' } })
  await tap(row(page, '双人餐桌'), '支付')
  await tap(page, '线上支付')
  await tap(page, '微信支付')
  await expect(tab(page, '待使用')).toHaveAttribute('aria-selected', 'true')
  expect(mall.state.orders.find(({ id }) => id === 6001)).toMatchObject({ is_pay: 1 })
})

test('a payment on its way counts, too, where it was kept under the title of its list', async ({
  open,
  page,
}) => {
  // Runs before the page's own scripts, so the app finds the entry when it starts. The entry names
  // its list by member id and title, and at counts seconds, so the milliseconds of Date.now() are
  // divided by 1000. With the present time the doubt is fresh and must still hold for the row.
  await page.addInitScript(() => {
    const doubt = { of: '40,拼团订单', id: 4001, way: 'phone', at: Date.now() / 1000, paid: true }
    localStorage.setItem('payments in doubt', JSON.stringify([doubt]))
  })
  await open('/pt/orders?status=0', { as: 40 })
  await expect(row(page, '高山香蕉')).toContainText(confirming)
})

/** Whoever may cancel what they have paid is warned. */
const cancels: [kind: string, button: string][] = [
  ['an order of the mall', '取消'],
  ['a group order', '取消订单'],
  ['a flash-sale order', '取消'],
  ['a booking', '取消'],
  ['a points order', '取消'],
]
for (const [kind, name] of cancels)
  test(`${kind} whose money may be on its way is not cancelled without a word about it`, async ({
    open,
    page,
    mall,
  }) => {
    // kind is the key into lists, so the names in cancels must match it word for word. The
    // exclamation mark hides a miss from the type check, and the destructuring would then throw.
    const [, { as, on = 'app', path, row: text, id }, way] = lists.find(([each]) => each === kind)!
    Object.assign(
      mall.state.orders.find((each) => each.id === id)!,
      { payment: -1, is_pay: 0 },
    )
    // The clock is replaced before the page opens, so that the app's timers and its idea of the
    // present both come from it.
    await page.clock.install()
    await open(path, { as, on: { phone: on, pay: 'late' } })
    await tap(row(page, text), way[0]!)
    for (const step of way.slice(1)) await tap(page, step)
    await isPaid(page, path)
    await go(page, path)
    await expect(row(page, text)).toContainText(confirming)
    // 31 minutes lie just beyond the half hour for which a payment by phone is waited for. The
    // buttons are back then, and cancelling has to ask first, as the mall still hasn't heard.
    await page.clock.fastForward(31 * 60_000)
    await tap(row(page, text), name)
    await expect(dialog(page)).toContainText('刚才的付款可能还在确认，仍要取消该订单吗？')
    // Declining the question must leave the order as it was: is_cancel stays 0 in the mall.
    await tap(page, '否')
    expect(mall.state.orders.find((each) => each.id === id)!.is_cancel).toBe(0)
  })

test.describe('an amount that has changed since it was shown', () => {
  const question = '订单金额有变化'

  // Takes the first step apart from the rest. For the points order the rest is empty, so
  // way.length tells below whether the payment goes through the phone or can be made from the
  // balance.
  for (const [kind, { as, on = 'app', path, row: text, id }, [first, ...way]] of lists)
    test(`is asked for first: ${kind}`, async ({ open, page, mall }) => {
      const order = mall.state.orders.find((each) => each.id === id)!
      const member = mall.state.members.find((each) => each.id === as)!
      Object.assign(order, { payment: -1, is_pay: 0 })
      // 9000 leaves the member room for the raised price, so that the balance doesn't stand in the
      // way of the second try.
      member.money = 9000
      await open(path, { as, on: { phone: on, pay: 'paid' } })
      const shown = text ? row(page, text) : page.locator('main')
      await expect(button(shown, first!)).toBeVisible()
      // Changed after the button is visible, so the page still holds the old price. pay_price
      // counts hundredths: 5000 adds 50 yuan, and a price of 1250 would become 6250 and read
      // ￥62.50.
      order.pay_price += 5000
      const amount = `￥${(order.pay_price / 100).toFixed(2)}`
      const pay = async () => {
        await tap(shown, first!)
        // The points order goes straight to the phone, so there is neither a balance to choose nor
        // a confirmation to tap.
        if (!way.length) return
        await tap(page, '余额支付')
        await tap(page, '确定')
      }
      // The first try must end in the question, and declining it must leave is_pay at 0. By the
      // second try the list shows the new price, so there is nothing left to ask and the payment
      // goes through.
      await pay()
      await expect(dialog(page)).toContainText(question)
      await expect(dialog(page)).toContainText(amount)
      await tap(page, '取消')
      await expect(dialog(page)).toHaveCount(0)
      expect(order.is_pay).toBe(0)
      // Now they have seen it.
      await expect(shown).toContainText(String(order.pay_price / 100))
      await pay()
      await expect.poll(() => order.is_pay).toBe(1)
      // money is kept in yuan and pay_price in hundredths, so a price of 6250 must lower 9000 to
      // 8937.5. The points order is left out, as its money went through the phone.
      if (way.length) expect(member.money).toBe(9000 - order.pay_price / 100)
    })

  test('is asked for, also where the list is loaded once more meanwhile', async ({ open, page, mall }) => {
    const order = mall.state.orders.find(({ id }) => id === 101)!
    await open('/order/list?status=0', { as: 6 })
    await tap(row(page, '水蜜桃'), '付款')
    await tap(page, '余额支付')
    order.pay_price += 5000
    // Two answers of the list are held back in advance. The loop waits until request number before
    // + 1 has gone out, brings the page to the front while that is still unanswered, releases it,
    // and does the same for number before + 2. The question about the amount must survive the
    // loading in between.
    const answers = [hold(mall, ApiTable.order.list), hold(mall, ApiTable.order.list)]
    const asked = () => mall.sent(ApiTable.order.list).length
    const before = asked()
    await tap(page, '确定')
    // The browser asks the same once at a time.
    for (const [at, answer] of answers.entries()) {
      await expect.poll(asked).toBe(before + at + 1)
      await toFront(page)
      answer()
    }
    await expect(dialog(page)).toContainText(question)
    expect(order.is_pay).toBe(0)
  })

  test('is asked for on a checkout, too, for the orders of all merchants', async ({ open, page, mall }) => {
    mall.state.orders = []
    await open(both, { as: 1 })
    await payBy(page, '余额支付')
    // lost means here that the mall doesn't carry the payment out: the balance is still 688 at the
    // end. The two orders exist all the same, so a price can be changed before the second try.
    mall.force(order.pay_data, 'lost')
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByText(unheard)).toBeVisible()
    mall.state.orders[1]!.pay_price += 5000
    // The prices are added in hundredths and divided once at the end: 8900 and 5000, say, give
    // 139.00. The question must name the total of both orders, though just the second one has
    // changed.
    const sum = mall.state.orders.reduce((all, { pay_price }) => all + pay_price, 0) / 100
    await tap(page, '继续支付')
    await tap(page, '确定')
    await expect(dialog(page)).toContainText(`￥${sum.toFixed(2)}`)
    await tap(page, '取消')
    await expect(page.getByText(`总计：￥${sum.toFixed(2)}`)).toBeVisible()
    expect(mall.state.members[0]!.money).toBe(688)
  })

  test('is asked for before a level is bought', async ({ open, page, mall }) => {
    await open('/account/member', { as: 1 })
    await expect(button(page, '￥99 立即开通')).toBeVisible()
    // Put in place after the page has shown ￥99, so the button still bears the old price when the
    // next answer says 199. The app has to compare the two before it takes any money.
    await rewrite(page, ApiTable.user.member, ({ next_level }) => (next_level!.buy_price = '199.00'))
    await tap(page, '￥99 立即开通')
    await tap(page, '余额支付')
    const asked = page.getByRole('dialog', { name: question })
    await expect(asked).toContainText('现在需要支付￥199')
    await tap(asked, '取消')
    await expect(button(page, '￥199 立即开通')).toBeVisible()
    expect(mall.state.members[0]!.money).toBe(688)
  })
})

test('a points order is known by its own id, whatever else its row names', async ({ open, page, mall }) => {
  // order_id becomes 0 in every row, so an app that relied on it couldn't find the order again
  // after the payment.
  await rewrite(page, ApiTable.integral.order.list, ({ list }) => {
    for (const each of list) Object.assign(each, { order_id: 0 })
  })
  Object.assign(
    mall.state.orders.find(({ id }) => id === 5001)!,
    { payment: -1, is_pay: 0 },
  )
  await open('/points/orders?status=0', { as: 50, on: { phone: 'wechat', pay: 'paid' } })
  await tap(row(page, 'T恤'), '付款')
  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  await expect(row(page, 'T恤')).toContainText('待发货')
})

for (const kind of ['an order of the mall', 'a flash-sale order', 'a booking'])
  test(`${kind} that its own screen shows as paid is not to be paid any more in the list behind`, async ({
    open,
    page,
    mall,
  }) => {
    const [, { as, path, row: text, id }, way] = lists.find(([each]) => each === kind)!
    Object.assign(
      mall.state.orders.find((each) => each.id === id)!,
      { payment: -1, is_pay: 0 },
    )
    await open(path, { as, on: { phone: 'app', pay: 'late' } })
    await tap(row(page, text), way[0]!)
    for (const step of way.slice(1)) await tap(page, step)
    await isPaid(page, path)
    await tab(page, '待付款').click()
    // Opens the order's own screen from its row. That screen is open when the mall hears of the
    // payment, while the list lies behind it in the history.
    await row(page, text).getByRole('link').first().click()
    await expect(page.getByText(confirming).first()).toBeVisible()
    hear(mall)
    await expect(page.getByText(confirming)).toHaveCount(0)
    // Back must come to the unpaid tab without this order. A row left over there would invite a
    // second payment.
    await page.goBack()
    await expect(tab(page, '待付款')).toHaveAttribute('aria-selected', 'true')
    await expect(row(page, text)).toHaveCount(0)
  })

test('an older booking isn’t taken for the one that is paid, where the list lags', async ({
  open,
  page,
  mall,
}) => {
  // The ids are noted before the new booking exists, and the rewritten list drops whatever isn't
  // among them, so the page doesn't see the new one. Number makes the comparison work where an id
  // comes as text.
  const before = mall.state.orders.map(({ id }) => id)
  await rewrite(page, book.order_list, (data) => {
    data.list = data.list.filter(({ id }) => before.includes(Number(id)))
  })
  await open(table, { as: 60, on: { phone: 'app', pay: 'late' } })
  await bookTable(page)
  await tab(page, '待付款').click()
  // Nobody has paid the older booking, so it has to keep its button instead of being shown as the
  // one in doubt.
  await expect(button(row(page, '双人餐桌'), '支付')).toBeVisible()
})

test('an older booking isn’t taken for the one that the mall has cancelled', async ({ open, page, mall }) => {
  // orders is the mall's own array and grows as bookings arrive, while length is a number taken
  // now. Both new bookings therefore count at the end as length + 2, the cancelled one included.
  const { orders } = mall.state
  const { length } = orders
  await open(table, { as: 60, on: { phone: 'app', pay: 'late' } })
  // unanswered means that the mall makes the booking but the page doesn't learn of it. The
  // cancellation below relies on the new booking standing last in the array.
  mall.force(book.submit, 'unanswered')
  await bookTable(page, '全部')
  cancelOrder(mall.state, orders.at(-1)!)
  await go(page, table)
  // This purchase has to make a booking of its own, as the first one was cancelled. The doubt must
  // then fall on the new booking, and the older one stays payable.
  await bookTable(page)
  await tab(page, '待付款').click()
  await expect(button(row(page, '双人餐桌'), '支付')).toBeVisible()
  await expect(page.getByText(confirming)).toBeVisible()
  expect(orders).toHaveLength(length + 2)
})

test.describe('from a checkout', () => {
  // void keeps the hook from returning the array. Starting without orders makes the counts below
  // exact, and orders[0] the first order that the test itself has made.
  test.beforeEach(({ mall }) => void (mall.state.orders = []))

  test('the order comes to those that are paid by itself, from every merchant', async ({
    open,
    page,
    mall,
  }) => {
    await open(both, { as: 1, on: { phone: 'app', pay: 'late' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page).toHaveURL(/order\/list\?status=1/)
    // The phone has reported success, so the app lands on the tab for paid orders, yet the mall
    // lists nothing there. The two orders stand under 待付款 until hear runs, and then change tabs
    // without a reload.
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
    await open(table, { as: 60, on: { phone: 'app', pay: 'late' } })
    // The answer to the submission doesn't name the booking, so the app must find it in another
    // way before it can mark it. The mall began without orders, so the one article is the new
    // booking.
    await bookTable(page)
    await tab(page, '待付款').click()
    await expect(page.getByRole('article')).toContainText(confirming)
    hear(mall)
    await expect(page.getByRole('article')).toHaveCount(0)
  })

  test('a booking is in doubt, too, where only its second submission was answered', async ({
    open,
    page,
    mall,
  }) => {
    await open(table, { as: 60, on: { phone: 'app', pay: 'late' } })
    // Forced once, so the first submission goes unheard and the second is answered. The mall must
    // end with one paid booking: toMatchObject also compares the length of an array.
    mall.force(book.submit, 'unanswered')
    await bookTable(page, '全部')
    await go(page, table)
    await bookTable(page)
    await tab(page, '待付款').click()
    await expect(page.getByRole('article')).toContainText(confirming)
    hear(mall)
    await expect(page.getByRole('article')).toHaveCount(0)
    expect(mall.state.orders).toMatchObject([{ is_pay: 1 }])
  })

  const seconds: [what: string, as: number, on: 'app' | 'wechat', path: string, buy: string[]][] = [
    [
      'a coffee at a counter',
      1,
      'app',
      '/checkout/pay-shop?price=12',
      ['已与店员确认，立即买单', '微信支付'],
    ],
    ['a booking', 60, 'app', table, ['提交', '微信支付']],
    [
      'a goods for points',
      1,
      'wechat',
      '/points/submit?goods_info={"goods_id":41,"attr":[{"attr_id":1}]}',
      ['提交'],
    ],
  ]
  for (const [what, as, on, path, buy] of seconds)
    for (const [how, end] of ends)
      test(`${what} is bought again where the first one, of which nobody heard, was ${how}`, async ({
        open,
        page,
        mall,
      }) => {
        await open(path, { as, on: { phone: on, pay: 'paid' } })
        const buyIt = async () => {
          if (path === table) await page.getByLabel('联系人').fill('可可')
          for (const step of buy) await tap(page, step)
        }
        // The three submissions are all prepared, although a case uses just one of them, so the
        // test needs no branch for its kind.
        for (const entry of [order.new_submit, book.submit, ApiTable.integral.submit])
          mall.force(entry, 'unanswered')
        await buyIt()
        await expect(page).toHaveURL(/(list|orders)\?status/)
        expect(mall.state.orders).toHaveLength(1)
        // The order comes to its end behind the app's back. The next purchase must neither be
        // blocked nor be taken for the old one, hence two orders in the mall, the last of them
        // paid.
        end(mall)
        await go(page, path)
        await buyIt()
        await expect.poll(() => mall.state.orders.map(({ is_pay }) => is_pay)).toHaveLength(2)
        await expect.poll(() => mall.state.orders.at(-1)!.is_pay).toBe(1)
      })

  // told differs with what the app can find out: for goods it learns that the order is paid, for a
  // booking just that it may be.
  const lostTwice: [what: string, as: number, path: string, told: string][] = [
    ['goods', 1, nuts, '刚才的订单已经支付成功'],
    ['a booking', 60, table, unheard],
  ]
  for (const [what, as, path, told] of lostTwice)
    test(`${what} paid in the list isn’t bought again before anybody has heard of that`, async ({
      open,
      page,
      mall,
    }) => {
      const member = mall.state.members.find(({ id }) => id === as)!
      member.money = 9000
      await open(path, { as })
      const buy = async () => {
        if (path === table) {
          await page.getByLabel('联系人').fill('可可')
          await tap(page, '提交')
          await tap(page, '微信支付')
        } else {
          await payBy(page, '余额支付')
          await tap(page, '提交')
          await tap(page, '确定')
        }
      }
      for (const entry of [order.new_submit, book.submit]) mall.force(entry, 'unanswered')
      await buy()
      await expect(page).toHaveURL(/orders?(\/list)?\?status/)
      // The mall does carry this payment out, as the balance below 9000 shows; what is missing is
      // its answer.
      for (const entry of [order.pay_data, book.order_pay]) mall.force(entry, 'unanswered')
      // Among all bookings it would be seen as paid.
      await tab(page, '待付款').click()
      await tap(page, path === table ? '支付' : '付款')
      await tap(page, '余额支付')
      await tap(page, '确定')
      await expect(page.getByText(unheard)).toBeVisible()
      // Read after the payment in the list. The second purchase must leave both this sum and the
      // single order as they are, for another payment would lower it once more.
      const { money } = member
      expect(money).toBeLessThan(9000)
      await go(page, path)
      await buy()
      await expect(page.getByText(told)).toBeVisible()
      await expect(page).toHaveURL(/orders?(\/list)?\?status/)
      expect(mall.state.orders).toMatchObject([{ is_pay: 1 }])
      expect(member.money).toBe(money)
    })

  const pen = '/points/submit?goods_info={"goods_id":41,"attr":[{"attr_id":1}]}'
  const { list: pointsOrders, pay_data: payForPoints } = ApiTable.integral.order
  // before refuses the look that the page takes when it opens, after the one that follows. The app
  // then lacks the list from one of these moments, or from both, and still may not pay for the
  // order twice.
  for (const looks of [['before'], ['after'], ['before', 'after']])
    test(`what is bought with points is paid once, where the look ${looks.join(' and ')} it is refused`, async ({
      open,
      page,
      mall,
    }) => {
      const refuse = () => mall.force(pointsOrders, { code: 1, msg: '系统繁忙' })
      if (looks.includes('before')) refuse()
      await open(pen, { as: 1, on: { phone: 'wechat', pay: 'late' } })
      // Waits for the first request, so that a refusal prepared next can't be used up by it.
      await expect.poll(() => mall.sent(pointsOrders)).toHaveLength(1)
      if (looks.includes('after')) refuse()
      await tap(page, '提交')
      await expect(page).toHaveURL(/points\/orders/)
      await tab(page, '待付款').click()
      if (looks.includes('after')) {
        // Where the later look was refused the button is still there. The tap on it has to be
        // turned away with a message instead of sending a payment: payForPoints must not have been
        // asked at the end.
        await tap(page, '付款')
        await expect(page.getByText('刚才的付款还在确认，请稍后再看')).toBeVisible()
      }
      await expect(page.getByRole('article')).toContainText(confirming)
      await expect(button(page, '付款')).toHaveCount(0)
      expect(mall.sent(payForPoints)).toEqual([])
    })

  test('a busy list of bookings keeps nobody from paying another order', async ({ open, page, mall }) => {
    await open(nuts, { as: 60, on: { phone: 'app', pay: 'cancelled' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await tap(page, '我知道了')
    await expect(button(page, '付款')).toBeVisible()
    await go(page, table)
    await expect.poll(() => mall.sent(book.order_list)).toHaveLength(1)
    // The first look at the bookings has been let through. From now on 99 refusals in a row keep
    // that list busy while the booking is made and the other order is paid.
    mall.force(book.order_list, { code: 1, msg: '系统繁忙' }, 99)
    await page.getByLabel('联系人').fill('可可')
    await tap(page, '提交')
    await tap(page, '微信支付')
    await tap(page, '我知道了')
    await expect(page).toHaveURL(/book\/orders/)
    await go(page, '/order/list?status=0')
    await tap(page, '付款')
    await tap(page, '微信支付')
    // The short limit matters: a search for the booking that is still going on must not hold up
    // this other payment.
    await expect(page.getByText('订单尚未支付')).toBeVisible({ timeout: 5000 })
  })

  test('of what two phones of a member have bought the one that was paid isn’t sold again', async ({
    open,
    page,
    friend,
    mall,
  }) => {
    await open(pen, { as: 1, on: { phone: 'wechat', pay: 'late' } })
    await expect.poll(() => mall.sent(pointsOrders)).toHaveLength(1)
    // The other phone is logged in as the same member 1 and buys after the first page has looked
    // at its list. When that page submits, two orders are new to it, and it may put just one of
    // them in doubt.
    const other = await friend(1, pen)
    await tap(other, '提交')
    await expect.poll(() => mall.state.orders).toHaveLength(1)
    await tap(page, '提交')
    await expect(page).toHaveURL(/points\/orders/)
    await tab(page, '待付款').click()
    await expect(page.getByRole('article')).toHaveCount(2)
    await expect(page.getByRole('article').first()).toContainText(confirming)
    await expect(button(page, '付款')).toHaveCount(1)
  })

  test('a booking is paid at once, also where the list of bookings is refused or lost', async ({
    open,
    page,
    mall,
  }) => {
    // Two failures are lined up for the same list, a refusal and then a loss. The booking has to
    // be paid and shown as 待使用 in spite of both.
    mall.force(book.order_list, { code: 1, msg: '系统繁忙' })
    mall.force(book.order_list, 'lost')
    await open(table, { as: 60, on: { phone: 'app', pay: 'paid' } })
    await bookTable(page)
    await expect(page.getByRole('article')).toContainText('待使用')
    expect(mall.sent(book.submit)[0]).not.toHaveProperty('payment')
  })

  test('what was paid at a counter is complete, and nobody waits for it where it never comes', async ({
    open,
    page,
    mall,
  }) => {
    const soon = '付款确认中，订单稍后出现在这里'
    await open('/checkout/pay-shop?price=12', { as: 1, on: { phone: 'app', pay: 'late' } })
    await tap(page, '已与店员确认，立即买单')
    await tap(page, '微信支付')
    await expect(page.getByText('订单已支付')).toBeVisible()
    await go(page, '/order/list?status=3')
    await expect(page.getByText(soon)).toBeVisible()
    await tab(page, '待付款').click()
    // The notice belongs to the tab where the finished purchase will stand. On the unpaid tab it
    // may last no longer than a second, as the order is already there and marked as in doubt.
    await expect(page.getByText(soon)).toBeHidden({ timeout: 1000 })
    await expect(page.getByRole('article')).toContainText(confirming)
    hear(mall)
    await expect(page.getByRole('article')).toHaveCount(0)
    await tab(page, '已完成').click()
    await expect(page.getByRole('article')).toContainText('已完成')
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
    // The half hour is checked from both sides: after 29 minutes the order is still withheld, and
    // with 61 seconds more, 30 minutes and 1 second, the button is back.
    await page.clock.fastForward(29 * 60_000)
    await expect(page.getByText(confirming)).toBeVisible()
    await page.clock.fastForward(61_000)
    await tap(page, '付款')
    await expect(dialog(page)).toContainText(again)
    await tap(page, '否')
    await expect(dialog(page)).toHaveCount(0)
    // No request to pay_data may have gone out so far, because 否 sends nothing. 是 leads on to the
    // choice of ways, where the balance is offered again.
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
    // There is no pay setting here, so the phone's dialog stays open until the test taps in it.
    await open(nuts, { as: 1, on: { phone: 'app' } })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page.getByRole('dialog', { name: '微信支付' })).toBeVisible()
    // A minute passes and the checkout stays, since the ten seconds start with the return to the
    // front. runFor fires the timers that fall due on the way, where fastForward would jump and
    // fire a repeating one at most once.
    await page.clock.runFor(60_000)
    await expect(page).toHaveURL(/checkout/)
    await toFront(page)
    await page.clock.runFor(10_000)
    await expect(page).toHaveURL(/order\/list\?status=0/)
    await expect(page.getByText(unheard)).toBeVisible()
    await expect(page.getByRole('article')).toContainText(confirming)
    // The late word is a cancellation. It ends the doubt at once, so the button is back without
    // any waiting time, and still for the same single order.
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
    // One answer of the list is empty but has its usual fields, so the order can't be found by
    // that look.
    mall.force(order.list, { data: { list: [], row_count: 0, page_count: 0, pay_type_list: [] } })
    await tap(page, '提交')
    // Waits until the payment has reached the mall before it is undone by hand. After that the
    // mall calls the order unpaid, and what speaks for the payment is the note that the page made
    // before the reload.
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
    // Hands the order to member 6, so that it appears under the other login. The doubt was noted
    // for member 1, so for member 6 the button must be there.
    mall.state.orders[0]!.member_id = 6
    const login = JSON.stringify({ access_token: friend.access_token, id: 6 })
    await page.evaluate((user) => localStorage.setItem('user', user), login)
    await page.reload()
    await expect(button(page, '付款')).toBeVisible()
  })
})

test.describe('an order that has come to its end elsewhere', () => {
  test.beforeEach(({ mall }) => void (mall.state.orders = []))
  const made = '订单已提交，还没有付款'
  /** Buys nuts, and loses the answer to the question how to pay. */
  async function submitted(page: Page, mall: Mall, path = nuts) {
    await go(page, path)
    await payBy(page, '微信支付')
    // The order is made, and the request for its payment data fails. What the function returns is
    // the mall's own object, so a test can bring that very order to its end later.
    mall.force(order.app_pay_data, 'lost')
    await tap(page, '提交')
    await expect(page.getByText(made)).toBeVisible()
    return mall.state.orders[0]!
  }

  for (const [how, end, told] of ends)
    test(`${how}, it doesn't keep anybody from buying the same again`, async ({ open, page, mall }) => {
      await open('/stores/shops', { as: 1, on: { phone: 'app', pay: 'paid' } })
      await submitted(page, mall)
      // Leaves the checkout, so the order comes to its end while nobody looks at it. On return the
      // checkout must tell how it ended and start afresh; two orders at the end show that the
      // second purchase was a new one.
      await page.goBack()
      await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
      end(mall)
      await go(page, nuts)
      await expect(page.getByText(told)).toBeVisible()
      await expect(page.getByText(made)).toHaveCount(0)
      await payBy(page, '微信支付')
      await tap(page, '提交')
      await expect(page).toHaveURL(/status=1/)
      expect(mall.state.orders).toHaveLength(2)
    })

  for (const [how, end] of ends) {
    test(`${how}, it isn't paid from a list that still shows it`, async ({ open, page, mall }) => {
      await open('/', { as: 1, on: { phone: 'app', pay: 'paid' } })
      await submitted(page, mall)
      await go(page, '/order/list?status=0')
      await tap(page, '付款')
      await tap(page, '余额支付')
      // Falls between the choice of the balance and its confirmation. The app has to look again
      // before it pays: the order leaves the list, and pay_data isn't sent.
      end(mall)
      await tap(page, '确定')
      await expect(page.getByText('订单状态已经变化')).toBeVisible()
      await expect(page.getByRole('article')).toHaveCount(0)
      expect(mall.sent(order.pay_data)).toHaveLength(0)
    })

    test(`${how}, it leaves that of another merchant to the list`, async ({ open, page, mall }) => {
      await open('/', { as: 1, on: { phone: 'app', pay: 'paid' } })
      await submitted(page, mall, both)
      const [first, second] = mall.state.orders
      // One entry of ends pays the whole of state.orders and would settle the second merchant's
      // order as well. So the mall holds the first one alone while it ends, and the second is put
      // back afterwards.
      mall.state.orders = [first!]
      end(mall)
      mall.state.orders.push(second!)
      await tap(page, '继续支付')
      await tap(page, '付款')
      await tap(page, '微信支付')
      await expect.poll(() => second!.is_pay).toBe(1)
    })
  }

  test('its open checkout begins anew, or shows that it is paid', async ({ open, page, mall }) => {
    await open('/', { as: 1, on: { phone: 'app', pay: 'paid' } })
    const first = await submitted(page, mall)
    // A mall that is merely busy, or doesn't answer, keeps its order.
    mall.force(order.app_pay_data, { code: 1, msg: '支付服务繁忙' })
    // Two looks at the order fail, so the app can't tell how it stands. It must show the mall's
    // refusal and keep the order open for another try instead of treating it as ended.
    mall.force(order.detail, 'lost', 2)
    await tap(page, '继续支付')
    await expect(page.getByText('支付服务繁忙')).toBeVisible()
    await expect(page.getByText(made)).toBeVisible()

    // From here the checkout meets three ends in turn. With its order cancelled it offers 提交
    // again, with an order unknown to the mall it leads to the unpaid list, and with a paid one it
    // leads to the list of paid orders.
    cancelOrder(mall.state, first)
    await tap(page, '继续支付')
    await expect(button(page, '提交')).toBeVisible()
    // The mall has lost all memory of this one.
    mall.force(order.app_pay_data, 'lost')
    await tap(page, '提交')
    await expect(page.getByText(made)).toBeVisible()
    mall.state.orders = []
    await tap(page, '继续支付')
    await expect(page).toHaveURL(/order\/list\?status=0/)
    await go(page, nuts)
    await expect(button(page, '提交')).toBeVisible()

    mall.force(order.app_pay_data, 'lost')
    await tap(page, '提交')
    await expect(page.getByText(made)).toBeVisible()
    payOrders(mall.state, mall.state.orders, 3)
    await tap(page, '继续支付')
    await expect(page).toHaveURL(/order\/list\?status=1/)
    // A single order shows that 继续支付 has made no new one, and payment is still the 3 that
    // payOrders was given.
    expect(mall.state.orders).toMatchObject([{ payment: 3 }])
  })
})

/** The mall acts at once, and its answer comes when released. */
async function answerLate(page: Page, entry: string) {
  // A promise runs its function at once, so answer is already the real release when it is
  // returned. The empty function just gives the variable a value before that.
  let answer = () => {}
  const released = new Promise<void>((release) => (answer = release))
  await page.route(`**/api${entry}`, async (route) => {
    // The request goes through to the mall here, and the response is kept. That differs from
    // holding the request back: the order exists in mall.state while the page still waits.
    const response = await route.fetch()
    await released
    await route.fulfill({ response })
  })
  return answer
}

test.describe('a second try is told of the order that the first one has made', () => {
  const toOrders = '请在订单列表里查看'
  test.beforeEach(({ mall }) => void (mall.state.orders = []))
  async function submit(page: Page, way: string) {
    await payBy(page, way)
    await tap(page, '提交')
    // The balance asks for a confirmation before it pays, and the submission goes no further
    // without it.
    if (way === '余额支付') await tap(page, '确定')
  }
  /** Nobody hears of the first order. */
  async function submitUnheard(page: Page, mall: Mall, way: string, path = nuts) {
    // Ends on the same checkout again, so the next submission from there is the second try for
    // goods that the mall already has an order for.
    await go(page, path)
    mall.force(order.new_submit, 'unanswered')
    await submit(page, way)
    await expect(page).toHaveURL(/order\/list/)
    await go(page, path)
  }

  const steps: [how: string, step: string[], is: 'is_pay' | 'is_cancel'][] = [
    ['paid', ['付款', '余额支付', '确定'], 'is_pay'],
    ['cancelled', ['取消', '是', '确认'], 'is_cancel'],
  ]
  for (const [how, step, is] of steps)
    test(`what is ${how} in its list before that is told isn’t bought again`, async ({
      open,
      page,
      mall,
    }) => {
      await open('/', { as: 1 })
      await submitUnheard(page, mall, '余额支付')
      // Set up after the first submission, so it delays the second one alone. The count of 2 shows
      // that this request has left; then Back leads to the list, where the order is paid or
      // cancelled.
      const answer = await answerLate(page, order.new_submit)
      await submit(page, '余额支付')
      await expect.poll(() => mall.sent(order.new_submit).length).toBe(2)
      await page.goBack()
      for (const name of step) await tap(page, name)
      // is picks the field that the steps must change, is_pay for a payment or is_cancel for a
      // cancellation.
      await expect.poll(() => mall.state.orders[0]![is]).toBe(1)
      await expect(page.getByText('正在提交')).toHaveCount(0)
      // Taken after the steps in the list, when a payment has already lowered it. The late answer
      // may tell of the order, but it may neither make a second one nor take money again.
      const { money } = mall.state.members[0]!
      answer()
      await expect(dialog(page).last()).toContainText('刚才的订单')
      expect(mall.state.orders).toHaveLength(1)
      expect(mall.state.members[0]!.money).toBe(money)
    })

  test('where the mall doesn’t say how that stands the list does, and nobody reads that they have paid', async ({
    open,
    page,
    mall,
  }) => {
    await open('/', { as: 1 })
    await submitUnheard(page, mall, '余额支付')
    payOrders(mall.state, mall.state.orders, 3)
    mall.force(order.detail, 'lost')
    await submit(page, '余额支付')
    await expect(page.getByText(toOrders)).toBeVisible()
    await expect(page).toHaveURL(/order\/list/)
  })

  test('of two merchants’ orders the one that was paid since isn’t paid again', async ({
    open,
    page,
    mall,
  }) => {
    await open('/', { as: 1, on: { phone: 'app', pay: 'paid' } })
    await submitUnheard(page, mall, '微信支付', both)
    // slice(0, 1) pays the first merchant's order alone. The second try concerns both, so the app
    // has to stop and leave one 付款 button, for the order that is still open.
    payOrders(mall.state, mall.state.orders.slice(0, 1), 3)
    await submit(page, '微信支付')
    await expect(page.getByText('订单状态已经变化')).toBeVisible()
    await expect(button(page, '付款')).toHaveCount(1)
  })

  test('a booking that may have been paid is not paid by phone as well', async ({ open, page, mall }) => {
    await open(table, { as: 60, on: { phone: 'app', pay: 'silent' } })
    mall.force(book.submit, 'unanswered')
    await bookTable(page, '全部')
    payOrders(mall.state, mall.state.orders, 3)
    await go(page, table)
    await expect(page.getByLabel('联系人')).toBeVisible()
    // Lets the requests of the freshly opened page finish first. Otherwise a look at the bookings
    // taken on opening could use up the loss prepared on the next line.
    await page.waitForLoadState('networkidle')
    mall.force(book.order_list, 'lost')
    await bookTable(page, '全部')
    await expect(page.getByText('请在预约订单里查看')).toBeVisible()
  })
})

test.describe('on two tabs', () => {
  const busy = '刚才的付款还在确认，请稍后再看'
  /** The same member on another tab, where the mall hears of payments late. */
  async function secondTab(page: Page, path: string) {
    // A page of the same context shares localStorage with the first one, so login and noted
    // payments are common to both tabs. The phone's settings go before the hash, the path after
    // it.
    const other = await page.context().newPage()
    await other.goto(`/?phone=app&pay=late#${path}`)
    return other
  }

  test('an order is paid once from its list, whatever was chosen meanwhile', async ({ open, page, mall }) => {
    const path = '/order/list?status=0'
    await open(path, { as: 6, on: { phone: 'app', pay: 'late' } })
    await tap(row(page, '水蜜桃'), '付款')
    await tap(page, '余额支付')
    // The first tab halts at the last question before money moves. The other tab then pays the
    // same order by phone, and the confirmation given here afterwards must be turned away, with
    // the balance still at 326.5.
    await expect(page.getByText('是否使用余额')).toBeVisible()
    const other = await secondTab(page, path)
    await tap(row(other, '水蜜桃'), '付款')
    await tap(other, '微信支付')
    await expect.poll(() => mall.state.tasks.length).toBe(1)
    await tap(page, '确定')
    await expect(page.getByText(busy)).toBeVisible()
    expect(mall.state.members.find(({ id }) => id === 6)!.money).toBe(326.5)
    hear(mall)
    await expect(row(page, '水蜜桃')).toHaveCount(0)
  })

  test('a checkout that still asks doesn’t pay what its list has paid', async ({ open, page, mall }) => {
    mall.state.orders = []
    await open(nuts, { as: 1 })
    await payBy(page, '微信支付')
    await tap(page, '提交')
    await expect(page.getByText('还没有付款')).toBeVisible()
    // The first try has left the order made but unpaid. Now the balance is chosen, and the
    // checkout stops at the question about the account while the other tab pays by phone.
    await payBy(page, '余额支付')
    await tap(page, '继续支付')
    await expect(dialog(page)).toContainText('当前账户余额')
    const other = await secondTab(page, '/order/list?status=0')
    await tap(other, '付款')
    await tap(other, '微信支付')
    await expect.poll(() => mall.state.tasks.length).toBe(1)
    await tap(page, '确定')
    await expect(page.getByText(busy)).toBeVisible()
    expect(mall.state.members[0]!.money).toBe(688)
  })

  test('what the first one still waits for is bought once', async ({ open, page, mall }) => {
    mall.state.orders = []
    const buy = async (tab: Page) => {
      await payBy(tab, '余额支付')
      await tap(tab, '提交')
      await tap(tab, '确定')
    }
    await open(nuts, { as: 1 })
    const first = await answerLate(page, order.new_submit)
    await buy(page)
    await expect.poll(() => mall.state.orders.length).toBe(1)
    const other = await secondTab(page, nuts)
    // A route set on a page holds for that page, so the second tab needs a delay of its own. Both
    // submissions have gone out before either tab hears an answer.
    const second = await answerLate(other, order.new_submit)
    await buy(other)
    await expect.poll(() => mall.sent(order.new_submit).length).toBe(2)
    first()
    await expect(page).toHaveURL(/status=1/)
    second()
    // The first one has used the points.
    await tap(dialog(other), '继续支付')
    await expect(other).toHaveURL(/order\/list/)
    expect(mall.state.orders).toHaveLength(1)
    // The nuts cost 89 less 12 for points, which is 77, and 688 less 77 is 611. A second payment
    // would have left less.
    expect(mall.state.members[0]!.money).toBe(611)
  })

  test('a level is bought once', async ({ open, page, mall }) => {
    await open('/account/member', { as: 1 })
    await tap(page, /立即开通/)
    // The first tab already shows the ways of paying when the other one pays. The tap on the
    // balance must still find out about the payment in doubt and take nothing.
    await expect(button(page, '余额支付')).toBeVisible()
    const other = await secondTab(page, '/account/member')
    await tap(other, /立即开通/)
    await tap(other, '微信支付')
    await expect.poll(() => mall.state.tasks.length).toBe(1)
    await tap(page, '余额支付')
    await expect(page.getByText(busy)).toBeVisible()
    expect(mall.state.members[0]!.money).toBe(688)
  })
})

test.describe('an order that stands in its list before its checkout hears of it', () => {
  // Leaves a checkout waiting: the mall has made the order, its answer is held, and the page moves
  // on to the list, where the order can already be paid. The caller decides with the returned
  // function when the checkout hears of it.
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
    await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
    // The checkout now learns of its order, which was to be paid from the balance. It must notice
    // the payment by phone, of which the mall itself hasn't heard yet, and leave the 688 alone.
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
    // Listening begins before the release, or the response could pass unnoticed and the wait would
    // never end.
    const answered = page.waitForResponse(`**/api${order.new_submit}`)
    answer()
    await answered
    await tap(page, '微信支付')
    await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
    await expect(dialog(page)).toHaveCount(0)
    // Just one request, for the way chosen in the list. The checkout's own payment from the
    // balance must not have been sent beside it.
    expect(mall.sent(order.pay_data)).toMatchObject([{ pay_type: 'WECHAT_PAY' }])
    expect(mall.state.members[0]!.money).toBe(688)
  })

  test('is not called unpaid, where its submission names none', async ({ open, page, mall }) => {
    mall.state.orders = []
    await open(table, { as: 60, on: { phone: 'app', pay: 'paid' } })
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
    // Gives the app a frame to act on the answer. Without it the check for absence could pass
    // before a wrong message had a chance to appear.
    await drawn(page)
    await expect(page.getByText('还没有付款')).toHaveCount(0)
    await expect(page.getByRole('article')).toContainText('待使用')
  })

  test('is not called unpaid, where it was bought with points', async ({ open, page, mall }) => {
    mall.state.orders = []
    const { submit } = ApiTable.integral
    await open('/points/submit?goods_info={"goods_id":41,"attr":[{"attr_id":1}]}', {
      as: 1,
      on: { phone: 'wechat', pay: 'paid' },
    })
    const answer = await answerLate(page, submit)
    await tap(page, '提交')
    await expect.poll(() => mall.state.orders.length).toBe(1)
    await go(page, '/points/orders?status=0')
    await tap(page.getByRole('article'), '付款')
    await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
    const answered = page.waitForResponse(`**/api${submit}`)
    answer()
    await answered
    await drawn(page)
    await expect(page.getByText('还没有付款')).toHaveCount(0)
    await expect(page.getByRole('article')).toContainText('待发货')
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
    // Holds the payment data, so that the list can be opened before the phone is asked. Once
    // released, it leads to a phone that cancels, which frees the order for a payment from the
    // balance.
    const noData = hold(mall, order.app_pay_data)
    await tap(page, '提交')
    await expect.poll(() => mall.sent(order.app_pay_data).length).toBe(1)
    await go(page, '/order/list?status=0')
    await expect(button(page, '付款')).toBeVisible()
    noData()
    await tap(page, '我知道了')
    // Now the balance payment is the one under way. Back on the checkout, which was set to pay by
    // phone, 继续支付 must lead to the list; the count of 1 for app_pay_data shows that the phone
    // wasn't asked again.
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
  // A function, since the balance is a plain number that changes: each call reads its present
  // value.
  const money = (mall: Mall) => mall.state.members[0]!.money

  test('a lost answer is called one, and only the balance is tried again', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '余额支付')
    // The mall takes the money, but its answer is lost, and so are two looks at the order. The app
    // can't rule out that it is paid, and another way of paying could charge a second time.
    mall.force(order.pay_data, 'unanswered')
    mall.force(order.detail, 'lost', 2)
    await tap(page, '提交')
    await tap(page, '确定')
    // The same checks run first on the page as it stands and then after a reload, so the limit to
    // the balance has to outlive the page.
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
    // With nothing left in the account the retry must still be let through, because the order is
    // already paid with that money. The balance has to end at 0 and not below.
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
    // The balance is loaded anew around the unheard payment. The test waits for that answer,
    // because the dialog must later show 676, which is 688 less the 12 paid.
    const balance = page.waitForResponse('**/user/userinfo')
    await tap(page, '确定')
    await expect(page.getByText(unheard)).toBeVisible()
    await balance
    await tap(page, '继续支付')
    await expect(button(page, '线下支付')).toHaveCount(0)
    await tap(page, '余额支付')
    await expect(page.getByText('当前账户余额：676')).toBeVisible()
    await tap(page, '确定')
    await expect(page.getByText('订单已支付')).toBeVisible()
    // Still 676 after the second confirmation, so the repeated payment was not charged.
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
    // The message itself is a link to the list, where the order is seen as paid. Back may then not
    // return to a checkout that could pay it again; 611 is 688 less one payment of 77.
    await page.getByRole('link', { name: unheard }).click()
    await expect(page.getByRole('article')).toContainText('待发货')
    await page.goBack()
    await expect(page).toHaveURL(/order\/list/)
    expect(money(mall)).toBe(611)
  })

  /** The mall takes its time over a payment, and refuses the next one meanwhile. */
  async function refusedTwice(page: Page, mall: Mall) {
    await payBy(page, '余额支付')
    // The first payment gets lost and the second is refused. The refusal says nothing about the
    // first, so the order remains in doubt. The function ends with the dialog open, and its
    // callers decide what happens before 确认.
    mall.force(order.pay_data, 'lost')
    await tap(page, '提交')
    await tap(page, '确定')
    await expect(page.getByText(unheard)).toBeVisible()
    mall.force(order.pay_data, { code: 1, msg: '系统繁忙' })
    await tap(page, '继续支付')
    await tap(page, '确定')
    await expect(dialog(page)).toContainText('系统繁忙')
  }
  test('refused the second time, it leaves every other way after a minute, with a question', async ({
    open,
    page,
    mall,
  }) => {
    await page.clock.install()
    await open(nuts, { as: 1 })
    await refusedTwice(page, mall)
    await tap(page, '确认')
    await expect(page.getByRole('article')).toContainText(confirming)
    await expect(button(page, '付款')).toHaveCount(0)
    // A payment from the balance is waited for a minute, not half an hour. 61 seconds are just
    // past that, and paying is then possible again after a question.
    await page.clock.fastForward(61_000)
    await tap(page, '付款')
    await expect(dialog(page)).toContainText(again)
  })
  test('refused because the first try has arrived, it leads to what was bought', async ({
    open,
    page,
    mall,
  }) => {
    await open(nuts, { as: 1 })
    await refusedTwice(page, mall)
    // Happens while the refusal is still on the screen. After 确认 the app must see how the order
    // stands now, and lead to the paid ones.
    payOrders(mall.state, mall.state.orders, 3)
    await tap(page, '确认')
    await expect(page).toHaveURL(/order\/list\?status=1/)
    await expect(row(page, '每日坚果')).toBeVisible()
  })

  test('on delivery nothing was paid, and the words say so', async ({ open, page, mall }) => {
    await open(nuts, { as: 1 })
    await payBy(page, '货到付款')
    // Here the lost answer concerns an order to be paid on delivery, so the text must say that
    // nothing was paid, not that the payment may have succeeded.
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
    // The list is held until the loss of the next payment is prepared. The phone has cancelled the
    // payment before, so the order is unpaid and not in doubt when 付款 is tapped.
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
  // Listening starts before the tap. The ten seconds are counted once the payment service has
  // answered and the page is in front, hence this order of steps.
  const answered = page.waitForResponse(/stand-in\/payments/)
  await tap(page, '立即充值')
  await answered
  await toFront(page)
  await page.clock.runFor(10_000)
  await expect(dialog(page)).toContainText(unheard)
  await tap(page, '我知道了')
  // A recharge has no order in a list that could be marked as in doubt, so the button has to work
  // again after the message.
  await expect(button(page, '立即充值')).toBeEnabled()
})

test('a late mall is asked again until the balance holds what was paid into it', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/balance', { as: 10, on: { phone: 'app', pay: 'late' } })
  await page.getByRole('link', { name: /充值$/ }).click()
  await button(page, /^200元/).click()
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('充值成功')
  await tap(page, '我知道了')
  // The phone reports success while the mall hasn't heard, so the old balance of 520 still stands.
  // After hear the page must reach 735 without a reload, 215 more for a recharge of 200. exact
  // keeps longer texts with these digits from matching.
  await expect(page.getByText('520', { exact: true })).toBeVisible()
  hear(mall)
  await expect(page.getByText('735', { exact: true })).toBeVisible()
})

test.describe('a coupon that costs money', () => {
  const offer = '/points/coupon-exchange?coupon_id=12'
  const { coupon_info, exchange_coupon } = ApiTable.integral
  const done = (page: Page) => page.getByRole('dialog', { name: '兑换成功' })
  async function buy(page: Page) {
    await tap(page, '立即兑换')
    await tap(page, '确定')
  }

  test('isn’t sold again before the mall has heard of its money', async ({ open, page, mall }) => {
    await open(offer, { as: 50, on: { phone: 'wechat', pay: 'late' } })
    await buy(page)
    await expect(button(page, confirming)).toBeDisabled()
    // A mall that is busy has said nothing.
    mall.force(coupon_info, { code: 1, msg: '系统繁忙' }, 2)
    await page.reload()
    await expect(button(page, confirming)).toBeDisabled()
    await expect(done(page)).toHaveCount(0)
    // The page isn't touched after this: it has to ask again by itself and show the success, after
    // which the coupon is offered anew. One exchange request in total shows that nothing was
    // bought twice.
    hear(mall)
    await expect(done(page)).toBeVisible()
    await tap(page, '关闭')
    await expect(button(page, '立即兑换')).toBeEnabled()
    expect(mall.sent(exchange_coupon)).toHaveLength(1)
  })

  test('is looked for once more before anybody pays again', async ({ open, page, mall }) => {
    await page.clock.install()
    await open(offer, { as: 50, on: { phone: 'wechat', pay: 'late' } })
    await buy(page)
    // Until the phone has said so, half an hour is still to begin.
    await expect(page.getByText('付款确认中')).toBeVisible()
    // Written as minutes and seconds, this takes the page past the half hour, and the button
    // offers the exchange again.
    await page.clock.fastForward('31:00')
    await tap(page, '立即兑换')
    await expect(dialog(page)).toContainText(again)
    await tap(page, '否')
    // The mall hears between the declined question and the next tap. That tap must find the coupon
    // already bought and send no second exchange.
    hear(mall)
    await tap(page, '立即兑换')
    await expect(done(page)).toBeVisible()
    expect(mall.sent(exchange_coupon)).toHaveLength(1)
  })

  // prepare changes what the mall tells about the coupon. In the first case the field exchange_num
  // is missing, in the second the coupon is refused nine times as not existing. Neither answer can
  // prove the purchase.
  const silent: [mall: string, prepare: (page: Page, mall: Mall) => unknown][] = [
    [
      'doesn’t count them',
      (page) =>
        rewrite(
          page,
          coupon_info,
          ({ coupon }) => delete (coupon as object as { exchange_num?: 0 }).exchange_num,
        ),
    ],
    [
      'shows none after the last one has gone',
      (_page, mall) => mall.force(coupon_info, { code: 1, msg: '优惠券不存在' }, 9),
    ],
  ]
  for (const [how, prepare] of silent)
    test(`is theirs by the word of the phone where a mall ${how}`, async ({ open, page, mall }) => {
      await open(offer, { as: 50, on: { phone: 'wechat' } })
      await buy(page)
      await expect(button(page, '支付，商城稍后才知道')).toBeVisible()
      // Done while the phone's dialog is open: the coupon's data was whole when it was offered,
      // and is lacking when the app looks after the payment.
      await prepare(page, mall)
      await tap(page, '支付，商城稍后才知道')
      await expect(done(page)).toBeVisible()
    })
})
