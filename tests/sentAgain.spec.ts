/*
 * Makes the mall accept a submission while the screen hears nothing, then sends the same content
 * again by a second tap, a reopened form or a return. The result is read from the mall's own
 * state: a parcel number, stock, points, messages, comments, likes. A repeat made before the
 * sender could see the effect must leave that state as it is, while one made afterwards, or after
 * other content in between, must change it again. Where the follow-up look is lost as well, the
 * moment of seeing comes later.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, button, dialog, expect, go, hold, row, tap, test } from './app'

/** What is sent again by mistake counts once. Whoever has seen it arrive, and sends the very same again, means it. */

const { admin, live, posts, weitao } = ApiTable
const { order } = ApiTable.mch
/**
 * Returns the mall's own object, so a later write to it changes the order and a later read sees
 * what a request did.
 */
const find = ({ state }: Mall, id: number) => state.orders.find((each) => each.id === id)!
/**
 * More than one such message can be on the page, and a locator that matches several would fail the
 * check.
 */
const noAnswer = (page: Page) => page.getByText(/网络不给力/).last()

/** 程远山, who keeps a shop. */
const merchant = 80

test.describe("a parcel's number", () => {
  async function send(page: Page, express_no: string) {
    await page.getByLabel('快递单号').fill(express_no)
    await tap(page, '提交')
  }
  /** The mall takes it, and nobody hears of that. */
  async function sendUnanswered(page: Page, mall: Mall, express_no: string) {
    mall.force(order.send, 'unanswered')
    await send(page, express_no)
    await expect.poll(() => find(mall, 8003).parcel?.express_no).toBe(express_no)
    // The message may be an earlier one; the overlay is this submission's own.
    await expect(page.getByText('正在提交')).toHaveCount(0)
    await expect(noAnswer(page)).toBeVisible()
  }
  async function choose(page: Page) {
    await tap(page, /^快递公司/)
    await tap(page, '确认')
  }

  test('is the one that was typed last, also when it had been typed before', async ({ open, page, mall }) => {
    await open('/merchant-office/orders?status=3', { as: merchant })
    // The third number equals the first. Were it taken for a repeat of that first submission, BB2
    // would stay on the parcel.
    for (const [at, express_no] of ['AA1', 'BB2', 'AA1', 'BB2'].entries()) {
      await go(page, `/merchant-office/send?id=8003&turn=${at}`)
      // Chosen on the first visit; the later ones send without choosing and so depend on the
      // company being filled in already.
      if (!at) await choose(page)
      await sendUnanswered(page, mall, express_no)
      await page.goBack()
    }
  })

  test('can be corrected in the form whose answer was lost, and back', async ({ open, page, mall }) => {
    await open('/merchant-office/send?id=8003', { as: merchant })
    await choose(page)
    for (const express_no of ['AA1', 'BB2', 'AA1']) {
      await sendUnanswered(page, mall, express_no)
      await expect(dialog(page)).toHaveCount(0)
    }
    await tap(page, '提交')
    await expect(dialog(page)).toContainText('发货成功')
    // Four requests went out: AA1, BB2, AA1 and the final AA1. Changed content gets a new key even
    // when it returns to an old value, so there are three keys; the unchanged last tap reuses the
    // third.
    const keys = mall.requests.filter(({ entry }) => entry === order.send).map(({ submit_key }) => submit_key)
    expect(new Set(keys).size).toBe(3)
    expect(keys[3]).toBe(keys[2])
  })
})

test('a buyer who asks again is refused again', async ({ open, page, mall }) => {
  const wanted = find(mall, 8005)
  await open('/merchant-office/orders?status=2', { as: merchant })
  mall.force(order.refuse, 'unanswered')
  await row(page, '用户申请退款').getByRole('button', { name: '拒绝' }).click()
  await expect(noAnswer(page)).toBeVisible()
  await expect(row(page, '用户申请退款')).toHaveCount(0)

  // The buyer's new request, written straight into the mall. The refusal that follows has the same
  // content as the first and would leave 1 here if it passed for a repeat.
  wanted.apply_delete = 1
  await page.reload()
  await row(page, '用户申请退款').getByRole('button', { name: '拒绝' }).click()
  await expect(dialog(page)).toContainText('操作成功')
  expect(wanted.apply_delete).toBe(0)
})

