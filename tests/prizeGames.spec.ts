/*
 * Plays the two prize games in a browser against the demo mall, and follows their goods until they
 * arrive as orders. Chance is replaced by a function in the mall's state, so each test decides
 * beforehand which award is drawn. Most cases interrupt a game, by a failure, by leaving the page
 * or by a late answer, and then check that prizes, chances and points still agree with the mall.
 * The pond also runs on a controlled clock, because its result appears only after the light has
 * stopped.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { timeText } from '../demo/mall/state/chinaTime'
import { cardAwards, pondAwards } from '../demo/points/games/state/play'
import { ApiTable, button, dialog, expect, go, row, signIn, tap, test } from './app'

const { pond, scratch } = ApiTable
const as = 50

/** Where chance has to stand for an award to be drawn. */
const chanceOf = (awards: { name: string }[], name: string) =>
  (awards.findIndex((award) => award.name === name) + 0.5) / awards.length

test.describe('the pond', () => {
  // The clock has to be installed before the page opens, so that the light's timers are the ones
  // runFor can advance.
  test.beforeEach(({ page }) => page.clock.install())
  /** Lets the light run until it stands. */
  const run = (page: Page) => page.clock.runFor(8000)

  test('two taps make one draw, and its goods waits to be claimed', async ({ open, page, mall }) => {
    const { state } = mall
    const member = state.members.find(({ id }) => id === as)!
    // Kept as a number of its own, since the draw changes the member's record.
    const points = Number(member.integral)
    // chanceOf aims at the middle of an award's share: the third of eight would be (2 + 0.5) / 8 =
    // 0.3125. Rounding at the borders thus cannot pick a neighbour.
    state.games.random = () => chanceOf(pondAwards, '每日坚果')
    await open('/points/pond', { as })
    await expect(page.getByText('您还有 5 次抽奖机会')).toBeVisible()
    await button(page, /^抽奖/).dblclick()
    await expect.poll(() => mall.sent(pond.lottery).length).toBe(1)
    await run(page)
    const result = page.getByRole('dialog', { name: '恭喜' })
    await expect(result).toContainText('抽中每日坚果')
    await expect(page.getByText('您还有 4 次抽奖机会')).toBeVisible()
    // Asked again after the light has stopped, because a second request from the double tap could
    // have come later than the first check.
    expect(mall.sent(pond.lottery)).toHaveLength(1)
    expect(member.integral).toBe(points - 10)
    await tap(result, '继续抽奖')

    await page.getByRole('link', { name: '我的奖品' }).click()
    await expect(row(page, '每日坚果')).toContainText('兑换')
    await expect(row(page, '50积分')).toContainText('已发放')
  })

  test('a draw goes on when the user comes back to it', async ({ open, page, mall }) => {
    mall.state.games.random = () => chanceOf(pondAwards, '200积分')
    await open('/points/pond', { as })
    await button(page, /^抽奖/).click()
    // Leaves the page while the light is still running; the draw must neither be lost nor be sent
    // again.
    await page.getByRole('link', { name: '规则' }).click()
    await expect(page.getByText('每人每天可以抽奖五次')).toBeVisible()
    await page.goBack()
    await run(page)
    await expect(page.getByRole('dialog', { name: '恭喜' })).toContainText('200积分')
    expect(mall.sent(pond.lottery)).toHaveLength(1)
  })

  // Without late the true answer arrives after the draw has ended. With it the same answer becomes
  // a refusal and arrives while the light is still running.
  for (const [what, late, told] of [
    ['brings no old count back', undefined, '您还有 4 次抽奖机会'],
    ['keeps no prize from its winner', { code: 1, msg: '奖池休息中' }, '抽中每日坚果'],
  ] as const)
    test(`what was asked before a draw ${what}`, async ({ open, page, mall }) => {
      mall.state.games.random = () => chanceOf(pondAwards, '每日坚果')
      await open('/points/pond', { as })
      await expect(button(page, /^抽奖/)).toBeVisible()
      await go(page, '/points/sign-in')
      await button(page, /签到/).first().click()
      await dialog(page).getByRole('button').click()
      // A switch for the held answer: the route below waits for the promise, and calling answer
      // lets it go.
      let answer = () => {}
      const answered = new Promise<void>((done) => (answer = done))
      // Both waits are set up before going back, since going back is what sends the request.
      const asked = page.waitForRequest('**/pond/index*')
      const old = asked.then(async (request) => (await request.response())?.finished())
      // The answer is fetched when the page asks but handed over only after answered resolves, so
      // it can still carry the count of 5. It applies to one request; later ones pass untouched.
      await page.route(
        '**/pond/index*',
        async (route) => {
          const response = await route.fetch()
          const json = { ...((await response.json()) as object), ...late }
          await answered
          await route.fulfill({ response, json })
        },
        { times: 1 },
      )
      await page.goBack()
      await asked
      await button(page, /^抽奖/).click()
      await expect.poll(() => mall.sent(pond.lottery)).toHaveLength(1)
      if (late) answer()
      else await run(page)
      // In the refused case this is the second call, which does nothing, as a promise resolves
      // only once.
      answer()
      await old
      await run(page)
      await expect(page.getByText(told)).toBeVisible()
    })

  // The last number is the count of chances shown afterwards. Only the draw whose answer is
  // missing costs one, since the mall had carried it out. For the prize without a cell, 5 is shown
  // although the answer says 4.
  const failures: [what: string, how: Parameters<Mall['force']>[1], told: string, draws: number][] = [
    ['refused', { code: 1, msg: '奖池维护中' }, '奖池维护中', 5],
    ['lost on its way', 'lost', '网络不给力', 5],
    ['lost on its way back', 'unanswered', '网络不给力', 4],
    ['for a prize without a cell', { data: { id: 999, oppty: 4 } }, '请看“我的奖品”', 5],
  ]
  for (const [what, how, told, draws] of failures)
    test(`a draw that is ${what} stops the light, and the next one works`, async ({ open, page, mall }) => {
      await open('/points/pond', { as })
      mall.force(pond.lottery, how)
      await button(page, /^抽奖/).click()
      await expect(dialog(page)).toContainText(told)
      await tap(dialog(page), '我知道了')
      await expect(page.getByText(`您还有 ${draws} 次抽奖机会`)).toBeVisible()
      const lit = () => page.locator('.lit').innerText()
      // Two readings half a second of page time apart must be equal; a light that still ran would
      // have moved on.
      const stands = await lit()
      await page.clock.runFor(500)
      expect(await lit()).toBe(stands)
      await button(page, /^抽奖/).click()
      await expect.poll(() => mall.sent(pond.lottery).length).toBe(2)
      await run(page)
      await expect(page.getByRole('button', { name: '继续抽奖' })).toBeVisible()
    })
})

