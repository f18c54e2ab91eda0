/*
 * Checks the sale of member levels, from the choice of a card through the way of paying to the
 * level and the balance in the mall's state. The balance is charged by the mall at once, while
 * WeChat Pay goes through a simulated phone whose outcome is set by the options of open. Several
 * tests lose or delay the answer to the purchase and then watch what the page still offers. The
 * point they share is that a member must not pay twice for a level whose purchase is undecided.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, dialog, expect, go, hold, rewrite, tap, test } from './app'

const { user } = ApiTable
const as = 10

/**
 * The price is part of the button's label, so finding it also proves which card is in front.
 */
const buy = (page: Page, price: string) => button(page, `￥${price} 立即开通`)
const payBy = (page: Page, way: string) => page.getByRole('button', { name: way }).click()

test('the card shown is what one buys: from the balance it counts at once, and once', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === as)!
  await open('/account/balance', { as })
  // Matched exactly, as 520 could otherwise be found inside a longer text.
  await expect(page.getByText('520', { exact: true })).toBeVisible()
  await go(page, '/account/member')
  await expect(page.getByText('成为 金卡会员')).toBeVisible()
  await expect(buy(page, '199')).toBeVisible()
  await button(page, '第3张，共3张').click()
  await expect(buy(page, '997')).toBeVisible()
  // 997 is more than the balance of 520, so the mall's refusal is shown and the level stays for
  // sale.
  await buy(page, '997').click()
  await payBy(page, '余额支付')
  await expect(page.getByText('余额不足')).toBeVisible()
  await tap(page, '我知道了')

  await button(page, '第2张，共3张').click()
  await expect(page.getByText('成为 铂金会员')).toBeVisible()
  await buy(page, '498').dblclick()
  await payBy(page, '余额支付')
  await expect(page.getByText('充值成功')).toBeVisible()
  await tap(page, '我知道了')
  // Closing the message leads back to the balance page, which must show 520 - 498 = 22 rather than
  // the amount it was opened with.
  await expect(page.getByText('22', { exact: true })).toBeVisible()
  expect(member).toMatchObject({ level: 3, level_name: '铂金会员', money: 22 })
  // One request for the card that was too dear and one for the card bought; the double click adds
  // no third.
  expect(mall.sent(user.wx_submit_member)).toHaveLength(2)

  // The level brings its prices: 9.2 of 10.
  const nuts = encodeURIComponent('{"goods_id":48,"num":1,"attr":[{"attr_group_id":1,"attr_id":1}]}')
  await go(page, `/checkout/new-submit?goods_info=${nuts}`)
  await expect(page.getByText(/9\.2折/)).toBeVisible()
})

test('ways of paying may be told by their codes', async ({ open, page, mall }) => {
  await rewrite(page, user.member, (data) => {
    data.pay_type_list = [
      { payment: '0', name: '微信' },
      { payment: '3', name: '余额' },
    ]
  })
  await open('/account/member', { as })
  await buy(page, '199').click()
  await tap(page, '余额')
  await expect(page.getByText('充值成功')).toBeVisible()
  // An array in toMatchObject must also have the same length, so this checks that there was one
  // purchase only. Code '3' was chosen and is sent as BALANCE_PAY.
  expect(mall.sent(user.wx_submit_member)).toMatchObject([{ pay_type: 'BALANCE_PAY' }])
})

test('where no way of paying is named, there is WeChat Pay', async ({ open, page, mall }) => {
  await rewrite(page, user.member, (data) => (data.pay_type_list = null))
  // With pay set to 'paid' the phone's payment succeeds by itself, and no sheet has to be answered
  // as in the next test.
  await open('/account/member', { as, on: { phone: 'app', pay: 'paid' } })
  await buy(page, '199').click()
  await tap(page, '微信支付')
  await expect(page.getByText('购买成功')).toBeVisible()
  expect(mall.sent(user.wx_submit_member)).toMatchObject([{ pay_type: 'WECHAT_PAY' }])
})

test('by WeChat Pay the level comes with the payment, not before', async ({ open, page, mall }) => {
  const member = mall.state.members.find(({ id }) => id === 1)!
  await open('/account/member', { as: 1, on: { phone: 'app' } })
  await expect(page.getByText('普通用户')).toBeVisible()
  // The first round gives up on the payment sheet and the second pays, so a cancelled payment is
  // also shown to leave the level for sale.
  for (const ending of ['取消', '支付']) {
    await buy(page, '99').click()
    await payBy(page, '微信支付')
    await expect(page.getByText('￥99.00')).toBeVisible()
    // The sheet is open and nothing is paid yet, so the member must still be without a level.
    expect(member.level).toBe(-1)
    // More than one button on the page can match the name. The one on the payment sheet is the
    // last.
    await button(page, ending).last().click()
    await expect(page.getByText(ending === '取消' ? '订单尚未支付' : '购买成功')).toBeVisible()
    await tap(page, '我知道了')
  }
  await expect(page).not.toHaveURL(/member/)
  // The balance is still 688: the 99 went through the phone.
  expect(member).toMatchObject({ level: 1, money: 688 })
})

