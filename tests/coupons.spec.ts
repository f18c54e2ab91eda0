/*
 * Follows coupons through the pages: received for free, exchanged for points or for points and
 * money, used in a checkout, and listed afterwards. Member 50 does the exchanges and starts with
 * 5200 points; coupon 11 costs 100 of them, coupon 12 costs 200 and ￥1. Answers are lost, delayed
 * or rewritten into other shapes, and the page is then held against the points in mall.state and
 * the requests that the mall received. Several tests go back through pages opened earlier, to see
 * that these have caught up.
 */
import { listOf } from '../src/shell/utils'
import { ApiTable, button, dialog, expect, go, hold, rewrite, row, tab, tap, test } from './app'

const as = 50
const { integral, coupon } = ApiTable

test('a coupon is received from the list, read, and found among the own ones', async ({
  open,
  page,
  mall,
}) => {
  // Opened while still empty and returned to at the end, so it has to load again to show the
  // coupons received in between.
  await open('/points/my-coupons', { as: 1 })
  await expect(page.getByText('这里还没有优惠券')).toBeVisible()
  await go(page, '/points/coupons')
  const fruit = row(page, '鲜果专享券')
  // The mall heard of it: the next tap is refused without a word, and the coupon is there.
  mall.force(coupon.receive, 'unanswered')
  await tap(fruit, '立即领取')
  await expect(page.getByText('领取失败，请稍后再试')).toBeVisible()
  await tap(fruit, '立即领取')
  await expect(fruit).toContainText('已领取')
  // One word of the mall is enough.
  mall.force(coupon.receive, { code: 0 })
  await tap(row(page, '无门槛立减'), '立即领取')
  await expect(page.getByText('领取成功')).toBeVisible()
  // The goods that the coupon is good for travel in the address as ids joined by commas.
  await expect(fruit.getByRole('link', { name: '查看适用商品' })).toHaveAttribute('href', /goods_id=1,3,6,11/)

  await page.getByRole('link', { name: /￥\s*10\s*优惠券\s*满59可用/ }).click()
  await tap(page, '立即领取')
  await expect(page.getByText('已领取')).toBeVisible()
  await page.goBack()
  await expect(row(page, '新人见面礼')).toContainText('已领取')
  // The second step back leads from the coupon list to the own coupons, where the test began.
  await page.goBack()
  await expect(page.getByRole('button', { name: /新人见面礼/ })).toBeVisible()
  await page.getByRole('button', { name: /鲜果专享券/ }).click()
  await expect(page.getByText('未使用')).toBeVisible()
  expect(mall.sent(coupon.detail).at(-1)).toMatchObject({ coupon_id: '0' })
})

test('what is offered on the front page stays there when one of them is received elsewhere', async ({
  open,
  page,
}) => {
  // Only buttons whose text begins with ￥ and a digit count as offers, which leaves other buttons
  // of the page out.
  const offers = page.locator('main button').filter({ hasText: /^￥\d/ })
  await rewrite(page, ApiTable.default.index, (home) =>
    Object.assign(home, {
      template: undefined,
      module_list: [{ name: 'coupon' }],
      coupon_list: [1, 2, 3].map((id) => ({
        id,
        discount_type: 2,
        sub_price: id,
        min_price: 50 + id,
        is_receive: 0,
      })),
    }),
  )
  await open('/', { as: 1 })
  await tap(page, '同意')
  await expect(offers).toHaveText(['￥1满51可用', '￥2满52可用', '￥3满53可用'])
  await go(page, '/points/coupons')
  await tap(row(page, '新人见面礼'), '立即领取')
  await expect(page.getByText('领取成功')).toBeVisible()
  await page.goBack()
  // All three must still stand in the same order; receiving a coupon on the other page takes none
  // of them away.
  await expect(offers).toHaveText(['￥1满51可用', '￥2满52可用', '￥3满53可用'])
})

test('who may have several coupons reads that one came, and which are gone', async ({ open, page, mall }) => {
  await open('/points/coupons', { as: 1 })
  await expect(button(row(page, '限量秒抢券'), '已抢光')).toBeVisible()
  await tap(row(page, '无门槛立减'), '立即领取')
  await expect(page.getByText('领取成功')).toBeVisible()
  // The button counts what was received and doesn't turn into 已领取, as it does for the coupons of
  // the first test.
  await expect(button(row(page, '无门槛立减'), '已领1张')).toBeVisible()
  expect(mall.sent(coupon.receive)).toHaveLength(1)
})