for (const game of ['pond', 'scratch'])
  test(`a goods from the ${game} arrives as an order, once`, async ({ open, page, mall }) => {
    const { addresses } = mall.state
    // The member gets a copy of an existing address as the default one, so that the checkout has
    // somewhere to send the goods.
    addresses.push({ ...addresses[0]!, id: 9001, member_id: as, is_default: 1 })
    await open(`/points/${game}-prizes`, { as })
    await row(page, '海南椰青').getByText('兑换').click()
    await button(page, '提交').click()
    await page.getByRole('button', { name: '余额支付' }).click()
    await button(page, '提交').click()
    await dialog(page).getByRole('button', { name: '确定' }).click()
    await expect(page).toHaveURL(/order\/list\?status=1/)
    await expect(row(page, '海南椰青')).toBeVisible()
    // The list of prizes must know about the order on return, or the goods could be claimed again.
    await page.goBack()
    await expect(row(page, '海南椰青')).toContainText('已兑换')
  })

test.describe('scratch cards', () => {
  /** Rubs from left to right, line by line. */
  async function rub(page: Page) {
    const box = (await page.getByRole('img', { name: '刮开涂层' }).boundingBox())!
    await page.mouse.move(box.x + 10, box.y + 15)
    await page.mouse.down()
    // The lines are 22 pixels apart, so a cover 100 pixels high is rubbed at 15, 37, 59 and 81.
    // The 24 steps make the mouse report points along the way; one jump would touch little more
    // than the ends.
    for (let y = 15; y < box.height; y += 22) {
      await page.mouse.move(box.x + 5, box.y + y)
      await page.mouse.move(box.x + box.width - 5, box.y + y, { steps: 24 })
    }
    await page.mouse.up()
  }
  const result = (page: Page) => page.getByRole('dialog', { name: '恭喜您刮中了' })
  // Each call of random uses up the next name. Once they run out, '' matches no award and the
  // chance falls below 0, so a test should name an award for every card whose prize it checks.
  const draw = (mall: Mall, ...names: string[]) =>
    (mall.state.games.random = () => chanceOf(cardAwards, names.shift() ?? ''))

  test('the prize of the card in hand, then that of the next one', async ({ open, page, mall }) => {
    // Three names for two rubs: the next card is drawn along with the confirmation of the one
    // before, so one is in hand at the end.
    draw(mall, '海南椰青', '66积分', '1.5元红包')
    await open('/points/scratch', { as })
    await expect(page.getByText('您还有 5 次刮奖机会')).toBeVisible()
    await rub(page)
    await expect(result(page)).toContainText('海南椰青')
    await tap(result(page), '好运继续')
    await expect(result(page)).toBeHidden()
    await rub(page)
    await expect(result(page)).toContainText('66积分')
    // Back closes the dialog and stays in the game.
    await page.goBack()
    await expect(result(page)).toBeHidden()
    await tap(page, '再刮一次')
    await expect(page.getByText('您还有 3 次刮奖机会')).toBeVisible()
    // The page asked for a card only at the start; the later ones came with the confirmations.
    expect(mall.sent(scratch.index)).toHaveLength(1)
    await page.getByRole('link', { name: '我的中奖记录' }).click()
    await expect(row(page, '66积分')).toContainText('已到账')
    // The member already had one such prize before this game, hence first().
    await expect(row(page, '海南椰青').first().getByText('兑换')).toBeVisible()
  })

  // If the confirmation did not reach the mall, the same card is still in hand. If only the answer
  // is missing, the prize is booked and the next card follows.
  for (const [how, then] of [
    ['lost', '海南椰青'],
    ['unanswered', '66积分'],
  ] as const)
    test(`a confirmation that is ${how} loses no prize`, async ({ open, page, mall }) => {
      draw(mall, '海南椰青', '66积分', '1.5元红包')
      await open('/points/scratch', { as })
      mall.force(scratch.receive, how)
      await rub(page)
      await expect(dialog(page)).toContainText('请再刮一次')
      await tap(dialog(page), '我知道了')
      await rub(page)
      await expect(result(page)).toContainText(then)
      const won = mall.state.prizes.filter(({ member_id, game }) => member_id === as && game === 'scratch')
      // One of the two was there before the test. The other is the prize from this card, booked
      // exactly once in both cases.
      expect(won.filter(({ name }) => name === '海南椰青')).toHaveLength(2)
    })

  test('who leaves while a card is confirmed finds its prize on return', async ({ open, page, mall }) => {
    draw(mall, '66积分', '1.5元红包')
    await open('/points/scratch', { as })
    let answer = () => {}
    const answered = new Promise<void>((done) => (answer = done))
    // The request waits here before it reaches the mall, so the prize is not booked while the list
    // opens.
    await page.route('**/scratch/receive*', (route) => answered.then(() => route.continue()))
    await rub(page)
    await page.getByRole('link', { name: '我的中奖记录' }).click()
    // Makes sure that the list has loaded without the new prize before the confirmation goes on.
    await expect(row(page, '海南椰青')).toBeVisible()
    answer()
    // The list hears of it, too.
    await expect(row(page, '66积分')).toBeVisible()
    await page.goBack()
    await expect(result(page)).toContainText('66积分')
    await expect(page.getByText('您还有 4 次刮奖机会')).toBeVisible()
  })

  test('after the last card there is nothing under the cover', async ({ open, page, mall }) => {
    const { games, now } = mall.state
    // The day comes from the mall's clock and not from the machine's, as the plays are counted by
    // the mall's day.
    const day = timeText(now()).slice(0, 10)
    // Four of the five chances are used, so the card in hand is the last one and one name is
    // enough.
    games.plays = Array.from({ length: 4 }, () => ({ game: 'scratch', member_id: as, day }))
    draw(mall, '66积分')
    await open('/points/scratch', { as })
    await rub(page)
    await tap(result(page), '好运继续')
    await page.getByRole('img', { name: '刮开涂层' }).click()
    await expect(page.locator('#scratchCard')).toContainText('谢谢参与')
    await expect(page.getByText('机会用完了')).toBeVisible()
  })

  test('who had no card left finds one the next day', async ({ open, page, mall }) => {
    const { games, now } = mall.state
    const day = timeText(now()).slice(0, 10)
    games.plays = Array.from({ length: 5 }, () => ({ game: 'scratch', member_id: as, day }))
    draw(mall, '66积分', '1.5元红包')
    await open('/points/scratch', { as })
    await expect(page.getByText('今天的刮奖机会已用完')).toBeVisible()
    await page.getByRole('img', { name: '刮开涂层' }).click()
    await tap(dialog(page), '我知道了')
    // Emptying the plays stands for the next day. The page does not know of it yet, so the first
    // rub only brings a message and the new count, and the second one wins.
    games.plays = []
    await expect(dialog(page)).toBeHidden()
    await rub(page)
    await tap(dialog(page), '我知道了')
    await expect(page.getByText('您还有 5 次刮奖机会')).toBeVisible()
    await expect(dialog(page)).toBeHidden()
    await rub(page)
    await expect(result(page)).toContainText('66积分')
  })

  test('who has to sign in again finds a card that can be rubbed', async ({ open, page, mall }) => {
    draw(mall, '66积分', '1.5元红包')
    await open('/points/scratch', { as })
    // The refused confirmation must not use up the card: the first name is still the prize after
    // signing in.
    mall.force(scratch.receive, { code: 401 })
    await rub(page)
    await signIn(page, '13800000050')
    await rub(page)
    await expect(result(page)).toContainText('66积分')
  })

  test('a card that costs points asks for them first', async ({ open, page, mall }) => {
    const member = mall.state.members.find(({ id }) => id === as)!
    // Enough for one card at 20 points but not for two: 30 - 20 = 10.
    member.integral = 30
    draw(mall, '1.5元红包')
    // Has to be registered before open, so that the store is already chosen when the page's own
    // scripts start.
    await page.addInitScript(() => localStorage.setItem('store_id', '2'))
    await open('/points/scratch', { as })
    await tap(page, '20积分刮一次')
    await rub(page)
    await expect(result(page)).toContainText('1.5元红包')
    expect(member.integral).toBe(10)
    await tap(result(page), '好运继续')
    await tap(page, '20积分刮一次')
    await expect(dialog(page)).toContainText('积分不足')
    await tap(dialog(page), '我知道了')
    await expect(dialog(page)).toBeHidden()

    // Points that are earned meanwhile bring the next card.
    member.integral = 40
    await go(page, '/points/sign-in')
    await button(page, /签到/).first().click()
    await dialog(page).getByRole('button').click()
    await expect(dialog(page)).toBeHidden()
    await page.goBack()
    await tap(page, '20积分刮一次')
    await rub(page)
    // The only name is used up, so either outcome of this card will do. Both may be visible at
    // once, and first() keeps the check from failing on two matches.
    await expect(page.getByText('再刮一次').or(result(page)).first()).toBeVisible()
  })
})
