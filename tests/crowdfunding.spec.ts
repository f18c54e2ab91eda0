/*
 * Walks a member through crowdfunding in a browser, against a simulated mall that runs beside the
 * page. Tests open a screen as member 60, act through the helpers of './app', and then compare
 * what is on the screen with the mall's own state and with the requests it was sent. `mall.force`
 * settles how the next answer of one entry turns out, so it has to stand before the tap that
 * causes the request. Projects end and parcels travel because `pass` moves the mall's clock, not
 * because a test waits.
 */
import type { Mall } from '../demo/mall'
import { ApiTable, button, dialog, expect, go, payBy, rewrite, row, tab, tap, test } from './app'

const { crowdfunding } = ApiTable

/** 方可可. */
const as = 60
const RADIO = 901
const TELESCOPE = 903
const BREAD = 905
const HONEY = 906

const project = (id: number) => `/crowdfund/project?id=${id}`
/**
 * Builds the address of a checkout for one piece of one choice. The ids hang together by a factor
 * of 100: `checkout(903)` asks for group 90300 with attribute 90301, and `checkout(903, 90302)`
 * for another attribute of the same group.
 */
const checkout = (goods_id: number, attr_id = goods_id * 100 + 1) => {
  const goods_list = [{ goods_id, num: 1, attr: [{ attr_group_id: goods_id * 100, attr_id }] }]
  return `/crowdfund/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list }])}`
}
/**
 * Orders with ids up to 100,000 are left out, so that earlier ones don't disturb the counts. It
 * doesn't ask whose order it is: a crowdfunding order of another member would count, too.
 */
const bought = ({ state }: Mall) => state.orders.filter(({ id, kind }) => kind === 'CF' && id > 100_000)
/**
 * The balance is in yuan, while `pay_price` of an order is in hundredths: an order of 371.00 has
 * 37,100 there and takes the balance from 900 to 529.
 */
const money = ({ state }: Mall) => state.members.find(({ id }) => id === as)!.money
/** Lets so many minutes pass in the mall. */
function pass({ state }: Mall, minutes: number) {
  // The old clock is kept in a variable and called by the new one, so calls add up: 5 minutes and
  // then 1 leave the clock 6 minutes ahead. If the new function read `state.now` itself, it would
  // call itself without end.
  const before = state.now
  state.now = () => before() + minutes * 60_000
}

test('somebody backs an idea with coupon and points; it succeeds, and the parcel is followed and received', async ({
  open,
  page,
  mall,
}) => {
  // Triples the time limit, since this one test goes from the list to the received parcel.
  test.slow()
  await open('/crowdfund/list', { as })
  await page.getByRole('link', { name: '古茶树认养计划' }).click()
  await expect(page.getByText('342')).toBeVisible()
  await expect(page.getByText('山野茶舍')).toBeVisible()
  await tap(page, '￥198 立即支持')
  // Confirming before anything is chosen has to be refused, and the sheet has to stay open for the
  // choice that follows.
  await tap(page, '确认支持')
  await expect(page.getByText('请选择完整规格')).toBeVisible()
  await tap(page, '认养一年')
  await expect(page.getByRole('dialog').getByText('￥398')).toBeVisible()
  await tap(page, '确认支持')

  // 398 less 7 for points, and less 20 with a coupon.
  await expect(page.getByText('￥391.00')).toBeVisible()
  await tap(page, /^优惠券/)
  await page.getByRole('dialog').getByText('满减神券').click()
  await expect(page.getByText('￥371.00')).toBeVisible()
  await payBy(page, '余额支付')
  // Two quick clicks must still make one order, which the length of `bought` shows below.
  await button(page, '提交').dblclick()
  const order = row(page, '371.00')
  await expect(order).toContainText('众筹中')
  await expect(page.getByRole('tab', { selected: true })).toHaveCount(0)
  expect(bought(mall)).toHaveLength(1)
  // 398 less 7 less 20 is 371, or 37,100 in hundredths. The 700 points are those that paid for the
  // 7 yuan.
  expect(bought(mall)[0]).toMatchObject({ is_pay: 1, pay_price: 37_100, mch_id: 0, points: 700 })
  expect(money(mall)).toBe(529)

  // The sheet is as it was left, and the project has come further.
  await page.goBack()
  await expect(button(page, '认养一年')).toHaveAttribute('aria-pressed', 'true')
  await expect(page.getByText('343')).toBeVisible()
  await page.goForward()

  mall.state.merchantAtWork = true
  // The first five minutes bring the project to its end and the order to waiting for its parcel;
  // one more minute and the parcel is on its way. After each step the tab is clicked again, so
  // that the list shows the order as it is by then.
  pass(mall, 5)
  await tab(page, '众筹成功').click()
  await expect(order).toContainText('待发货')
  pass(mall, 1)
  await tab(page, '众筹成功').click()
  await order.getByRole('link', { name: '物流' }).click()
  await expect(page.getByText('速达快递')).toBeVisible()
  await expect(page.getByRole('listitem')).toHaveText(/商家已发货/)
  await page.goBack()
  await tap(order, '确认收货')
  await tap(page, '否')
  // The requests are counted at once, without retrying, so the question has to be gone first.
  // Otherwise the count could be taken before the answer No has had its effect.
  await expect(button(page, '否')).toHaveCount(0)
  expect(mall.sent(crowdfunding.order_confirm)).toHaveLength(0)
  await tap(order, '确认收货')
  await tap(page, '是')
  await expect(order.getByText('已完成')).toHaveCount(2)
  await expect(button(order, '确认收货')).toHaveCount(0)
})

