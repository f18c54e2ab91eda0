/*
 * Takes courier 20 through the hall: going on duty, grabbing an order, fetching it, delivering it
 * and being paid. Orders are changed partly by taps and partly straight in mall.state, as when a
 * colleague is faster, and the ledger then shows whether the fee was paid exactly once. The last
 * test opens no page: it runs the mall's state alone, with a clock of its own. Order numbers such
 * as 2001 and 2004 are fixed in the demo data, each waiting in a certain state.
 */
import type { Page } from '@playwright/test'
import { createMall, type Mall } from '../demo/mall'
import { catchUp } from '../demo/mall/state/later'
import { balanceOf } from '../demo/mall/state/ledger'
import { makeOrders, payOrders } from '../demo/mall/state/orders'
import { ApiTable, dialog, expect, go, rewrite, row, tap, test } from './app'

const { user } = ApiTable
/** On a bicycle, with work in every state; the second has none yet. */
const as = 20
const other = 23

/**
 * Looks the order up at every call, so what a step on the page has changed is seen. An unknown id
 * gives undefined in spite of the assertion.
 */
const orderOf = ({ state }: Mall, id: number) => state.orders.find((order) => order.id === id)!
/**
 * Expects the hall to be open already, and closes the dialog that follows so that it doesn't cover
 * the rows.
 */
const goOnDuty = async (page: Page) => {
  await tap(page, '立即上线')
  await tap(page, '我知道了')
}

test('a courier grabs an order, fetches it, and the buyer confirms it by the code; everybody sees the same', async ({
  open,
  page,
  mall,
  friend,
}) => {
  // The ledger counts in hundredths: the ￥4.80 shown at the end is 480 here.
  const before = balanceOf(mall.state, 'money', as)
  await open('/stores/tasks', { as })
  await expect(page.getByText('暂时没有任务')).toBeVisible()
  await expect(page.getByRole('tab', { name: /^待抢单/ })).toContainText('3')
  await goOnDuty(page)

  // The row is known by its goods or by its fee and button; last() leaves one match, which the
  // double click needs.
  const mine = row(page, '鲜香菇')
    .or(row(page, /送达.*￥6.00.*抢单/))
    .last()
  await mine.getByRole('button', { name: '抢单' }).dblclick()
  await expect(dialog(page)).toContainText('恭喜，快去配送吧~')
  await tap(page, '我知道了')
  // Two clicks, one request: a second grab could have been refused and covered the good news.
  expect(mall.sent(user.delivery_grab)).toHaveLength(1)
  expect(orderOf(mall, 2001).courier).toMatchObject({ rider: '马行远', member_id: as })

  await page.getByRole('tab', { name: /^待取货/ }).click()
  await row(page, '鲜香菇').getByRole('button', { name: '上报到店' }).click()
  await expect(dialog(page)).toContainText('取货成功')
  await tap(page, '我知道了')
  await expect(row(page, '鲜香菇')).toHaveCount(0)

  await page.getByRole('tab', { name: /^配送中/ }).click()
  const way = page.getByRole('article').last()
  await way.getByRole('button', { name: '确认送达' }).click()
  await tap(page, '二维码')
  const code = page.getByRole('dialog', { name: '请买家扫码确认收货' })
  await expect(code.getByRole('img')).toBeVisible()

  // A second page belongs to the buyer and opens the order with confirm=1, which makes it ask
  // about the receipt at once.
  const phone = await friend(orderOf(mall, 2001).member_id, '/order/detail?id=2001&confirm=1')
  await tap(phone, '是')
  await expect(dialog(phone)).toContainText('确认收货成功')
  await phone.close()

  // Nothing tells the courier's phone; closing the code looks.
  await code.click()
  await expect(page.getByRole('article')).toHaveCount(1)
  await go(page, '/stores/deliveries')
  await row(page, '已送达').first().getByText('取').click()
  await expect(page.getByRole('region', { name: '收入' })).toContainText('￥4.80')
  expect(balanceOf(mall.state, 'money', as)).toBe(before + 480)
})

