/*
 * Checks how a manager changes members, clerks, merchants and withdrawals, above all that money
 * and points move once. The tests act on the screens, then compare the shown figures with the
 * state, the ledger and the requests sent. Some steps go past the screens and ask the mall
 * directly with a member's token, to see the same change from the other side. Forced answers are
 * used up by the next request to their entry, so their order matters.
 */
import type { Page } from '@playwright/test'
import { balanceOf } from '../demo/mall/state/ledger'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, dialog, expect, rewrite, row, tab, tap, test } from './app'

/** Manages the mall. */
const as = 11
const { admin, mch } = ApiTable

/**
 * Waits for the single match, so that later steps don't act on a row of the list before the
 * search.
 */
async function find(page: Page, name: string) {
  const search = page.getByPlaceholder('搜索昵称或手机号')
  await search.fill(name)
  await search.press('Enter')
  await expect(row(page, /./)).toHaveCount(1)
}
/**
 * Fills the dialog but doesn't confirm it. Action and kind together name the choice and its field:
 * 充值 and 积分 give 充值积分.
 */
async function change(page: Page, name: string, action: string, kind: string, amount: string) {
  await tap(row(page, name), action)
  await page.getByRole('radio', { name: `${action}${kind}` }).click()
  await page.getByPlaceholder(`请填写${action}${kind}`).fill(amount)
}

test('points and balance rise and fall once, and the member finds out why', async ({ open, page, mall }) => {
  const member = mall.state.members.find(({ id }) => id === 93)!
  await open('/admin/users', { as })
  await find(page, '纪晓禾')

  // The member starts with 1800 points, so two rounds give 2000 and 2200. A double click that
  // counted twice would show 2200 in the first round.
  for (const points of [2000, 2200]) {
    await change(page, '纪晓禾', '充值', '积分', '200')
    await button(page, '确认').dblclick()
    await expect(dialog(page)).toHaveCount(0)
    await expect(row(page, '纪晓禾')).toContainText(String(points))
  }
  // Neither an answer nor the new figures came: the same again counts once.
  await change(page, '纪晓禾', '充值', '积分', '50')
  mall.force(admin.user.integral, 'unanswered')
  // The list is lost as well, so the row can't show whether the points have arrived and the user
  // has to be warned.
  mall.force(admin.user.user, 'lost')
  await tap(page, '确认')
  await expect(page.getByText('请先核对是否已到账')).toBeVisible()
  await tap(page, '确认')
  await expect(dialog(page)).toHaveCount(0)
  // 2200 + 50 = 2250; had the repeated request counted again, it would be 2300.
  expect(member.integral).toBe(2250)

  await change(page, '纪晓禾', '扣除', '余额', '300')
  await tap(page, '确认')
  await expect(page.getByText('余额不足')).toBeVisible()
  // After the refusal the dialog is still open, and only the amount is replaced. 256.00 less 56.50
  // leaves 199.50.
  await page.getByPlaceholder('请填写扣除余额').fill('56.5')
  await tap(page, '确认')
  await expect(row(page, '纪晓禾')).toContainText('199.50')
  expect(mall.sent(admin.user.balance).at(-1)).toMatchObject({ user_id: '93', price: '56.5', type: '0' })

  // Each opening begins anew, and nothing is sent by Back.
  await tap(row(page, '纪晓禾'), '充值')
  await expect(page.getByPlaceholder('请填写充值积分')).toHaveValue('')
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  // Two rounds of 200, then the 50 twice: the unanswered request and its repetition.
  expect(mall.sent(admin.user.integral)).toHaveLength(4)
  // The arrays must have the same length, so neither the repeated 50 nor the refused 300 may leave
  // an entry. Points are whole numbers here, money is in cents: 56.5 becomes -5650.
  expect(mall.state.ledger.filter(({ owner, kind }) => owner === 93 && kind === 'admin')).toMatchObject([
    { purse: 'integral', amount: 200 },
    { purse: 'integral', amount: 200 },
    { purse: 'integral', amount: 50 },
    { purse: 'money', amount: -5650 },
  ])
})

