/*
 * Browser tests for the lottery, from joining and inviting friends through the draw to claiming
 * the prize as an order. They steer the simulated mall by its state, its clock and its random
 * source, and can hold or force its answers. The screens are checked for what they show, and
 * mall.sent for what they asked, since a request to lottery.detail with id 0 joins while one with
 * an entry's id just looks. Much of the checking is that going back, reloading or returning to the
 * page doesn't join a second time.
 */
import type { Page } from '@playwright/test'
import {
  ApiTable,
  button,
  changesIn,
  dialog,
  drawn,
  expect,
  go,
  hold,
  rewrite,
  row,
  signIn,
  tab,
  tap,
  test,
  toFront,
} from './app'

const { lottery } = ApiTable
const HOUR = 3_600_000

/** Collects points and plays; 55 to 59 are friends. */
const as = 50
/**
 * The code stands in a b element inside the one that holds the label, so a visible match means
 * that the person has an entry with a code.
 */
const shownCode = (page: Page) => page.getByText('我的幸运码').locator('b')

test('from the venue through the draw to an order: a prize is claimed once', async ({ open, page, mall }) => {
  const { state } = mall
  await open('/points/lottery', { as })
  const grapes = row(page, '葡萄')
  await expect(grapes).toContainText('距活动结束： 0天8小时')
  await grapes.getByText('免费抽奖').click()
  await expect(page.getByText('参与成功，等待开奖')).toBeVisible()
  const code = await shownCode(page).innerText()
  await page.goBack()
  await expect(grapes).toContainText('已参与')
  // The array has to match in length too: one request, although the person went back to the list.
  // The id 0 stands for an entry that doesn't exist yet.
  expect(mall.sent(lottery.detail)).toMatchObject([{ id: '0', lottery_id: '3' }])

  // Whoever came last wins.
  state.games.random = () => 0.9999
  // The list showed 0 days and 8 hours left, so ten hours on the lottery is over. The value is
  // taken once, so the mall's clock stands still from here.
  const now = Date.now() + 10 * HOUR
  state.now = () => now
  await page.getByRole('link', { name: '我的抽奖' }).click()
  await tab(page, '已中奖').click()
  await row(page, '葡萄').locator('..').getByText('查看详情').click()
  await expect(page.getByText(`中奖幸运码为 ${code}`)).toBeVisible()
  await button(page, '立即领取').click()
  await expect(page).toHaveURL(/new-submit/)
  // The route and its query stand behind the # of the address, where URL.searchParams wouldn't
  // find them, so the text after the question mark is parsed by itself.
  const sent = new URLSearchParams(page.url().split('?')[1])
  const info = JSON.parse(sent.get('goods_info')!) as { attr: string; num: number }
  // attr has to be a string inside the parsed JSON, not a nested array or object.
  expect([typeof info.attr, info.num]).toEqual(['string', 1])
  // The winner gets a copy of an existing address as the default one. The reload lets the checkout
  // fetch it, as the page was open before it existed.
  state.addresses.push({ ...state.addresses[0]!, id: 9001, member_id: as, is_default: 1 })
  await page.reload()
  await button(page, '提交').click()
  await page.getByRole('button', { name: '余额支付' }).click()
  await button(page, '提交').click()
  await dialog(page).getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/order\/list\?status=1/)
  await expect(row(page, '葡萄')).toBeVisible()

  // Going back from the order leads to the prize again, which must now count as claimed and offer
  // no second claim.
  await page.goBack()
  await expect(page.getByText('已领取')).toBeVisible()
  await expect(button(page, '立即领取')).toHaveCount(0)
})

