/*
 * Checks the live rooms in two ways: the pure rules on plain values, then the screens in a
 * browser. The screen tests share a pattern: they change the mall's state or bend one of its
 * answers, move the page's clock so that the room asks for news, then look at the page and at what
 * reached the mall. Rooms found in mall.state are the mall's own objects, so a test can read and
 * alter them while the page is open. A test that drives the clock installs it before the page
 * opens, or timers set earlier would escape it.
 */
import type { Locator, Page } from '@playwright/test'
import { say } from '../demo/live/state/rooms'
import { createHeart, moveHeart } from '../src/live/room/hearts'
import { othersLikes } from '../src/live/room/likes'
import { needsApp } from '../src/live/room/videos'
import { isAnnounced, isOnAir, isReplay } from '../src/live/roomStates'
import { ApiTable, button, dialog, drawn, expect, go, hold, rewrite, signIn, tab, tap, test } from './app'

const { live } = ApiTable
const as = 117
const ROOM = 5201

test.describe('rules', () => {
  test('what can be seen in a room', () => {
    // A room is on air when it has no announcement, no end and no recording; null, 0, '0', '', a
    // date of zeros and an empty list all count as none. The end may be a number or a date as
    // text. An end without a recording, and a recording without an end, give no state at all, as
    // the last two rows show.
    for (const [pre_play_time, end_time, record, states] of [
      [null, 0, null, 'on air'],
      [null, null, [], 'on air'],
      ['0', 0, null, 'on air'],
      ['0000-00-00 00:00:00', '0', '', 'on air'],
      ['周六', 0, null, 'announced'],
      [null, 9, ['a'], 'replay'],
      [null, '2027-03-17 12:00:00', ['a'], 'replay'],
      ['周六', 9, ['a'], 'announced replay'],
      [null, 9, [], ''],
      [null, 0, ['a'], ''],
    ] as const) {
      // The table is readonly through "as const", so a list is copied into one that may be
      // changed. Null and '' are falsy and pass through as they are.
      const room = { pre_play_time, end_time, record: record && [...record] }
      const found = [isOnAir(room) && 'on air', isAnnounced(room) && 'announced', isReplay(room) && 'replay']
      // The states that don't apply are false and drop out. Two can hold at once, so the rest is
      // joined in the order above, and a room in no state yields ''.
      expect(found.filter(Boolean).join(' ')).toBe(states)
    }
  })

  test('whose likes a poll tells of', () => {
    // The others' share is the total less the known count, less the likes in taken and in waiting:
    // 108 - 100 - 5 - 0 = 3, but 108 - 101 - 5 - 2 = 0. Numbers may come as text. A total below
    // the known count, 90 against 100, gives 0 and not -10.
    for (const [total, good_num, taken, waiting, others] of [
      [100, '100', 0, 0, 0],
      ['105', 100, 5, 0, 0],
      [108, 100, 5, 0, 3],
      [108, 101, 5, 2, 0],
      [90, 100, 0, 0, 0],
    ] as const)
      expect(othersLikes(total, { good_num, taken, waiting })).toBe(others)
  })

  test('a heart rises along a curve and fades over its last pixels', () => {
    // A constant instead of a random number makes the whole flight repeatable, so the start, the
    // end and the number of frames can be stated exactly.
    const heart = createHeart(1, () => 0.25)
    expect(heart).toMatchObject({ x: 100, y: 400, endX: 120, endY: 130.75, picture: 3, opacity: 1 })
    let frames = 0
    // The loop ends when the opacity is exactly 0. A heart that merely came close to it would keep
    // this test running for ever.
    while (heart.opacity) {
      const before = heart.y
      moveHeart(heart)
      frames++
      expect(heart.y).toBeLessThanOrEqual(before)
      // The opacity follows from the distance to the end: 40 pixels or more give 1, 20 pixels give
      // 0.5, and at the end or past it there is 0.
      expect(heart.opacity).toBeCloseTo(Math.min(1, Math.max(0, (heart.y - heart.endY) / 40)))
    }
    expect(frames).toBe(73)
    expect(heart.x).toBeCloseTo(120, 0)
  })

  test('which streams only the app package plays', () => {
    // It is the protocol or the ending that decides. A query after .flv doesn't hide the ending,
    // while a folder called flv means nothing.
    for (const [address, app] of [
      ['rtmp://a/b', true],
      ['https://a/b.flv?c=1', true],
      ['https://a/b.m3u8', false],
      ['https://a/flv/b.mp4', false],
    ] as const)
      expect(needsApp(address)).toBe(app)
  })
})

