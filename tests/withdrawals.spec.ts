/*
 * Tests taking money out: commission, an anchor's earnings, a pick-up point's money, subsidies and
 * a merchant's balance. The browser tests fill in the form, compare what the mall was sent with
 * what was typed, and look at the records and the amount left. Several force the mall's settings
 * or delay its answer to reach cases such as a missing way, a lost answer or an early departure.
 * The rules at the end are checked as plain functions, without a page, from tables that become one
 * test per row.
 */
import { decideWithdrawal } from '../demo/distribution/state/withdrawals'
import {
  cashProblem,
  kindOf,
  limitOf,
  payeeFor,
  typedAmount,
  type Kind,
} from '../src/distribution/cash/rules'
import { ApiTable, button, dialog, expect, go, row, tab, tap, test, toFront } from './app'

const { live, share, subsidy, mch } = ApiTable
const as = 25

test('commission is withdrawn once; centre, form and records agree', async ({ open, page, mall }) => {
  await open('/distribution/center', { as })
  await tap(page, '提现')
  await page.getByLabel('提现金额').fill('600')
  await tap(page, '提交申请')
  await expect(page.getByText('提现金额不能超过500元')).toBeVisible()
  // Three decimals on purpose: the form rounds to hundredths, and 100.13 must appear in the
  // record, the request and the balance alike.
  await page.getByLabel('提现金额').fill('100.129')
  await page.getByRole('radio', { name: '银行卡' }).click()
  await page.getByLabel('开户人').fill('顾长风')
  await page.getByLabel('开户银行').fill('洛阳银行')
  // What was typed for the bank must not follow to Alipay: the name starts empty, and the request
  // further down carries no bank name.
  await page.getByRole('radio', { name: '支付宝' }).click()
  await expect(page.getByLabel('姓名')).toHaveValue('')
  await page.getByLabel('姓名').fill('顾长风')
  await page.getByLabel('账号').fill('13800000025')
  // The second click must not send a second request; the list of requests below has to hold
  // exactly one.
  await button(page, '提交申请').dblclick()
  await expect(dialog(page)).toContainText('提现申请已提交')
  await tap(page, '我知道了')
  await expect(row(page, '提现 100.13').or(page.getByText('提现 100.13'))).toBeVisible()
  expect(mall.sent(share.cash)).toEqual([
    {
      cash: '100.13',
      name: '顾长风',
      mobile: '13800000025',
      bank_name: '',
      pay_type: '1',
      scene: 'app',
    },
  ])

  // Back finds no form that is ready to be sent again, and the amounts of now.
  await page.goBack()
  // 555.45 - 100.13 = 455.32.
  await expect(page.getByText('455.32')).toBeVisible()
  // Passing false turns the request down. The money returns, 455.32 + 100.13 = 555.45, and so does
  // the day's allowance of 500.
  decideWithdrawal(mall.state, mall.state.distribution.withdrawals.at(-1)!, false)
  await go(page, '/distribution/cash')
  await expect(page.getByText('555.45')).toBeVisible()
  await expect(page.getByText('今日剩余提现金额500元')).toBeVisible()
})

test('where a way is missing from the list, the others are sent by their own positions', async ({
  open,
  page,
  mall,
}) => {
  // An object with keys 1 and 2 and no 0. The bank must go out as 2, its key, and neither as its
  // id 9 nor as its place among the two that are left.
  const ways = {
    1: { id: 7, name: '支付宝', icon: '', is_show: 1 },
    2: { id: 9, name: '银行卡', icon: '', is_show: '1' },
  }
  mall.force(share.get_cash_info, { data: { price: '80.00', cash_max_day: null, pay_type_list: ways } })
  await open('/distribution/cash', { as })
  await page.getByLabel('提现金额').fill('50')
  await page.getByRole('radio', { name: '银行卡' }).click()
  await page.getByLabel('开户人').fill('顾长风')
  await page.getByLabel('开户银行').fill('洛阳银行')
  await page.getByLabel('账号').fill('6222')
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('提现申请已提交')
  expect(mall.sent(share.cash)).toMatchObject([{ pay_type: '2', bank_name: '洛阳银行' }])
})

