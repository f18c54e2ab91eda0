/*
 * Plays the game in which a member opens a red envelope and friends fill it until everybody gets a
 * coupon. The page acts for one member at a time; other friends join through `joinEnvelope` on the
 * mall's state, after which the page has to load again to know. Several tests lose or delay an
 * answer and then check that the envelope or the share exists just once.
 */
import { joinEnvelope } from '../demo/points/games/state/envelopes'
import { ApiTable, button, dialog, expect, go, rewrite, tap, test } from './app'

const { fxhb } = ApiTable

test('opened once, filled by friends, and everybody has a coupon', async ({ open, page, mall }) => {
  const { state } = mall
  const { envelopes } = state.games
  const member = (wanted: number) => state.members.find(({ id }) => id === wanted)!
  const couponsOf = (wanted: number) => state.ownedCoupons.filter(({ member_id }) => member_id === wanted)
  // The member may own coupons already, so the later check counts one more than this.
  const before = couponsOf(50).length
  // Where there is none yet, it may have an empty id.
  mall.force(fxhb.index, { data: { id: 0, coupon_total_money: 30, rule: '' } })
  await open('/points/envelope', { as: 50 })
  await expect(page.getByText('30 元红包已包好')).toBeVisible()
  // The envelope is made, but the answer gets lost. The page has to find it by itself and show its
  // invitation, and the mall must hold one new envelope, the last of five.
  mall.force(fxhb.open, 'unanswered')
  await tap(page, '领取')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await expect(page.getByRole('dialog', { name: '邀请好友' })).toContainText('还差3人')
  expect(envelopes).toHaveLength(5)
  const mine = envelopes.at(-1)!
  await page.keyboard.press('Escape')
  await expect(page.getByRole('timer')).toHaveText(/^25:59:\d\d 后红包失效$/)

  // Who has one open is taken on to it, and Back doesn't lead there again.
  await go(page, '/points/envelope')
  await expect(page).toHaveURL(new RegExp(`envelope-detail\\?id=${mine.id}`))

  // These are the three friends who were still wanted.
  for (const friend of [55, 56, 57]) joinEnvelope(state, mine, member(friend))
  await page.reload()
  await expect(page.getByText('恭喜，优惠券已经到账')).toBeVisible()
  await expect(page.getByText('手气最佳')).toBeVisible()
  expect(couponsOf(50)).toHaveLength(before + 1)
  // The amounts are in hundredths: together they must give back the 30 yuan exactly, or 3000,
  // however they were divided.
  const total = mine.amounts.reduce((sum, amount) => sum + amount, 0)
  expect([total, couponsOf(57).length]).toEqual([3000, 2])
})

test('a friend takes a share once, also when the answer was lost', async ({ open, page, mall }) => {
  const last = mall.state.games.envelopes.find(({ id }) => id === 4)!
  await open('/points/envelope-detail?id=4', { as: 50 })
  await expect(page.getByText('还差1人')).toBeVisible()
  mall.force(fxhb.join, 'unanswered')
  await button(page, '帮好友拆红包').dblclick()
  await expect(page.getByText('恭喜，优惠券已经到账')).toBeVisible()
  // The answer was lost and the button clicked twice, yet the page found its share without asking
  // to join again.
  expect(mall.sent(fxhb.join)).toHaveLength(1)
  expect(last.users).toHaveLength(4)
})

test('who leaves while joining finds the envelope as it is then', async ({ open, page }) => {
  await open('/points/envelope-detail?id=4', { as: 50 })
  let answer = () => {}
  const answered = new Promise<void>((done) => (answer = done))
  // The request is stopped before it reaches the mall and goes on only with `answer()`. So the
  // member joins after leaving the page, and Back has to show the envelope as it is by then.
  await page.route('**/fxhb/join', (route) => answered.then(() => route.continue()))
  await button(page, '帮好友拆红包').click()
  await go(page, '/points/lottery')
  await expect(page.getByText('抽奖会场').first()).toBeVisible()
  // The wait begins before the request is let go; begun afterwards, it could miss the response.
  const joined = page.waitForResponse('**/fxhb/join')
  answer()
  await joined
  await page.goBack()
  await expect(page.getByText('恭喜，优惠券已经到账')).toBeVisible()
})

for (const rest_time of ['', false])
  test(`an envelope whose time is ${JSON.stringify(rest_time)} isn’t over, and a full one shows who got what`, async ({
    open,
    page,
  }) => {
    // Time and fullness are taken out of the answer. An empty time must show as unknown, not as
    // run out, and the shares must be shown although `is_finish` doesn't say that the envelope is
    // full.
    await rewrite(page, fxhb.detail, (envelope) => {
      Object.assign(envelope, { rest_time })
      Object.assign(envelope.hongbao, { is_finish: undefined })
    })
    await open('/points/envelope-detail?id=4', { as: 50 })
    await expect(page.getByText('--:--:--')).toBeVisible()
    await tap(page, '帮好友拆红包')
    await tap(dialog(page), '我知道了')
    await expect(page.getByText('恭喜，优惠券已经到账')).toBeVisible()
    await expect(page.getByText('手气最佳')).toBeVisible()
  })

test('an envelope that is missing or over leads to one’s own', async ({ open, page }) => {
  await open('/points/envelope-detail?id=1', { as: 50 })
  await expect(page.getByText('红包已过期')).toBeVisible()
  await go(page, '/points/envelope-detail?id=999')
  await tap(dialog(page), '我知道了')
  await expect(page.getByText('30 元红包已包好')).toBeVisible()
  // The missing envelope has left no entry in the history: Back passes over it to the one that has
  // expired.
  await page.goBack()
  await expect(page.getByText('红包已过期')).toBeVisible()
})
