/*
 * Plays group buying in a browser from opening or joining a group to payment, refund, review and
 * search. The page is worked through its buttons, while the tests reach into the mall's state to
 * seat strangers, move its clock or read orders and money, and change or hold up answers on their
 * way. A group made here is one object shared by test and mall, so a change on either side shows
 * on the other. Money and orders are read after a visible sign on the page, since assertions on
 * plain values are not retried.
 */
import { stranger } from '../demo/campaigns/group/state/groups'
import type { Mall } from '../demo/mall'
import { combinationsOf } from '../src/goods/sku'
import type { DataOf } from '../src/shell/api/entry'
import { listOf } from '../src/shell/utils'
import {
  ApiTable,
  button,
  changesIn,
  dialog,
  expect,
  go,
  pass,
  payBy,
  rewrite,
  row,
  signIn,
  tab,
  tap,
  test,
  toFront,
} from './app'

const { group } = ApiTable

/** Apples for two, at 80 percent of 39.90, and 2 less for who leads the group. */
const apples = { gid: 1, price: 31.92 }
const member = (mall: Mall, id: number) => mall.state.members.find((each) => each.id === id)!
/**
 * Orders that are there from the start have low ids, such as 4001, and would spoil the counts.
 */
const groupOrders = (mall: Mall) =>
  mall.state.orders.filter(({ id, kind }) => kind === 'PINTUAN' && id > 100_000)
/** A group of strangers for a goods. */
function openGroup({ state }: Mall, goods_id: number, group_num: number, seats: number, ends_in = 3_600_000) {
  // ends_in is in milliseconds, an hour unless told otherwise. The object pushed to the list is
  // also the one returned, so a test can later read its seats or change its fields in the mall
  // itself.
  const oid = state.newId()
  const ends_at = state.now() + ends_in
  const people = Array.from({ length: seats }, (_, at) => stranger(at))
  const opened = { oid, goods_id, size: 0, group_num, ends_at, fail: 0 as const, seats: people }
  state.group.list.push(opened)
  return opened
}
/**
 * With a parent_id of 0 the purchase opens a new group; with the oid of a group it joins that one,
 * as GROUP_BUY_C.
 */
const checkout = (goods_id: number, parent_id = 0) =>
  `/pt/submit?goods_info=${JSON.stringify({
    goods_id,
    attr: [{ attr_group_id: 1, attr_id: 1 }],
    num: 1,
    type: parent_id ? 'GROUP_BUY_C' : 'GROUP_BUY',
    deliver_type: 3,
    group_id: 0,
    parent_id,
  })}`

test('one opens a group, another joins by its link, and both get their parcel', async ({
  open,
  page,
  mall,
  friend,
}) => {
  test.slow()
  const { state } = mall
  let ahead = 0
  // The function reads the variable at each call, so raising ahead later moves the mall's clock.
  state.now = () => Date.now() + ahead

  await open(`/pt/goods?gid=${apples.gid}`, { as: 40 })
  // The first tap opens the picker, the second is refused for want of a size, and the third goes
  // on to the checkout.
  await tap(page, /发起拼团/)
  await tap(page, /发起拼团/)
  await expect(page.getByText('请选择规格')).toBeVisible()
  await tap(page, '5斤装')
  await tap(page, /发起拼团/)
  await expect(page.getByText('-￥2')).toBeVisible()
  // 31.92 less the leader's 2 is 29.92, and 8 on top make 37.92. Out of a balance of 800 that
  // leaves 762.08.
  await expect(page.getByText('￥37.92')).toBeVisible()
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(page.getByText('还差1人成团')).toBeVisible()
  await expect(button(page, '邀请好友参团')).toBeVisible()
  expect(member(mall, 40).money).toBe(762.08)

  const [led] = groupOrders(mall)
  // The id of the leader's order serves as the oid in the link. The path is written differently
  // from the /pt/group of later tests, and has to lead to the group as well.
  const phone = await friend(1, `/pages/pt/group/details?oid=${led!.id}`)
  await tap(phone, '立即参团')
  await tap(phone, '10斤礼盒')
  await tap(phone, '确认')
  await payBy(phone, '余额支付')
  await tap(phone, '提交')
  await expect(phone.getByText('拼团成功')).toBeVisible()
  await phone.close()

  // Both are set before the list is opened, so that it already shows the parcel as under way and
  // lets its receipt be confirmed.
  state.merchantAtWork = true
  ahead = 60_000
  await go(page, '/pt/orders?status=2')
  const bought = row(page, led!.order_no)
  await expect(bought).toContainText('待收货')
  await bought.getByRole('link', { name: '订单详情' }).click()
  await tap(page, '确认收货')
  await tap(page, '确认')
  await page.goBack()
  await bought.getByRole('link', { name: '评价' }).click()
  await page.getByLabel('评价内容').fill('两个人分着吃正好')
  await tap(page, '提交')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/\/pt\/orders\?status=2/)
  // An order is reviewed once, so the link must be gone when the list is back.
  await expect(bought.getByRole('link', { name: '评价' })).toHaveCount(0)
  await go(page, `/pt/comments?id=${apples.gid}`)
  await expect(page.getByText('两个人分着吃正好')).toBeVisible()
})