test('rooms by tab: chosen ones in a cover flow, categories page by page, and anchors that one follows', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/rooms', { as })
  const card = (text: string) => page.getByRole('listitem').filter({ hasText: text })
  await expect(card('苹果、可颂和草莓')).toContainText('直播中')
  await expect(card('苹果、可颂和草莓')).toContainText('+4')
  await expect(card('带你看日落')).toContainText('预播')
  const current = page.locator('a[aria-current]')
  await expect(current).toContainText('星野厨房')
  // Choosing a picture by its label moves aria-current to another link, which is how the test
  // knows the card in front.
  await tap(page, '第2张，共4张')
  await expect(current).toContainText('一朵茶事')

  await tab(page, '居家').click()
  await expect(card('上一期的回放')).toContainText('回放预播')
  await expect(card('衣柜')).not.toContainText('回放')
  // The cover flow belongs to the chosen rooms. In a category no link is marked as current.
  await expect(current).toBeHidden()
  // Scrolling to this card brings the end of the list near, so that whatever is still to come is
  // loaded before the closing line is expected.
  await card('阳台种点什么（第1期）').scrollIntoViewIfNeeded()
  await expect(page.getByText('- 没有更多啦 -')).toBeVisible()

  // The failure has to be set before the tab is opened, since it is meant for that tab's first
  // question. It is used up by one answer, so the retry gets the real list.
  mall.force(live.list, { code: 1, msg: '系统维护中' })
  await tab(page, '关注').click()
  await tap(page, '轻触重试')
  await expect(page.getByRole('link', { name: /南风走四方/ })).toContainText('预播')
  await expect(page.getByText('还没有开播')).toBeHidden()
  await page.getByRole('link', { name: /星野厨房/ }).click()
  await expect(page).toHaveURL(/room_id=5201&anchor_id=5110/)
})

test('recommended rooms are there though no other is listed', async ({ open, page }) => {
  // The answer stays genuine apart from its list. Emptying that alone shows that the recommended
  // rooms don't depend on it: the notice of an empty list and the links are there together.
  await rewrite(page, live.list, (data) => void (data.list = []))
  await open('/live/rooms', { as })
  await expect(page.getByText('- 暂无数据 -')).toBeVisible()
  await page
    .getByRole('link', { name: /星野厨房/ })
    .first()
    .click()
  await expect(page).toHaveURL(/room_id=/)
})

/**
 * The name is matched by its beginning, so that the button is found whatever follows the word in
 * its label.
 */
const likes = (page: Page) => button(page, /^点赞/)
/**
 * A video counts as unpaused from the moment play() is called, even before there is a picture. A
 * time above 0 proves that it has really moved.
 */
const isPlaying = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => !video.paused && video.currentTime > 0)

