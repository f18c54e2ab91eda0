/*
 * Follows members who share the mall's goods for commission: applying, the centre, money, orders
 * and team. The browser plays the member, while functions of the mall's own state, such as
 * `decideSharing` and `receiveOrder`, are called directly for what happens on the other side. The
 * page isn't told of such a change, so a test then goes to a screen, switches a tab or reloads
 * before it looks for the result. Amounts carry over from step to step, which makes the order of
 * steps within a test matter.
 */
import { decideSharing } from '../demo/distribution/state/team'
import { receiveOrder } from '../demo/mall/state/orderLife'
import { cancelOrder } from '../demo/mall/state/orders'
import { askRefund, receiveReturn, sendBack } from '../demo/mall/state/refunds'
import { ApiTable, button, dialog, expect, go, row, tab, tap, test } from './app'

const { share } = ApiTable
/** Has a team on three levels. */
const as = 25

test('somebody applies with the form, waits, and is admitted', async ({ open, page, mall }) => {
  const member = mall.state.members.find(({ id }) => id === 27)!
  // The first status comes without any data, and the member must still get to the form.
  mall.force(share.get_status, { data: null })
  await open('/stores/shops', { as: 27 })
  await go(page, '/distribution/apply')
  const apply = button(page, '申请成为分享家')
  // The steps build on each other: what is filled in stays, and each submit names the next thing
  // that is wrong. A single space passes as a name and is sent as it is, which the request further
  // down confirms.
  const steps: [what: () => Promise<unknown>, told: string][] = [
    [async () => {}, '请填写姓名'],
    [() => page.getByLabel('姓名').fill(' '), '请填写手机号码'],
    [() => page.getByLabel('手机号码').fill('12800000027'), '手机号格式不正确!'],
    [() => page.getByLabel('手机号码').fill('13800000027'), '请先阅读并同意协议'],
  ]
  for (const [step, told] of steps) {
    await step()
    await apply.click()
    await expect(page.getByText(told, { exact: true })).toBeVisible()
  }
  // Four refused attempts must not have reached the mall.
  expect(mall.sent(share.apply_form)).toEqual([])
  const agreed = page.getByRole('checkbox')
  await tap(page, '【分享家申请协议】')
  await expect(dialog(page).getByRole('button')).toHaveText(['我已阅读'])
  // Back closes the agreement without accepting it; only the button in the dialog ticks the box.
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  await expect(agreed).not.toBeChecked()
  await tap(page, '【分享家申请协议】')
  await tap(page, '我已阅读')
  await expect(agreed).toBeChecked()
  // Two quick clicks, but a single request in the list below.
  await apply.dblclick()
  await expect(page.getByText('正在审核中')).toBeVisible()
  expect(mall.sent(share.apply_form)).toEqual([
    { name: ' ', mobile: '13800000027', agree: '1', form_id: '123' },
  ])

  // Who comes back later finds the answer.
  await page.getByRole('link', { name: '返回会员中心' }).or(button(page, '返回会员中心')).first().click()
  await expect(page).toHaveURL(/account\/centre/)
  // The member is admitted while another screen is open. Back then leads towards the form, and has
  // to end in the centre instead.
  decideSharing(member, true)
  await page.goBack()
  await expect(page.getByText('可提现佣金')).toBeVisible()
  await expect(page).toHaveURL(/distribution\/center/)
})

test('by the mall store, a tap is enough; No and Back apply for nothing', async ({ open, page, mall }) => {
  const { settings } = mall.state.stores[0]!
  // With this setting no form is asked for: a tap and a Yes are enough. It is set before the page
  // opens.
  settings.share_setting.share_condition = 2
  await open('/stores/shops', { as: 26 })
  await go(page, '/distribution/center')
  await tap(page, '立即前往')
  await tap(page, '否')
  await expect(button(page, '否')).toHaveCount(0)
  await tap(page, '立即前往')
  await page.goBack()
  // Two attempts have been broken off by now, one with No and one with Back, and neither may have
  // sent anything.
  expect(mall.sent(share.apply)).toEqual([])
  await expect(dialog(page)).toHaveCount(0)
  await tap(page, '立即前往')
  await tap(page, '是')
  await expect(page.getByText('可提现佣金')).toBeVisible()
})