test('a group that lapses gives the money back', async ({ open, page, mall }) => {
  const { state } = mall
  let ahead = 0
  state.now = () => Date.now() + ahead
  await open(checkout(26), { as: 40 })
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(page.getByText('还差2人成团')).toBeVisible()
  const paid = member(mall, 40).money
  // The leader of this group pays 70.20 out of 800; the refund below has to bring back exactly
  // that.
  expect(paid).toBe(729.8)

  // 25 hours carry the mall past the end of the group, which is still two people short.
  ahead = 25 * 3_600_000
  await go(page, '/pt/orders?status=3')
  await row(page, groupOrders(mall)[0]!.order_no).getByRole('link', { name: '查看拼团' }).click()
  await expect(page.getByText('拼团未成功')).toBeVisible()
  expect(member(mall, 40).money).toBe(800)
  await page.getByRole('link', { name: '一键开团' }).or(button(page, '一键开团')).click()
  // The pattern ends after the goods' number, so an address that still carried the lapsed group's
  // oid would fail.
  await expect(page).toHaveURL(/\/pt\/goods\?gid=26$/)
})

test('a visitor signs in and goes on to the seat', async ({ open, page, mall }) => {
  // seats stays the mall's own array. Its length of 2 at the end proves that the visitor was
  // seated beside the stranger there, not just on the page.
  const { oid, seats } = openGroup(mall, 26, 3, 1)
  const friend = member(mall, 40)
  await open(`/pt/group?oid=${oid}`)
  await tap(page, '立即参团')
  await tap(page, '确认')
  await signIn(page, friend.mobile)
  await payBy(page, '货到付款')
  await tap(page, '提交')
  await expect(page.getByText('还差1人成团')).toBeVisible()
  // The page that it began on knows of the seat, too.
  await page.goBack()
  await expect(button(page, '邀请好友参团')).toBeVisible()
  expect(seats).toHaveLength(2)
})

test('whoever waits sees the end; of 500 clocks only the digits change', async ({ open, page, mall }) => {
  // The clock is installed before the page loads, so that the timers of the page run on it.
  await page.clock.install()
  const { oid } = openGroup(mall, 26, 3, 1)
  await open(`/pt/group?oid=${oid}`, { as: 40 })
  await expect(page.getByText('还差2人成团')).toBeVisible()
  // This is the full hour that openGroup grants by default, so the group ends while its page is
  // open.
  await pass(mall, page, 3_600_000)
  await expect(page.getByText('拼团未成功')).toBeVisible()

  // The first of them ends after 25 hours and the others a second apart, so none runs out during
  // the two seconds observed.
  for (let at = 0; at < 500; at++) openGroup(mall, 10, 3, 1, 90_000_000 + at * 1000)
  await go(page, '/pt/goods?gid=10')
  await tap(page, /^正在拼团/)
  await expect(page.getByRole('timer')).toHaveCount(501)
  // The sheet has opened.
  await expect(page.locator('[class*=enter-active]')).toHaveCount(0)
  // Recording starts once the transition is over; otherwise its changes would be counted along
  // with those of the clocks.
  const changes = await changesIn(page.locator('body'))
  await page.clock.runFor(2000)
  // The set has to hold digits and nothing else, so this fails on another kind of change, and also
  // if the clocks stand still.
  expect(new Set(await changes.jsonValue())).toEqual(new Set(['digits']))
})

