/*
 * Follows a member's money through recharge, level purchase, card and order, and checks after each
 * step that all screens showing it agree. The simulated mall's state is prepared or changed
 * directly, while the purchases go through the real screens. The amounts build on one another, so
 * the steps of the first test cannot be reordered. Further tests cover changes made by the mall
 * itself, leaving during a purchase, and the scaling of the balance screen.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, dialog, expect, go, tap, test } from './app'

const as = 10

/** What the member centre, the log, the records and the figures of the month say, as somebody finds it who looks. */
async function expectEverywhere(page: Page, money: string, last: RegExp, spent: string) {
  await go(page, '/account/centre')
  await expect(page.getByRole('link', { name: /余额$/ })).toContainText(money)
  await go(page, '/account/log')
  await expect(page.getByRole('listitem').first()).toContainText(last)
  await go(page, '/account/records')
  await expect(page.getByText(money, { exact: true })).toBeVisible()
  await expect(page.getByRole('region', { name: '月账单' }).getByRole('listitem').first()).toContainText(last)
  await go(page, '/account/months')
  await expect(page.locator('p').filter({ hasText: '本月支出' })).toContainText(spent)
}

test('recharge, level, card and order: all that shows money agrees at every step', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  // With an empty ledger the first entry in the log is the one the latest step has written, and
  // the spending of the month starts at zero.
  state.ledger = []
  // The order needs an address of this member, so an existing one is copied under an id and owner
  // of its own.
  state.addresses.push({ ...state.addresses[0]!, id: 99, member_id: as })
  await open('/account/centre', { as, on: { phone: 'app', pay: 'paid' } })
  await expect(page.getByText('520')).toBeVisible()
  const ok = () => tap(page, '我知道了')

  await go(page, '/account/recharge')
  await button(page, /^100元/).click()
  await tap(page, '立即充值')
  await expect(dialog(page)).toContainText('充值成功')
  await ok()
  // 520 + 100 + 5 as a gift makes 625. A recharge is no spending, so the month still shows 0.00.
  await expectEverywhere(page, '625', /充值赠送.*\+5\.00/, '0.00')

  await go(page, '/account/member')
  await tap(page, /立即开通/)
  await tap(page, '余额支付')
  await expect(page.getByText('充值成功')).toBeVisible()
  await ok()
  // 625 - 199 = 426, and the price of the level is the first amount to count as spent.
  await expectEverywhere(page, '426', /开通金卡会员.*-199\.00/, '199.00')
  await go(page, '/account/centre')
  await expect(page.getByText('金卡会员')).toBeVisible()

  await go(page, '/account/sv-card')
  await page.getByLabel('卡号').fill('60010001')
  await page.getByLabel('密码').fill('2026')
  await tap(page, '立即兑换')
  await expect(page.getByText('兑换成功')).toBeVisible()
  // 426 + 50 = 476. The card raises the balance but leaves the spending at 199.00.
  await expectEverywhere(page, '476', /储值卡充值.*\+50\.00/, '199.00')

  // 98 yuan at the price of the new level.
  const line = { goods_id: 48, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }
  await go(page, `/checkout/new-submit?goods_info=${encodeURIComponent(JSON.stringify(line))}`)
  await tap(page, /^支付方式/)
  await tap(page, '余额支付')
  await tap(page, '提交')
  await tap(page, '确定')
  await expect(page.getByText('随订单获得1张卡券')).toBeVisible()
  // Orders keep their price in hundredths of a yuan, while the screens show yuan.
  const paid = state.orders.at(-1)!.pay_price / 100
  // Rounding to hundredths removes the stray digits of the floating-point subtraction. With 98
  // paid the three texts are 378, -98.00 and 297.00.
  await expectEverywhere(
    page,
    String(Math.round((476 - paid) * 100) / 100),
    new RegExp(`购物消费.*-${paid.toFixed(2)}`),
    (199 + paid).toFixed(2),
  )
})

test('what the mall has moved by itself is the same on every screen once one of them has heard of it', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === as)!
  await open('/account/centre', { as })
  const balance = page.getByRole('link', { name: /余额$/ })
  await expect(balance).toContainText('520')
  // Changed behind the app's back: the centre keeps showing 520 until the balance screen has asked
  // the mall.
  member.money = 543
  await balance.click()
  await expect(page.getByText('543', { exact: true })).toBeVisible()
  await page.getByRole('link', { name: '充值' }).click()
  await expect(page.getByText('￥543')).toBeVisible()
  // Two steps back, over the balance screen to the centre, which must now show the amount learned
  // elsewhere.
  await page.goBack()
  await page.goBack()
  await expect(balance).toContainText('543')

  // The same with the level: the member screen hears of it first and offers the next level up, and
  // the centre follows on the way back.
  Object.assign(member, { level: 2, level_name: '金卡会员' })
  await page.getByRole('link', { name: '银卡会员' }).click()
  await expect(page.getByText('成为 铂金会员')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('link', { name: '金卡会员' })).toBeVisible()
})

test('who leaves during a purchase is told how it ended, and stays where they went', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/log', { as })
  await go(page, '/account/member')
  let answer = () => {}
  // The answer waits for this promise, which keeps the purchase open while the test leaves the
  // screen.
  mall.force(ApiTable.user.wx_submit_member, new Promise<void>((settled) => (answer = settled)))
  await tap(page, /立即开通/)
  await tap(page, '余额支付')
  await expect(page.getByText('购买中')).toBeVisible()
  await tap(page, '返回')
  await expect(page.getByText('购物消费').first()).toBeVisible()
  answer()
  await expect(dialog(page)).toContainText('充值成功')
  await tap(page, '我知道了')
  // The message appears over the log, and closing it must not take the member back to the
  // purchase.
  await expect(page).toHaveURL(/account\/log/)
  await expect(page.getByText('开通金卡会员')).toBeVisible()
})

test('the balance grows with the page, other screens do not', async ({ open, page }) => {
  const rootSize = () => page.evaluate(() => parseFloat(getComputedStyle(document.documentElement).fontSize))
  // The pairs fit a width held between 320 and 750 and divided by 7.5: 1000 counts as 750 and
  // gives 100, 375 gives 50, and 300 counts as 320 and gives 42.67.
  const sizes: [number, number][] = [
    [1000, 100],
    [375, 50],
    [300, 42.67],
  ]
  for (const [width, size] of sizes) {
    await page.setViewportSize({ width, height: 800 })
    await open('/account/balance', { as })
    await page.reload()
    await expect(page.getByText('520')).toBeVisible()
    expect(await rootSize()).toBeCloseTo(size, 1)
  }
  await page.getByRole('link', { name: /余额明细/ }).click()
  await expect(page.getByText('购物消费').first()).toBeVisible()
  // Exactly 16, although the window is still 300 wide from the last round: the scaling must end
  // with the balance screen.
  expect(await rootSize()).toBe(16)
})