test('while the mall is asked, a dialog stays, and Back leaves it alone', async ({ open, page, mall }) => {
  let answer = () => {}
  // The answer stays away until `answer` is called, which keeps the dialog in its waiting state
  // for the checks between.
  mall.force(admin.user.integral, new Promise<void>((settled) => (answer = settled)))
  await open('/admin/users', { as })
  await find(page, '纪晓禾')
  await change(page, '纪晓禾', '充值', '积分', '5')
  await tap(page, '确认')
  await expect(button(page, '取消')).toBeDisabled()
  // Another amount than the one under way would count beside it.
  const amount = page.getByPlaceholder('请填写充值积分')
  await amount.focus()
  // Keys are typed, because `fill` would wait for a field that can be edited and fail for the
  // wrong reason.
  await page.keyboard.type('00')
  await expect(amount).toHaveValue('5')
  await page.goBack()
  await expect(button(page, '取消')).toBeDisabled()
  answer()
  await expect(dialog(page)).toHaveCount(0)
  // 1800 + 5: the amount that was sent, untouched by the keys typed meanwhile.
  await expect(row(page, '纪晓禾')).toContainText('1805')
})

test('a clerk gets a shop, and verifies an order there', async ({ open, page, mall }) => {
  await open('/admin/users', { as })
  await tab(page, '门店店员').click()
  const clerk = row(page, '乔安然')
  await expect(clerk).toContainText('未绑定门店')
  await tap(clerk, '绑定门店')
  // No shop is chosen by hand; confirming takes the one already selected, shop 1.
  await tap(page, '确认')
  await expect(clerk).toContainText('开元湖店')
  const member = mall.state.members.find(({ id }) => id === 94)!
  expect(member.clerk_shop_id).toBe(1)

  const waiting = mall.state.orders.find(({ id }) => id === 2101)!
  const Authorization = `Bearer ${member.access_token}`
  const form = { 'order_id_arr[0]': '2101' }
  // Sent with the clerk's own token and not the manager's, as the order must be verified by who
  // was just bound to the shop.
  const answer = await page.request.post(`/api${ApiTable.order.clerk}`, { headers: { Authorization }, form })
  expect(await answer.json()).toMatchObject({ code: 0 })
  await tab(page, '门店店员').click()
  // Prices in the state are in cents, while the row shows them with two decimals.
  await expect(clerk.getByText((waiting.pay_price / 100).toFixed(2))).toBeVisible()

  await tap(clerk, '解除绑定')
  await tap(page, '取消')
  await tap(clerk, '解除绑定')
  await tap(page, '确认')
  await expect(clerk).toContainText('未绑定门店')
  // Unbinding is a binding to shop 0. Two requests in all show that the cancelled dialog sent
  // nothing.
  expect(mall.sent(admin.user.bind).map(({ id, shop_id }) => [id, shop_id])).toEqual([
    ['94', '1'],
    ['94', '0'],
  ])
})

test('who applies is refused with a reason, or let in once, and the badges go', async ({
  open,
  page,
  mall,
}) => {
  const { applications, distribution } = mall.state
  distribution.withdrawals = distribution.withdrawals.filter(({ purse }) => purse !== 'mch')
  await open('/admin', { as })
  const shortcut = page.getByRole('link', { name: '入驻审核' })
  await expect(shortcut).toContainText('2')
  await shortcut.click()
  await page.getByRole('link', { name: /小麦烘焙坊/ }).click()
  await expect(page.getByText('每天清晨现烤')).toBeVisible()
  await tap(page, '不通过')
  await page.getByPlaceholder('请输入拒绝理由').fill('许可证已过期')
  await button(page, '确认').dblclick()
  await expect(page).toHaveURL(/applications/)
  await expect(page.getByRole('link', { name: /小麦烘焙坊/ })).toHaveCount(0)

  await page.getByRole('link', { name: /云深茶铺/ }).click()
  await page.getByLabel('费率').fill('500')
  // What was typed for a refusal that never was stays here.
  await tap(page, '不通过')
  await page.getByPlaceholder('请输入拒绝理由').last().fill('再想想')
  await tap(page, '取消')
  await tap(page, '通过')
  await tap(page, '确认')
  await expect(page.getByText('费率应在0到100之间')).toBeVisible()
  await page.getByLabel('费率').fill('3')
  // The approval is carried out but not answered, and the screen must still find out that it
  // succeeded.
  mall.force(admin.mch.review_switch, 'unanswered')
  await tap(page, '通过')
  await tap(page, '确认')
  await expect(page.getByText('审核通过')).toBeVisible()
  await expect(button(page, '通过')).toHaveCount(0)
  await page.goBack()
  await expect(page.getByText('没有待审核的申请')).toBeVisible()
  await page.goBack()
  // The whole text is compared, so a remaining 0 in the badge would fail too.
  await expect(shortcut).toHaveText('入驻审核')

  // The empty `review_result` shows that the words typed into the cancelled refusal didn't go out
  // with the approval. Status 2 is the refused one, 1 the approved one.
  expect(applications.slice(-2)).toMatchObject([
    { review_status: 2, review_result: '许可证已过期' },
    { review_status: 1, review_result: '', transfer_rate: '3' },
  ])
  expect(mall.state.members.find(({ id }) => id === 91)!.keeps_mch).toBeGreaterThan(0)
})