test("a friend's order turns from expected to earned, and back to nothing when it is returned", async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  const shoes = state.orders.find(({ id }) => id === 2502)!
  await open('/distribution/orders?status=1', { as })
  await expect(tab(page, '已付款')).toHaveAttribute('aria-selected', 'true')
  await expect(row(page, '江一白')).toContainText('预计佣金 26.32元')
  await row(page, '江一白').getByRole('button').click()
  await expect(row(page, '江一白')).toContainText('跑鞋')
  // The order is received behind the page's back; the click on the other tab then fetches it with
  // its commission earned.
  receiveOrder(state, shoes)
  await tab(page, '已完成').click()
  await expect(row(page, shoes.order_no)).toContainText('已得佣金 26.32元')

  await go(page, '/distribution/center')
  // The commission of 26.32 is in this sum: without it there are 555.45, the figure that remains
  // once the shoes are returned.
  await expect(page.getByText('581.77')).toBeVisible()
  // A return takes three steps in this order: it is asked for, the goods are sent back, and the
  // shop receives them.
  const refund = askRefund(state, shoes, shoes.lines[0]!, { type: 1, desc: '', pics: [] })
  sendBack(state, refund, { express: '', express_no: '' })
  receiveReturn(state, refund)
  await go(page, '/distribution/money')
  await expect(page.getByText('555.45元')).toBeVisible()
  cancelOrder(
    state,
    state.orders.find(({ id }) => id === 2501)!,
  )
  await go(page, '/distribution/orders?status=0')
  await expect(page.getByText('-- 没有更多了 --')).toBeVisible()
})

test('figures have their labels after a restart, too; a refusal is told and left', async ({
  open,
  page,
  mall,
}) => {
  // The money page is the first to open, so its labels can't have been left there by a visit to
  // the centre.
  await open('/distribution/money', { as })
  await expect(page.getByText('可提现佣金')).toBeVisible()
  await tap(page, '用户须知')
  await expect(page.getByText('提现申请由商城审核')).toBeVisible()
  await go(page, '/distribution/team')
  await expect(row(page, '许念')).toContainText('推广2人')
  mall.force(share.get_commission, { code: 1, msg: '账户已冻结' })
  await go(page, '/distribution/money')
  await expect(dialog(page)).toContainText('账户已冻结')
  await tap(page, '我知道了')
  // Once the refusal has been read, the member is back on the screen they came from, not on an
  // empty money page.
  await expect(page).toHaveURL(/team/)
})

test('a role that has ended turns the centre into the invitation', async ({ open, page, mall }) => {
  await open('/distribution/center', { as })
  await expect(page.getByText('555.45')).toBeVisible()
  await expect(page.getByRole('link', { name: /我的团队/ })).toContainText('8人')
  // The role ends in the mall alone; the open page learns of it with the reload.
  mall.state.members.find(({ id }) => id === as)!.is_distributor = 0
  await page.reload()
  await expect(button(page, '立即前往')).toBeVisible()
})

test('levels of the team; quick changes of tab never mix rows', async ({ open, page, mall }) => {
  await open('/distribution/center', { as })
  await page.getByRole('link', { name: /我的团队/ }).click()
  await expect(tab(page, '直推好友(4)')).toHaveAttribute('aria-selected', 'true')
  let answer = () => {}
  // Holds the answer for the second level, while the third is asked later and answered first. The
  // late rows must not join the single one of the third level.
  mall.force(share.team, new Promise<void>((settled) => (answer = settled)))
  await tab(page, '二级好友(3)').click()
  await tab(page, '三级(1)').click()
  await expect(row(page, '阿树')).toContainText('推荐人：白露')
  answer()
  await expect(page.getByRole('article')).toHaveCount(1)
  // One Back leaves the team, although the tab was changed twice: a change of tab adds nothing to
  // the history.
  await page.goBack()
  await expect(page).toHaveURL(/center/)
})

test('a team that the mall doesn’t count is shown to its end', async ({ open, page, mall }) => {
  const friend = (id: number) => ({ id, nickname: `好友${id}`, avatar_url: '', parent: '', child_count: 0 })
  const friends = Array.from({ length: 12 }, (_, at) => friend(at + 1))
  // Forced answers are used up in the order they were given: ten friends first, then two. Neither
  // has a count, so the tab carries no number.
  mall.force(share.team, { data: { list: friends.slice(0, 10) } })
  mall.force(share.team, { data: { list: friends.slice(10) } })
  await open('/distribution/team', { as })
  await expect(tab(page, '直推好友')).toHaveAttribute('aria-selected', 'true')
  await page.mouse.wheel(0, 3000)
  await expect(page.getByRole('article')).toHaveCount(12)
  // The short second answer has to be understood as the end; a third request would mean the list
  // went on asking.
  expect(mall.sent(share.team)).toHaveLength(2)
})