test('an order has one courier, and is delivered and paid for once', async ({ open, page, mall }) => {
  const { state } = mall
  state.work.onDuty.add(as)
  await open('/stores/deliveries', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  // Empties the record in place, so the counts below start with the hall. The wait for the first
  // row comes before it, so the loading of the former page isn't counted.
  mall.requests.length = 0
  await go(page, '/stores/tasks')
  // Once on opening, once more when the phone has told the place.
  await expect.poll(() => mall.sent(user.get_delivery_list).length).toBe(2)
  await expect(page.getByRole('article')).toHaveCount(3)
  // Not every mall says why.
  mall.force(user.delivery_grab, { code: 1, msg: '' })
  await row(page, '￥9.00').getByRole('button', { name: '抢单' }).click()
  // The mall's refusal had an empty text, so the page has to supply words of its own.
  await expect(dialog(page)).toContainText('抢单失败')
  await tap(page, '我知道了')
  // A colleague was faster.
  state.work.onDuty.add(other)
  // The order is given away in the state while the page still offers it. The grab must fail and
  // the row must go.
  orderOf(mall, 2002).courier = { service: 1, rider: '高小满', mobile: '', distance: 900, member_id: other }
  await row(page, '￥9.00').getByRole('button', { name: '抢单' }).click()
  await expect(dialog(page)).toContainText('手慢了')
  await tap(page, '我知道了')
  await expect(row(page, '￥9.00')).toHaveCount(0)

  // The buyer wants to cancel: nobody sets out for it.
  await expect(dialog(page)).toHaveCount(0)
  // Playwright would wait for a disabled element to become enabled; force makes it click anyway.
  await page.locator('[aria-disabled=true]').click({ force: true })
  await expect(page.getByText('该订单暂时不能抢')).toBeVisible()
  // The refused grab and the late one make two; the tap on the disabled button sent none.
  expect(mall.sent(user.delivery_grab)).toHaveLength(2)

  const before = balanceOf(state, 'money', as)
  await page.getByRole('tab', { name: /^配送中/ }).click()
  const confirm = row(page, '送货').getByRole('button', { name: '确认送达' })
  await confirm.click()
  // Going back closes the question. Neither a confirmation nor a request for the code may have
  // left the phone by then.
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  expect(mall.sent(user.deliver_order_confirm)).toEqual([])
  expect(mall.sent(user.get_delivery_qrcode)).toEqual([])

  // The delivery counts though its answer is missing. Together with the double click this could
  // pay twice, yet one request and 480 more are expected.
  mall.force(user.deliver_order_confirm, 'unanswered')
  await confirm.click()
  await page.getByRole('button', { name: '直接确认' }).dblclick()
  await expect(page.getByText('这里还没有订单')).toBeVisible()
  expect(mall.sent(user.deliver_order_confirm)).toEqual([{ order_id: '2005', delivery_type: '1', type: '1' }])
  expect(balanceOf(state, 'money', as)).toBe(before + 480)
})

test('one delivery, from the shop to the buyer; the hall knows on return', async ({ open, page, mall }) => {
  // No shop has a number, so the tap on 联系商家 must end in a message instead of a call.
  for (const shop of mall.state.shops) shop.mobile = ''
  // This mall sets no time.
  await rewrite(page, user.delivery_detail, (order) => Object.assign(order, { binding_time: null }))
  await open('/stores/tasks', { as })
  await page.getByRole('tab', { name: /^待取货/ }).click()
  await row(page, '网纹蜜瓜').getByText('网纹蜜瓜').click()
  await expect(page.getByLabel('路程')).toContainText(/[\d.]+ Km/)
  // Before the goods are fetched the route doesn't show 送; after 我已取货 it must, and the buyer's
  // number is offered.
  await expect(page.getByLabel('路程')).not.toContainText('送')
  // With binding_time null there is nothing to count from, so neither a remaining nor an exceeded
  // time may appear.
  await expect(page.getByText(/已超时|还剩/)).toHaveCount(0)
  await tap(page, '联系商家')
  await expect(dialog(page)).toContainText('商家未绑定手机号')
  await tap(page, '我知道了')
  await tap(page, '我已取货')
  await tap(page, '我知道了')
  await expect(page.getByLabel('路程')).toContainText('送')
  await expect(page.getByRole('link', { name: '联系买家' })).toHaveAttribute('href', /13800000022/)
  await tap(page, '确认送达')
  await tap(page, '直接确认')
  await expect(dialog(page)).toContainText('确认送达成功')
  await tap(page, '确认')
  await expect(page.getByText('这里还没有订单')).toBeVisible()
  expect(orderOf(mall, 2004)).toMatchObject({ is_send: 1, is_confirm: 1 })
})

test('a step that ends after the courier went back is seen in the hall', async ({ open, page, mall }) => {
  await open('/stores/tasks', { as })
  await page.getByRole('tab', { name: /^待取货/ }).click()
  await row(page, '网纹蜜瓜').getByText('网纹蜜瓜').click()
  let answer = () => {}
  mall.force(user.delivery_take, new Promise<void>((settled) => (answer = settled)))
  await tap(page, '我已取货')
  // Makes sure that the step is on its way before the page is left, so that it ends while the hall
  // is shown.
  await expect.poll(() => mall.sent(user.delivery_take)).toHaveLength(1)
  await page.goBack()
  // The hall still lists the order, as the mall hasn't finished; the row has to go by itself after
  // answer(), without a dialog.
  await expect(row(page, '网纹蜜瓜')).toBeVisible()
  answer()
  await expect(page.getByText('这里还没有订单')).toBeVisible()
  await expect(dialog(page)).toHaveCount(0)
})

test('a delivery that the address does not name, or that is not theirs, is left with a word', async ({
  open,
  page,
  mall,
}) => {
  await open('/stores/deliveries', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  // order_type is missing, so the page gives up before asking the mall, which the empty list of
  // requests shows. The second address is complete, and there the refusal is about whose order it
  // is.
  await go(page, '/stores/delivery?order_id=2004')
  await expect(dialog(page)).toContainText('订单参数异常')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/deliveries/)
  expect(mall.sent(user.delivery_detail)).toEqual([])

  await go(page, '/stores/delivery?order_id=101&order_type=1')
  await expect(dialog(page)).toContainText('这不是您的配送订单')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/deliveries/)
})

