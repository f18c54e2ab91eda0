import type { Page } from '@playwright/test'
import type { PhoneAddress } from '../demo/standIn/script'
import { expireLogin } from '../demo/state/people'
import { ApiTable, expect, test } from './app'

const { order } = ApiTable

const goods = (goods_id: number, num = 1) => ({ goods_id, num, attr: [{ attr_group_id: 1, attr_id: 1 }] })
/** Nuts for 89, sent without a fee; points take off 12. */
const nuts = `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list: [goods(26)] }])}`

async function payBy(page: Page, way: string) {
  await page.getByRole('button', { name: /^支付方式/ }).click()
  await page.getByRole('dialog', { name: '请选择支付方式' }).getByRole('button', { name: way }).click()
}
// The samples of other orders are in the way here.
test.beforeEach(({ mall }) => void (mall.state.orders = []))

const submit = (page: Page) => page.getByRole('button', { name: /^(提交|继续支付)$/ }).click()
const yes = (page: Page) => page.getByRole('button', { name: '确定' }).click()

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
    expect(mall.state.orders[0]).toMatchObject({ is_pay, pay_price: 7700 })
  })
}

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
  mall.force(ApiTable.user.userinfo, { data: refreshed })
  await page.getByRole('button', { name: '提交', exact: true }).dblclick()
  await yes(page)
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders).toHaveLength(1)
  expect(member.money).toBe(611)
  expect(member.integral).toBe(0)

  member.money = 5
  await page.goto(`/#${nuts}`)
  await payBy(page, '余额支付')
  await submit(page)
  await expect(page.getByText('当前账户余额：610.5')).toBeVisible()
  await yes(page)
  await expect(page.getByRole('dialog')).toContainText('余额不足')
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page).toHaveURL(/status=0/)
  expect(member.money).toBe(5)
})

test('a refused order keeps what was entered; an order that exists is only paid', async ({
  open,
  page,
  mall,
}) => {
  await open(nuts, { as: 1 })
  await page.getByPlaceholder('选填，给商家留言').fill('放门口')
  await payBy(page, '微信支付')
  mall.force(order.new_submit, { code: 1, msg: '活动太火爆，请稍后再试' })
  await submit(page)
  await expect(page.getByText('活动太火爆，请稍后再试')).toBeVisible()
  await expect(page.getByPlaceholder('选填，给商家留言')).toHaveValue('放门口')
  expect(mall.state.orders).toHaveLength(0)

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
    await expect(page.getByText(told)).toBeHidden()
  }
  await payBy(page, '余额支付')
  mall.force(order.pay_data, 'lost')
  await submit(page)
  await yes(page)
  await expect(page.getByText('出现错误6')).toBeVisible()
  await submit(page)
  await yes(page)
  await expect(page).toHaveURL(/status=1/)

  expect(mall.sent(order.new_submit)).toHaveLength(2)
  expect(mall.state.orders).toHaveLength(1)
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
  mall.force(order.new_submit, 'unanswered')
  await submit(page)
  await yes(page)
  await expect(page.getByText('出现错误5')).toBeVisible()
  // Nobody is invited to order again: the list tells that there is an order.
  await expect(page).toHaveURL(/order\/list\?status=0/)
  mall.force(order.pay_data, 'unanswered')
  await page.getByRole('button', { name: '付款' }).click()
  await page.getByRole('button', { name: '余额支付' }).click()
  await yes(page)
  await expect(page.getByText('余额支付出现错误')).toBeVisible()
  await expect(page.getByRole('button', { name: '付款' })).toHaveCount(0)

  // The same again, once the first is paid, is another order.
  await page.goto(`/#${nuts}`)
  await payBy(page, '货到付款')
  await submit(page)
  await expect(page).toHaveURL(/status=1/)
  expect(mall.state.orders).toHaveLength(2)
  expect(mall.state.members[0]).toMatchObject({ money: 611, integral: 0 })
})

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
  await page.getByLabel('请输入手机号').fill(member.mobile)
  await page.getByLabel('请输入密码').fill(member.password)
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(page.getByRole('button', { name: '付款' })).toBeVisible()
  await expect(page).toHaveURL(/order\/list\?status=0/)
  expect(mall.state.orders).toHaveLength(1)
})

test('accepted orders that need no payment, or have no way on', async ({ open, page, mall }) => {
  await page.clock.install()
  const answers: [made: object, told: string, asked: number, landing: RegExp][] = [
    [{ order_id: 5, p_price: 0 }, '提交成功', 0, /status=1/],
    [{ order_id: '', p_price: 77 }, '', 0, /status=0/],
    // A coupon of the mall's own covers it all; the phone, which is missing here, is not asked.
    [{ order_id: 7, p_price: 77 }, '', 1, /status=1/],
  ]
  for (const [data, told, asked, landing] of answers) {
    mall.force(order.new_submit, { data })
    if (asked) mall.force(order.app_pay_data, { data: { price: '0.00' } })
    await page.goto('about:blank')
    await open(nuts, { as: 1 })
    await payBy(page, '微信支付')
    await submit(page)
    if (told) {
      await expect(page.getByText(told)).toBeVisible()
      await page.clock.runFor(2000)
    }
    await expect(page).toHaveURL(landing)
    expect(mall.sent(order.app_pay_data)).toHaveLength(asked)
  }
})

test('an open order is paid from the list, at once or after a choice', async ({ open, page, mall }) => {
  await open(nuts, { as: 1, on: { phone: 'app', pay: 'cancelled' } })
  await payBy(page, '微信支付')
  await submit(page)
  await page.getByRole('button', { name: '我知道了' }).click()

  const pay = page.getByRole('button', { name: '付款' })
  await pay.click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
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