test('two phones in one room: the stream plays, and each hears the other once', async ({
  open,
  page,
  friend,
  mall,
}) => {
  // This is the room in the mall itself, not a copy, so its likes and comments can be read again
  // at the end.
  const room = mall.state.live.rooms.find(({ id }) => id === ROOM)!
  /** A phone hears of the others when it asks the next time. */
  const hear = (phone: Page, news: (soon: { timeout: number }) => Promise<unknown>) =>
    expect(async () => {
      // Each try moves the page five seconds on, enough for the next question, and then waits half
      // a second of real time for the news. A try that fails is simply repeated with five more
      // seconds.
      await phone.clock.runFor(5000)
      await news({ timeout: 500 })
    }).toPass()
  await page.clock.install()
  await open('/live/rooms', { as })
  await page
    .getByRole('link', { name: /苹果、可颂和草莓/ })
    .first()
    .click()
  await expect.poll(() => isPlaying(page)).toBe(true)
  await expect(likes(page)).toHaveText('3520')
  // A phone call stops it.
  await page.locator('video').evaluate((video: HTMLVideoElement) => video.pause())
  await tap(page, '播放视频')
  await expect.poll(() => isPlaying(page)).toBe(true)
  await expect(button(page, '播放视频')).toBeHidden()

  const other = await friend(113)
  await other.clock.install()
  await other.goto(`/#/live/room?room_id=${ROOM}`)
  // A count of exactly 1 is stricter than being visible: several polls may have passed by now, and
  // none of them may bring the same line again.
  await hear(page, (soon) => expect(page.getByText('贺小满 进入了直播间')).toHaveCount(1, soon))
  await tap(other, '聊点什么吧～')
  // The spaces around the text are there to be cut off. The comparison at the end of this test is
  // exact and would miss a comment stored with them.
  await other.getByLabel('评论').fill('  草莓甜吗？ ')
  // The mall takes the comment but its answer never comes, so the phone can't tell whether it
  // worked. Sending it again by itself would put it into the room twice.
  mall.force(live.comment, 'unanswered')
  await other.getByLabel('评论').press('Enter')
  // It has arrived all the same, and nothing is left to be sent again.
  await expect(other.getByText('草莓甜吗？')).toHaveCount(1)
  await tap(other, '聊点什么吧～')
  await expect(other.getByLabel('评论')).toHaveValue('')
  await other.getByLabel('评论').press('Enter')
  // Three taps show at once on the phone that made them, 3520 + 3 = 3523, before the mall has
  // confirmed anything.
  for (let at = 0; at < 3; at++) await likes(other).click()
  await expect(likes(other)).toHaveText('3523')
  await hear(other, () => expect.poll(() => room.likes, { timeout: 500 }).toBe(3523))
  await hear(page, (soon) => expect(page.getByText('草莓甜吗？')).toHaveCount(1, soon))
  await hear(page, (soon) => expect(likes(page)).toHaveText('3523', soon))
  // The mall's total now contains this phone's own three likes. Taking them for likes of others
  // would show 3526 here.
  await expect(likes(other)).toHaveText('3523')
  expect(room.likes).toBe(3523)
  expect(room.comments.filter(({ content }) => content === '草莓甜吗？')).toHaveLength(1)
})

test('however late an answer is, a room asks for news once at a time', async ({ open, page, mall }) => {
  const room = mall.state.live.rooms.find(({ id }) => id === ROOM)!
  // The browser itself keeps a second question back that is the same, so the mall would not see it.
  let asked = 0
  // Adds 1 for a request whose address holds the path of the comment list and 0 for any other.
  // Counting in the browser shows when a question leaves, however long its answer is held.
  page.on('request', (sent) => void (asked += Number(sent.url().includes(live.comment_list))))
  await page.clock.install()
  await open(`/live/room?room_id=${ROOM}`, { as })
  await expect(page.getByText('欢迎大家')).toBeVisible()
  await tap(page, '聊点什么吧～')
  // Two holds in a row catch two answers in turn: the first function lets go of the second
  // question's answer, the other of the third's. The question asked on entering has been answered
  // by then.
  const [answer, answerAgain] = [hold(mall, live.comment_list), hold(mall, live.comment_list)]
  // The clock jumps twenty seconds ahead and then stands still, so a poll falls due. From here on
  // time passes just as far as runFor moves it.
  await page.clock.pauseAt(Date.now() + 20_000)
  await expect.poll(() => asked).toBe(2)
  // A comment wants to be seen at once, and waits for that answer, too.
  await page.getByLabel('评论').fill('草莓甜吗？')
  await page.getByLabel('评论').press('Enter')
  await expect(page.getByText('评论成功')).toBeVisible()
  // Twenty seconds would be room for several polls. With one answer still open none may be sent,
  // nor may the new comment start one of its own.
  await page.clock.runFor(20_000)
  expect(asked).toBe(2)
  answer()
  // The clock hasn't moved since, so this third question is not the regular poll. It is the one
  // that the comment was waiting to ask.
  await expect.poll(() => asked).toBe(3)
  // Said while the third answer is still held. As time stands still, that answer itself has to
  // bring it.
  say(mall.state, room, { user_id: 0, nickname: '小鹿', type: 1, content: '很甜' })
  answerAgain()
  await expect(page.getByText('很甜')).toBeVisible()
  // The five seconds count from the last answer, not from the question. After 4.9 seconds there is
  // nothing yet, after 5.1 the fourth question has gone.
  await page.clock.runFor(4900)
  expect(asked).toBe(3)
  await page.clock.runFor(200)
  await expect.poll(() => asked).toBe(4)
})

