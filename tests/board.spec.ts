/*
 * Covers the community board: the weather line, likes, comments, categories and hiding one's own
 * posts. The first two tests call the functions directly; the others work on the page and compare
 * it with the mall's state and the requests sent. Much of it concerns answers that are late,
 * refused or missing, where the page must neither count twice nor lose what was typed. The memory
 * of likes lives in localStorage and so outlasts a reload.
 */
import { temperature } from '../src/community/posts/temperature'
import { useLikeMemory } from '../src/shell/member/useLikeMemory'
import { ApiTable, button, expect, go, hold, row, tab, tap, test } from './app'

const as = 103
const { posts } = ApiTable

test('the weather is told in degrees, and without a picture in a word', () => {
  const day = { low: '低温 9℃', high: '高温 18℃', pic_url: '/sun.svg' }
  // The words before the degrees are cut off but the space stays, hence the blank at the start.
  // Yesterday's type is used when today has no picture.
  expect(temperature({ today: day, yesterday: { type: '多云' } })).toBe(' 9℃~ 18℃')
  expect(temperature({ today: { ...day, pic_url: '' }, yesterday: { type: '多云' } })).toBe('多云 9℃~ 18℃')
})

test('likes are remembered exactly as their ids came', () => {
  const kept = new Map<string, string>()
  const localStorage = {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
  }
  // The test runs without a page, so a Map serves as the storage. It must be in place before
  // useLikeMemory is called.
  Object.assign(globalThis, { localStorage })
  // The columns are the stored text, the first ids, the ids then remembered, and the answers for
  // 0, 7 and '7'. With nothing usable stored and nothing remembered the answer is undefined, not
  // false. A stored list replaces the first ids, and the number 7 and the text '7' are different
  // ids.
  for (const [before, first, then, is] of [
    [undefined, [0], [], [undefined, undefined, undefined]],
    ['{damaged', [0], [], [undefined, undefined, undefined]],
    [undefined, [0], [7], [true, true, false]],
    [undefined, [], [7], [false, true, false]],
    ['["7"]', [0], [7], [false, true, true]],
  ] as const) {
    kept.clear()
    if (before) kept.set('good', before)
    const { isLiked, remember } = useLikeMemory('good', [...first])
    then.forEach(remember)
    expect([0, 7, '7'].map(isLiked), String(before)).toEqual(is)
  }
})

test('each category shows its own posts, however late the answers come', async ({ open, page, mall }) => {
  await open('/community/board', { as })
  await expect(page.getByText('9℃~ 18℃')).toBeVisible()
  await expect(row(page, '草莓季的第一箱')).toBeVisible()
  let answer = () => {}
  // The executor runs at once, so answer is already the real release when it is called. The answer
  // for the first tab tapped is held until the second tab shows its posts.
  mall.force(posts.list, new Promise<void>((go) => (answer = go)))
  await tab(page, '晒单').click()
  await tab(page, '阳台菜园').click()
  await expect(row(page, '种了四十天的小番茄')).toBeVisible()
  answer()
  await row(page, '我的第一盆多肉').scrollIntoViewIfNeeded()
  await expect(page.getByText('该类目暂无内容')).toBeVisible()
  await expect(row(page, '草莓季的第一箱')).toHaveCount(0)
  // The late category 2 adds neither posts nor a request for its next page. Pages count from 0,
  // and scrolling asks for page 1 of category 4, which ends the list.
  expect(mall.sent(posts.list).map(({ cart_id, page: at }) => `${cart_id} ${at}`)).toEqual([
    '0 0',
    '2 0',
    '4 0',
    '4 1',
  ])
  await tab(page, '闲置交换').click()
  await expect(page.getByText('该类目暂无内容')).toBeVisible()
})

test('a like counts once, and one that the mall refuses stays without being counted', async ({
  open,
  page,
  mall,
}) => {
  await open('/community/board', { as })
  const post = row(page, '十五分钟的早餐')
  const like = (count: number) => button(post, `点赞 ${count}`)
  mall.force(posts.like, 'unanswered')
  await like(37).click()
  await expect(page.getByText('请求失败')).toBeVisible()
  // Without an answer the like isn't remembered, so the button can be tapped again. The mall has
  // counted it by then, and the second tap must show 38, not 39.
  expect(await page.evaluate(() => localStorage.getItem('good_posts'))).toBeNull()
  await like(37).click()
  await expect(post.getByLabel('已赞 38')).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('good_posts'))).toBe('[0,10501]')
  expect(mall.state.community.board.posts[1]!.likers).toEqual([as])

  // On another phone it was liked before.
  const known = row(page, '草莓季的第一箱')
  const count = await button(known, /^点赞/).innerText()
  mall.force(posts.like, { code: 1, msg: '您已经赞过了' })
  await button(known, /^点赞/).click()
  await expect(page.getByText('您已经赞过了')).toBeVisible()
  // The refusal means the like exists already: the post is marked as liked but keeps its former
  // count.
  await expect(known.getByLabel(`已赞 ${count}`)).toBeVisible()
  await page.reload()
  await expect(post.getByLabel('已赞 38')).toBeVisible()
  await expect(known.getByLabel(`已赞 ${count}`)).toBeVisible()
})