test('a group that ends while the answer is on its way is not offered any more', async ({
  open,
  page,
  mall,
}) => {
  await page.clock.install()
  const opened = openGroup(mall, 26, 3, 1)
  await open('/pt/home', { as: 40 })
  // Waiting begins before the navigation, or the answer could go by unnoticed.
  const answers = page.waitForResponse(/group-info/)
  await page.route(
    /group-info/,
    async (route) => {
      // The answer is fetched while the group is open and handed over after its hour has passed.
      // It still says groupFail 0, so the page has to tell from the time that the group is over.
      const response = await route.fetch()
      await pass(mall, page, 3_600_000)
      await route.fulfill({ response })
    },
    { times: 1 },
  )
  await go(page, `/pt/group?oid=${opened.oid}`)
  expect((await (await answers).json()).data.groupFail).toBe(0)
  await expect(page.getByText('拼团未成功')).toBeVisible()
})

test('who doesn’t win gets the money back, and something on top', async ({ open, page, mall }) => {
  // The number of the group draws the winner: the first of its three members.
  const drawn = Object.assign(openGroup(mall, 24, 3, 2), { oid: 900_000 })
  // The oid was changed on the object that the mall holds, and before the checkout names it, so
  // both mean the same group. Member 40 takes the third and last seat.
  await open(checkout(24, drawn.oid), { as: 40 })
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(page.getByText('拼团成功')).toBeVisible()
  await go(page, '/pt/orders?status=3')
  await expect(row(page, '手工黄油可颂')).toContainText('未拼中，已退款')
  // The whole price is back, which makes 800, and 3.36 comes on top.
  expect(member(mall, 40).money).toBe(803.36)
})

test('the picker prices what is bought: in a group of each size, or alone', async ({ open, page, mall }) => {
  await open('/pt/goods?gid=1&group_checked=11', { as: 40 })
  await tap(page, /发起拼团/)
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  // group_checked=11 in the address chooses the group of four beforehand. No price is asked for
  // until a size of the goods is chosen, so the page still speaks of two people.
  await expect(button(picker, '4人团')).toHaveAttribute('aria-pressed', 'true')
  expect(mall.sent(group.goods_attr_info)).toHaveLength(0)
  await expect(page.getByText('2人拼', { exact: true })).toBeVisible()
  await tap(picker, '5斤装')
  // 39.90 at 70 percent is 27.93 in a group of four. For two it is 31.92, which saves 7.98.
  await expect(picker).toContainText('￥27.93')
  await expect(page.getByText('4人拼', { exact: true })).toBeVisible()
  // What a group saves is known for the price that the goods came with.
  await expect(page.getByText('拼团立省')).toBeHidden()
  await tap(picker, '2人团')
  await expect(picker).toContainText('￥31.92')
  await expect(page.getByText('拼团立省￥7.98')).toBeVisible()
  await tap(picker, '增加')
  await tap(picker, '增加')
  // One request for each size of group, and none for raising the number twice. The goods' usual
  // group of two goes by group_id 0.
  expect(mall.sent(group.goods_attr_info)).toEqual([
    { goods_id: '1', group_id: '11', attr_list: '[101]', group_checked: '11', type: '' },
    { goods_id: '1', group_id: '0', attr_list: '[101]', group_checked: '0', type: '' },
  ])

  // The other button only switches over; its sizes are gone, and so is the group's price.
  await tap(page, /单独购买/)
  await expect(picker).toContainText('￥39.90')
  await expect(button(picker, '4人团')).toHaveCount(0)
  // The number stands at 3 by now. Tapping the size again brings the stock that the mall has just
  // been given, so 3 are refused and 2 go through.
  mall.state.goods[0]!.combinations[0]!.num = 2
  await tap(picker, '5斤装')
  await tap(picker, '5斤装')
  await expect(picker).toContainText('库存2件')
  await tap(page, /单独购买/)
  await expect(page.getByText('商品库存不足')).toBeVisible()
  await tap(picker, '减少')
  await tap(page, /单独购买/)
  await expect(page).toHaveURL(/pt\/submit/)
  // The preview may be requested only after the address has changed, hence the poll. goods_info
  // travels as JSON text and has to be parsed before it can be compared.
  await expect.poll(() => mall.sent(group.submit_preview)).toHaveLength(1)
  expect(JSON.parse(String(mall.sent(group.submit_preview)[0]!.goods_info))).toMatchObject({
    goods_id: 1,
    num: 2,
    type: 'ONLY_BUY',
    group_id: 0,
    parent_id: 0,
  })
})

