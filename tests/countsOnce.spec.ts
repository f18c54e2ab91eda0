/*
 * Repeats withdrawals, orders, cart additions and points payments after a missing answer, and
 * counts in mall.state what came of them. Where the count alone does not tell, it compares the
 * submit_key of the recorded requests: an equal key marks the same submission, a new key another
 * one. The later tests turn to what a page shows while answers are late or lost: an old balance
 * must not replace a newer one, and a list keeps its rows but not their buttons.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, button, dialog, expect, go, row, tap, test } from './app'

/** What was sent counts once, however often it is sent because nobody answered. */

const { share, cart, order, integral, user } = ApiTable
/**
 * Gives the keys in the order of sending, with repeats kept, so the first and the last attempt can
 * be compared.
 */
const keysOf = (mall: Mall, entry: string) =>
  mall.requests.filter((request) => request.entry === entry).map(({ submit_key }) => submit_key)
const notice = (page: Page) => page.getByText('刚才的提交没有收到回复，可能已经成功')

test.describe('a withdrawal', () => {
  // Closes the dialog whatever it says, so it serves for lost, refused and accepted withdrawals
  // alike. The click needs a dialog with exactly one button.
  async function withdraw(page: Page, amount: string) {
    await page.getByLabel('提现金额').fill(amount)
    await page.getByRole('radio', { name: '账户余额' }).click()
    await tap(page, '提交申请')
    await dialog(page).getByRole('button').click()
  }

  test('whose answer is lost is paid out once, also after a reload', async ({ open, page, mall }) => {
    const paid = () => mall.state.distribution.withdrawals.filter(({ member_id }) => member_id === 25)
    // The count from before is the base, so the test doesn't depend on how many withdrawals member
    // 25 begins with.
    const before = paid().length
    await open('/stores/switch', { as: 25 })
    await page.getByText('青禾生鲜').click()
    await expect(page).not.toHaveURL(/switch/)
    await go(page, '/distribution/cash')
    // With 'unanswered' the mall carries out the withdrawal and the page doesn't hear of it; with
    // 'lost', used further down, the page hears nothing either.
    mall.force(share.cash, 'unanswered')
    await withdraw(page, '100')
    await expect(notice(page)).toBeVisible()
    // A reload drops what the page holds in memory, so the notice and the link to the first
    // attempt must survive somewhere else.
    await page.reload()
    await expect(notice(page)).toBeVisible()
    await withdraw(page, '100')
    await expect(page).toHaveURL(/cash-records/)
    // Two submissions and one payout: starting from 2 withdrawals there must be 3, not 4.
    expect(paid()).toHaveLength(before + 1)
    await go(page, '/distribution/cash')
    // Waiting for the field first makes sure that the form is there; on a page still loading, the
    // missing notice would prove nothing.
    await expect(page.getByLabel('提现金额')).toBeVisible()
    await expect(notice(page)).toHaveCount(0)
  })

  // What happens between two equal withdrawals, and whether the second must carry the key of the
  // first. The helpers named here are declared further down, which works because function
  // declarations are hoisted.
  const cases: [what: string, then: (page: Page, mall: Mall) => Promise<unknown>, same: boolean][] = [
    ['sent again', async () => {}, true],
    ['sent again after a new login', (page, mall) => signIn(page, mall, 25), true],
    [
      'sent again when the mall does not say who has come back',
      async (page, mall) => {
        mall.force(user.userinfo, { code: 1, msg: '系统繁忙' })
        await page.reload()
      },
      true,
    ],
    [
      'refused and sent again',
      async (page, mall) => {
        // This case withdraws once itself, so three requests are made and the last is compared
        // with the first across the refusal.
        mall.force(share.cash, { code: 1, msg: '系统维护中' })
        await withdraw(page, '20')
      },
      true,
    ],
    ['wanted again an hour later', (page) => page.clock.fastForward(3_600_000), false],
    ['sent in another mall store', (page) => enterStore(page, 2), false],
  ]
  async function enterStore(page: Page, id: number) {
    // The page is reloaded after the change, so that it starts afresh with the other store.
    await page.evaluate((store) => localStorage.setItem('store_id', String(store)), id)
    await page.reload()
  }
  async function signIn(page: Page, mall: Mall, id: number) {
    const member = mall.state.members.find((each) => each.id === id)!
    // The token changes in the mall and in the kept login together, while the member stays 25. A
    // key that hung on the token would differ here and fail the case.
    member.access_token += ' anew'
    const login = JSON.stringify({ access_token: member.access_token })
    await page.evaluate((kept) => localStorage.setItem('user', kept), login)
    await page.reload()
  }
  for (const [what, then, same] of cases)
    test(`${what} has ${same ? 'the same' : 'another'} key`, async ({ open, page, mall }) => {
      // Needed by the case that jumps 3,600,000 ms, one hour, ahead; it has to be in place before
      // the page opens.
      await page.clock.install()
      await open('/distribution/cash', { as: 25 })
      mall.force(share.cash, 'lost')
      await withdraw(page, '20')
      await then(page, mall)
      await withdraw(page, '20')
      const keys = keysOf(mall, share.cash)
      // Compares the last key with the first, not with its neighbour, because a case may send
      // requests in between.
      expect(keys.at(-1) === keys[0]).toBe(same)
    })

  test('of another amount is one of its own', async ({ open, page, mall }) => {
    await open('/distribution/cash', { as: 25 })
    mall.force(share.cash, 'lost')
    await withdraw(page, '20')
    await withdraw(page, '30')
    // A Set drops equal keys, so 2 means that the withdrawals of 20 and 30 did not share one.
    expect(new Set(keysOf(mall, share.cash)).size).toBe(2)
  })
})