test('anchors who are refused a look at their money stay, and find their ways where some are missing', async ({
  open,
  page,
  mall,
}) => {
  // The first look at the money is refused. The member has to stay on the screen, where the button
  // to load again fetches the second forced answer.
  mall.force(live.get_cash_info, { code: 1, msg: '正在结算' })
  await open('/live/cash', { as: 110 })
  await expect(page.getByText('正在结算')).toBeVisible()
  // Here the way brings a number of its own, and 12 is what must be sent, not its key 1.
  const cash_method = { 1: { key: 'alipay', name: '支付宝', icon: '', pay_type: 12 } }
  mall.force(live.get_cash_info, { data: { live_price: '80.00', cash_max_day: null, cash_method } })
  await tap(page, '重新加载')
  await page.getByLabel('提现金额').fill('50')
  await page.getByRole('radio', { name: '支付宝' }).click()
  await page.getByLabel('姓名').fill('陆星野')
  await page.getByLabel('账号').fill('lu@live')
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('提交成功')
  expect(mall.sent(live.cash)).toMatchObject([{ pay_type: '12', mobile: 'lu@live' }])
})

test('after a lost answer the form shows what is left before anybody tries again', async ({
  open,
  page,
  mall,
}) => {
  await open('/distribution/cash', { as })
  await page.getByLabel('提现金额').fill('300')
  await page.getByRole('radio', { name: '账户余额' }).click()
  // The mall takes the request but its answer is lost, so the app cannot know the outcome and has
  // to ask for the amounts again.
  mall.force(share.cash, 'unanswered')
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('申请可能已经提交')
  await tap(page, '我知道了')
  // 500 - 300 = 200 shows that the request did arrive. The 300 still in the form is now too much,
  // so the next attempt stops before anything is sent.
  await expect(page.getByText('今日剩余提现金额200元')).toBeVisible()
  await tap(page, '提交申请')
  await expect(page.getByText('提现金额不能超过200元')).toBeVisible()
  expect(mall.sent(share.cash)).toHaveLength(1)

  mall.force(share.cash, { code: 1, msg: '系统维护中' })
  await page.getByLabel('提现金额').fill('20')
  await tap(page, '提交申请')
  await expect(dialog(page)).toContainText('系统维护中')
  await tap(page, '我知道了')
  // A plain refusal is different: nothing was taken, so the amount stays in the form for another
  // try.
  await expect(page.getByLabel('提现金额')).toHaveValue('20')
})

test('who leaves before the answer is told wherever they are, and finds an empty form', async ({
  open,
  page,
  mall,
}) => {
  await open('/distribution/center', { as })
  await tap(page, '提现')
  await page.getByLabel('提现金额').fill('100')
  await page.getByRole('radio', { name: '账户余额' }).click()
  let answer = () => {}
  mall.force(share.cash, new Promise<void>((settled) => (answer = settled)))
  await tap(page, '提交申请')
  // Leaving before the request is out would test something else, so this waits until the mall has
  // received it.
  await expect.poll(() => mall.sent(share.cash)).toHaveLength(1)
  await page.goBack()
  // The answer is still held back, so the centre shows the full amount.
  await expect(page.getByText('555.45')).toBeVisible()
  answer()
  await expect(dialog(page)).toContainText('提现申请已提交')
  await tap(page, '我知道了')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page).toHaveURL(/center/)
  await page.goForward()
  // 555.45 - 100 = 455.45. The form is empty as well, so going forward cannot send the same
  // request twice.
  await expect(page.getByText('455.45')).toBeVisible()
  await expect(page.getByLabel('提现金额')).toHaveValue('')
})