/**
 * Each entry edits the mall's answer in place and takes one thing away; the loop below makes a
 * test of its own from each.
 */
const otherGoods: [what: string, change: (answer: DataOf<typeof group.detail>) => unknown][] = [
  ['a stock of its own', ({ info }) => Object.assign(info, { num: 0, attr: [] })],
  ['further sizes', (answer) => Object.assign(answer, { attr_group_num: [] })],
  ['a list of sizes', ({ attr_group_num }) => Object.assign(attr_group_num, { attr_list: null })],
]
for (const [what, change] of otherGoods)
  test(`a goods without ${what} is sold in groups`, async ({ open, page }) => {
    await rewrite(page, group.detail, change)
    await open('/pt/goods?gid=26', { as: 40 })
    await tap(page, /发起拼团/)
    // The stock has to be above zero even where the answer says num 0, and the next tap must reach
    // the checkout without asking for a size.
    await expect(page.getByRole('dialog', { name: '选择规格和数量' })).toContainText(/库存[1-9]/)
    await tap(page, /发起拼团/)
    await expect(page).toHaveURL(/pt\/submit/)
  })

test('how often a goods was sold in groups stands there under either name', async ({ open, page }) => {
  // A field set to undefined drops out when the answer becomes JSON, so sales is really absent and
  // virtual_sales has to take its place.
  await rewrite(page, group.detail, ({ info }) =>
    Object.assign(info, { sales: undefined, virtual_sales: '128', unit: '件' }),
  )
  await open('/pt/goods?gid=26', { as: 40 })
  await expect(page.getByText(/^已团/)).toHaveText('已团128件')
})

test('what the goods has sold out can still be chosen for a group', async ({ open, page }) => {
  await rewrite(page, group.detail, ({ info }) => {
    // The total and every combination are set to zero, so a stock above zero in the picker can't
    // come from this answer.
    info.num = 0
    info.attr = combinationsOf(info).map((row) => ({ ...row, num: 0 }))
  })
  await open('/pt/goods?gid=21', { as: 40 })
  await tap(page, /发起拼团/)
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  // Nothing is chosen yet, so the tap is refused with the name of the attribute that is missing.
  await tap(page, /发起拼团/)
  await expect(page.getByText('请选择研磨', { exact: true })).toBeVisible()
  await tap(picker, '不磨')
  await tap(picker, '454g')
  await expect(picker).toContainText(/库存[1-9]/)
  await tap(page, /发起拼团/)
  await expect(page).toHaveURL(/pt\/submit/)
})

test('from an open group’s link whatever is bought joins it', async ({ open, page, mall }) => {
  const { oid } = openGroup(mall, 26, 3, 1)
  await open(`/pt/goods?gid=26&oid=${oid}`, { as: 40 })
  await tap(page, /立即参团/)
  // The oid in the address has settled the size of the group, so there is none to choose; the
  // purchase carries the oid on as its parent_id.
  await expect(button(page, '3人团')).toHaveCount(0)
  await tap(page, /立即参团/)
  await expect(page).toHaveURL(/pt\/submit/)
  await expect.poll(() => mall.sent(group.submit_preview)).toHaveLength(1)
  expect(JSON.parse(String(mall.sent(group.submit_preview)[0]!.goods_info))).toMatchObject({
    type: 'GROUP_BUY_C',
    parent_id: oid,
  })
})

test('friends join a group whose goods has no stock of its own', async ({ open, page, mall }) => {
  await rewrite(page, group.group_info, ({ goods }) => Object.assign(goods, { num: '0' }))
  await open(`/pt/group?oid=${openGroup(mall, 26, 3, 1).oid}`, { as: 40 })
  const picker = page.getByRole('dialog', { name: '选择规格和数量' })
  await tap(page, '立即参团')
  await expect(picker).toContainText(/库存[1-9]/)
  // Whoever comes back from another app finds the panel as it was.
  await toFront(page)
  // The first request belongs to opening the panel, the second to the return. The panel must stay
  // open and show its stock after both.
  await expect.poll(() => mall.sent(group.goods_attr_info)).toHaveLength(2)
  await expect(picker).toContainText(/库存[1-9]/)
  await tap(picker, '确认')
  await expect(page).toHaveURL(/pt\/submit/)

  await go(page, `/pt/group?oid=${openGroup(mall, 21, 5, 2).oid}`)
  await expect(page.getByText('还差3人成团')).toBeVisible()
  await tap(page, '立即参团')
  // Goods 26 could be confirmed straight away; this one has attributes to choose, and the panel
  // names one that is missing.
  await tap(picker, '确认')
  await expect(page.getByText('请选择研磨', { exact: true })).toBeVisible()
})