test('coupons for goods that the mall doesn’t name stand in their list', async ({ open, page }) => {
  // Here goods is false where a list could be expected; the page has to show the offer all the
  // same and call it good for everything.
  await rewrite(page, coupon.list, ({ list }) =>
    listOf(list).forEach((offer) => Object.assign(offer, { appoint_type: 2, goods: false })),
  )
  await open('/points/coupons', { as: 1 })
  await expect(row(page, '新人见面礼')).toContainText('全场通用')
})

test('a coupon is exchanged however its goods are listed', async ({ open, page }) => {
  // The goods come as an object with the keys 2 and 5 instead of an array, and both names still
  // have to be shown, in that order.
  await rewrite(page, integral.coupon_info, (answer) =>
    Object.assign(answer, { info: { 2: { name: '茶叶' }, 5: { name: '点心' } } }),
  )
  await open('/points/coupon-exchange?coupon_id=11', { as })
  await expect(page.getByText('适用范围：茶叶 点心')).toBeVisible()
  await tap(page, '立即兑换')
  await tap(page, '确定')
  await expect(page.getByRole('dialog', { name: '兑换成功' })).toBeVisible()
})

test('points for a coupon, which then counts in a checkout', async ({ open, page, mall }) => {
  await open('/points/mall', { as })
  await page.getByRole('link', { name: /满50元可用/ }).click()
  await expect(page.getByText('每人限兑3张')).toBeVisible()
  // The second click must neither open another dialog nor count as consent: after 取消 nothing has
  // been sent.
  await button(page, '立即兑换').dblclick()
  await expect(dialog(page)).toContainText('需要100积分')
  await tap(page, '取消')
  expect(mall.sent(integral.exchange_coupon)).toEqual([])

  await tap(page, '立即兑换')
  await tap(page, '确定')
  const box = page.getByRole('dialog', { name: '兑换成功' })
  await expect(box).toBeVisible()
  await expect(page.getByText('还剩99张')).toBeVisible()
  await tap(box, '关闭')
  // The member had two before.
  await tap(page, '立即兑换')
  await expect(page.getByText('兑换次数已达上限')).toBeVisible()
  // Two from before and this one make three, the limit for a member. The further tap is turned
  // down without a request, so one exchange stays on record.
  expect(mall.sent(integral.exchange_coupon)).toEqual([{ id: '11', type: '1' }])
  await tap(page, '关闭')
  await page.goBack()
  // 5200 points less 100; the mall page was opened before the exchange and must not show the old
  // sum.
  await expect(page.getByText('5100')).toBeVisible()

  const mch_list = JSON.stringify([
    { mch_id: 0, goods_list: [{ goods_id: 26, num: 1, attr: [{ attr_id: 1 }] }] },
  ])
  await go(page, `/checkout/submit?mch_list=${mch_list}`)
  await page.getByRole('button', { name: /^优惠券/ }).click()
  // The member now holds two usable coupons of this name, so one of them has to be picked.
  await page
    .getByRole('button', { name: /积分专享券/ })
    .first()
    .click()
  await page.getByRole('button', { name: /^支付方式/ }).click()
  await tap(page, '货到付款')
  await tap(page, '提交')
  await expect(page).toHaveURL(/order\/list/)

  await go(page, '/points/my-coupons?status=1')
  await expect(page.getByRole('button', { name: /积分专享券/ })).toHaveCount(1)
  await go(page, '/points/exchanges')
  await expect(row(page, '积分专享券').filter({ hasText: '已使用' })).toHaveCount(1)
})

// A lost exchange never counted, so the 5200 points stay. An unanswered one did: 100 points are
// gone, and the page must find that out and announce success.
for (const [how, left] of [
  ['lost', 5200],
  ['unanswered', 5100],
] as const) {
  test(`an exchange whose answer is ${how} is told as it counted`, async ({ open, page, mall }) => {
    await open('/points/coupon-exchange?coupon_id=11', { as })
    mall.force(integral.exchange_coupon, how)
    await tap(page, '立即兑换')
    await tap(page, '确定')
    const told = left === 5100 ? page.getByRole('dialog', { name: '兑换成功' }) : page.getByText('网络不给力')
    await expect(told).toBeVisible()
    expect(mall.state.members.find(({ id }) => id === as)!.integral).toBe(left)
  })
}

test('records, exchanges and own coupons agree with an exchange when one comes back to them', async ({
  open,
  page,
}) => {
  const mine = page.getByRole('button', { name: /积分专享券/ })
  // The lists are opened one after the other before the exchange and seen again in reverse order
  // after it. A list kept unchanged would show the old numbers: 2 exchanges instead of 3, and 1
  // coupon instead of 2.
  await open('/points/my-coupons', { as })
  await expect(mine).toHaveCount(1)
  await go(page, '/points/exchanges')
  await expect(row(page, '积分专享券')).toHaveCount(2)
  await go(page, '/points/records?status=2')
  await expect(page.getByText('参与积分抽奖').first()).toBeVisible()
  await go(page, '/points/coupon-exchange?coupon_id=11')
  await tap(page, '立即兑换')
  await tap(page, '确定')
  await tap(page, '关闭')
  await page.goBack()
  await expect(page.getByText('兑换积分专享券')).toHaveCount(3)
  await page.goBack()
  await expect(row(page, '积分专享券')).toHaveCount(3)
  await page.goBack()
  await expect(mine).toHaveCount(2)
})

