/*
 * Drives the merchant office in a browser against the demo mall, covering a shop's balances,
 * withdrawals, pay code and settings. The page does what a merchant would do, while the tests
 * reach into the mall's state for what others do: ordering, receiving, deciding on a withdrawal.
 * Screen and state are then compared, along with the requests the mall got, so a double tap that
 * submits twice shows up in the counts. Forced answers stand for refusals and lost connections,
 * and have to be set before the tap that causes the request.
 */
import { decideWithdrawal } from '../demo/distribution/state/withdrawals'
import { receiveOrder } from '../demo/mall/state/orderLife'
import { sampleOrder } from '../demo/mall/state/samples/orders'
import { ApiTable, button, dialog, expect, go, tap, test, toFront } from './app'

const { mch, facepay } = ApiTable
const as = 80

test('what buyers receive is settled, and paid out once', async ({ open, page, mall }) => {
  const { state } = mall
  await open('/merchant-office/assets', { as })
  const line = (name: string) => page.getByRole('link', { name })
  // Leaves digits and dots, so "￥1234.50" is read as 1234.5. A label with a digit of its own would
  // spoil the number.
  const amountOf = async (name: string) => Number((await line(name).innerText()).replace(/[^\d.]/g, ''))
  await expect(line('已结算')).toContainText('￥')
  // Read before the order exists. The later checks expect these amounts plus 75.05, whatever the
  // samples add up to.
  const [unsettled, settled] = [await amountOf('待结算'), await amountOf('已结算')]

  const order = sampleOrder(state, { id: state.newId(), buyer: 86, goods: ['竹编果篮'], days: 0 })
  await line('待结算').click()
  await expect(page.getByText(order.order_no)).toBeVisible()
  await page.goBack()
  // The mall keeps five percent of 79.
  await expect(line('待结算')).toContainText((unsettled + 75.05).toFixed(2))
  // Receiving happens in the state, as the buyer's part. The same 75.05 then counts as settled.
  receiveOrder(state, order)
  await line('已结算').click()
  await expect(page.getByRole('listitem').filter({ hasText: order.order_no })).toContainText('75.05元')
  await page.goBack()
  await expect(line('已结算')).toContainText((settled + 75.05).toFixed(2))

  await tap(page, '交易手续费说明')
  await expect(dialog(page)).toContainText('5%')
  await tap(page, '确定')
  await page.getByRole('link', { name: '提现', exact: true }).click()
  await page.getByLabel('提现金额').fill('123')
  await page.getByRole('radio', { name: '账户余额' }).click()
  // Two quick clicks have to make one withdrawal. The count of submissions at the end proves it.
  await button(page, '提交申请').dblclick()
  await tap(dialog(page), '我知道了')
  const request = page.getByRole('listitem').filter({ hasText: '123.00' })
  await expect(request).toContainText('待审核')
  // The newest withdrawal is the one just submitted. It is decided outside the page, which
  // therefore has to come to the front before it can show the new state.
  decideWithdrawal(state, state.distribution.withdrawals.at(-1)!, true)
  await toFront(page)
  await expect(request).toContainText('已转账')
  expect(mall.sent(mch.cash.submit)).toHaveLength(1)
  expect(mall.sent(mch.cash.cash_log)[0]).toEqual({ page: '1', year: '', month: '' })
})

test('nobody reads the money of a shop that they do not keep', async ({ open, page }) => {
  await open('/merchant-office/assets', { as: 84 })
  await expect(page.getByText('您还没有店铺')).toBeVisible()
  // Going straight to the address gets round the links of the assets page, so this page has to
  // refuse by itself and lead back.
  await go(page, '/merchant-office/settlements?settle_type=1')
  await expect(dialog(page)).toContainText('您还没有店铺')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/assets/)
})