test('off duty and out of the hall; its size of type stays there', async ({ open, page, mall }) => {
  mall.state.work.onDuty.add(as)
  // Reads the computed size on the root element, on which all rem lengths depend: 52px in the hall
  // must be 16px again outside.
  const rootSize = () => page.evaluate(() => getComputedStyle(document.documentElement).fontSize)
  await open('/stores/tasks', { as })
  await expect(page.getByRole('article').first()).toBeVisible()
  expect(await rootSize()).toBe('52px')
  mall.force(user.delivery_user_status, { code: 1, msg: '系统繁忙' })
  await tap(page, /^打开菜单/)
  await tap(page, '下线休息')
  // The mall refused to end the duty, so the question about leaving must not follow. The second
  // tap succeeds and brings it.
  await expect(dialog(page).filter({ hasText: '是否退出' })).toHaveCount(0)
  await tap(page, '下线休息')
  await expect(dialog(page).last()).toContainText('是否退出配送员任务大厅?')
  await tap(page, '取消')
  // 取消 declines only the leaving: the courier stays in the hall but is off duty and sees no tasks.
  await expect(page.getByText('暂时没有任务')).toBeVisible()
  await tap(page, /^打开菜单/)
  await tap(page, '下线休息')
  await tap(page, '退出')
  await expect(page).toHaveURL(/account\/centre/)
  expect(await rootSize()).toBe('16px')
})

test('a paid same-city order waits while a courier is on duty; else a rider of the city takes it', () => {
  const { state } = createMall()
  state.merchantAtWork = true
  let now = Date.now()
  // The state reads its time from here, so wait can add a minute without any real waiting.
  state.now = () => now
  const [sample] = state.orders.filter(({ id }) => id === 2001)
  // Copies the buyer, goods and prices of a known order but leaves out its id, courier and
  // progress, so that each draft begins as a new order.
  const { member_id, store_id, mch_id, lines, goods_price, pay_price, name, mobile, address } = sample!
  const draft = { member_id, store_id, mch_id, lines, goods_price, pay_price, name, mobile, address }
  const buy = () => {
    const orders = makeOrders(state, [{ ...draft, delivery: 'waimai' }])
    payOrders(state, orders, 0)
    return orders[0]!
  }
  // The time has to move before catchUp, which then does what has fallen due in that minute.
  const wait = () => {
    now += 60_000
    catchUp(state)
  }
  // The courier must be on duty before the purchase: a minute later the order is still unsent.
  // Once the courier is off duty, the next minute sends it.
  state.work.onDuty.add(as)
  const kept = buy()
  wait()
  expect(kept.is_send).toBe(0)
  state.work.onDuty.delete(as)
  wait()
  expect(kept.is_send).toBe(1)
  // The rider who took the order is no member of the mall, in contrast to a courier who grabs one
  // and is recorded with a member_id.
  expect(kept.courier?.member_id).toBeUndefined()
})
