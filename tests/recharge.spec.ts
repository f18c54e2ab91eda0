/*
 * Runs the recharge, records, rebate and log screens in a browser against a mall whose state lives
 * in the test itself. A test signs in as a member, usually number 10, and may prepare the mall by
 * writing to `mall.state` or by forcing how a request is answered. It then compares what the
 * screen tells with what reached the mall, read from `mall.sent` or from the member's `money`.
 * Forced answers must be in place before the step that sends the request, since they act on
 * requests still to come.
 */
import type { Page } from '@playwright/test'
import type { PhoneAddress } from '../demo/standIn/script'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, dialog, expect, go, rewrite, signIn, tap, test } from './app'

const { recharge, user } = ApiTable
/**
 * This member starts with 520, the base of the sums below: 520 + 200 + 15 = 735 and 520 + 50 =
 * 570.
 */
const as = 10
const paid = { phone: 'app', pay: 'paid' } as const

const ok = (page: Page) => tap(page, '我知道了')
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name })

test('a recharge counts once, with the gift that the mall gives, and every screen knows', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === as)!
  // Set before the page opens: the `bind_parent` request expected after the payment carries this
  // id, as the string '3'.
  member.parent_id = 3
  await open('/account/records', { as, on: paid })
  await expect(page.getByText('520', { exact: true })).toBeVisible()
  await link(page, /充值$/).click()
  await button(page, /^200元/).click()
  // Two clicks, yet the list of submissions below must hold one entry, so the second click may not
  // start another payment.
  await button(page, '立即充值').dblclick()
  await expect(dialog(page)).toContainText('充值成功')
  await ok(page)

  // The log, the figures and the balance were there before.
  await expect(page.getByText('735', { exact: true })).toBeVisible()
  await expect(link(page, /余额充值.*\+200\.00/)).toBeVisible()
  await expect(link(page, /充值赠送.*\+15\.00/)).toBeVisible()
  expect(mall.sent(recharge.submit)).toEqual([{ pay_price: '200', send_price: '15', pay_type: 'WECHAT_PAY' }])
  expect(member.money).toBe(735)
  await expect.poll(() => mall.sent(ApiTable.share.bind_parent)).toEqual([{ parent_id: '3', condition: '2' }])

  await link(page, /余额充值.*\+200\.00/).click()
  await expect(page.getByText('赠送金额 15.00')).toBeVisible()
  await expect(page.getByText('交易单号')).toBeVisible()
  await go(page, '/account/log')
  await expect(page.getByRole('listitem').filter({ hasText: '余额充值' }).first()).toContainText('+200.00')
  await go(page, '/account/balance')
  await expect(page.getByText('735', { exact: true })).toBeVisible()
})

/**
 * An entry without `on` is a plain browser, which ends in the same message as a phone whose pay
 * channel is missing.
 */
const unpaid: { on?: PhoneAddress; told: string }[] = [
  { on: { phone: 'app', pay: 'cancelled' }, told: '订单尚未支付' },
  { on: { phone: 'app', pay: 'no-list' }, told: '获取支付通道失败' },
  { on: { phone: 'app', pay: 'missing' }, told: '获取支付通道失败' },
  { on: { phone: 'wechat', pay: 'cancelled' }, told: '订单尚未支付' },
  { told: '获取支付通道失败' },
]
for (const { on, told } of unpaid) {
  test(`nothing is credited: ${on ? `${on.phone}, ${on.pay}` : 'a browser'}`, async ({
    open,
    page,
    mall,
  }) => {
    await open('/account/recharge', { as, on })
    await button(page, /^100元/).click()
    await tap(page, '立即充值')
    await expect(dialog(page)).toContainText(told)
    await ok(page)
    // The chosen offer and a working button have to survive the failure, so that a second try
    // needs no new choice.
    await expect(button(page, /^100元/)).toHaveAttribute('aria-pressed', 'true')
    await expect(button(page, '立即充值')).toBeEnabled()
    expect(mall.state.members.find(({ id }) => id === as)!.money).toBe(520)
  })
}