test('a merchant is paid once, or has the money back', async ({ open, page, mall }) => {
  const { state } = mall
  const waiting = state.distribution.withdrawals.filter(({ purse, status }) => purse === 'mch' && !status)
  // The older request comes first. Both objects stay live, so their `status` can be read after
  // each step.
  const [first, second] = waiting.sort((a, b) => a.added_at - b.added_at)
  // Both withdrawals are still waiting at this moment. Paying the first leaves this balance as it
  // is, refusing the second adds its amount.
  const before = balanceOf(state, 'mch', 3)
  // A mall that keeps nothing back names the amount once.
  await rewrite(page, admin.cash.list, ({ list }) =>
    listOf(list).forEach((each) => Object.assign(each, { cash_price: false })),
  )
  await open('/admin/withdrawals', { as })
  // Rows are found by their amount, in cents in the state and as ￥ with two decimals on the page,
  // so the two amounts must differ.
  const amount = (cash: number) => row(page, `￥${(cash / 100).toFixed(2)}`)

  mall.force(admin.cash.review, 'unanswered')
  await tap(amount(first!.cash), '打款')
  await expect(dialog(page)).toContainText(`￥${(first!.cash / 100).toFixed(2)}`)
  await button(page, '确认').dblclick()
  await expect(amount(first!.cash)).toHaveCount(0)
  expect(first!.status).toBe(2)

  await tap(amount(second!.cash), '拒绝')
  await expect(dialog(page)).toContainText(/蓝湾水产.*￥/)
  await tap(page, '取消')
  await tap(amount(second!.cash), '拒绝')
  mall.force(admin.cash.review, { code: 1, msg: '系统维护中' })
  await tap(page, '确认')
  await expect(page.getByText('系统维护中')).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
  // A refusal by the mall closes the dialog but leaves the withdrawal waiting, so it is opened
  // anew.
  await tap(amount(second!.cash), '拒绝')
  await tap(page, '确认')
  await expect(page.getByText('操作成功')).toBeVisible()
  await expect(amount(second!.cash)).toHaveCount(0)
  expect(second!.status).toBe(3)
  expect(balanceOf(state, 'mch', 3)).toBe(before + second!.cash)
  // The unanswered payment, the refused attempt and the final rejection; neither the double click
  // nor the cancelled dialog adds one.
  expect(mall.sent(admin.cash.review)).toHaveLength(3)

  await tab(page, '已打款').click()
  await expect(amount(first!.cash)).toBeVisible()
  await expect(button(page, '打款')).toHaveCount(0)

  const { access_token } = state.members.find(({ id }) => id === 92)!
  const headers = { Authorization: `Bearer ${access_token}` }
  const log = await (await page.request.get(`/api${mch.cash.cash_log}?page=2`, { headers })).json()
  const paid = log.data.list.find(({ id }: { id: number }) => id === first!.id)
  // The merchant's log writes a paid withdrawal as 1, where the state has 2.
  expect(paid).toMatchObject({ money: (first!.cash / 100).toFixed(2), status: 1 })
})

test('only who manages the mall is answered', async ({ page, mall, served }) => {
  const { access_token } = mall.state.members.find(({ id }) => id === 1)!
  const headers = { Authorization: `Bearer ${access_token}` }
  const entries = Object.entries(admin)
    .filter(([group]) => group !== 'index')
    .flatMap(([, group]) => Object.values(group))
    .filter((entry) => entry !== admin.index.check)
  // The index group was filtered out above, and its two entries that need the right are added
  // here.
  for (const entry of [...entries, admin.index.index, admin.index.chart]) {
    const asked = { form: { id: '1', keyword: '', form: '{}', user_id: '1' }, headers }
    const { code, msg } = await (await page.request.post(`${served.url}/api${entry}`, asked)).json()
    // The entry is part of the comparison only so that a failure names it.
    expect({ entry, code, msg }).toEqual({ entry, code: 1, msg: '您没有管理权限' })
  }
})