test('a seat wants a complete choice, and a refused price closes the group', async ({ open, page, mall }) => {
  await open('/pt/home', { as: 40 })
  await go(page, `/pt/group?oid=${openGroup(mall, 10, 2, 1).oid}`)
  await tap(page, '立即参团')
  // Starting from 1, three taps would make 4, but the limit holds the number at 3.
  for (let more = 0; more < 3; more++) await tap(page, '增加')
  await expect(page.getByText('每单限购3件')).toBeVisible()
  await expect(page.getByLabel('购买数量')).toHaveValue('3')

  // Back closes the panel, so its number field is no longer in sight before the next group is
  // opened.
  await page.goBack()
  await expect(page.getByLabel('购买数量')).toBeHidden()
  await go(page, `/pt/group?oid=${openGroup(mall, 21, 5, 2).oid}`)
  await expect(page.getByText('还差3人成团')).toBeVisible()
  await tap(page, '立即参团')
  await tap(page, '不磨')
  // A second tap on a chosen value leaves it chosen; it doesn't switch it off.
  await tap(page, '不磨')
  await expect(button(page, '不磨')).toHaveAttribute('aria-pressed', 'true')
  await tap(page, '确认')
  await expect(page.getByText('请选择净含量')).toBeVisible()
  expect(mall.sent(group.goods_attr_info)).toHaveLength(0)
  // Set before the tap that completes the choice, because that tap sends the first price request.
  // Once the refusal is acknowledged, the page of the group is left.
  mall.force(group.goods_attr_info, { code: 1, msg: '活动已结束' })
  await tap(page, '227g')
  await expect(dialog(page).last()).toContainText('活动已结束')
  await tap(page, '我知道了')
  await expect(page.getByText('还差3人成团')).toHaveCount(0)
})

test('one order, one charge, one seat, whatever gets lost or tapped twice', async ({ open, page, mall }) => {
  const contested = openGroup(mall, 26, 3, 1)
  await open(checkout(26, contested.oid), { as: 40 })
  await tap(page, '提交')
  await expect(page.getByRole('dialog', { name: '请选择支付方式' })).toBeVisible()
  await page.getByRole('dialog').getByRole('button', { name: '余额支付' }).click()
  // A refused submission leaves no order behind, and the same page can submit again.
  mall.force(group.submit, { code: 1, msg: '活动太火爆，请稍后再试' })
  await tap(page, '提交')
  await expect(page.getByText('活动太火爆，请稍后再试')).toBeVisible()
  expect(groupOrders(mall)).toHaveLength(0)

  // Here the mall does its work and only the answer gets lost, so the money has already gone when
  // 继续支付 is tapped. Paying on must neither charge nor seat anybody twice, and the double click
  // must not make a second order. One charge is 71.20, which leaves 728.80; whoever opens such a
  // group pays 70.20.
  mall.force(group.app_pay_data, 'unanswered')
  await button(page, '提交').dblclick()
  await expect(page.getByText('出现错误', { exact: true })).toBeVisible()
  await tap(page, '继续支付')
  await expect(page.getByText('还差1人成团')).toBeVisible()
  expect(groupOrders(mall)).toHaveLength(1)
  expect(contested.seats).toHaveLength(2)
  expect(member(mall, 40).money).toBe(728.8)

  // A lost answer to the submission: the list tells that there is an order.
  mall.force(group.submit, 'unanswered')
  await go(page, checkout(10))
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(page).toHaveURL(/\/pt\/orders\?status=0/)
  await expect(row(page, '阳光玫瑰')).toBeVisible()
  expect(groupOrders(mall)).toHaveLength(2)
})