test('whoever leaves before the answer finds the points as they are then', async ({ open, page, mall }) => {
  await open('/points/mall', { as })
  await page.getByRole('link', { name: /满50元可用/ }).click()
  let answer = () => {}
  mall.force(integral.exchange_coupon, new Promise<void>((settled) => (answer = settled)))
  await tap(page, '立即兑换')
  await tap(page, '确定')
  // The request must have reached the mall before the page is left; otherwise going back might
  // prevent the exchange altogether.
  await expect.poll(() => mall.sent(integral.exchange_coupon)).toHaveLength(1)
  await page.goBack()
  // The answer is still held, so the old 5200 is right at this moment. It must turn into 5100 by
  // itself once the exchange is done, with no dialog on this page.
  await expect(page.getByText('5200')).toBeVisible()
  answer()
  await expect(page.getByText('5100')).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
})

test('a coupon with a money part is paid in WeChat', async ({ open, page, mall }) => {
  await open('/points/coupon-exchange?coupon_id=12', { as, on: { phone: 'wechat', pay: 'paid' } })
  await tap(page, '立即兑换')
  await expect(dialog(page)).toContainText('需要200积分+￥1')
  await tap(page, '确定')
  await expect(page.getByRole('dialog', { name: '兑换成功' })).toBeVisible()
  // 5200 points less 200. The request carries type 2 for points with money, where coupon 11, paid
  // in points alone, sent type 1.
  expect(mall.state.members.find(({ id }) => id === as)!.integral).toBe(5000)
  expect(mall.sent(integral.exchange_coupon)).toEqual([{ id: '12', type: '2' }])
  await page.getByRole('link', { name: '我的优惠券' }).click()
  await expect(page.getByRole('button', { name: /家居焕新券/ })).toBeVisible()
  await tab(page, '已使用').click()
  await expect(page.getByRole('button', { name: /满减神券/ })).toBeVisible()
})

test('the last coupon goes to somebody else while its money is paid', async ({ open, page, mall }) => {
  // No outcome of the payment is set here, so the 支付 button waits for a tap and leaves time to
  // change the stock.
  await open('/points/coupon-exchange?coupon_id=12', { as, on: { phone: 'wechat' } })
  await tap(page, '立即兑换')
  await tap(page, '确定')
  await expect(button(page, '支付')).toBeVisible()
  // The stock runs out after the exchange was asked for and before it is paid. The page must say
  // that no coupon was seen and must not claim success.
  mall.state.coupons.find(({ id }) => id === 12)!.left = 0
  await tap(page, '支付')
  await expect(dialog(page)).toContainText('还没有看到优惠券')
  await tap(page, '我知道了')
  await expect(page.getByText('还剩0张')).toBeVisible()
  await expect(page.getByRole('dialog', { name: '兑换成功' })).toHaveCount(0)
})

test('whoever pays and goes on hears that the coupon has come', async ({ open, page, mall }) => {
  await open('/points/mall', { as, on: { phone: 'wechat', pay: 'paid' } })
  await page.getByRole('link', { name: /满159元可用/ }).click()
  await expect(page.getByText('还剩100张')).toBeVisible()
  // Holding starts only after the stock has been shown, so it catches the page's later look for
  // the coupon and not its first loading.
  const release = hold(mall, integral.coupon_info)
  await tap(page, '立即兑换')
  await tap(page, '确定')
  await expect(page.getByText('查询中')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('积分兑好券')).toBeVisible()
  // The payer is already on another page when the answer is let through; the good news has to
  // appear there.
  release()
  await expect(page.getByText('兑换成功')).toBeVisible()
})

test('what was exchanged, with the way to each', async ({ open, page }) => {
  await open('/points/exchanges', { as })
  await expect(row(page, '家居焕新券')).toContainText('200积分 +￥1')
  // There are several exchanges of this name, so the row is narrowed to the expired one; its link
  // has to open the tab of that state.
  await row(page, '积分专享券').filter({ hasText: '已过期' }).getByRole('link').click()
  await expect(tab(page, '已过期')).toHaveAttribute('aria-selected', 'true')
  await page.getByRole('button', { name: /积分专享券/ }).click()
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('优惠券详情')
  await expect(page.getByText('已过期')).toBeVisible()
})