test('a comment stays in its field until it stands below the post, once', async ({ open, page, mall }) => {
  await open('/community/board', { as })
  const sheet = page.getByRole('dialog', { name: '评论' })
  await button(row(page, '草莓季的第一箱'), '评论 27').click()
  await expect(sheet.getByText('我家那位看完已经在下单了').first()).toBeVisible()
  await tap(sheet, '关闭')
  await button(row(page, '十五分钟的早餐'), '评论 3').click()
  await expect(sheet.getByRole('listitem')).toHaveCount(3)
  await button(sheet, '老郑').first().click()
  const field = sheet.getByPlaceholder('回复 老郑')
  // Percent signs and the %u sequence must arrive as typed, so encoding and decoding on the way
  // may not change them.
  await field.fill('100%同意，%u4f60说得对')
  await field.press('Enter')
  // Enter alone sends nothing; the button has to be tapped.
  expect(mall.sent(posts.add_comment)).toEqual([])

  mall.force(posts.add_comment, { code: 1, msg: '评论太频繁' })
  await tap(sheet, '发送')
  await expect(page.getByText('评论太频繁')).toBeVisible()
  mall.force(posts.add_comment, 'unanswered')
  await tap(sheet, '发送')
  await expect(sheet.getByRole('listitem').first()).toContainText('100%同意，%u4f60说得对')
  await expect(sheet.getByRole('textbox')).toHaveValue('')
  // Three remarks and one new make 4, although the comment was refused once and then went
  // unanswered.
  expect(mall.state.community.board.posts[1]!.remarks).toHaveLength(4)
  expect(mall.sent(posts.add_comment)[0]).toMatchObject({ reply_id: '105' })

  mall.force(posts.add_comment, 'lost')
  await sheet.getByRole('textbox').fill('好吃')
  await tap(sheet, '发送')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await expect(sheet.getByRole('textbox')).toHaveValue('好吃')
  const answer = hold(mall, posts.add_comment)
  await tap(sheet, '发送')
  // New words are typed while the earlier comment is under way. Its arrival must not empty the
  // field, because the text there is no longer what was sent.
  await sheet.getByRole('textbox').fill('明天就做')
  answer()
  await expect(sheet.getByRole('listitem').first()).toContainText('好吃')
  await expect(sheet.getByRole('textbox')).toHaveValue('明天就做')
  await tap(sheet, '关闭')
  // The count follows both comments that got through: 3 and 2 make 5.
  await expect(button(row(page, '十五分钟的早餐'), '评论 5')).toBeVisible()
})

test('words that were begun outlive the panel, but not whom they answered', async ({ open, page, mall }) => {
  await open('/community/board', { as })
  const post = row(page, '十五分钟的早餐')
  const sheet = page.getByRole('dialog', { name: '评论' })
  await button(post, /^评论/).click()
  await button(sheet, '老郑').first().click()
  await sheet.getByPlaceholder('回复 老郑').fill('明天就做')
  await tap(sheet, '关闭')
  await button(post, /^评论/).click()
  await expect(sheet.getByRole('listitem')).toHaveCount(3)
  await expect(sheet.getByPlaceholder('评论')).toHaveValue('明天就做')
  await tap(sheet, '发送')
  await expect(sheet.getByRole('listitem')).toHaveCount(4)
  // Closing the panel keeps the draft but drops the person it answered, so the comment goes out
  // with reply_id '0'.
  expect(mall.sent(posts.add_comment)).toEqual([expect.objectContaining({ reply_id: '0' })])
})

test('visitors read and like; what they say needs a login', async ({ open, page, mall }) => {
  await open('/community/board')
  await button(row(page, '十五分钟的早餐'), '点赞 37').click()
  await expect(row(page, '十五分钟的早餐').getByLabel('已赞 38')).toBeVisible()
  await tap(page, '发帖')
  await expect(page.getByText('请先登录')).toBeVisible()
  await expect(page.getByRole('dialog', { name: '选择分类' })).toHaveCount(0)
  await button(row(page, '十五分钟的早餐'), /评论/).click()
  await page.getByPlaceholder('评论').fill('好吃')
  await tap(page, '发送')
  await expect(page.getByPlaceholder('评论')).toHaveValue('好吃')
  // The words stay in the field and no request is made, because the login is missing.
  expect(mall.sent(posts.add_comment)).toEqual([])

  // What was begun stays with its post.
  for (const [title, begun] of [
    ['十五分钟的早餐', '好吃'],
    ['草莓季的第一箱', ''],
  ] as const) {
    await tap(page, '关闭')
    await button(row(page, title), /评论/).click()
    await expect(page.getByPlaceholder('评论')).toHaveValue(begun)
  }
})

test('who hides a post takes it off the board, and shows it again', async ({ open, page, mall }) => {
  const title = '给爸妈买的坚果到了'
  await open('/community/board', { as })
  await expect(row(page, title)).toBeVisible()
  await go(page, '/community/my-posts')
  const post = row(page, title)
  // The refused attempt leaves the post in place, so the menu is opened a second time and hiding
  // it is tried again.
  mall.force(posts.set_status, { code: 1, msg: '帖子正在审核' })
  await tap(post, '更多')
  await tap(post, '隐藏')
  await expect(page.getByText('帖子正在审核')).toBeVisible()
  await tap(post, '更多')
  await tap(post, '隐藏')
  await expect(post).toHaveCount(0)
  await expect(button(page, '隐藏')).toHaveCount(0)
  await page.goBack()
  await expect(row(page, '草莓季的第一箱')).toBeVisible()
  // The same locator now searches the board, where the hidden post had been visible before.
  await expect(post).toHaveCount(0)
  await page.goForward()
  await tab(page, '已隐藏').click()
  await tap(post, '更多')
  await tap(post, '显示')
  await expect(post).toHaveCount(0)
  await tab(page, '展示中').click()
  await expect(post).toBeVisible()
  // '1' hides and '2' shows; the first '1' is the refused attempt.
  expect(mall.sent(posts.set_status).map(({ status }) => status)).toEqual(['1', '1', '2'])
})
