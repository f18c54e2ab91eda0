/*
 * Walks a browser through the detail pages of ordinary, group-buy and flash-sale orders and the
 * steps taken from them, such as cancelling, confirming receipt and asking for money back.
 * `mall.state` holds the orders behind the pages, `mall.force` sets the answer of an API entry,
 * and `mall.sent` tells what was requested. A forced answer has to be in place before the click or
 * navigation that asks for it. Some tests change the mall while a page stays open, to see that the
 * page catches up.
 */
import { receiveOrder, sendOrder } from '../demo/mall/state/orderLife'
import { expireLogin } from '../demo/mall/state/people'
import { ApiTable, button, dialog, expect, go, rewrite, signIn, tap, test } from './app'

/** Has orders in every state. */
const as = 6
const { order, group, miaosha, user } = ApiTable

test('every order of the mall opens, each with what belongs to it', async ({ open, page, mall }) => {
  // Twelve orders are opened one after another, so the test gets three times the usual timeout.
  test.slow()
  await open('/order/list', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  const texts: Record<number, string[]> = {
    101: ['待付款', '应付款'],
    104: ['优惠券优惠', '积分抵扣', '会员折扣', '商家留言', '取消订单'],
    105: ['门店名称：', '提货人：'],
    107: ['退款申请中'],
    108: ['已取消'],
    109: ['申请售后'],
    111: ['同城配送：', '骑手电话：', '附加费'],
    112: ['UU配送：', '配送距离：'],
    114: ['商品卡抵扣'],
    115: ['团长优惠', '享受会员折扣'],
    116: ['到店付款'],
    151: ['已申请售后'],
  }
  // Integer keys are walked in ascending order, so the loop ends on 151 and order 116 has to be
  // opened again afterwards.
  for (const [id, expected] of Object.entries(texts)) {
    await page.evaluate((to) => void (location.hash = `#/order/detail?id=${to}`), id)
    const { order_no } = mall.state.orders.find((each) => each.id === Number(id))!
    // The order number shows that the page has moved on to this order; without it, a text left
    // over from the order before could satisfy the checks that follow.
    await expect(page.getByText(order_no)).toBeVisible()
    for (const text of expected) await expect(page.getByText(text).first(), `${id}: ${text}`).toBeVisible()
  }
  // What was paid at a counter has nothing to send, count or give back.
  await page.evaluate(() => void (location.hash = '#/order/detail?id=116'))
  // Awaited first, since the zero counts below would also hold on an empty page.
  await expect(page.getByText('到店付款')).toBeVisible()
  for (const text of ['收货人：', '商品数量', '运费', '申请售后'])
    await expect(page.getByText(text)).toHaveCount(0)
})

test('an order leads to its goods, its parcel and the right customer service', async ({ open, page }) => {
  await open('/order/detail?id=110', { as })
  await page.getByRole('button', { name: '复制' }).click()
  await expect(page.getByText('复制成功')).toBeVisible()
  const parcel = page.getByRole('link', { name: '快递公司：' })
  await expect(parcel).toHaveText('快递公司：速达快递运单号：SD10024200')
  await parcel.click()
  await expect(page).toHaveURL(/order\/express\?id=110/)
  await expect(page.getByText('物流状态：')).toContainText('运输中')
  await expect(page.getByRole('listitem').first()).toContainText('已揽收')
  await page.goBack()
  await page.getByRole('link', { name: '正山小种' }).click()
  await expect(page).toHaveURL(/goods\/detail\?id=19/)
  await page.goBack()
  await page.getByRole('button', { name: '联系客服' }).click()
  await expect(page).toHaveURL(/to_user_id=mch_1_1&/)
  expect(decodeURIComponent(page.url())).toContain('back=/order/detail?id=110')
})

test('another id shows another order, and nothing of one that is refused', async ({ open, page }) => {
  await open('/order/detail?id=104', { as })
  await expect(page.getByText('手工黄油可颂')).toBeVisible()
  // The route stays the same and just the id changes, so the page itself has to let go of order
  // 104, although the refused id brings no goods to put in its place.
  await page.evaluate(() => location.replace('#/order/detail?id=9999'))
  await expect(page.getByText('手工黄油可颂')).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.evaluate(() => location.replace('#/order/detail?id=109'))
  await expect(page.getByText('城市双肩包')).toBeVisible()
})

test('orders and requests open whatever lists the mall leaves out', async ({ open, page }) => {
  const none = { goods_list: null, refund_pic_list: null, express_list: null, limit_time_ms: null, mch: [] }
  // `Object.assign` overwrites the answer in place and also adds those fields that it did not
  // have, so one set of nulls serves all four entries.
  const leaveOut = (data: object) => Object.assign(data, none)
  await rewrite(page, order.detail, leaveOut)
  await rewrite(page, miaosha.order_detail, leaveOut)
  await rewrite(page, group.order.detail, leaveOut)
  await rewrite(page, order.refund_detail, leaveOut)
  await open('/order/detail?id=109', { as })
  for (const [path, text] of [
    ['/order/detail?id=104', '下单时间：'],
    ['/order/ms-detail?id=301', '下单时间：'],
    ['/order/pt-detail?id=201', '下单时间：'],
    ['/order/refund-detail?id=162', '售后类型：'],
  ]) {
    await go(page, path!)
    // Three of the four pages show the same label, so without waiting for the address the order
    // before could pass for the next one.
    await page.waitForURL(`**${path}`)
    await expect(page.getByText(text!)).toBeVisible()
  }
})

test('what was lost on its way can be asked for again', async ({ open, page, mall }) => {
  // The refund page is opened by the id of an order's line, not by the id of the order.
  const line = mall.state.orders.find(({ id }) => id === 109)!.lines[0]!.id
  const cases = [
    ['/order/detail?id=109', order.detail],
    ['/order/express?id=109', order.express_detail],
    [`/order/refund?id=${line}`, order.refund_preview],
    ['/order/refund-detail?id=162', order.refund_detail],
    ['/order/comment?id=113', order.comment_preview],
  ] as const
  await open('/order/list?status=0', { as })
  for (const [path, entry] of cases) {
    await expect(page.getByRole('heading', { level: 1 })).toBeVisible()
    // The failure is set once a page with a heading stands and before the hash changes, so that it
    // falls on the load of the page under test. The click on 重新加载 then has to get a proper answer.
    mall.force(entry, 'lost')
    await page.evaluate((to) => void (location.hash = `#${to}`), path)
    await page.getByRole('button', { name: '重新加载' }).click()
    await expect(page.locator('main img').first()).toBeVisible()
    await expect(page.getByRole('button', { name: '重新加载' })).toHaveCount(0)
  }
})

test.describe("a courier's code", () => {
  const scanned = '/order/detail?id=111&confirm=1'

  test('confirms the delivery once the buyer says so, and goes on to where the mall says', async ({
    open,
    page,
    mall,
  }) => {
    // The visit starts on another page so that the step back at the end has a known goal: neither
    // the scanned order nor its question may remain in the history between that page and the list.
    await open('/order/rebate', { as })
    await expect(page.getByText('已释放金额')).toBeVisible()
    await page.evaluate((to) => void (location.hash = `#${to}`), scanned)
    // The second click of the pair must not confirm again; the list of sent requests at the end
    // holds exactly one entry.
    await button(page, '是').dblclick()
    await expect(page.getByText('确认收货成功')).toBeVisible()
    await page.getByRole('button', { name: '确认' }).click()
    await expect(page.getByRole('tab', { name: '已完成' })).toHaveAttribute('aria-selected', 'true')
    await page.goBack()
    await expect(page).toHaveURL(/rebate/)
    expect(mall.sent(user.deliver_order_confirm)).toEqual([{ order_id: '111' }])
  })

  test('is no more than a link until the buyer has seen the order and said yes', async ({
    open,
    page,
    mall,
  }) => {
    const asked = dialog(page).filter({ hasText: '确认已收到这个订单的商品吗？' })
    await open(scanned, { as })
    await expect(page.getByText('配送中')).toBeVisible()
    await expect(asked).toBeVisible()
    // One step back closes the question and leaves the order in place, so the open question takes
    // up a history step of its own.
    await page.goBack()
    await expect(asked).toBeHidden()
    await expect(page.getByText('配送中')).toBeVisible()
    await go(page, '/order/rebate')
    await expect(page.getByText('已释放金额')).toBeVisible()
    await go(page, scanned)
    await tap(asked, '否')
    await expect(asked).toBeHidden()
    // After 否 a reload of the page must not bring the question back, whereas opening the scanned
    // link anew, as above, does ask again.
    await page.reload()
    await expect(page.getByText('配送中')).toBeVisible()
    await expect(asked).toBeHidden()
    expect(mall.sent(user.deliver_order_confirm)).toEqual([])
  })

  test('counts also for who may not see the order, or does not yet', async ({ open, page, mall }) => {
    // The second answer is a promise that never settles, so the order stays on its way for good.
    // The question must appear in both rounds and may not wait for the order.
    for (const answer of [{ code: 1, msg: '订单不存在' }, new Promise<void>(() => {})]) {
      mall.force(order.detail, answer)
      await open(scanned, { as })
      await tap(page, '是')
      await expect(dialog(page)).toContainText('确认收货')
      await page.reload()
    }
    // One confirmation per round, which also shows that neither the refusal nor the endless wait
    // kept the yes from being sent.
    expect(mall.sent(user.deliver_order_confirm)).toHaveLength(2)
  })

  for (const [how, answer, text] of [
    ['lost', 'lost', '未能确认收货'],
    ['refused', { code: 1, msg: '订单已确认收货' }, '订单已确认收货'],
  ] as const) {
    test(`${how}: the order itself tells the truth`, async ({ open, page, mall }) => {
      mall.force(user.deliver_order_confirm, answer)
      await open(scanned, { as })
      await tap(page, '是')
      await expect(page.getByText(text)).toBeVisible()
      await dialog(page).getByRole('button').click()
      await expect(page.getByText('配送中')).toBeVisible()
      // The `$` makes sure that `confirm=1` has left the address. The order is still 配送中, and its
      // address no longer carries the question with it.
      await expect(page).toHaveURL(/detail\?id=111$/)
      expect(mall.sent(user.deliver_order_confirm)).toHaveLength(1)
    })
  }
})

/** Whole seconds, as the deadlines of groups are. */
const now = Math.floor(Date.now() / 1000) * 1000

test('a forming group counts down to its deadline and leads to the group', async ({ open, page, mall }) => {
  // Worked through: 30 hours less the 120 seconds up to the pause and the 2 seconds run after it
  // leave 29:57:58. The whole day is left out, which gives 05时 57分 58秒; the pattern also accepts
  // 59, in case the display is one tick behind.
  mall.state.orders.find(({ id }) => id === 201)!.group!.ends_at = now + 30 * 3_600_000
  // The clock is replaced before the page opens, so that the page's timers run on it from the
  // start.
  await page.clock.install({ time: now })
  await open('/order/pt-detail?id=201', { as })
  const left = page.getByRole('timer')
  await expect(left).toBeVisible()
  await page.clock.pauseAt(now + 120_000)
  await page.clock.runFor(2000)
  await expect(left).toHaveText(/^05时 57分 5[89]秒/)
  await expect(page.getByRole('link', { name: '查看拼团' })).toHaveAttribute('href', /oid=201/)
})

test('a group-buy order is received without a question, and a lost answer is told', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  const wanted = state.orders.find(({ id }) => id === 202)!
  await open('/order/pt-detail?id=202', { as })
  await expect(page.getByText('请等待发货')).toBeVisible()
  mall.force(group.order.revoke, { code: 1, msg: '商家正在打包' })
  // The mall moves on behind the open page, which still offers 取消订单. After the refusal the page
  // has to fetch the order again, or the 确认收货 button needed below would not appear.
  sendOrder(state, wanted)
  await page.getByRole('button', { name: '取消订单' }).click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(page.getByText('商家正在打包')).toBeVisible()
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await expect(dialog(page)).toHaveCount(0)

  // Here the mall carries out the confirmation and just the reply goes missing: the page reports a
  // network error, yet the order it loads afterwards is complete. With 'lost', as used for the
  // courier's code, the order stays as it was.
  mall.force(group.order.confirm, 'unanswered')
  await page.getByRole('button', { name: '确认收货' }).click()
  await expect(page.getByText('网络异常')).toBeVisible()
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await expect(page.getByText('订单已完成')).toBeVisible()
  await expect(page.getByRole('button', { name: '确认收货' })).toHaveCount(0)
})