test("an own amount is paid in WeChat's browser; no gift is believed that the app sent", async ({
  open,
  page,
  mall,
}) => {
  await open('/account/balance', { as, on: { phone: 'wechat', pay: 'paid' } })
  await link(page, /充值$/).click()
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('请输入充值金额')
  await ok(page)
  // Choosing 2000 first puts its offer in place; the typed 0.5 must then replace both the price
  // and the gift, hence `send_price` '0' and a balance of 520 + 0.5.
  await button(page, /^2000元/).click()
  await page.getByLabel('其他金额').fill('0.5')
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('充值成功')
  await ok(page)
  await expect(page.getByText('520.5')).toBeVisible()
  expect(mall.sent(recharge.submit)).toMatchObject([{ pay_price: '0.5', send_price: '0' }])
})

test('a lost answer charges nobody, and the next try pays once', async ({ open, page, mall }) => {
  // Installed before the page loads so that its timers run on this clock; `runFor(2000)` below
  // then lets the message expire without a real wait.
  await page.clock.install()
  await open('/account/recharge', { as, on: paid })
  await button(page, /^50元/).click()
  // With 'unanswered' the mall has taken the submission and the answer is dropped. Neither case
  // may move money: after two failures and a refusal the paid try ends at 520 + 50 = 570.
  for (const how of ['lost', 'unanswered'] as const) {
    mall.force(recharge.submit, how)
    await tap(page, '立即充值')
    await expect(page.getByText('网络不给力，请稍后再试')).toBeVisible()
    await page.clock.runFor(2000)
    await expect(page.getByText('网络不给力，请稍后再试')).toBeHidden()
  }
  mall.force(recharge.submit, { code: 1, msg: '充值人数较多，请稍后' })
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('充值人数较多')
  await ok(page)
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('充值成功')
  expect(mall.state.members.find(({ id }) => id === as)!.money).toBe(570)
})

test('who leaves before the pay data are there is not asked to pay', async ({ open, page, mall }) => {
  await open('/account/balance', { as, on: { phone: 'app' } })
  await link(page, /充值$/).click()
  await button(page, /^50元/).click()
  let answer = () => {}
  // The executor runs at once, so `answer` is already the real release when the request arrives;
  // until it is called the submission hangs.
  mall.force(recharge.submit, new Promise<void>((settled) => (answer = settled)))
  await tap(page, '立即充值')
  await tap(page, '返回')
  // Listening starts before the release, as the response could otherwise pass unseen and the wait
  // would time out.
  const answered = page.waitForResponse(/recharge\/submit/)
  answer()
  await answered
  await link(page, /充值$/).click()
  await button(page, /^100元/).click()
  // The late answer belonged to 50. A pay prompt for it here would mean that a screen already left
  // still went on to payment.
  await expect(page.getByText('￥50.00')).toHaveCount(0)
  await tap(page, '立即充值')
  await expect(page.getByText('￥100.00')).toBeVisible()
})

test('a payment that the phone reports late is not told to the next member', async ({ open, page, mall }) => {
  await open('/account/recharge', { as, on: paid })
  await button(page, /^50元/).click()
  await page.evaluate(() => {
    const { payment } = window.plus!
    const pay = payment!.request.bind(payment)
    // Keeps the real call, bound to its object, in `window.payLate` instead of running it, so the
    // payment happens when the test says so, after the member has changed.
    payment!.request = (...all) => Object.assign(window, { payLate: () => pay(...all) })
  })
  await tap(page, '立即充值')
  await page.waitForFunction(() => 'payLate' in window)

  await go(page, '/account/centre')
  await tap(page, '切换用户')
  await tap(page, '退出')
  await tap(page, '重新登录')
  await signIn(page, '13800000001')
  await expect(page.getByRole('heading', { name: '林小满' })).toBeVisible()
  // Counted after the new member's name is shown, so that the rise below is put down to the late
  // payment and not to the sign-in.
  const asked = mall.sent(user.userinfo).length
  await page.evaluate(() => (window as unknown as { payLate(): void }).payLate())
  await expect.poll(() => mall.state.members.find(({ id }) => id === as)!.money).toBe(570)
  await expect.poll(() => mall.sent(user.userinfo).length).toBeGreaterThan(asked)
  await expect(dialog(page)).toHaveCount(0)
  expect(mall.sent(ApiTable.share.bind_parent)).toEqual([])
})