test('an invitation shows the prize, and brings the inviter one more code', async ({ open, page, mall }) => {
  const { state } = mall
  const codes = () => state.games.entries.filter(({ invited_by }) => invited_by === as).length
  const before = codes()
  await open('/points/lottery-goods?id=4&share_user_id=50')
  const invitation = page.getByRole('dialog', { name: '免费抽奖' })
  await expect(invitation).toBeVisible()
  // The step back closes the invitation but stays on the prize's page, as the heading below shows.
  await page.goBack()
  await expect(invitation).toBeHidden()
  await expect(page.getByRole('heading', { name: /帐篷/ })).toBeVisible()

  await open('/points/lottery-goods?id=4&share_user_id=50', { as: 55 })
  await page.reload()
  await invitation.getByRole('link', { name: '立即参与' }).click()
  await expect(shownCode(page)).toBeVisible()
  await page.reload()
  await expect(shownCode(page)).toBeVisible()
  // The first request joins and names the inviter. The one after the reload must leave
  // share_user_id out, and the inviter's count grows by one, not two.
  const [joined, reloaded] = mall.sent(lottery.detail)
  expect(joined).toMatchObject({ id: '0', share_user_id: '50' })
  expect(reloaded).not.toHaveProperty('share_user_id')
  expect(codes()).toBe(before + 1)
})

test('whoever signs in to join finds the prize as one that they take part in', async ({
  open,
  page,
  mall,
}) => {
  await open('/points/lottery-goods?id=4&share_user_id=50')
  await page.getByRole('link', { name: '立即参与' }).click()
  await signIn(page, '13800000055')
  await expect(shownCode(page)).toBeVisible()
  await page.goBack()
  await expect(page.getByText('已参与')).toBeVisible()
  // The prize is asked for once signed out and once more after signing in. Without the second
  // request the page would still show the answer meant for a stranger.
  expect(mall.sent(lottery.goods).map(({ user_id }) => user_id)).toEqual([undefined, '55'])
})

test('who has joined by an invitation doesn’t join again by looking at the entry', async ({
  open,
  page,
  mall,
}) => {
  // While the answer to the joining is held, the page doesn't know its entry's id yet. Coming to
  // the front in that time must not send another request.
  const release = hold(mall, lottery.detail)
  await open('/points/lottery-entry?lottery_id=4&share_user_id=50', { as: 55 })
  await expect.poll(() => mall.sent(lottery.detail)).toHaveLength(1)
  await toFront(page)
  release()
  await expect(shownCode(page)).toBeVisible()
  await toFront(page)
  // Had the first return sent a joining request too, it would be the second in this list and fail
  // the comparison of looked below. After the answer a look names the entry's own id, with
  // lottery_id 0 and no inviter.
  await expect.poll(() => mall.sent(lottery.detail)).toHaveLength(2)
  const [joined, looked] = mall.sent(lottery.detail)
  expect(joined).toMatchObject({ id: '0', lottery_id: '4', share_user_id: '50' })
  const { id } = mall.state.games.entries.find((each) => each.lottery_id === 4 && each.member_id === 55)!
  expect(looked).toEqual({ id: String(id), lottery_id: '0', form_id: 'lottery', page_num: '1' })
})

test('an invitation that comes too late promises nothing', async ({ open, page }) => {
  await open('/points/lottery-goods?id=15&share_user_id=50', { as: 60 })
  await expect(page.getByText('已结束')).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The entry's address is opened directly as well, so that the refusal doesn't depend on the
  // prize's page hiding the way there.
  await go(page, '/points/lottery-entry?lottery_id=15&share_user_id=50')
  await expect(page.getByText('抽奖已经结束')).toBeVisible()
})