test("a group-buy order's code is asked for each time; the shop stands on WeChat's map", async ({
  open,
  page,
  mall,
}) => {
  const wanted = mall.state.orders.find(({ id }) => id === 204)!
  await open('/order/pt-detail?id=204', { as, on: { phone: 'wechat' } })
  const code = page.getByRole('dialog', { name: '核销二维码' })
  // The mall may answer with the picture's address alone, or with none.
  mall.force(group.order.get_qrcode, { code: 0, data: '/pictures/ticket.svg' })
  // The first round gets the bare address forced above, the second the mall's own answer. In both
  // a click on the code closes it.
  for (let shown = 0; shown < 2; shown++) {
    await page.getByRole('button', { name: '核销码' }).click()
    await code.click()
    await expect(code).toHaveCount(0)
  }
  for (const data of ['', { url: '' }]) {
    mall.force(group.order.get_qrcode, { code: 0, data })
    await page.getByRole('button', { name: '核销码' }).click()
    await expect(page.getByText('核销码没有加载出来')).toBeVisible()
    // The message must be gone before the next round, or the one from the first answer would pass
    // for that of the second.
    await expect(page.getByText('核销码没有加载出来')).toBeHidden()
  }
  // Two codes shown and two that failed make four requests, so no earlier picture is used again.
  expect(mall.sent(group.order.get_qrcode)).toEqual(Array(4).fill({ order_no: wanted.order_no }))

  // Whoever closes the code has been served with it.
  await tap(page, '核销码')
  await expect(code).toBeVisible()
  // The order is received while the code is open. Closing the code has to load the order again,
  // otherwise the page would keep offering 核销码.
  receiveOrder(mall.state, wanted)
  await code.click()
  await expect(page.getByText('订单已完成')).toBeVisible()
  await expect(page.getByRole('button', { name: '核销码' })).toHaveCount(0)
  await page.getByRole('button', { name: '查看地图' }).click()
  await expect(page.getByRole('dialog')).toContainText('邻里自提点·开元湖店')
})