test('where recharging is closed the screen says so and leaves; without options the amount is asked for', async ({
  open,
  page,
  mall,
}) => {
  // Runs before the page's own scripts, so the store is already set when they first read it.
  await page.addInitScript(() => localStorage.setItem('store_id', '3'))
  await open('/account/balance', { as })
  await link(page, /充值$/).click()
  await expect(dialog(page)).toContainText('暂未开放充值')
  await expect(page).toHaveURL(/recharge/)
  await ok(page)
  await expect(page).toHaveURL(/balance/)

  mall.force(recharge.list, { code: 1, msg: '系统繁忙' })
  await link(page, /充值$/).click()
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('请输入充值金额')
  expect(mall.sent(recharge.submit)).toEqual([])
})

test('a mall that has no switch for recharging is open', async ({ open, page }) => {
  // The field is removed from the answer, not set to a closed value: absence has to count as open.
  await rewrite(page, recharge.list, ({ balance }) => delete balance!.is_open)
  await open('/account/recharge', { as })
  await expect(button(page, /^100元/)).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
})

test('where no own amount can be typed, one of the offers has to be chosen', async ({ open, page, mall }) => {
  await page.addInitScript(() => localStorage.setItem('store_id', '2'))
  await open('/account/recharge', { as })
  await expect(button(page, /^50元/)).toBeVisible()
  await expect(page.getByLabel('其他金额')).toHaveCount(0)
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('请输入充值金额')
  expect(mall.sent(recharge.submit)).toEqual([])
})

test('months: quick taps step once, and a lost month shows no rows of another', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/records', { as })
  const month = page.getByRole('region', { name: '月账单' })
  await expect(month.getByRole('heading')).toHaveText('2027年03月')

  let answer = () => {}
  mall.force(recharge.record, new Promise<void>((settled) => (answer = settled)))
  // Both clicks fall while the February answer is held back. A second step would show January or
  // add a request, and the list below allows February alone.
  await button(page, '上个月').dblclick()
  await expect(month.getByRole('heading')).toHaveText('2027年02月')
  answer()
  await expect(month.getByText('购物消费').first()).toBeVisible()
  expect(mall.sent(recharge.record)).toEqual([{ date: '2027-02' }])

  mall.force(recharge.record, 'lost')
  await tap(page, '上个月')
  await expect(month.getByText('网络好像断了')).toBeVisible()
  await expect(month.getByRole('link')).toHaveCount(0)
  await tap(page, '重新加载')
  await expect(month.getByText('购物消费').first()).toBeVisible()
})

test('one record in full: a gift is named with its recharge alone; a refusal is told and stays', async ({
  open,
  page,
  mall,
}) => {
  // The month that has just begun may have no gift yet.
  const gift = mall.state.ledger.find(({ kind, owner }) => kind === 'gift' && owner === as)!
  // Stops the mall's clock at the gift's time, so the month that opens first is the one containing
  // it.
  mall.state.now = () => gift.time
  await open('/account/records', { as })
  await link(page, /充值赠送/)
    .first()
    .click()
  await expect(page.getByText('交易单号')).toBeVisible()
  await expect(page.getByText('赠送金额')).toHaveCount(0)
  await go(page, '/account/record?order_type=r&id=0')
  await expect(dialog(page)).toContainText('账单不存在')
  await ok(page)
  await expect(page.getByText('账单不存在')).toBeVisible()
  await expect(page).toHaveURL(/id=0/)
})