test('what is collected costs no parcel, and waits for somebody who can be called', async ({
  open,
  page,
  mall,
}) => {
  await open(checkout(26), { as: 40 })
  await expect(page.getByText('运费')).toBeVisible()
  await tab(page, '到店自提').click()
  await expect(page.getByText('运费')).toHaveCount(0)
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(page.getByText('请选择门店').last()).toBeVisible()
  await tap(page, /^门店信息/)
  await page.getByRole('dialog', { name: '请选择自提门店' }).getByRole('button').first().click()
  await page.getByLabel('联系电话').fill('1380000')
  await tap(page, '提交')
  await expect(page.getByText('手机号格式不正确')).toBeVisible()
  // Spaces in the number are accepted, and the submission below carries them as typed.
  await page.getByLabel('联系电话').fill('138 0000 0040')
  await tap(page, '提交')
  await expect(page.getByText('还差2人成团')).toBeVisible()
  const [order] = groupOrders(mall)
  // pay_price is in cents, so 7020 is 70.20, while a member's money is kept with decimals.
  expect(order).toMatchObject({ delivery: 'shop', pay_price: 7020 })
  // The list has to match in length, too: the attempts without a shop and with a short number
  // never reached the mall.
  expect(mall.sent(group.submit)).toMatchObject([
    { offline: '2', address_name: '罗一鸣', address_mobile: '138 0000 0040', order_origin: '2' },
  ])
})

test('goods that stand beside the purchase’s amounts are named', async ({ open, page }) => {
  await rewrite(page, group.submit_preview, (preview) => {
    // The full lines move to goods_list and list keeps bare prices, so the name on the page can
    // only come from goods_list.
    const lines = listOf(preview.list)
    const amounts = lines.map(({ level_price }) => ({ level_price }))
    Object.assign(preview, { goods_list: lines, list: amounts })
  })
  await open(checkout(26), { as: 40 })
  await tab(page, '到店自提').click()
  await expect(page.getByText('每日坚果')).toBeVisible()
  await expect(page.getByText('￥70.20').last()).toBeVisible()
})

test('what a preview leaves out keeps nobody from collecting, and costs nobody anything', async ({
  open,
  page,
  mall,
}) => {
  await rewrite(page, group.submit_preview, (preview) => {
    // One shop stands beside an empty shop_list, so there is nothing to pick and submitting must
    // not ask for a shop. With level_price gone as well, the amount has to be found elsewhere in
    // the preview and still be 70.20.
    const [shop] = listOf(preview.shop_list)
    Object.assign(preview, { shop, shop_list: [], goods_info: [], level_price: undefined })
  })
  await open(checkout(26), { as: 40 })
  await tab(page, '到店自提').click()
  await expect(page.getByText('￥70.20').last()).toBeVisible()
  await payBy(page, '余额支付')
  await tap(page, '提交')
  await expect(page.getByText('还差2人成团')).toBeVisible()
  expect(groupOrders(mall)).toMatchObject([{ delivery: 'shop', pay_price: 7020 }])
})

test('paying through the phone asks for the channel first, and ends on the list', async ({
  open,
  page,
  mall,
}) => {
  const endings = [
    { pay: 'paid', channel: '微信支付', row: '线上支付', status: 1 },
    { pay: 'cancelled', channel: '支付宝支付', row: '支付宝支付', status: 0 },
  ] as const
  for (const { pay, channel, row: way, status } of endings) {
    // Leaving for a blank page makes the next open load the app anew, with the other ending for
    // its payment.
    await page.goto('about:blank')
    await open(checkout(26), { as: 40, on: { phone: 'app', pay } })
    await payBy(page, '线上支付')
    // Back drops the question about the channel, and the payment way with it: the button asks for
    // a choice again.
    await page.goBack()
    await expect(dialog(page)).toHaveCount(0)
    await expect(button(page, /^支付方式/)).toContainText('请选择')
    await payBy(page, '线上支付')
    await tap(dialog(page).filter({ hasText: '选择线上支付方式' }), channel)
    await expect(button(page, /^支付方式/)).toContainText(way)
    await tap(page, '提交')
    // Only the cancelled payment, with status 0, leaves a message that has to be closed.
    if (!status) await tap(page, '我知道了')
    await expect(page).toHaveURL(new RegExp(`/pt/orders\\?status=${status}`))
  }
  // Both rounds use the same mall, so it holds two orders by now: the paid one, then the cancelled
  // one.
  expect(groupOrders(mall).map(({ is_pay }) => is_pay)).toEqual([1, 0])
})