test('the money of a flash-sale order is asked for once', async ({ open, page, mall }) => {
  await open('/order/ms-detail?id=301', { as })
  await page.getByRole('button', { name: '申请退款' }).click()
  await expect(page.getByText('是否退款该订单？')).toBeVisible()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await expect(page.getByText('退款申请中')).toBeVisible()
  await expect(page.getByRole('button', { name: '申请退款' })).toHaveCount(0)
  // The id is compared as text, the form in which it comes out of the page's address.
  expect(mall.sent(miaosha.order_revoke)).toEqual([{ order_id: '301' }])
})

test('where a flash-sale or group-buy order cannot be loaded, its list takes the place', async ({
  open,
  page,
  mall,
}) => {
  mall.force(miaosha.order_detail, 'lost')
  mall.force(group.order.detail, 'lost')
  await open('/order/ms-detail?id=301', { as })
  await expect(page).toHaveURL(/\/miaosha\/orders/)
  await page.evaluate(() => void (location.hash = '#/order/pt-detail?id=201'))
  await expect(page).toHaveURL(/\/pt\/orders/)
})

test('a login that expires under the yes to a courier’s code leads back to the question', async ({
  open,
  page,
  mall,
}) => {
  // With a clock of its own the test can pass the half second further down without really waiting
  // for it.
  await page.clock.install()
  await open('/order/detail?id=111&confirm=1', { as })
  await expect(button(page, '是')).toBeVisible()
  // The login runs out after the question is on screen, so it is the confirmation that meets the
  // expired login and not the loading of the order.
  expireLogin(
    mall.state,
    mall.state.members.find(({ id }) => id === as)!,
  )
  await tap(page, '是')
  await expect(page.getByLabel('请输入手机号')).toBeVisible()
  // Nobody signs in as quickly as a second tap comes.
  await page.clock.runFor(500)
  await signIn(page, '13800000006')
  // Signing in does not confirm anything by itself; the question is put again and needs a second
  // yes.
  await tap(page, '是')
  await expect(dialog(page)).toContainText('确认收货成功')
})