test('after a look at a goods the room goes on, and nothing plays or polls meanwhile', async ({
  open,
  page,
  mall,
}) => {
  await page.clock.install()
  await open('/live/rooms', { as })
  await page
    .getByRole('link', { name: /苹果、可颂和草莓/ })
    .first()
    .click()
  await expect.poll(() => isPlaying(page)).toBe(true)
  // Keeps the next answer about comments back, so that the way to the goods is taken while a
  // question may still be open.
  const goOn = hold(mall, live.comment_list)
  await likes(page).click()
  await tap(page, '4件商品')
  // A slow answer keeps nobody waiting.
  await tap(page.getByRole('listitem').filter({ hasText: '红富士' }), '去购买')
  await expect(page).toHaveURL(/goods\/detail\?id=1&live_room=5201/)
  goOn()
  await expect(page.getByText('洛川红富士苹果').first()).toBeVisible()
  const polls = mall.sent(live.comment_list).length
  // Looked up after the change of screen, so there may be no video any more. Both outcomes are
  // fine: none at all, or one that is paused.
  const player = await page.evaluateHandle(() => document.querySelector('video'))
  expect(await player.evaluate((video) => !video || video.paused)).toBe(true)
  // A room that went on asking every five seconds would have asked about twelve times in this
  // minute.
  await page.clock.runFor(60_000)
  await drawn(page)
  expect(mall.sent(live.comment_list).length).toBe(polls)

  const room = mall.state.live.rooms.find(({ id }) => id === ROOM)!
  // The like was given just before leaving and must not get lost with the screen: 3520 + 1 = 3521.
  expect(room.likes).toBe(3521)
  say(mall.state, room, { user_id: 110, nickname: '星野厨房', type: 1, content: '欢迎回来' })
  await page.goBack()
  await expect.poll(() => isPlaying(page)).toBe(true)
  await expect(page.getByText('欢迎回来')).toHaveCount(1)
  // Coming back reads a total in which the own like is contained already, so it may not be added a
  // second time.
  await expect(likes(page)).toHaveText('3521')
  // Back has to reach the list and not the goods, although the goods were the screen seen last.
  await tap(page, '返回')
  await expect(page).toHaveURL(/live\/rooms/)
})

test('following takes a tap, no longer following a question; a room without anything to see has a way out', async ({
  open,
  page,
  mall,
}) => {
  // The list is opened first so that there is a screen behind the room to go back to.
  await open('/live/rooms', { as })
  await go(page, '/live/room?room_id=5206')
  await expect(page.getByText('直播已结束')).toBeVisible()
  await tap(page, '返回')
  await go(page, '/live/room?room_id=5203')
  await expect(page.getByText('开播时间：本周六 17:30')).toBeVisible()
  await expect(page.locator('video')).toHaveCount(0)
  await tap(page, '已关注')
  await tap(dialog(page), '否')
  // Saying no closes the question and changes nothing: the next tap finds the button still reading
  // as followed.
  await expect(button(page, '否')).toHaveCount(0)
  // The refusal is told, and the button must keep its state. Otherwise the third tap would find no
  // followed anchor to let go.
  mall.force(live.follow_status, { code: 1, msg: '操作太频繁' })
  await tap(page, '已关注')
  await tap(dialog(page), '是')
  await expect(page.getByText('操作太频繁')).toBeVisible()
  await tap(page, '已关注')
  await tap(dialog(page), '是')
  await expect(button(page, '关注')).toBeVisible()
  expect(mall.sent(live.follow_status).at(-1)).toEqual({ is_follow: '0', anchor_id: '5115' })
  // The room's first load fails, so there is no room to show yet, merely a way to ask again.
  mall.force(live.room, 'lost')
  await go(page, '/live/room?room_id=5204')
  await tap(page, '重新加载')
  // Of a recording one part follows the other.
  const video = page.locator('video')
  await expect(video).toHaveAttribute('src', /bakery/)
  // The event is sent by hand, which spares the test from playing a clip to its end.
  await video.dispatchEvent('ended')
  await expect(video).toHaveAttribute('src', /fruit/)
  await expect(button(page, '聊点什么吧～')).toBeHidden()
  await video.dispatchEvent('ended')
  // After the last part the first one is put back but doesn't start by itself, so the play button
  // shows.
  await expect(video).toHaveAttribute('src', /bakery/)
  await expect(button(page, '播放视频')).toBeVisible()
  // One of a single part can be seen as often as one likes.
  await go(page, '/live/room?room_id=5205')
  // With a single part the source stays the same after the end, so a change of address can't be
  // what starts it anew. Two rounds show that it works more than once.
  for (let round = 0; round < 2; round++) {
    await video.dispatchEvent('ended')
    await tap(page, '播放视频')
    await expect(button(page, '播放视频')).toBeHidden()
  }
  // What broke off goes on from there.
  await video.evaluate((broken: HTMLVideoElement) => {
    broken.pause()
    broken.currentTime = 3
    broken.dispatchEvent(new Event('error'))
  })
  await tap(page, '重新播放')
  // Exactly 3 would mean that the place was kept but nothing plays. A start from the beginning
  // would have to play past 3 to get here.
  await expect.poll(() => video.evaluate((again: HTMLVideoElement) => again.currentTime)).toBeGreaterThan(3)
})