test('who is too late for the last seat is not charged', async ({ open, page, mall }) => {
  const last = openGroup(mall, 26, 3, 2)
  await open(checkout(26, last.oid), { as: 40, on: { phone: 'app', pay: 'paid' } })
  await payBy(page, '余额支付')
  // Unlike an unanswered request, a lost one has no effect in the mall: the order exists, but it
  // is neither paid nor seated. That gives a stranger time to take the third seat.
  mall.force(group.app_pay_data, 'lost')
  await tap(page, '提交')
  await expect(page.getByText('出现错误', { exact: true })).toBeVisible()
  // This writes to the group that the mall holds, so the next attempt to pay already meets a full
  // group.
  Object.assign(last, { seats: [...last.seats, stranger(5)], fail: 2 })
  await tap(page, '继续支付')
  await expect(dialog(page)).toContainText('该团已满员')
  await tap(page, '确认')
  await expect(page).toHaveURL(/\/pt\/orders\?status=0/)
  expect(member(mall, 40).money).toBe(800)

  await go(page, checkout(26, last.oid))
  await expect(dialog(page)).toContainText('该团已满员')
  await tap(page, '返回')
  // Going back from a full group's checkout leads to the orders, with the unpaid ones selected.
  await expect(tab(page, '待付款')).toHaveAttribute('aria-selected', 'true')
})

test('an open order is cancelled by "是" alone, and paid in the way that was chosen', async ({
  open,
  page,
  mall,
}) => {
  await open('/pt/home', { as: 40, on: { phone: 'app', pay: 'paid' } })
  await go(page, '/pt/orders')
  const unpaid = row(page, '高山香蕉')
  // The pattern allows 20 to 29 minutes and whatever seconds, as the clock goes on while the page
  // is read.
  await expect(unpaid.getByRole('timer')).toHaveText(/^00 天 00 时 2\d 分 \d\d 秒$/)
  // What isn't paid has no details to open.
  await expect(unpaid.getByRole('link')).toHaveCount(0)
  await expect(row(page, '耶加雪菲')).toContainText('拼团中，还差3人')
  await tap(unpaid, '付款')
  // Back closes a question and stays on the list. Neither Back nor 否 may send a revocation, which
  // the empty log below confirms.
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  await tab(page, '待付款').click()
  await tap(unpaid, '取消订单')
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  await tap(unpaid, '取消订单')
  await tap(page, '否')
  await expect(button(page, '否')).toHaveCount(0)
  expect(mall.sent(group.order.revoke)).toHaveLength(0)

  await tap(unpaid, '付款')
  await tap(page, '线上支付')
  await tap(page, '支付宝支付')
  await expect(tab(page, '拼团中')).toHaveAttribute('aria-selected', 'true')
  // There is one payment request although the choice of ways was opened twice, for the first time
  // it was left by Back.
  expect(mall.sent(group.app_pay_data)).toMatchObject([
    { order_id: '4001', pay_type: 'ALIPAY', condition: '2' },
  ])
  expect(mall.state.orders.find(({ id }) => id === 4001)).toMatchObject({ is_pay: 1, payment: 4 })

  await tab(page, '拼团成功').click()
  await tap(row(page, /自提|每日坚果/), '核销码')
  await expect(page.getByRole('dialog', { name: '核销二维码' })).toBeVisible()
  // A tap on the code closes it, so that the tabs can be reached again.
  await page.getByRole('dialog', { name: '核销二维码' }).click()
  await tab(page, '售后').click()
  await expect(row(page, '大芒果')).toContainText('等待处理')
  await row(page, '大芒果').getByRole('link').click()
  await expect(page).toHaveURL(/refund-detail\?id=4021&pageType=PINTUAN/)
})

test('the home goes on after its first rows, by category and by merchant', async ({ open, page, mall }) => {
  await open('/pt/home?mch_id=1', { as: 40 })
  await expect(page.getByRole('article')).toHaveCount(2)
  await go(page, '/pt/home')
  await expect(row(page, '氨基酸沐浴露')).toBeVisible()
  await tab(page, '茶饮咖啡').click()
  await expect(row(page, '耶加雪菲')).toBeVisible()
  await expect(row(page, '氨基酸沐浴露')).toHaveCount(0)
  await tab(page, '热销').click()
  await expect(row(page, '氨基酸沐浴露')).toBeVisible()
  // New rows make the page longer, so one scroll may not reach the end. The block is repeated
  // until the closing line shows, and the short timeout inside keeps each try brief.
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, document.body.scrollHeight))
    await expect(page.getByText('- 没有更多了 -')).toBeVisible({ timeout: 500 })
  }).toPass()
  // As many rows as the mall has offers: a page fetched twice or skipped would change the count.
  await expect(page.getByRole('article')).toHaveCount(mall.state.group.offers.length)
  const asked = mall.sent(group.goods_list).map(({ page: at, mch_id, cid }) => [at, cid, mch_id])
  // The first rows come with the home itself, so the list is asked from page 2 on, and this
  // request still keeps to merchant 1.
  expect(asked[0]).toEqual(['2', '0', '1'])
})