const nuts = { goods_id: 26, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
/**
 * The same goods go into every checkout of the next test, so only the address and what became of
 * the earlier order can set two of them apart.
 */
const checkout = `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list: [nuts] }])}`

test('an order to another address is an order of its own; the same again is the first one', async ({
  open,
  page,
  mall,
}) => {
  // Starting from no orders lets the test count 1 and 3 outright.
  mall.state.orders = []
  const submit = async () => {
    await tap(page, /^支付方式/)
    await page
      .getByRole('dialog', { name: '请选择支付方式' })
      .getByRole('button', { name: '货到付款' })
      .click()
    await tap(page, '提交')
    const amount = page.getByRole('button', { name: '继续支付' })
    // Either the payment step or the order list may come next. Waiting for one of them is
    // necessary, since the count() after it doesn't wait and would read 0 too early.
    await expect(amount.or(page.getByRole('tab', { name: '待付款' })).first()).toBeVisible()
    if (await amount.count()) await amount.last().click()
    await expect(page).toHaveURL(/order\/list/)
  }
  await open('/stores/shops', { as: 1 })
  await go(page, checkout)
  mall.force(order.new_submit, 'unanswered')
  await submit()
  await go(page, checkout)
  await expect(notice(page)).toBeVisible()
  await submit()
  expect(mall.state.orders).toHaveLength(1)

  await go(page, checkout)
  // The second submit was answered, which settles the doubt. From here on the same goods make a
  // new order.
  await expect(notice(page)).toHaveCount(0)
  mall.force(order.new_submit, 'unanswered')
  await submit()
  // The address is edited under its old id.
  const address = mall.state.addresses.find(({ member_id, is_default }) => member_id === 1 && is_default)!
  address.detail = '新家 8 号'
  await go(page, checkout)
  await submit()
  // The first two submits made one order, the unanswered one after them the second, and the
  // changed address the third. Had the address been ignored, the last submit would have counted as
  // a repeat and left 2.
  expect(mall.state.orders).toHaveLength(3)
  expect(mall.state.orders.filter(({ address: to }) => to?.includes('新家 8 号'))).toHaveLength(1)
})

test('a piece whose answer is lost lies in the cart once; seen there, the next one is another', async ({
  open,
  page,
  mall,
}) => {
  // Adds up quantities instead of counting rows, because a piece added twice may raise the number
  // in one row.
  const pieces = () =>
    mall.state.cart.filter(({ member_id }) => member_id === 1).reduce((sum, { num }) => sum + num, 0)
  mall.state.cart = []
  await open('/goods/detail?id=26', { as: 1 })
  const add = async () => {
    // The wait starts before the tap, so an answer that comes at once isn't missed.
    const answer = page.waitForResponse(/add-cart/)
    await tap(page, '加入购物车')
    await answer
  }
  await tap(page, '加入购物车')
  mall.force(cart.add_cart, 'unanswered')
  await add()
  await expect(page.getByText('网络不给力')).toBeVisible()
  await add()
  await expect(page.getByText('已加入购物车')).toBeVisible()
  expect(pieces()).toBe(1)

  await tap(page, '加入购物车')
  mall.force(cart.add_cart, 'unanswered')
  await add()
  await go(page, '/checkout/online-cart')
  // The unanswered addition did count: 1 before, 2 now. Having seen this, the member who adds
  // again means a further piece, and the total must become 3; a reused key would leave it at 2.
  await expect(page.getByRole('group', { name: '数量' })).toContainText('2')
  await page.goBack()
  await tap(page, '加入购物车')
  await add()
  await expect.poll(pieces).toBe(3)
})

test('points are spent once, also where the page was reloaded while the phone asked for the money', async ({
  open,
  page,
  mall,
}) => {
  const made = () => mall.state.orders.filter(({ kind, member_id }) => kind === 'IN' && member_id === 1)
  const before = made().length
  await open('/points/submit?goods_info={"goods_id":41,"attr":[{"attr_id":1}]}', {
    as: 1,
    on: { phone: 'wechat' },
  })
  await tap(page, '提交')
  await expect(page.getByRole('dialog', { name: '微信支付' })).toBeVisible()
  // The order exists already, but the page is lost before it learns how the payment ended. It must
  // come back to the orders with a warning instead of submitting again.
  await page.reload()
  await expect(page).toHaveURL(/points\/orders\?status=0/)
  await expect(page.getByText('刚才的订单可能已经支付成功')).toBeVisible()
  expect(made()).toHaveLength(before + 1)
  expect(mall.sent(integral.submit)).toHaveLength(1)
})

test('of two answers about the member the one to the later question holds', async ({ open, page, mall }) => {
  await open('/account/balance', { as: 10 })
  await expect(page.getByText('账户余额(元)')).toBeVisible()
  const member = mall.state.members.find(({ id }) => id === 10)!
  // Copies the number now, because the member's own record is changed to 123 later on.
  const old = { money: member.money }
  let answer = () => {}
  // The executor runs at once, so answer already settles the promise when it is handed to the mall
  // as a delay.
  const late = new Promise<void>((settled) => (answer = settled))
  mall.force(user.account, late)
  // The old balance is still on its way when the new one is here.
  await go(page, '/account/centre')
  // From here on, requests to this address are held by the same promise and then get the old
  // balance, however late they were made.
  await page.route(/user\/account$/, async (route) => {
    await late
    await route.fulfill({ json: { code: 0, msg: '', data: old } })
  })
  await go(page, '/account/balance')
  await go(page, '/account/centre')
  // The mall changes the balance while the old answers are held; the member page then shows 123
  // from a question asked later.
  member.money = 123
  await go(page, '/account/recharge')
  await page.goBack()
  await page.evaluate(() => scrollTo(0, 0))
  await page.mouse.move(200, 200)
  await go(page, '/account/member')
  await expect(page.getByText('账户余额 123 元')).toBeVisible()
  const answered = page.waitForResponse(/user\/account$/)
  // Lets the old balance arrive last. The pages must go on showing 123, so the order of asking
  // decides and not the order of arrival.
  answer()
  await answered
  await go(page, '/account/centre')
  await expect(page.getByText('123').first()).toBeVisible()
})

test('a long list that loses a page keeps all its rows, says so, and comes again by a tap', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=3', { as: 6 })
  const rows = page.getByRole('article')
  // Scrolls to the end again and again, as each round may bring in more rows. The short timeout
  // keeps a round from waiting long for an end that isn't reached yet.
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
    await expect(page.getByText('没有更多了')).toBeVisible({ timeout: 500 })
  }).toPass()
  const count = await rows.count()
  expect(count).toBeGreaterThan(24)
  await go(page, '/order/comment?id=113')
  // Set just before the comment is sent, so that it hits the list's refresh on the way back and
  // not its first loading.
  mall.force(order.list, 'lost')
  await tap(page, '提交')
  await tap(page, '我知道了')
  const again = button(page, /刷新失败/)
  await expect(again).toBeInViewport()
  await expect(rows).toHaveCount(count)
  // Taken before the tap, so the poll proves that the tap itself asked the mall again.
  const asked = mall.sent(order.list).length
  await again.click()
  await expect.poll(() => mall.sent(order.list).length).toBeGreaterThan(asked)
  // The refresh has to be over first: the button could be absent merely because loading is going
  // on.
  await expect(page.getByText('正在刷新')).toHaveCount(0)
  await expect(again).toHaveCount(0)
  await expect(rows).toHaveCount(count)
})

test('after a step the old rows offer nothing more until the new ones are there', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/list?status=1', { as: 6 })
  const cake = row(page, '可颂')
  await tap(cake, '退款')
  let answer = () => {}
  mall.force(order.list, new Promise<void>((settled) => (answer = settled)))
  await tap(page, '是')
  await tap(dialog(page), '确认')
  // The old row is still shown with its 退款 button while the new list is held back; a tap on it
  // must not reach the button.
  await expect(button(cake, '退款')).toHaveCSS('pointer-events', 'none')
  await expect(page.getByText('正在刷新')).toBeInViewport()
  answer()
  await expect(cake).toContainText('取消申请中')
  await expect(page.getByText('正在刷新')).toHaveCount(0)
})