test('a refused first answer wipes no balance, and its arrows rest', async ({ open, page, mall }) => {
  await open('/account/recharge', { as })
  await expect(page.getByText('￥520')).toBeVisible()
  // A refusal that still carries `money: 0`. Code that took the data without looking at `code`
  // would turn 520 into 0.
  mall.force(recharge.record_index, { code: 1, msg: '系统繁忙', data: { money: 0 } })
  await go(page, '/account/records')
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(button(page, '上个月')).toBeDisabled()
  await page.goBack()
  await expect(page.getByText('￥520')).toBeVisible()
  await page.goForward()
  await expect(page.getByText('520', { exact: true })).toBeVisible()
})

test('rebates: what is still to come and what was released agree with the orders that earn them', async ({
  open,
  page,
}) => {
  await open('/order/rebate', { as })
  for (const label of ['待释放金额', '已释放金额']) {
    const figure = link(page, new RegExp(label))
    await expect(figure).toContainText(/[1-9]/)
    const amount = (await figure.innerText()).match(/[\d.]+/)![0]
    await figure.click()
    await expect(page.getByText(amount, { exact: true })).toBeVisible()
    await expect(page.getByText(/返券释放/).first()).toBeVisible()
    await page.goBack()
  }
})

test('figures of a month: dashes until they are there, and never those of another month', async ({
  open,
  page,
  mall,
}) => {
  // Turns the flags into strings, where '0' is truthy in JavaScript: a plain truth test would
  // press every month, and the check for a single pressed button would fail.
  await rewrite(page, user.account_months, ({ year_list }) => {
    for (const year of listOf(year_list))
      for (const each of [year, ...listOf(year.month_list)]) each.is_active = each.is_active ? '1' : '0'
  })
  await open('/account/months', { as })
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(1)
  const spent = page.locator('p').filter({ hasText: '本月支出' })
  await expect(spent).toContainText(/\d/)
  const months = page.getByRole('button', { pressed: false })
  let answer = () => {}
  mall.force(user.account_month, new Promise<void>((settled) => (answer = settled)))
  const before = mall.sent(user.account_month).length
  await months.last().click()
  await expect(spent).toContainText('-')
  await expect(page.getByRole('button', { pressed: true })).toBeInViewport()
  await expect.poll(() => mall.sent(user.account_month).length).toBe(before + 1)
  answer()
  await expect(spent).toContainText(/\d/)
})

test('the log goes on page by page, to its end', async ({ open, page, mall }) => {
  const { state } = mall
  // Even numbers spend 250 and odd ones receive 100, in hundredths: -2.50 and +1.00. Number 0 is
  // the newest and each next one a second older, which fixes the order of the rows.
  for (let at = 0; at < 25; at++)
    state.ledger.push({
      id: at,
      purse: 'money',
      owner: 1,
      amount: at % 2 ? 100 : -250,
      kind: 'order',
      text: `第${at}笔`,
      time: state.now() - at * 1000,
    })
  await open('/account/log', { as: 1 })
  await expect(page.getByRole('listitem').first()).toHaveText(/^第0笔2027-03-17 [\d:]+-2\.50$/)
  await expect(page.getByRole('listitem').nth(1)).toContainText('+1.00')
  // One scroll may reach just the next page, so the block repeats; the short inner timeout keeps a
  // failed round from using up the time.
  await expect(async () => {
    await page.mouse.wheel(0, 3000)
    await expect(page.getByText('- 没有更多了 -')).toBeInViewport({ timeout: 500 })
  }).toPass()
  expect(mall.sent(user.account_log)).toEqual(['1', '2', '3'].map((page) => ({ page, year: '', month: '' })))
})