test('sold pieces stay sold when a goods is saved a second time', async ({ open, page, mall }) => {
  const goods = mall.state.goods.find(({ name, mch_id }) => mch_id && name.includes('土蜂蜜'))!
  const keeper = mall.state.members.find(({ keeps_mch }) => keeps_mch === goods.mch_id)!
  await open(`/merchant-office/goods-editor?mch_id=${goods.mch_id}&id=${goods.id}`, { as: keeper.id })
  await page.getByLabel('库存').fill('20')
  mall.force(admin.goods.edit, 'unanswered')
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(noAnswer(page)).toBeVisible()
  expect(goods.combinations[0]!.num).toBe(20)
  // Three pieces are sold between the two saves, 20 - 17. The second save is the first one
  // repeated, so it mustn't put the stock back to 20.
  goods.combinations[0]!.num = 17
  await tap(page, '保存')
  await tap(dialog(page), '确认')
  await expect(page.getByText('保存成功')).toBeVisible()
  expect(goods.combinations[0]!.num).toBe(17)
})

test('points are credited once by two taps, and again by whoever has seen them', async ({
  open,
  page,
  mall,
}) => {
  const member = mall.state.members.find(({ id }) => id === 93)!
  await open('/admin/users', { as: 11 })
  await page.getByPlaceholder('搜索昵称或手机号').fill('纪晓禾')
  await page.getByPlaceholder('搜索昵称或手机号').press('Enter')
  const mine = row(page, '纪晓禾')
  await expect(row(page, /./)).toHaveCount(1)
  async function type(action: string) {
    await tap(mine, action)
    await page.getByPlaceholder(`请填写${action}积分`).fill('50')
  }
  async function done(points: number) {
    await tap(page, '确认')
    await expect(dialog(page)).toHaveCount(0)
    await expect(mine).toContainText(String(points))
    expect(member.integral).toBe(points)
  }

  await type('充值')
  mall.force(admin.user.integral, 'unanswered')
  await tap(page, '确认')
  await expect(page.getByText('请先核对是否已到账')).toBeVisible()
  // The new figure is there already, and the pop-up is the same.
  await expect(dialog(page)).toContainText('现有 1850')
  // The same pop-up confirmed twice is one credit: 1800 + 50, not 1900.
  await done(1850)

  // Seen and left, then wanted once more.
  await type('充值')
  mall.force(admin.user.integral, 'unanswered')
  await tap(page, '确认')
  await expect(dialog(page)).toContainText('现有 1900')
  await tap(page, '取消')
  // Closing the pop-up that showed 1900 ends that credit, so opening it again starts a new one:
  // 1900 + 50.
  await type('充值')
  await done(1950)

  // Taken back and given again: the figure is what it was.
  await type('充值')
  mall.force(admin.user.integral, 'unanswered')
  await tap(page, '确认')
  await expect(dialog(page)).toContainText('现有 2000')
  await tap(page, '取消')
  // The credit brought 1950 to 2000 and this takes it back. The next credit starts from the same
  // figure as that one, so an unchanged figure can't serve as proof of a repeat.
  await type('扣除')
  await done(1950)
  await type('充值')
  await done(2000)
})