test('who watches sees what is put on sale meanwhile, and that it is over; a lost answer counts no like twice', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  const room = state.live.rooms.find(({ id }) => id === ROOM)!
  await page.clock.install()
  await open(`/live/room?room_id=${ROOM}`, { as })
  await expect(likes(page)).toHaveText('3520')
  const polls = () => mall.sent(live.comment_list).length
  // One turn is five seconds of the page's clock and at least one more question that has reached
  // the mall. Waiting for the question keeps the steps that follow from running ahead of it.
  const turn = async () => {
    const before = polls()
    await page.clock.runFor(5000)
    await expect.poll(polls).toBeGreaterThan(before)
  }

  // The first answer after the first like gets lost, so the page can't know whether it was
  // counted. Both likes together must still come to 3520 + 2 = 3522, in the mall and on the
  // screen.
  mall.force(live.comment_list, 'unanswered')
  await likes(page).click()
  await turn()
  await likes(page).click()
  await turn()
  await turn()
  await expect.poll(() => room.likes).toBe(3522)
  await expect(likes(page)).toHaveText('3522')

  // Puts one more article on the anchor's shelf while the room is open, so the count goes from 4
  // to 5 without a reload.
  state.live.anchors
    .find(({ id }) => id === room.anchor_id)!
    .shelf.push({ goods_id: state.goods.find(({ name }) => name.includes('椰青'))!.id, from: 0 })
  // Six turns are thirty seconds. The goods may be asked for less often than the comments, so a
  // single turn need not be enough.
  for (let at = 0; at < 6; at++) await turn()
  await expect(button(page, '5件商品')).toBeVisible()
  // It leaves what somebody is looking at.
  await tap(page, '5件商品')
  const goods = page.getByRole('dialog', { name: '直播间商品（5）' })
  await expect(goods).toBeVisible()
  room.ended_at = Date.now()
  for (let at = 0; at < 6; at++) await turn()
  await expect(page.getByText('直播已结束')).toBeVisible()
  await expect(page.locator('video')).toHaveCount(0)
  // The list of goods is still open though the broadcast beneath it is over, and it closes by its
  // own button.
  await tap(goods, '关闭')
  await expect(goods).toBeHidden()
})

test('who waits for a broadcast sees it begin and end, also where nothing on air is an empty list', async ({
  open,
  page,
  mall,
}) => {
  const room = mall.state.live.rooms.find(({ id }) => id === 5203)!
  const seen = (what: Locator) =>
    expect(async () => {
      await page.clock.runFor(5000)
      await expect(what).toBeVisible({ timeout: 300 })
    }).toPass()
  // A missing stream is told as an empty list instead. An empty list is truthy in JavaScript, so a
  // bare truth check would take it for a stream.
  await rewrite(page, live.room, (told) => Object.assign(told, { stream: told.stream ?? [] }))
  await page.clock.install()
  await open('/live/room?room_id=5203', { as })
  await expect(page.getByText('开播时间：本周六 17:30')).toBeVisible()
  // Taking the announcement away is what begins the broadcast, and setting the end below is what
  // finishes it. The page is told of neither and has to find out by asking.
  room.announced = undefined
  await seen(page.locator('video'))
  room.ended_at = Date.now()
  await seen(page.getByText('直播已结束'))
})