test("a pick-up point's form remembers the last account, and its records are its own", async ({
  open,
  page,
  mall,
}) => {
  await open('/distribution/shop-cash', { as: 39 })
  await page.getByLabel('提现金额').fill('50')
  await page.getByRole('radio', { name: '支付宝' }).click()
  await page.getByLabel('姓名').fill('杜店长')
  await page.getByLabel('账号').fill('du@shop')
  await tap(page, '提交申请')
  await tap(page, '我知道了')
  await expect(page.getByText('提现 50.00')).toBeVisible()
  await tab(page, '待审核').click()
  // Polled because the tab asks the mall some time after the click. The is_shop mark is what
  // separates these records from the member's commission.
  await expect
    .poll(() => mall.sent(share.cash_detail).at(-1))
    .toEqual({ status: '0', page: '1', is_shop: '1' })
  await page.reload()
  await expect(page.getByText('提现 50.00')).toBeVisible()
  await go(page, '/distribution/shop-cash')
  await page.getByRole('radio', { name: '支付宝' }).click()
  await expect(page.getByLabel('账号')).toHaveValue('du@shop')
  // The remembered account is filled in at the first choice only. Switching to another way and
  // back leaves the field empty.
  await page.getByRole('radio', { name: '微信' }).click()
  await page.getByRole('radio', { name: '支付宝' }).click()
  await expect(page.getByLabel('账号')).toHaveValue('')
})

test('an account never goes out with a way that took the place of its own', async ({ open, page, mall }) => {
  const way = (name: string) => ({ id: name, name, icon: '', is_show: 1 })
  // The last account belongs to position 0, which is WeChat in the first list and Alipay in the
  // second.
  const cash_last = { name: '杜店长', mobile: 'du-wechat', bank_name: '', pay_type: 0 }
  const settings = { price: '80.00', cash_max_day: -1, cash_last }
  mall.force(share.get_price, { data: { ...settings, pay_type_list: [way('微信'), way('支付宝')] } })
  await open('/distribution/shop-cash', { as: 39 })
  await page.getByLabel('提现金额').fill('50')
  await page.getByRole('radio', { name: '微信' }).click()
  await expect(page.getByLabel('账号')).toHaveValue('du-wechat')

  // The mall drops WeChat meanwhile.
  mall.force(share.get_price, { data: { ...settings, pay_type_list: [way('支付宝')] } })
  // Coming back to the front makes the form load its settings again, and with them the shorter
  // list.
  await toFront(page)
  await expect(page.getByRole('radio', { name: '微信' })).toBeHidden()
  await tap(page, '提交申请')
  // The chosen way has vanished, so the choice has to be made anew instead of sliding to the way
  // now at its position.
  await expect(page.getByText('请选择提现方式')).toBeVisible()
  await page.getByRole('radio', { name: '支付宝' }).click()
  await tap(page, '提交申请')
  // Alipay now holds position 0, but the WeChat account must not be filled in for it, so the name
  // is missing and nothing is sent.
  await expect(page.getByText('姓名不能为空')).toBeVisible()
  expect(mall.sent(share.cash)).toEqual([])
})

test('subsidies are taken out to the balance, and what is left is shown', async ({ open, page, mall }) => {
  await open('/distribution/subsidy', { as })
  await expect(page.getByText('111.80')).toBeVisible()
  await page.getByRole('link', { name: '提现' }).click()
  await expect(page.getByText('可提现金额1~111.80元')).toBeVisible()
  await page.getByLabel('提现金额').fill('11.8')
  await page.getByRole('radio', { name: '账户余额' }).click()
  await tap(page, '提交申请')
  await tap(page, '我知道了')
  await expect(page.getByText('提现 11.80')).toBeVisible()
  // This form sends the amount as typed, 11.8, though the record shows 11.80. The fields that a
  // payment to the balance doesn't need go out empty.
  expect(mall.sent(subsidy.user.cash)).toEqual([
    { cash_val: '11.8', nickname: '', account: '', bank_name: '', type: '3', scene: 'app', form_id: '' },
  ])
  await page.goBack()
  // 111.80 - 11.80 = 100.00.
  await expect(page.getByText('100.00')).toBeVisible()
})

test('a merchant who takes out too little, or names no way, is told so, and nothing is sent', async ({
  open,
  page,
  mall,
}) => {
  await open('/distribution/mch-cash', { as: 5 })
  await page.getByLabel('提现金额').fill('99')
  await tap(page, '提交申请')
  await expect(page.getByText('提现金额不能低于100.00元')).toBeVisible()
  // Exactly the minimum passes the check of the amount, so the missing way is the next thing to be
  // reported.
  await page.getByLabel('提现金额').fill('100')
  await tap(page, '提交申请')
  await expect(page.getByText('请选择提现方式')).toBeVisible()
  expect(mall.sent(mch.cash.submit)).toEqual([])
})