test('in WeChat people share the prize, not their own entry', async ({ open, page }) => {
  await open('/', { as, on: { phone: 'wechat' } })
  await expect(page.getByRole('navigation').first()).toBeVisible()
  const links: string[] = []
  await page.exposeFunction('seen', (link: string) => links.push(link))
  await page.evaluate(() => {
    const { wx, seen } = window as unknown as {
      wx: { updateAppMessageShareData: (page: { link: string }) => void }
      seen: (link: string) => void
    }
    const share = wx.updateAppMessageShareData
    // Notes the link and passes the data on to the real function. The wrapper lives in this
    // document's window, so it is set before the entry is opened and a full reload would drop it.
    wx.updateAppMessageShareData = (shared) => {
      seen(shared.link)
      share(shared)
    }
  })
  await go(page, '/points/lottery-entry?lottery_id=2')
  await button(page, '邀请好友参与').click()
  const guide = page.getByText('点击右上角')
  await guide.click()
  await expect(guide).toBeHidden()
  // The last link counts, as earlier screens may have set their own. It leads to the prize with
  // the sharer's id 50, not to lottery-entry.
  expect(links.at(-1)).toMatch(/webpage\/#\/points\/lottery-goods\?id=2&share_user_id=50$/)
})

test('codes and participants grow by a tap, once for two taps', async ({ open, page, mall }) => {
  await open('/points/lottery-entries?status=1', { as })
  await page.getByText('查看详情').click()
  await expect(page.getByText('很遗憾，这次没有中奖')).toBeVisible()
  const people = page.getByText('幸运码', { exact: true })
  await expect(people).toHaveCount(10)
  const more = page.getByRole('button', { name: '查看更多参与者' })
  await more.dblclick()
  await expect(people).toHaveCount(20)
  // The double click yields one request for page 2, which takes the list from 10 to 20; a second
  // request would make the array too long.
  expect(mall.sent(lottery.user.detail)).toMatchObject([{ page_num: '2' }])
  await page.getByText('查看幸运码').click()
  await expect(page.getByRole('heading', { name: '其他1个幸运码' })).toBeVisible()
  const looked = page.waitForResponse(/lottery\/detail/)
  await page.goBack()
  // The 20 rows could be counted before the refresh has done anything. Waiting for the answer and
  // the drawing makes sure that the refresh itself didn't cut the list back to 10.
  await looked
  await drawn(page)
  await expect(people).toHaveCount(20)
})

test('before the draw no code has won', async ({ open, page, mall }) => {
  const own = { user: { nickname: '苏晓棠', avatar_url: '' }, status: 0, lucky_code: '1234567' }
  mall.force(lottery.lucky_code, { data: { award: null, own, parent: [], num: 1 } })
  await open('/points/lucky-codes?id=1', { as })
  await expect(page.getByRole('heading', { name: '持有1个幸运码' })).toBeVisible()
  await expect(page.getByText('1234567')).toBeVisible()
})

test('where the mall doesn’t say who has joined, everybody may until the end', async ({ open, page }) => {
  // JSON has no undefined, so the field is absent from the answer rather than false.
  await rewrite(page, lottery.list, ({ list }) =>
    list.forEach((drawn) => Object.assign(drawn, { can_join: undefined })),
  )
  await rewrite(page, lottery.goods, ({ goods }) => Object.assign(goods, { can_join: undefined }))
  await open('/points/lottery', { as })
  await expect(row(page, '葡萄')).toContainText('免费抽奖')
  await expect(page.getByText('已参与')).toHaveCount(0)
  await go(page, '/points/lottery-goods?id=3')
  await expect(button(page, '0元抽奖')).toBeVisible()
})

test('without an entry there is nothing to show, without an answer a way to ask again', async ({
  open,
  page,
  mall,
}) => {
  await open('/points/lottery-entry?id=999', { as })
  await expect(page.getByText('暂无记录')).toBeVisible()
  mall.force(lottery.detail, { data: { list: [], num: 0, code_num: 0, user_list: [] } })
  await go(page, '/points/lottery-entry?id=998')
  await expect(page.getByText('暂无记录')).toBeVisible()
  mall.force(lottery.detail, 'lost')
  await go(page, '/points/lottery-entry?lottery_id=2')
  // Nothing lifts the forced loss here; the request sent by this tap is expected to get a real
  // answer.
  await tap(page, '重新加载')
  await expect(shownCode(page)).toBeVisible()
  await go(page, '/points/lucky-codes')
  await expect(dialog(page)).toContainText('数据不存在')
  await tap(page, '我知道了')
  // Without an id the codes' screen has nothing to show, and closing its message leads back to the
  // entry.
  await expect(shownCode(page)).toBeVisible()
})

test('a tick changes digits and nothing else', async ({ open, page }) => {
  // Installed before the page loads, so that the countdown's timers run on the controlled clock
  // and runFor can fire two seconds of them at once.
  await page.clock.install()
  await open('/points/lottery', { as })
  await expect(row(page, '跑鞋')).toContainText(/距活动结束： 3分\d+秒/)
  const changes = await changesIn(page.locator('ul').first())
  await page.clock.runFor(2000)
  // The set must hold exactly one kind of change. An empty one fails too, so a countdown that has
  // stopped doesn't pass.
  expect(new Set(await changes.jsonValue())).toEqual(new Set(['digits']))
})
