/*
 * Plays bargains through from the first cut to the purchase, with friends, lost answers, refusals
 * and expiry in between. The tests drive the page and then compare it with the mall's own records,
 * which some of them also change midway to act for friends or for passing time. Forced answers are
 * set up before the step that uses them. Two tests install a page clock, so that countdowns and
 * repeated requests can be moved on without waiting.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ApiTable, button, dialog, expect, go, rewrite, row, signIn, tap, test, toFront } from './app'

const { bargain } = ApiTable

/**
 * Returns the mall's own record, not a copy: tests push cuts into it and move its ends_at, and the
 * mall must see both.
 */
const bargainOf = ({ state }: Mall, id: number) => state.campaigns.bargains.find((each) => each.id === id)!
/**
 * Relies on bargains begun during a test getting ids above 100000; the prepared ones used here,
 * such as 4070 and 4075, lie below.
 */
const newBargains = ({ state }: Mall) => state.campaigns.bargains.filter(({ id }) => id > 100_000)

const closeDialog = (page: Page) => tap(page.getByRole('dialog', { name: '砍价结果' }), '关闭')

test('two friends cut a price, the owner buys at it, and all screens agree', async ({
  open,
  page,
  mall,
  friend,
}) => {
  test.slow()
  await open('/bargain/list', { as: 1 })
  await row(page, '手工黄油可颂').getByRole('link').click()
  // The double click must still begin one bargain, which the length of newBargains checks further
  // down.
  await button(page, '发起砍价').dblclick()
  const result = page.getByRole('dialog', { name: '砍价结果' })
  await expect(result).toContainText('你一出手就帮自己砍了')
  await expect(result).toContainText('11.76 元')
  await closeDialog(page)
  // 11.76 off leaves 30.24, so the goods started at 42.00. The price paid later is 12.60, so the
  // two friends take off 17.64 between them.
  await expect(page.getByText('￥30.24')).toBeVisible()
  expect(newBargains(mall)).toHaveLength(1)
  const { id } = newBargains(mall)[0]!

  for (const visitor of [45, 46]) {
    const phone = await friend(visitor, `/bargain/list?order_id=${id}&user_id=1`)
    await expect(phone.getByRole('dialog', { name: '砍价结果' })).toContainText('你帮 林小满 砍了')
    // Reloading opens the same invitation again. A visitor who has already helped gets no second
    // result, and the three cuts counted after the loop are the owner's and one from each friend.
    await phone.reload()
    await expect(button(phone, '我也要砍价')).toBeVisible()
    await expect(phone.getByRole('dialog')).toHaveCount(0)
    await phone.close()
  }
  expect(bargainOf(mall, id).cuts).toHaveLength(3)

  // The owner comes back from the app in which they were asked.
  await expect(button(page, '喊好友继续砍')).toBeVisible()
  // The owner's page still offers to call friends because it has not asked since they cut. The
  // return makes it ask, and at the lowest price the button goes.
  await toFront(page)
  await expect(button(page, '喊好友继续砍')).toHaveCount(0)
  await page.goBack()
  await page.goto('/#/bargain/mine')
  await expect(row(page, '手工黄油可颂')).toContainText('已砍到底价')
  await row(page, '手工黄油可颂').getByRole('link', { name: '立即购买' }).click()
  await expect(page.getByText('￥12.60').first()).toBeVisible()
  await tap(page, /^支付方式/)
  await page.getByRole('dialog').getByRole('button', { name: '余额支付' }).click()
  await tap(page, '提交')
  await tap(page, '确定')
  await expect(page).toHaveURL(/\/order\/list\?status=1/)

  // One Back from the orders lands on the row with the paid price, so the order form is no longer
  // in the history. The next Back reaches the goods, where a new bargain can begin.
  await page.goBack()
  await expect(row(page, '手工黄油可颂')).toContainText('已按￥12.60购买')
  await page.goBack()
  await expect(button(page, '发起砍价')).toBeVisible()
  await go(page, `/bargain/activity?order_id=${id}`)
  await expect(page.getByText('砍价成功')).toBeVisible()
  await expect(button(page, '去看更多砍价')).toBeVisible()
})