test('a visitor on a phone signs in to follow, and finds the room again', async ({ open, page }) => {
  await open('/live/rooms', { on: { phone: 'app' } })
  await page
    .getByRole('link', { name: /苹果、可颂和草莓/ })
    .first()
    .click()
  // On a phone the room's controls are a page of their own in this frame, while the player belongs
  // to the page around it. The locators have to be chosen accordingly.
  const over = page.frameLocator('iframe[title="第二个页面"]')
  // Without exact the name would also match the button of an anchor already followed, as it
  // contains the same word.
  await over.getByRole('button', { name: '关注', exact: true }).click()
  // The player lies outside the pages, so it has to be gone before the login can be used.
  await expect(page.locator('stand-in-phone video')).toHaveCount(0)
  await signIn(page, '13800000118')
  await expect(over.getByText('陶小溪 进入了直播间')).toBeVisible()
  // Signing in doesn't follow by itself. The visitor is back in the room and taps once more.
  await over.getByRole('button', { name: '关注', exact: true }).click()
  await expect(over.getByRole('button', { name: '已关注' })).toBeVisible()
})

test('who signs in inside a room is announced, once; a comment taken while they look elsewhere is not typed twice', async ({
  open,
  page,
  mall,
}) => {
  // The list itself is kept, so comments that the mall appends later are seen through it.
  const { comments } = mall.state.live.rooms.find(({ id }) => id === ROOM)!
  const said = (text: string) => comments.filter(({ content }) => content.includes(text))
  await open(`/live/room?room_id=${ROOM}`)
  await tap(page, '关注')
  await signIn(page, '13800000118')
  await expect(page.getByText('陶小溪 进入了直播间')).toBeVisible()

  const answer = hold(mall, live.comment)
  await tap(page, '聊点什么吧～')
  await page.getByLabel('评论').fill('草莓甜吗？')
  await page.getByLabel('评论').press('Enter')
  // The comment must be on its way before the room is left, or this would merely test a draft.
  await expect.poll(() => mall.sent(live.comment)).toHaveLength(1)
  await go(page, '/pages/goods/goods?id=1')
  await expect(page.getByText('洛川红富士苹果').first()).toBeVisible()
  answer()
  await expect.poll(() => said('草莓甜吗？')).toHaveLength(1)
  await page.goBack()
  await expect(page.getByText('草莓甜吗？')).toHaveCount(1)
  await tap(page, '聊点什么吧～')
  // The answer came while another screen was open, and the draft has to be cleared all the same.
  await expect(page.getByLabel('评论')).toHaveValue('')
  // The room has been entered a second time after the goods, and the mall still holds a single
  // announcement.
  expect(said('陶小溪 进入了直播间')).toHaveLength(1)
})

test('a long word in a comment stays in its line, and so do all others', async ({ open, page, mall }) => {
  const room = mall.state.live.rooms.find(({ id }) => id === ROOM)!
  // One comment is 90 letters without a place to break, the other 80 characters. Either could push
  // the list wider than the screen.
  for (const content of ['a'.repeat(90), '说得很长'.repeat(20)])
    say(mall.state, room, { user_id: 0, nickname: '小鹿', type: 1, content })
  await open(`/live/room?room_id=${ROOM}`, { as })
  const talk = page.getByLabel('直播间消息')
  await expect(talk).toContainText('说得很长')
  // Any content reaching beyond the visible width would make this difference positive.
  expect(await talk.evaluate((list) => list.scrollWidth - list.clientWidth)).toBe(0)
})

test('on a phone the room lies over the player; buying leads to the goods, Back to the room and out of it', async ({
  open,
  page,
}) => {
  await open('/live/rooms', { as, on: { phone: 'app' } })
  await page
    .getByRole('link', { name: /苹果、可颂和草莓/ })
    .first()
    .click()
  const over = page.frameLocator('iframe[title="第二个页面"]')
  await expect(page.locator('stand-in-phone video')).toHaveCount(1)
  await over.getByRole('button', { name: '4件商品' }).click()
  await over.getByRole('listitem').filter({ hasText: '可颂' }).getByRole('button', { name: '去购买' }).click()
  await expect(page).toHaveURL(/goods\/detail\?id=\d+&live_room=5201/)
  // The goods are an ordinary screen, and a player left open would lie there with them.
  await expect(page.locator('stand-in-phone video')).toHaveCount(0)
  await page.goBack()
  await expect(over.getByText('十分钟做一桌早餐')).toBeVisible()
  // The phone's own Back closes the goods, then the room, and never the app.
  const pressBack = async () => {
    await over.getByRole('button', { name: '模拟手机' }).click()
    await over.getByRole('button', { name: '按返回键' }).click()
  }
  await over.getByRole('button', { name: '4件商品' }).click()
  // The first press is used up by the open list of goods, the second one leaves the room.
  await pressBack()
  await expect(over.getByRole('button', { name: '去购买' }).first()).toBeHidden()
  await pressBack()
  await expect(page).toHaveURL(/live\/rooms/)
  const player = page.locator('stand-in-phone video')
  await expect(player).toHaveCount(0)

  await go(page, '/live/room?room_id=5204')
  await expect(player).toHaveAttribute('src', /bakery/)
  await player.dispatchEvent('ended')
  await expect(player).toHaveAttribute('src', /fruit/)
})