test('who signs in after scanning a courier’s code confirms the delivery all the same', async ({
  open,
  page,
  mall,
}) => {
  const { deliver_order_confirm } = ApiTable.user
  await open('/order/detail?id=108&confirm=1')
  await expect(page.getByLabel('请输入手机号')).toBeVisible()
  // This answer has no `code` and an empty `url`. It still counts as a confirmation, and with
  // nowhere to go on to, 确认 leaves the buyer on the order.
  mall.force(deliver_order_confirm, { msg: '已确认收货', data: { url: '' } })
  await signIn(page, '13800000006')
  await tap(page, '是')
  await expect(dialog(page)).toContainText('已确认收货')
  await tap(dialog(page), '确认')
  await expect(page.getByText('下单时间：')).toBeVisible()
  expect(mall.sent(deliver_order_confirm)).toHaveLength(1)
})

test('an order that the mall no longer shows after a step can still be asked about, and no step be taken', async ({
  open,
  page,
  mall,
}) => {
  await open('/order/detail?id=104', { as })
  await tap(page, '取消订单')
  const refused = { code: 1, msg: '系统繁忙' }
  // Set after the first load, so that the order is already on screen and the refusals fall on the
  // loading that follows the cancellation.
  mall.force(order.detail, refused, 2)
  await tap(page, '是')
  await tap(dialog(page), '确认')
  await expect(page.getByText('刷新失败')).toBeVisible()
  await tap(page, '复制')
  await expect(page.getByText('复制成功')).toBeVisible()
  // What is on screen may be out of date by now, so the button stays visible but takes no clicks.
  // Copying the order number and asking customer service change nothing in the order and keep
  // working.
  await expect(button(page, '取消订单')).toHaveCSS('pointer-events', 'none')
  await tap(page, /联系客服/)
  await expect(page).toHaveURL(/to_user_id=/)
})
