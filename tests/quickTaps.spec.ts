/*
 * Checks that a second tap, made before the screen has settled, neither triggers nor undoes what
 * the first one has brought up. Most of these tests first measure where a button will lie and then
 * tap that very spot by its coordinates, since a tap by name would wait for the button to come to
 * rest. Sliding sheets are slowed down so that the second tap falls into their movement. After the
 * movement the tests use the sheet normally, which shows that it is still there and still works.
 */
import type { Locator, Page } from '@playwright/test'
import { ApiTable, button, dialog, drawn, expect, go, hold, row, tap, test } from './app'
import { tapTwice } from './finger'

test('quick taps: every "+" counts, and the second tap on a button closes nothing', async ({
  open,
  page,
  mall,
}) => {
  mall.state.stores[0]!.cat_style = 6
  await open('/goods/cat', { as: 1 })
  // The mall's answer is held back, so all five taps come before the first one is confirmed. The
  // page has to show 5 by itself, and the mall has to arrive at 5 afterwards.
  const answer = hold(mall, ApiTable.cart.add_cart)
  const plus = page.getByRole('button', { name: '增加' }).first()
  for (let taps = 0; taps < 5; taps++) await plus.click()
  await expect(page.getByRole('group', { name: '数量' }).first()).toContainText('5')
  answer()
  const pieces = () => mall.state.cart.filter(({ member_id }) => member_id === 1).at(-1)?.num
  await expect.poll(pieces).toBe(5)

  await go(page, '/goods/detail?id=18')
  await page.getByRole('button', { name: '立即购买' }).dblclick()
  // Without this wait the check could pass before the second click had a chance to close the
  // sheet.
  await drawn(page)
  await expect(page.getByRole('dialog', { name: '选择规格和数量' })).toBeVisible()
  const goods_list = [{ goods_id: 26, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }]
  await go(page, `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list }])}`)
  await page.getByRole('button', { name: /^支付方式/ }).dblclick()
  await expect(page.getByRole('dialog', { name: '请选择支付方式' })).toBeVisible()
})

for (const reducedMotion of ['no-preference', 'reduce'] as const)
  test(`the second tap answers no question that the first one has asked: ${reducedMotion}`, async ({
    open,
    page,
    mall,
  }) => {
    await page.emulateMedia({ reducedMotion })
    await open('/admin/withdrawals', { as: 11 })
    const refuse = button(page, '拒绝')
    await refuse.first().click()
    // The question is opened once just to measure its 确认 button, then dismissed.
    const yes = (await button(page, '确认').boundingBox())!
    await tap(page, '取消')
    await expect(dialog(page)).toHaveCount(0)

    // A row whose button lies where the question will be answered.
    const below = (await refuse.nth(5).boundingBox())!
    const finger = [below.x + below.width / 2, yes.y + yes.height / 3] as const
    // Scrolls until the middle of the row's button is at the finger's height. If it lies at 700
    // and the finger at 500, the page moves by 200. Both clicks then hit the same point: first the
    // row's button, then whatever has come up over it.
    await page.evaluate((by) => scrollBy(0, by), below.y + below.height / 2 - finger[1])
    await page.mouse.click(...finger)
    await drawn(page)
    await page.mouse.click(...finger)
    // It is still there to be read, and to be answered with no.
    await tap(page, '取消')
    expect(mall.sent(ApiTable.admin.cash.review)).toEqual([])
  })

/** Lets sheets slide four times slower, so that a busy computer taps as quickly as a finger. Gives what ends that. */
async function slowDown(page: Page) {
  const browser = await page.context().newCDPSession(page)
  await browser.send('Animation.enable')
  const play = (playbackRate: number) => browser.send('Animation.setPlaybackRate', { playbackRate })
  await play(0.25)
  // The caller has to call this, or the animations stay at a quarter of their speed.
  return () => play(1)
}
/** Waits until something that slides lies under the finger. */
async function isUnder(page: Page, name: string, finger: [number, number]) {
  const sliding = await button(page, name).last().elementHandle()
  // Compares the box afresh in the page until the point lies strictly inside it, so the tap comes
  // during the slide and not after it.
  await page.waitForFunction(
    ({ sliding: it, finger: [x, y] }) => {
      const { left, right, top, bottom } = (it as Element).getBoundingClientRect()
      return left < x && x < right && top < y && y < bottom
    },
    { sliding, finger },
  )
}
const middle = async (page: Page | Locator, name: string | RegExp) => {
  // Where it comes to rest.
  await button(page, name).last().click({ trial: true })
  const { x, y, width, height } = (await button(page, name).last().boundingBox())!
  return [x + width / 2, y + height / 2] as [number, number]
}