test('the home is there for malls that call its categories otherwise', async ({ open, page }) => {
  // The categories move to cat, and cat_list disappears from the JSON, so the tabs can only be
  // built from the other name.
  await rewrite(page, group.index, (home) => Object.assign(home, { cat: home.cat_list, cat_list: undefined }))
  await open('/pt/home', { as: 40 })
  await expect(tab(page, '茶饮咖啡')).toBeVisible()
  await expect(row(page, '氨基酸沐浴露')).toBeVisible()
})

test('a goods without reviews closes their screen', async ({ open, page, mall }) => {
  await open('/pt/goods?gid=2', { as: 40 })
  // This goods is sold in groups only, so the button for buying it alone must be missing.
  await expect(page.getByRole('button', { name: /单独购买/ })).toHaveCount(0)
  await tap(page, /^宝贝评价/)
  await expect(page.getByText('暂无评价').last()).toBeVisible()
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/pt\/goods\?gid=2/)
  await go(page, '/pt/comments?id=1')
  await expect(page.getByText('规格:10斤礼盒').first()).toBeVisible()
  await page.getByRole('article').last().scrollIntoViewIfNeeded()
  // The first request was for the goods without reviews. The other two are pages 1 and 2 of goods
  // 1, the second of them brought by scrolling to the last review.
  await expect.poll(() => mall.sent(group.comment_list).map(({ p }) => p)).toEqual(['1', '1', '2'])
})

test('a search remembers its keywords, and shows them while somebody types', async ({ open, page, mall }) => {
  await open('/pt/home', { as: 40 })
  await page.getByRole('link', { name: '搜索' }).click()
  const keyword = page.getByLabel('关键词')
  // A keyword of blanks counts as empty: it brings a message and, as the log below shows, no
  // request.
  await keyword.fill('   ')
  await keyword.press('Enter')
  await expect(page.getByText('请输入搜索关键词')).toBeVisible()

  await keyword.fill(' 火箭 ')
  await keyword.press('Enter')
  await expect(page.getByText('没有找到拼团商品')).toBeVisible()
  await keyword.fill('苹果')
  await keyword.press('Enter')
  await expect(row(page, '红富士')).toContainText('正在拼团')
  // The blanks around a keyword are cut off before it is sent.
  expect(mall.sent(group.search).map((sent) => sent.keyword)).toEqual(['火箭', '苹果'])

  // Focus swaps the results for the history and blur brings them back, so the results are hidden
  // meanwhile and not lost.
  await keyword.focus()
  await expect(row(page, '红富士')).toBeHidden()
  await expect(button(page, '火箭')).toBeVisible()
  await keyword.blur()
  await expect(row(page, '红富士')).toBeVisible()
  await keyword.focus()
  await tap(page, '清空搜索历史')
  await expect(button(page, '火箭')).toHaveCount(0)
  await tap(page, '取消')
  await expect(page).toHaveURL(/pt\/home/)
})

test('a link to one order shows it among all others', async ({ open, page, mall }) => {
  for (const [path, entry] of [
    ['/pt/orders', group.order.list],
    ['/miaosha/orders', ApiTable.miaosha.order_list],
  ] as const) {
    // Both lists are opened with the id of the same group order.
    const { id } = mall.state.orders.find(({ kind, member_id }) => member_id === 40 && kind === 'PINTUAN')!
    await open(`${path}?order_id=${id}`, { as: 40 })
    await expect.poll(() => mall.sent(entry).length).toBe(1)
    await expect(page.getByRole('article').nth(1)).toBeVisible()
    // The id stays out of the request, so the mall answers with the other orders as well; a second
    // row above proves it.
    expect(mall.sent(entry)[0]).not.toHaveProperty('order_id')
  }
})