test.describe('the same words twice', () => {
  test('reach a friend twice, and a lost answer empties the field when they appear', async ({
    open,
    page,
    mall,
  }) => {
    const [me, friend] = [95, 97]
    const said = () => mall.state.community.messages.filter(({ text }) => text === '好的').length
    await open(`/community/chat?chat_user_id=${friend}`, { as: me })
    const field = page.getByPlaceholder('说点什么…')
    await expect(page.getByRole('listitem').first()).toBeVisible()
    for (const times of [1, 2, 3]) {
      await field.fill('好的')
      mall.force(weitao.send_chat, 'unanswered')
      // With the first two looks lost too, the field can empty no sooner than a later look finds
      // the message, hence the long timeout below.
      mall.force(weitao.get_chat, 'lost', 2)
      await tap(page, '发送')
      await expect(noAnswer(page)).toBeVisible()
      // It goes on looking, and nobody has to wait for that.
      await expect(button(page, '发送')).toBeEnabled()
      await expect(field).toHaveValue('', { timeout: 12_000 })
      expect(said()).toBe(times)
      await expect(noAnswer(page)).toBeHidden()
    }
  })

  test('stand below a post twice, but once for two taps', async ({ open, page, mall }) => {
    const remarks = () =>
      mall.state.community.board.posts[1]!.remarks.filter(({ text }) => text === '好的').length
    await open('/community/board', { as: 103 })
    const sheet = page.getByRole('dialog', { name: '评论' })
    await button(row(page, '十五分钟的早餐'), '评论 3').click()
    await expect(sheet.getByRole('listitem')).toHaveCount(3)
    const field = sheet.getByRole('textbox')

    await field.fill('好的')
    mall.force(posts.add_comment, 'unanswered')
    // Holds the comment list back until `look()`, which keeps the first submission undecided while
    // the second tap is made.
    const look = hold(mall, posts.get_comment)
    const looks = mall.sent(posts.get_comment).length
    await tap(sheet, '发送')
    // The look is still under way: a second tap is the first one.
    await expect.poll(() => mall.sent(posts.get_comment).length).toBe(looks + 1)
    await tap(sheet, '发送')
    await expect(field).toHaveValue('')
    look()
    await expect(sheet.getByText('好的')).toHaveCount(1)
    expect(remarks()).toBe(1)

    await field.fill('好的')
    mall.force(posts.add_comment, 'unanswered')
    // The next page may be asked for as well.
    mall.force(posts.get_comment, 'lost', 2)
    await tap(sheet, '发送')
    await expect(noAnswer(page)).toBeVisible()
    await expect(sheet.getByText('好的')).toHaveCount(2)
    await expect(field).toHaveValue('')
    expect(remarks()).toBe(2)
    await tap(sheet, '关闭')
    // Three remarks at first, plus the two that counted out of three taps.
    await expect(button(row(page, '十五分钟的早餐'), '评论 5')).toBeVisible()
  })
})

test('a question in a live room is heard as often as it is asked on purpose', async ({
  open,
  page,
  mall,
}) => {
  const heard = () =>
    mall.state.live.rooms
      .find(({ id }) => id === 5201)!
      .comments.filter(({ content }) => content === '草莓甜吗？').length
  await open('/live/room?room_id=5201', { as: 117 })
  const field = page.getByLabel('评论')
  for (const times of [1, 2]) {
    await tap(page, '聊点什么吧～')
    await field.fill('草莓甜吗？')
    mall.force(live.comment, 'unanswered')
    mall.force(live.comment_list, 'lost')
    await field.press('Enter')
    await expect(page.getByText('草莓甜吗？')).toHaveCount(times, { timeout: 12_000 })
    await tap(page, '聊点什么吧～')
    await expect(field).toHaveValue('')
    // Enter in the emptied field must send nothing, which the unchanged count confirms.
    await field.press('Enter')
    expect(heard()).toBe(times)
  }
})

test('likes of which no answer came count once, also by the way back', async ({ open, page, mall }) => {
  const room = mall.state.live.rooms.find(({ id }) => id === 5201)!
  await open('/live/rooms', { as: 117 })
  await go(page, '/live/room?room_id=5201')
  const like = button(page, /^点赞/)
  await expect(like).toHaveText('3520')
  await page.clock.install()
  await like.click()
  await like.click()
  // Likes travel with the request for comments. The mall books them, 3520 + 2, and the page isn't
  // told.
  mall.force(live.comment_list, 'unanswered')
  await expect.poll(() => room.likes, { timeout: 10_000 }).toBe(3522)
  const polls = mall.sent(live.comment_list).length
  await page.goBack()
  await expect.poll(() => mall.sent(live.comment_list).length).toBe(polls + 1)
  // Leaving sends the two likes once more, as `like_count` '2' shows, and the mall must recognise
  // them: still 3522.
  expect(mall.sent(live.comment_list).at(-1)).toMatchObject({ like_count: '2' })
  expect(room.likes).toBe(3522)
})