for (const touch of [true, false])
  test(`the second ${touch ? 'tap' : 'click'} buys no level in the sheet that the first one has opened`, async ({
    open,
    page,
    mall,
  }) => {
    const bought = () => mall.sent(ApiTable.user.wx_submit_member)
    await open('/account/member', { as: 10 })
    await tap(page, /立即开通/)
    // Measured with the sheet at rest. It is then closed and opened again slowly, and the tap goes
    // to this spot as soon as the button slides over it.
    const finger = await middle(page, '余额支付')
    await tap(page, '取消')
    await expect(button(page, '余额支付')).toBeHidden()
    const goOn = await slowDown(page)
    await tap(page, /立即开通/)
    await isUnder(page, '余额支付', finger)
    await (touch ? page.touchscreen.tap(...finger) : page.mouse.click(...finger))
    await goOn()
    // The sheet is there to be read, and to be answered.
    await tap(page, '取消')
    await expect(button(page, '余额支付')).toBeHidden()
    expect(bought()).toEqual([])
  })

test('a double tap on "发起拼团" confirms nothing in the picker', async ({ open, page }) => {
  await open('/pt/goods?gid=1', { as: 40 })
  const finger = await middle(page, /发起拼团/)
  const goOn = await slowDown(page)
  await page.mouse.click(...finger)
  await expect(page.getByRole('dialog', { name: '选择规格和数量' })).toBeVisible()
  await page.mouse.click(...finger)
  await drawn(page)
  // The hint would mean that the second click had reached the picker's own button. Once the
  // movement is over, a tap on that button does bring the hint.
  await expect(page.getByText('请选择规格')).toHaveCount(0)
  await goOn()
  await tap(page, /发起拼团/)
  await expect(page.getByText('请选择规格')).toBeVisible()
})

test('the second tap on "加入" takes nothing back, and "+" counts every tap', async ({ open, page }) => {
  await open('/goods/quick-buy', { as: 1 })
  await row(page, '水蜜桃').getByRole('button', { name: '选规格' }).first().click()
  const picker = page.getByRole('dialog').last()
  for (const name of ['8个装', '不需要', '加入']) await tap(picker, name)
  // Taking the single piece away brings 加入 back, so the first click on this spot adds one and the
  // second would hit 减少. One piece plus two taps on "+" gives 3; if the second click had counted,
  // it would be less.
  const less = await middle(picker, '减少')
  await tap(picker, '减少')
  const goOn = await slowDown(page)
  await page.mouse.click(...less)
  await expect(button(picker, '减少')).toBeVisible()
  await page.mouse.click(...less)
  for (let taps = 0; taps < 2; taps++) await tap(picker, '增加')
  await expect(picker.getByRole('group', { name: '数量' })).toContainText('3')
  await goOn()
  await tap(picker, '减少')
  await expect(picker.getByRole('group', { name: '数量' })).toContainText('2')
})

test('a code that closes by a tap anywhere is not closed by the second tap on its button', async ({
  open,
  page,
}) => {
  await open('/order/list?status=1', { as: 6 })
  const goOn = await slowDown(page)
  await tap(row(page, '奶油蛋糕'), /码$/)
  const code = page.getByRole('dialog').filter({ has: page.getByRole('img') })
  await expect(code).toBeVisible()
  await page.mouse.click(100, 100)
  await goOn()
  // A code that had been closed would still be visible while fading out. Only when no fade is
  // running does the next click prove that it stayed open.
  await expect(page.locator('.van-fade-leave-active')).toHaveCount(0)
  await code.click()
  await expect(code).toHaveCount(0)
})

test('the second of two quick taps takes no favourite back, and asks an anchor’s new follower nothing', async ({
  open,
  page,
  mall,
}) => {
  const { user, topic, live } = ApiTable
  const twice = async (path: string, name: RegExp) => {
    await go(page, path)
    await button(page, name).waitFor()
    await tapTwice(button(page, name))
  }
  await open('/', { as: 1 })
  await twice('/goods/detail?id=1', /收藏/)
  await expect(button(page, /已收藏/)).toBeEnabled()
  expect(mall.sent(user.favorite_remove)).toEqual([])
  // 已收藏 contains 收藏 as well, so the lookbehind leaves out the button of a topic that is already a
  // favourite.
  await twice('/live/topic?id=1', /(?<!已)收藏/)
  await expect(button(page, /已收藏/)).toBeEnabled()
  // One request for two taps; a second one would have taken the favourite back.
  expect(mall.sent(topic.favorite)).toHaveLength(1)
  await twice('/live/room?room_id=5201', /关注/)
  await expect(button(page, /已关注/)).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
  expect(mall.sent(live.follow_status)).toHaveLength(1)
})