test('who waits on a phone for a broadcast sees it begin, once they have closed the goods', async ({
  open,
  page,
  mall,
}) => {
  await page.clock.install()
  await open('/live/room?room_id=5203', { on: { phone: 'app' } })
  const over = page.frameLocator('iframe[title="第二个页面"]')
  await expect(over.getByText('开播时间：本周六 17:30')).toBeVisible()
  await expect(page.locator('stand-in-phone video')).toHaveCount(0)
  const goods = over.getByRole('dialog')
  await over.getByRole('button', { name: /件商品/ }).click()
  await expect(goods).toBeVisible()
  // The broadcast begins while the goods are open. The notice goes away at once, but the player is
  // not expected until they have been closed.
  mall.state.live.rooms.find(({ id }) => id === 5203)!.announced = undefined
  await expect(async () => {
    await page.clock.runFor(5000)
    await expect(over.getByText('开播时间')).toBeHidden({ timeout: 300 })
  }).toPass()
  await goods.getByRole('button', { name: '关闭' }).click()
  await expect(async () => {
    await page.clock.runFor(5000)
    await expect(page.locator('stand-in-phone video')).toHaveCount(1, { timeout: 300 })
  }).toPass()
  await expect(over.getByText('周末去海边')).toBeVisible()
  await expect(over.getByText('开播时间')).toBeHidden()
})

test('clips come in the parts that a phone asks for', async ({ request }) => {
  const whole = await (await request.get('/video/tea.mp4')).body()
  // Both ends of a range count, so 0-1 is two bytes. An open end means the rest, and a bare -5 the
  // last five bytes. Each comes with 206, while a start beyond the end of the file gives 416.
  for (const [range, part] of [
    ['bytes=0-1', whole.subarray(0, 2)],
    ['bytes=28000-', whole.subarray(28000)],
    ['bytes=-5', whole.subarray(-5)],
  ] as const) {
    const answer = await request.get('/video/tea.mp4', { headers: { range } })
    expect([answer.status(), await answer.body()]).toEqual([206, part])
  }
  const beyond = await request.get('/video/tea.mp4', { headers: { range: 'bytes=99999999-' } })
  expect(beyond.status()).toBe(416)
})

test('a room with a thousand comments stays smooth', async ({ open, page, mall }) => {
  const room = mall.state.live.rooms.find(({ id }) => id === ROOM)!
  await open(`/live/room?room_id=${ROOM}`, { as })
  await expect(page.getByText('欢迎大家')).toBeVisible()
  // The comments are said after the room has opened, so they arrive as news and the list has to
  // follow them down to the last one.
  for (let at = 1; at <= 1000; at++)
    say(mall.state, room, { user_id: 0, nickname: '小鹿', type: 1, content: `第${at}条` })
  await expect(page.getByText('第1000条')).toBeInViewport({ timeout: 10_000 })
  const slowest = await page.evaluate(async () => {
    const button = document.querySelector<HTMLElement>('[aria-label^="点赞"]')!
    let slowest = 0
    for (let at = 0; at < 20; at++) {
      const begin = performance.now()
      button.click()
      // The timeout set inside the frame callback runs after that frame's work, so the time covers
      // the click and the drawing it causes, not just the handler.
      await new Promise((next) => requestAnimationFrame(() => setTimeout(next)))
      slowest = Math.max(slowest, performance.now() - begin)
    }
    return slowest
  })
  expect(slowest).toBeLessThan(150)
})