test('an idea without enough friends gives everything back', async ({ open, page, mall }) => {
  await open(checkout(TELESCOPE), { as })
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(row(page, '452.00')).toContainText('众筹中')
  expect(money(mall)).toBe(448)
  // Another one is still open when the project ends.
  await page.goto(`/#${checkout(TELESCOPE, TELESCOPE * 100 + 2)}`)
  await payBy(page, '线上支付')
  await tap(page, '微信支付')
  await expect(button(page, /^支付方式/)).toContainText('线上支付')
  await tap(page, '提交')
  // Nothing on the screen is awaited here, and the order appears in the mall some time after the
  // tap, so the state itself is polled.
  await expect.poll(() => bought(mall)).toHaveLength(2)

  pass(mall, 7)
  await page.goto('/#/crowdfund/orders')
  // An address that differs only after the # loads no new document. The reload makes the app start
  // anew, after the clock has moved.
  await page.reload()
  await tab(page, '众筹失败').click()
  await expect(row(page, '阳台观星望远镜')).toHaveCount(2)
  // 459 of an earlier order comes back, too.
  expect(money(mall)).toBe(1359)
  // The balance was made up of 448 that were left, 452 of the paid order and 459 of the earlier
  // one. The second order of this test was not paid and adds nothing, though it is listed as
  // failed.
  expect(mall.state.members.find(({ id }) => id === as)!.integral).toBe(700)
  await page.goto(`/#${checkout(TELESCOPE)}`)
  await expect(dialog(page)).toContainText('众筹已结束')
})

test('a project that ends while its checkout is open says so once', async ({ open, page, mall }) => {
  await open(project(TELESCOPE), { as })
  await go(page, checkout(TELESCOPE))
  await payBy(page, '余额支付')
  // The clock moves only after the checkout has loaded, so the page still believes in the project
  // and the refusal comes with the submit.
  pass(mall, 7)
  await tap(page, '提交')
  await expect(page.getByText('众筹已结束')).toBeVisible()
  await expect(page).toHaveURL(/crowdfund\/project/)
  // The message has been seen and the project's page is back; a dialog on top would tell the same
  // thing a second time.
  await expect(dialog(page)).toHaveCount(0)
  expect(bought(mall)).toHaveLength(0)
})

test('a payment that failed is made good from the list; a lost answer makes no second order', async ({
  open,
  page,
  mall,
}) => {
  await open('/crowdfund/list', { as, on: { phone: 'app' } })
  await go(page, checkout(HONEY))
  await payBy(page, '线上支付')
  await tap(page, '支付宝支付')
  await expect(button(page, /^支付方式/)).toContainText('支付宝支付')
  // The order itself is accepted; only the data for paying it is lost. Trying again must therefore
  // ask for that data alone, which is why a single submit is counted below.
  mall.force(crowdfunding.app_pay_data, 'lost')
  await tap(page, '提交')
  await expect(page.getByText('出现错误')).toBeVisible()
  await tap(page, '继续支付')
  await tap(page, '取消')
  await expect(dialog(page)).toContainText('订单尚未支付')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/crowdfund\/orders\?status=0/)
  expect(bought(mall)).toHaveLength(1)
  expect(mall.sent(crowdfunding.submit)).toHaveLength(1)

  const order = row(page, '第一罐蜜').first()
  await tap(order, '付款')
  await expect(dialog(page)).toContainText('选择支付方式')
  // Back closes the choice of payment and stays in the list, so the same row can be tapped again.
  await page.goBack()
  await expect(dialog(page)).toBeHidden()
  await tap(order, '付款')
  await tap(page, '余额支付')
  await tap(page, '确定')
  await expect(order).toContainText('众筹中')
  await expect(button(order, '付款')).toHaveCount(0)
  // 3 stands for the balance, the number that `payTypeFilter` turns into 余额支付.
  expect(bought(mall)[0]).toMatchObject({ is_pay: 1, payment: 3 })

  await go(page, checkout(HONEY))
  await payBy(page, '余额支付')
  // The mall carries the order out, but the page hears nothing of it. The page has to go to the
  // unpaid orders instead of submitting again: one order from before and this one make two.
  mall.force(crowdfunding.submit, 'unanswered')
  await tap(page, '提交')
  await expect(page).toHaveURL(/crowdfund\/orders\?status=0/)
  expect(bought(mall)).toHaveLength(2)
})