test.describe('rules', () => {
  // Rounding works on the stored binary number: 0.125 is an exact half and goes up to 0.13, while
  // 1.005 and 2.675 are stored slightly lower and go down. Reading stops at a comma, so 12,5 is
  // 12, and text or a negative number counts as 0.
  const amounts: [typed: string, amount: number][] = [
    ['', 0],
    ['abc', 0],
    ['0.004', 0],
    ['0.005', 0.01],
    ['0.125', 0.13],
    ['1.005', 1],
    ['2.675', 2.67],
    ['12.349', 12.35],
    [' 12,5', 12],
    ['1e2', 100],
    ['-20', 0],
  ]
  for (const [typed, amount] of amounts)
    test(`"${typed}" is ${amount}`, () => expect(typedAmount(typed)).toBe(amount))

  // -1, undefined, null, an empty text and false all mean that the day sets no limit, but '0'
  // means nothing more today. The price comes back in the form it was given, as toBe tells
  // '100.00' from 100.
  const limits: [price: number | string, day: Parameters<typeof limitOf>[1], most: number | string][] = [
    ['100.00', -1, '100.00'],
    ['100.00', undefined, '100.00'],
    ['100.00', null, '100.00'],
    ['100.00', '', '100.00'],
    ['100.00', false, '100.00'],
    ['100.00', '0', 0],
    ['100.00', 50, 50],
    [20, 50, 20],
  ]
  for (const [price, day, most] of limits)
    test(`of ${price}, and ${day} today, ${most} can be had`, () => expect(limitOf(price, day)).toBe(most))

  // A key decides before the position does: position 0 is WeChat without a key but the bank with
  // the key bank. A position past 3 without a key has no kind.
  const kinds: [position: number, key: string | undefined, kind: Kind | undefined][] = [
    [0, undefined, 'wechat'],
    [3, undefined, 'balance'],
    [4, undefined, undefined],
    [0, 'bank', 'bank'],
    [1, 'zhifubao', 'alipay'],
    [2, 'alipay', 'alipay'],
  ]
  for (const [position, key, kind] of kinds)
    test(`way ${position}, called ${key}, goes to ${kind}`, () =>
      expect(kindOf(position, { key })).toBe(kind))

  // A complete Alipay request that passes every check. Each row below changes only what it needs
  // to bring out one problem.
  const payee = { cash: '50', kind: 'alipay' as Kind | undefined, name: '顾', mobile: '138', bank_name: '' }
  const words = { account: '账号', holder: '姓名' }
  // 0.004 rounds to 0 and counts as no amount at all. Only the bank asks for a bank name, and the
  // balance needs neither name nor account.
  const problems: [entered: Partial<typeof payee>, problem: string | undefined][] = [
    [{}, undefined],
    [{ cash: '0.004' }, '请输入提现金额'],
    [{ cash: '100.01' }, '提现金额不能超过100元'],
    [{ cash: '9.99' }, '提现金额不能低于10.00元'],
    [{ kind: undefined }, '请选择提现方式'],
    [{ name: '' }, '姓名不能为空'],
    [{ mobile: '' }, '账号不能为空'],
    [{ kind: 'bank' }, '开户银行不能为空'],
    [{ kind: 'balance', name: '', mobile: '' }, undefined],
  ]
  for (const [entered, problem] of problems)
    test(`${JSON.stringify(entered)}: ${problem}`, () =>
      expect(cashProblem({ ...payee, ...entered }, { most: 100, least: '10.00' }, words)).toBe(problem))

  test('only what the chosen way needs is sent', () => {
    // The bank name is left over from another way. It must be blanked for Alipay, and for the
    // balance the name and the account go too.
    const typed = { ...payee, bank_name: '洛阳银行' }
    expect(payeeFor(typed)).toEqual({ name: '顾', mobile: '138', bank_name: '' })
    expect(payeeFor({ ...typed, kind: 'balance' })).toEqual({ name: '', mobile: '', bank_name: '' })
  })
})