test('without an answer nobody is offered the next level before they hear that this one is theirs', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/member', { as })
  // The mall carries out the purchase and only its answer is missing, which is why the money is
  // gone further down.
  mall.force(user.wx_submit_member, 'unanswered')
  await buy(page, '199').click()
  // The look at its price forbids nothing when it is lost; the one at what became of it does.
  mall.force(user.member, 'lost', 2)
  await payBy(page, '余额支付')
  await expect(page.getByText('网络好像断了')).toBeVisible()
  // The page knows neither success nor failure here, so it may not offer any level until it has
  // been loaded again.
  await expect(button(page, /立即开通/)).toHaveCount(0)
  await tap(page, '重新加载')
  await expect(dialog(page)).toContainText('购买成功，您现在是金卡会员')
  await expect(page.getByText('成为 铂金会员')).toBeVisible()
  // 520 - 199 = 321, charged once.
  await expect(page.getByText('账户余额 321 元')).toBeVisible()
  // The next level costs only the difference to the one already held: 498 - 199 = 299.
  await expect(buy(page, '299')).toBeVisible()
  expect(mall.state.members.find(({ id }) => id === as)!.money).toBe(321)
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/#\/$/)

  // One that never reached the mall is for sale as before.
  await go(page, '/account/member')
  mall.force(user.wx_submit_member, 'lost')
  await buy(page, '299').click()
  await payBy(page, '余额支付')
  await expect(page.getByText('网络不给力，请稍后再试')).toBeVisible()
  await expect(buy(page, '299')).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
})

test('who reloads while a purchase is unanswered reads that it may have worked', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/member', { as })
  mall.force(user.wx_submit_member, 'unanswered')
  await buy(page, '199').click()
  // The first look at the member's level is lost and the second is held back, so the reload
  // happens while the purchase is still undecided.
  mall.force(user.member, 'lost')
  const answer = hold(mall, user.member)
  await payBy(page, '余额支付')
  await expect(button(page, /立即开通/)).toHaveCount(0)
  await page.reload()
  // Releases the held answer after the reload. The page must then show the next level and still
  // remember the purchase that it never got an answer to.
  answer()
  await expect(buy(page, '299')).toBeVisible()
  await page.getByRole('link', { name: /可能已经成功/ }).click()
  await expect(page.getByText('开通金卡会员')).toBeVisible()
})

test('where levels are not for sale their rights open and close by a tap', async ({ open, page }) => {
  await page.addInitScript(() => localStorage.setItem('store_id', '2'))
  await open('/account/member', { as })
  const birthday = page.getByText('生日当月')
  await button(page, '生日礼').click()
  await expect(birthday).toBeVisible()
  await button(page, '专属客服').click()
  await expect(page.getByText('会员问题优先接入')).toBeVisible()
  // Opening one right closes the other, and a second tap on the open one closes that too.
  await expect(birthday).toHaveCount(0)
  await button(page, '专属客服').click()
  await expect(page.getByText('会员问题优先接入')).toHaveCount(0)
  await expect(button(page, /立即开通/)).toHaveCount(0)
})

test('a refused level page says why, a lost one can be loaded again', async ({ open, page, mall }) => {
  mall.force(user.member, 'lost')
  await open('/account/member', { as })
  // Set only now, so that the first load uses up 'lost' and the button gets the refusal.
  mall.force(user.member, { code: 1, msg: '系统繁忙' })
  await tap(page, '重新加载')
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(page.getByText('网络好像断了')).toHaveCount(0)
})

test('a level is not sold twice while the mall has not heard of its money', async ({ open, page, mall }) => {
  // With 'late' the phone reports the payment before the mall has heard of it. The news waits in
  // mall.state.tasks.
  await open('/account/member', { as: 1, on: { phone: 'app', pay: 'late' } })
  await buy(page, '99').click()
  await payBy(page, '微信支付')
  await expect(page.getByText('购买成功')).toBeVisible()
  await tap(page, '我知道了')
  await expect(page).not.toHaveURL(/member/)
  await go(page, '/account/member')
  await buy(page, '99').click()
  await expect(page.getByText('刚才的付款还在确认')).toBeVisible()
  await expect(button(page, '微信支付')).toHaveCount(0)
  // splice(0) empties the queue while handing over its tasks, so none of them can run a second
  // time. After that the page shows the new level without being reloaded.
  mall.state.tasks.splice(0).forEach(({ run }) => run())
  await expect(page.getByText('银卡会员').first()).toBeVisible()
  await expect(buy(page, '99')).toHaveCount(0)
})

test('a level that is perhaps being paid from the balance is not paid through the phone as well', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/member', { as, on: { phone: 'app', pay: 'paid' } })
  // The purchase never reached the mall, but the phone can't tell that from a lost answer, so it
  // has to treat the level as perhaps paid.
  mall.force(user.wx_submit_member, 'lost')
  await buy(page, '199').click()
  await payBy(page, '余额支付')
  await expect(page.getByText('网络不给力，请稍后再试')).toBeVisible()
  await buy(page, '199').click()
  await expect(page.getByText('刚才的付款还在确认')).toBeVisible()
  await expect(button(page, '微信支付')).toHaveCount(0)
})