test('a cut counts once, and a lost answer leaves a way on', async ({ open, page, mall }) => {
  mall.force(bargain.help, 'unanswered')
  await open('/bargain/activity?order_id=4075', { as: 1 })
  await tap(page, '重新加载')
  await expect(page.getByText('苏木', { exact: true }).first()).toBeVisible()
  // The first request did its work although its answer never came, so loading again must not add a
  // second cut by member 1.
  expect(bargainOf(mall, 4075).cuts.filter(({ member_id }) => member_id === 1)).toHaveLength(1)

  mall.force(bargain.help, { code: 1, msg: '太多人在砍价了' })
  await page.reload()
  await expect(page.getByText('太多人在砍价了')).toBeVisible()
  await page.getByRole('button', { name: '看看能砍价的商品' }).click()
  await expect(page).toHaveURL(/\/bargain\/list/)
})

test('a bargain that was begun without an answer is found again', async ({ open, page, mall }) => {
  mall.force(bargain.start, 'unanswered')
  await open('/bargain/goods?goods_id=34', { as: 1 })
  // The patterns fix just the leading days and hours, since the smaller units run on while the
  // test does.
  await expect(page.getByText('距砍价开始')).toHaveText(/^距砍价开始 1天00：/)
  await go(page, '/bargain/goods?goods_id=24')
  await expect(page.getByText('距活动结束')).toHaveText(/^距活动结束 17：/)
  await tap(page, '发起砍价')
  await expect(page.getByRole('button', { name: '继续砍价' })).toBeVisible()
  // The start took effect without an answer. Finding that bargain again, instead of beginning
  // another, keeps the count at one.
  expect(newBargains(mall)).toHaveLength(1)
  await page.getByRole('button', { name: '继续砍价' }).click()
  await expect(page.getByRole('dialog', { name: '砍价结果' })).toContainText('你一出手就帮自己砍了')
})

test('who isn’t signed in cuts after the login', async ({ open, page, mall }) => {
  await open('/bargain/activity?order_id=4075')
  await signIn(page, '13800000001')
  await expect(page.getByRole('dialog', { name: '砍价结果' })).toContainText('你帮 苏木 砍了')
  expect(bargainOf(mall, 4075).cuts.at(-1)!.member_id).toBe(1)
})

test('the owner buys only with a tap on yes, at the price of the moment', async ({ open, page, mall }) => {
  await open('/bargain/mine', { as: 40 })
  await row(page, '水蜜桃').getByRole('link', { name: '继续砍价' }).click()
  await tap(page, '立即购买')
  await expect(dialog(page)).toBeVisible()
  // Back closes the question and leaves the screen where it was, hence the check of the address
  // afterwards.
  await page.goBack()
  await expect(dialog(page)).toBeHidden()
  await expect(page).toHaveURL(/\/bargain\/activity/)
  // Friends go on cutting, and the buyer is asked about the price of now.
  await expect(page.getByText('当前价')).toContainText('￥34.68')
  const { cuts } = bargainOf(mall, 4070)
  // Amounts are in hundredths: 468 takes 4.68 off 34.68 and gives 30.00. The page isn't told, so
  // the question can show the new price only by asking the mall on the tap.
  cuts.push({ ...cuts[0]!, member_id: 46, amount: 468 })
  await tap(page, '立即购买')
  await expect(dialog(page)).toContainText('￥30.00')
  await tap(page, '确定')
  await expect(button(page, /^支付方式/)).toBeVisible()
  await expect(page.getByText('￥30.00').first()).toBeVisible()

  // Meanwhile the time is over: nothing is sold any more.
  bargainOf(mall, 4070).ends_at = mall.state.now() - 1
  await tap(page, /^支付方式/)
  await page.getByRole('dialog').getByRole('button', { name: '货到付款' }).click()
  await tap(page, '提交')
  await expect(page.getByText('砍价已结束').first()).toBeVisible()
  expect(mall.state.orders.filter(({ id }) => id > 100_000)).toHaveLength(0)
})

test('further cuts come by a tap; an empty page folds them', async ({ open, page }) => {
  await open('/bargain/activity?order_id=4072', { as: 40 })
  const cuts = page.getByRole('listitem')
  await expect(cuts).toHaveCount(10)
  // A page brings ten cuts: 10, 20, then the last 4 make 24. One more tap gets an empty page,
  // after which 4 stay shown and the button goes.
  for (const count of [20, 24]) {
    await tap(page, /^查看更多/)
    await expect(cuts).toHaveCount(count)
  }
  await tap(page, /^查看更多/)
  await expect(cuts).toHaveCount(4)
  await expect(button(page, /^查看更多/)).toHaveCount(0)
})