test('there is no code without its merchant; amount and code change together, by the newest answer', async ({
  open,
  page,
  mall,
}) => {
  mall.force(mch.goods.list, 'lost')
  await open('/merchant-office/pay-code', { as })
  await expect(page.getByText('收款码没有加载出来')).toBeVisible()
  mall.force(mch.goods.list, { code: 1, msg: '店铺已被停用' })
  await tap(page, '重新加载')
  await expect(dialog(page)).toContainText('店铺已被停用')
  await tap(page, '我知道了')
  // Each forced answer served one request, so this third attempt reaches the mall itself.
  await tap(page, '重新加载')
  const code = page.getByRole('img', { name: '收款码' })
  const source = () => code.getAttribute('src')
  await expect(code).toBeVisible()
  // Kept to show later that an amount changes the code, and that taking the amount away brings
  // back exactly this one.
  const free = await source()
  async function ask(amount: string) {
    await tap(page, '设置金额')
    await page.getByLabel('收款金额').fill(amount)
    await tap(page, '确认')
  }
  await ask('12.345')
  await expect(page.getByText('￥12.345')).toBeVisible()
  const fixed = await source()
  expect(fixed).not.toBe(free)

  mall.force(facepay.qrcode, { code: 1, msg: '金额超过限额' })
  await ask('99999')
  await expect(dialog(page)).toContainText('金额超过限额')
  await tap(page, '我知道了')
  mall.force(facepay.qrcode, 'lost')
  await ask('50')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await expect(page.getByText('￥12.345')).toBeVisible()
  // Neither the refusal nor the lost answer may leave a new amount beside an old code: both are
  // still those of 12.345.
  expect(await source()).toBe(fixed)

  // Zero takes the amount away. It is also the price sent when the page first loads, hence the '0'
  // at both ends of the list below.
  await ask('0')
  await expect(page.getByText('￥12.345')).toHaveCount(0)
  expect(await source()).toBe(free)
  expect(mall.sent(facepay.qrcode).map(({ price }) => price)).toEqual(['0', '12.345', '99999', '50', '0'])
  const mch_id = String(mall.state.members.find(({ id }) => id === as)!.keeps_mch)
  expect(mall.sent(facepay.qrcode)[0]).toEqual({ price: '0', mch_id })
})

test("a shop's settings are what buyers see", async ({ open, page, mall }) => {
  await open('/merchant-office/shop', { as })
  await go(page, '/merchant-office/settings')
  await expect(page.getByLabel('区', { exact: true })).toHaveValue('410311')
  await page.getByLabel('店铺名称').fill('远山与海')
  await tap(page, '杂货')
  await page.getByRole('radio', { name: '生鲜' }).click()
  const logo = page.getByLabel(/店铺头像/)
  // One byte more than 1024 × 1024, so just over the limit of 1M. Both files claim to be PNG,
  // which leaves the ending of the name to decide about the type.
  const file = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.alloc(1_048_577) })
  await logo.setInputFiles(file('a.gif'))
  await expect(page.getByText('文件“a.gif”类型不符合要求')).toBeVisible()
  // An old phone takes its time to make a picture smaller. Nothing is saved without it meanwhile.
  await page.evaluate(() => {
    // Fails after half a second. That keeps the upload message up long enough to be seen, and the
    // picture stays too big, which leads to the message about its size.
    HTMLImageElement.prototype.decode = () => new Promise((_, fail) => setTimeout(fail, 500))
  })
  await logo.setInputFiles(file('a.JPEG'))
  await expect(page.getByText('正在上传图片')).toBeVisible()
  await expect(page.getByText('文件“a.JPEG”不能超过1M')).toBeVisible()

  mall.force(mch.setting.save, { code: 1, msg: '店铺名称已被使用' })
  await tap(page, '提交')
  await expect(page.getByText('店铺名称已被使用')).toBeVisible()
  await expect(page.getByLabel('店铺名称')).toHaveValue('远山与海')
  await button(page, '提交').dblclick()
  await expect(dialog(page)).toContainText('保存成功')
  await tap(page, '我知道了')
  await expect(page.getByRole('heading', { name: '远山与海' })).toBeVisible()
  // One refused attempt and one that succeeded; the double click added none.
  expect(mall.sent(mch.setting.save)).toHaveLength(2)
  expect(mall.sent(mch.setting.save)[1]).toMatchObject({ mch_common_cat_id: '3', district_id: '410311' })
  const shop = mall.state.merchants.find(({ name }) => name === '远山与海')!
  await go(page, `/mch/shop/shop?mch_id=${shop.id}`)
  await expect(page.getByText('远山与海').first()).toBeVisible()
})