test('quick choices never mix prices or rows, and closing the sheet forgets them', async ({
  open,
  page,
  mall,
}) => {
  // The id arrives as text instead of a number. The request below must still carry `[90101]`,
  // without quotes inside the brackets.
  await rewrite(page, crowdfunding.detail, ({ attr_group_list }) =>
    Object.assign(attr_group_list[0]!.attr_list[0]!, { attr_id: '90101' }),
  )
  await open(project(RADIO), { as })
  await tap(page, '￥299 立即支持')
  expect(mall.sent(crowdfunding.crowdfunding_attr)).toMatchObject([{ attr_list: '[90101]' }])
  const sheet = page.getByRole('dialog')
  let answer = () => {}
  // The next answer waits until `answer()` is called. So the choice tapped first is answered last,
  // and its price must not replace that of the later choice.
  mall.force(crowdfunding.crowdfunding_attr, new Promise<void>((go) => (answer = go)))
  await tap(page, '两台装')
  // The held answer has to be taken by this request; if the next tap came too early, it could be
  // held in its place.
  await expect.poll(() => mall.sent(crowdfunding.crowdfunding_attr)).toHaveLength(2)
  await tap(page, '标准一台')
  await expect(sheet.getByText('￥359')).toBeVisible()
  answer()
  // Lets the late answer arrive. Without this the next check could pass before there was anything
  // to go wrong.
  await page.waitForLoadState('networkidle')
  await expect(sheet.getByText('￥359')).toBeVisible()
  await tap(sheet, '关闭')
  await tap(page, '￥299 立即支持')
  await expect(sheet.getByText('￥359')).toBeVisible()
  // The sheet shows ￥359 with nothing chosen as well, so the price can't tell whether the choice
  // was forgotten; only the pressed buttons can.
  await expect(sheet.locator('[aria-pressed=true]')).toHaveCount(0)

  await page.goto('/#/crowdfund/orders')
  await expect(row(page, '收音机')).toBeVisible()
  // The same race between tabs: the failed orders are answered after the unpaid ones, and a single
  // row has to remain.
  mall.force(crowdfunding.crowdfunding_order_list, new Promise<void>((go) => (answer = go)))
  await tab(page, '众筹失败').click()
  await tab(page, '待付款').click()
  await expect(row(page, '收音机')).toBeVisible()
  answer()
  await page.waitForLoadState('networkidle')
  await expect(page.getByRole('article')).toHaveCount(1)
})

test('what is collected wants a shop and a phone, and is handed out once it is made', async ({
  open,
  page,
  mall,
}) => {
  await open(checkout(BREAD), { as })
  await expect(page.getByText('收货地址')).toHaveCount(0)
  await tap(page, '提交')
  await expect(page.getByText('请选择核销门店')).toBeVisible()
  await tap(page, /请选择门店/)
  await page.getByRole('dialog').getByRole('button', { name: /开元/ }).first().click()
  await page.getByLabel('联系电话').fill('12345')
  await tap(page, '提交')
  await expect(page.getByText('手机号格式不正确')).toBeVisible()
  await page.getByLabel('联系电话').fill('138 0013 8000')
  await tap(page, '提交')
  // With the form complete, the first submit opens the choice of payment; it takes a second one to
  // place the order.
  await page.getByRole('dialog', { name: '请选择支付方式' }).getByRole('button', { name: '货到付款' }).click()
  await tap(page, '提交')
  const order = row(page, '151.00')
  await expect(order).toContainText('货到付款')
  // Cash on delivery leaves the order unpaid, yet it must not offer to pay.
  await expect(order.getByRole('button')).toHaveCount(0)

  // Enough friends have come.
  mall.state.crowdfund.projects.find(({ goods }) => goods.id === BREAD)!.others.amount = 5_000_000
  mall.state.merchantAtWork = true
  // Seven days, or 10,080 minutes, are enough to get past the end of this project.
  pass(mall, 7 * 24 * 60)
  await tab(page, '众筹成功').click()
  await expect(order).toContainText('待自提')
  pass(mall, 1)
  await tab(page, '众筹成功').click()
  await expect(button(order, '确认收货')).toBeVisible()
  // What is collected in a shop has no parcel, so there is no link to follow one.
  await expect(order.getByRole('link')).toHaveCount(0)
})

test('screens say why there is nothing to show, and offer another try', async ({ open, page, mall }) => {
  // A forced answer serves one request, so the tap on 重新加载 gets the real list.
  mall.force(crowdfunding.list, { code: 1, msg: '众筹频道维护中' })
  await open('/crowdfund/list')
  await expect(page.getByText('众筹频道维护中')).toBeVisible()
  await tap(page, '重新加载')
  await expect(page.getByText('支持 268')).toBeVisible()
  mall.force(crowdfunding.detail, 'lost')
  await page.getByRole('link', { name: '风铃手作套装' }).click()
  await tap(page, '重新加载')
  await expect(page.getByText('剩余时间')).toBeVisible()
})