test('the goods screen fetches all cuts, tells a failure once, and rests while it isn’t shown', async ({
  open,
  page,
  mall,
}) => {
  mall.force(bargain.goods_user, { code: 1, msg: '稍后再来' })
  await page.clock.install()
  // Turns the empty list that follows the last cuts into null, so fetching has to stop at null as
  // well.
  await rewrite(page, bargain.goods_user, (answer) => {
    const own = answer?.bargain_info
    if (own && !own.bargain_info.length) Object.assign(own, { bargain_info: null })
  })
  await open('/bargain/goods?goods_id=36', { as: 40 })
  await expect(page.getByText('稍后再来')).toBeVisible()
  const cuts = page.getByText('小刀一挥帮忙砍了')
  await expect(cuts).toHaveCount(10)
  await page.getByRole('button', { name: '继续砍价' }).click()
  await expect(page).toHaveURL(/\/bargain\/activity/)
  // The refused request stays the single one while the bargain's own screen is in front; the rest
  // follow after Back.
  expect(mall.sent(bargain.goods_user)).toHaveLength(1)
  await page.goBack()
  await expect(cuts).toHaveCount(24)
  const asked = () => mall.sent(bargain.goods_user).map(({ page: at }) => at)
  // The goods load again on return, and may overtake a page that was asked for before.
  await expect.poll(() => asked().slice(-3)).toEqual(['2', '3', '4'])
  await page.clock.runFor(3000)
  expect(asked().slice(-3)).toEqual(['2', '3', '4'])
})

test('a bargain’s row ends when the mall says so, while the others go on', async ({ open, page, mall }) => {
  await page.clock.install()
  bargainOf(mall, 4071).ends_at = mall.state.now() + 30_000
  await open('/bargain/mine', { as: 40 })
  await expect(row(page, '手工黄油可颂')).toContainText(/00：00：\d\d/)
  // 31 seconds exceed the 30 that were left, so the row's countdown runs out and the mall has to
  // be asked. The pattern below excludes 00 seconds, which a stuck countdown would show.
  await page.clock.fastForward(31_000)
  // The phone's clock is ahead of the mall's, which still sells at this price, and says for how long.
  await expect(row(page, '手工黄油可颂')).toContainText(/00：00：(?!00)\d\d.*立即购买/)
  // Now the mall's own time has reached the end, so the next answer closes this row while the
  // other one stays open.
  bargainOf(mall, 4071).ends_at = mall.state.now()
  await page.clock.fastForward(31_000)
  await expect(row(page, '手工黄油可颂')).toContainText('砍价结束')
  await expect(row(page, '水蜜桃')).toContainText('继续砍价')
})

test('a merchant’s goods is sold by the merchant, and under the mall’s name from its own screen', async ({
  open,
  page,
}) => {
  const TEA = 18
  await open(`/bargain/goods?goods_id=${TEA}`, { as: 1 })
  await tap(page, '发起砍价')
  await closeDialog(page)
  await tap(page, '立即购买')
  await tap(page, '确定')
  await expect(page.getByText('山野茶舍')).toBeVisible()
  await expect(page.getByText('￥120.96')).toBeVisible()

  // The same bargain is now bought from the goods screen instead of its own: the price stays
  // 120.96, but the seller shown changes.
  await go(page, `/bargain/goods?goods_id=${TEA}`)
  await tap(page, '立即购买')
  await expect(page.getByText('平台自营')).toBeVisible()
  await expect(page.getByText('￥120.96')).toBeVisible()
})

test('where the mall doesn’t say what is still to be cut, the bargain goes on', async ({ open, page }) => {
  // A missing left_price must not be read as zero, because zero would mean that the lowest price
  // is reached.
  await rewrite(page, bargain.order_list, ({ list }) =>
    list.forEach((bargained) => Object.assign(bargained, { left_price: undefined })),
  )
  await open('/bargain/mine', { as: 40 })
  await expect(row(page, '水蜜桃')).toContainText('继续砍价')
  await expect(page.getByText('已砍到底价')).toHaveCount(0)
})
