/*
 * Drives the checkout screens in a browser against a demo mall and compares what the screen says
 * with what the mall then holds. The helpers at the top build checkout addresses and name the
 * places a buyer clicks; the tests string them together, from opening a link to reading
 * `mall.state` and the requests sent. Prices on screen are in yuan, while the stored `pay_price`
 * is in cents, so 220.00 appears as 22000. State that a screen is to show, such as a coupon, has
 * to be changed before that screen asks for it. Orders are emptied before each test, which lets
 * the tests compare the whole list.
 */
import type { Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { ownCoupon } from '../demo/mall/state/coupons'
import { amountOf } from '../demo/mall/state/orders'
import { yuan } from '../src/shell/texts/money'
import { listOf } from '../src/shell/utils'
import { ApiTable, expect, rewrite, test } from './app'

const { order } = ApiTable

/**
 * Builds one line of an order. Each attribute goes into group 1, so `goods(25, [2501, 2521])`
 * gives two attributes of the same group, and `goods(26)` stands for one piece with attribute 1.
 */
const goods = (goods_id: number, attr_ids = [1], num = 1) => ({
  goods_id,
  num,
  attr: attr_ids.map((attr_id) => ({ attr_group_id: 1, attr_id })),
})
/**
 * Each argument is a merchant's id followed by its lines: `several([0, cake])` becomes a list with
 * one block of `mch_id` 0 and the cake in its `goods_list`. The JSON is encoded because its quotes
 * and brackets would otherwise stand bare in the query.
 */
const several = (...blocks: [mch_id: number, ...lines: object[]][]) =>
  `/checkout/submit?mch_list=${encodeURIComponent(JSON.stringify(blocks.map(([mch_id, ...goods_list]) => ({ mch_id, goods_list }))))}`
/**
 * `more` goes in front of `goods_info`, so it has to bring its own closing `&`, as in
 * `pond_id=1&`.
 */
const single = (line: object, more = '') =>
  `/checkout/new-submit?${more}goods_info=${encodeURIComponent(JSON.stringify(line))}`
const cake = goods(25, [2501, 2521])
const tea = goods(18, [1801, 1821])

/**
 * Puts the coupon straight into the mall's state, without a request. The coupon's id has to exist
 * in `state.coupons`, as the `!` silences the compiler but doesn't stop an undefined value.
 */
const giveCoupon = ({ state }: Mall, member_id: number, coupon_id: number) =>
  state.ownedCoupons.push(
    ownCoupon(
      state.coupons.find(({ id }) => id === coupon_id)!,
      member_id,
      state.newId(),
      state.now(),
    ),
  )

/**
 * Finds the element by a part of its text, so an assertion on it can check the label and the
 * amount together.
 */
const total = (page: Page) => page.getByText('总计：')
/**
 * The heading has to match exactly, but the section is found by what it contains. This keeps a
 * click inside one merchant's part where several parts have the same buttons.
 */
const block = (page: Page, name: string) =>
  page.locator('section').filter({ has: page.getByRole('heading', { name, exact: true }) })
/**
 * Works only while the dialog named `list` is open, so the button that opens it has to be clicked
 * first.
 */
const pick = (page: Page, list: string, name: string | RegExp) =>
  page.getByRole('dialog', { name: list }).getByRole('button', { name }).click()
/**
 * The button has either of two texts, depending on whether an order is already waiting to be paid.
 * The pattern is anchored at both ends, so a button that merely contains one of them isn't
 * clicked.
 */
const submit = (page: Page) => page.getByRole('button', { name: /^(提交|继续支付)$/ }).click()

async function payBy(page: Page, way: string) {
  await page.getByRole('button', { name: /^支付方式/ }).click()
  await pick(page, '请选择支付方式', way)
}
/** Submits with cash on delivery, and expects the mall to charge what the screen said. */
async function placeOrder(page: Page, mall: Mall) {
  // Read before submitting, because the total goes away with the checkout screen. The comparison
  // adds up the orders in the mall, so it holds for one order or several, but only if the list was
  // empty before.
  const shown = await total(page).innerText()
  await submit(page)
  await expect(page).toHaveURL(/order\/list/)
  expect(`总计：￥${yuan(amountOf(mall.state.orders))}`).toBe(shown)
}

// Other orders are in the way here.
test.beforeEach(({ mall }) => void (mall.state.orders = []))

test('from the cart of two merchants to paid orders, with coupon, points and another address', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  const member = state.members.find(({ id }) => id === 1)!
  state.cart = [
    { id: 1, member_id: 1, goods_id: 26, attr_ids: [1], num: 3 },
    { id: 2, member_id: 1, goods_id: 18, attr_ids: [1801, 1821], num: 1 },
    { id: 3, member_id: 1, goods_id: 24, attr_ids: [1], num: 1 },
  ]
  // `nuts` stays a reference into the mall's state, while `stock` copies the number as it is now.
  // Reading `nuts.num` at the end therefore shows what the order took.
  const nuts = state.goods.find(({ id }) => id === 26)!.combinations[0]!
  const stock = nuts.num
  giveCoupon(mall, 1, 2)

  await open('/checkout/cart', { as: 1 })
  await page.getByRole('checkbox', { name: '每日坚果 30包' }).click()
  await page.getByRole('checkbox', { name: '全选山野茶舍' }).click()
  await page.getByRole('button', { name: '结算' }).click()

  // Three packs at 84, less 12 by points; the tea has a fee of 9 by courier, and of 10 as a parcel.
  await expect(total(page)).toHaveText('总计：￥417.00')
  // The tea comes to 168 without its fee. With 240 for the nuts, a fee of 9 gives the 417 above,
  // and the parcel's fee of 10 gives 418.
  await block(page, '山野茶舍').getByRole('radio', { name: '快递配送' }).click()
  await expect(total(page)).toHaveText('总计：￥418.00')
  // Counted once the preview is there. The coupon, the points, the way of delivery and the way of
  // paying chosen from here on have to be reckoned on the screen, or the count below differs.
  const asked = mall.requests.length
  await block(page, '平台自营')
    .getByRole('button', { name: /优惠券/ })
    .click()
  await pick(page, '请选择优惠券', /满减神券/)
  await expect(total(page)).toHaveText('总计：￥398.00')
  // Gives the points back, so 398 rises by 12 to 410. The next click spends them again, and the
  // sums after it build on that.
  await page.getByRole('switch').first().click()
  await expect(total(page)).toHaveText('总计：￥410.00')
  await page.getByRole('switch').first().click()
  await block(page, '山野茶舍').getByRole('radio', { name: '同城配送' }).click()
  await expect(total(page)).toHaveText('总计：￥397.00')
  await payBy(page, '余额支付')
  expect(mall.requests.length, 'no choice asks the mall').toBe(asked)

  await block(page, '山野茶舍').getByPlaceholder('选填，给商家留言').fill('放前台')
  // The address is changed after the requests were compared, as this step isn't held to that rule.
  // The total has to stay at 397.00, with the coupon, points and fees already chosen.
  await page.getByRole('button', { name: /收货人：/ }).click()
  await page.getByRole('button', { name: /公司/ }).click()
  await expect(page.getByRole('button', { name: /中州中路211号/ })).toBeVisible()
  await expect(total(page)).toHaveText('总计：￥397.00')

  await submit(page)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/order\/list\?status=1/)
  // The nuts cost 252 - 12 - 20 = 220 and the tea 168 + 9 = 177, which makes the 397 on the
  // screen. The message belongs to the merchant's order alone.
  expect(state.orders).toMatchObject([
    { mch_id: 0, pay_price: 22000, is_pay: 1, delivery: 'express' },
    { mch_id: 1, pay_price: 17700, is_pay: 1, delivery: 'waimai', content: '放前台' },
  ])
  expect(state.orders.every(({ address }) => address.includes('中州中路'))).toBe(true)
  // The 291 left over is what remains after both orders, 397 together, were taken from the balance
  // at once. The points are used up.
  expect(member).toMatchObject({ money: 291, integral: 0 })
  expect(nuts.num).toBe(stock - 3)
  expect(state.ownedCoupons.filter(({ used, member_id }) => used && member_id === 1)).toHaveLength(1)
  expect(state.cart.map(({ id }) => id)).toEqual([3])
  // Back leads to the cart and not to the checkout, where the same goods could be submitted again.
  await page.goBack()
  await expect(page).toHaveURL(/checkout\/cart/)
})

test('nobody spends points unasked where the mall writes them with commas', async ({ open, page }) => {
  await rewrite(page, order.mch_preview, (data) => {
    // The rule for points stands both at the top and in each block, so both are changed.
    // `Number('1,200')` is NaN, which makes such a text a trap for arithmetic; the row has to show
    // it as it was written.
    for (const { integral } of [data, ...listOf(data.mch_list)])
      Object.assign(integral!, { forehead_integral: '1,200' })
  })
  await open(several([0, goods(26, [1], 3)]), { as: 1 })
  await expect(page.getByText('使用1,200积分抵扣')).toBeVisible()
})

test('nobody spends points that no row offers', async ({ open, page, mall }) => {
  const member = mall.state.members.find(({ id }) => id === 1)!
  const { integral } = member
  // The rule stands in the merchants' blocks alone.
  await rewrite(page, order.mch_preview, (data) => (data.integral = null))
  await open(several([0, goods(26, [1], 3)]), { as: 1 })
  // Three packs at 84 without any discount. The blocks still carry their rule for points, but with
  // no row to switch it on, it must not lower the total.
  await expect(total(page)).toHaveText('总计：￥252.00')
  await payBy(page, '货到付款')
  await placeOrder(page, mall)
  expect(mall.sent(order.new_submit)).toMatchObject([{ use_integral: '2' }])
  // `integral` was copied as a number before the order, so this compares the member's points
  // before and after.
  expect(member.integral).toBe(integral)
})

test('collected in a shop: who, where, and a form for the cake; another address changes only who', async ({
  open,
  page,
  mall,
}) => {
  await open(`${several([0, cake])}&live_room=7`, { as: 1 })
  await payBy(page, '货到付款')
  await page.getByRole('radio', { name: '到店自提' }).click()
  // Submits, waits for the dialog that names what is lacking, and closes it so that the form can
  // be used again. It is called for the form first and for the shop second, the order in which the
  // screen complains.
  const missing = async (told: string) => {
    await submit(page)
    await expect(page.getByRole('dialog').filter({ hasText: told })).toBeVisible()
    await page.getByRole('button', { name: '我知道了' }).click()
  }
  await missing('请填写蛋糕定制，加‘*’为必填项')
  await page.getByRole('textbox', { name: '祝福语' }).fill('生日快乐')
  await page.getByRole('radio', { name: '数字蜡烛' }).click()
  await page.getByRole('button', { name: /^取用时间/ }).click()
  // Confirms the time that the picker proposes. Which one that is depends on the clock, so the
  // next line checks only its form, two digits on either side of a colon.
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('button', { name: /^取用时间 \d\d:\d\d/ })).toBeVisible()
  await missing('请选择门店')
  await page.getByRole('button', { name: /请选择门店/ }).click()
  await pick(page, '请选择自提门店', /九都路店/)
  await expect(page.getByText('自提门店：洛阳市九都西路67号')).toBeVisible()
  // The address is changed after the shop was picked. The order below has to take the new name and
  // still keep shop 8.
  await page.getByRole('button', { name: /收货人：/ }).click()
  await page.getByRole('button', { name: /林爸爸/ }).click()
  await expect(page.getByRole('button', { name: /收货人：林爸爸/ })).toBeVisible()
  await placeOrder(page, mall)
  expect(mall.state.orders[0]).toMatchObject({
    delivery: 'shop',
    shop_id: 8,
    name: '林爸爸',
    payment: 2,
    live_room: 7,
  })
  expect(mall.state.orders[0]!.form!.list![0]!.default).toBe('生日快乐')
})

test('where an order cannot be placed, the screen says why', async ({ open, page, mall }) => {
  await open(several([0, goods(13)]), { as: 1 })
  // The button itself tells the reason while the order is too small. Delivery in the city asks for
  // even more, 39, and collecting in a shop has no such limit, so there the button works again.
  await expect(page.getByRole('button', { name: '满10元起送' })).toBeDisabled()
  await page.getByRole('radio', { name: '同城配送' }).click()
  await expect(page.getByText('订单需要满39元，才能使用同城配送')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await page.getByRole('radio', { name: '到店自提' }).click()
  await expect(page.getByRole('button', { name: '提交' })).toBeEnabled()

  // Leaves the app, so that the next `open` starts it afresh with the address changed below and
  // nothing kept from the screen before.
  await page.goto('about:blank')
  mall.state.addresses[0]!.province = '四川省'
  await open(several([0, goods(26)], [3, goods(50)]), { as: 1 })
  await expect(page.getByText('所选地区自营商品暂时无货')).toBeVisible()
  await expect(block(page, '蓝湾水产')).toContainText('该商家暂无可用的配送方式')

  await page.goto('about:blank')
  mall.state.addresses = []
  await open(several([0, goods(26)]), { as: 1 })
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page.getByText('请先选择收货地址')).toBeVisible()
  await submit(page)
  await expect(page.getByRole('dialog')).toContainText('请选择收货地址')
  // Covers the whole test: none of the three carts that were held back has sent an order.
  expect(mall.sent(order.new_submit)).toEqual([])
})

test('a preview that fails: refused it goes back, lost it can be asked again', async ({
  open,
  page,
  mall,
}) => {
  mall.force(order.mch_preview, 'lost')
  await open(several([0, goods(26)]), { as: 1 })
  await expect(page.getByText('网络好像断了')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
  // Set before the button is clicked, since the click sends the next request at once. The first
  // answer was lost and could be asked for again; this one is a refusal, and closing its message
  // leads home.
  mall.force(order.mch_preview, { code: 1, msg: '商品已下架' })
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByRole('dialog')).toContainText('商品已下架')
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page).toHaveURL(/#\/$/)

  await page.goto('about:blank')
  await open('/checkout/submit?mch_list=[]', { as: 1 })
  await expect(page).toHaveURL(/#\/$/)
  // The lost request and the refused one make two. An empty list goes home without asking for a
  // preview at all.
  expect(mall.sent(order.mch_preview)).toHaveLength(2)
})

test('goods scanned in a shop are collected there, the big ones are sent', async ({ open, page, mall }) => {
  const lines = [
    { mch_id: 0, goods_list: [goods(26), goods(27)] },
    { mch_id: 1, goods_list: [tea] },
  ]
  await open(`/checkout/offline-submit?mch_list=${encodeURIComponent(JSON.stringify(lines))}`, { as: 1 })
  await payBy(page, '货到付款')
  // Each block asks for its own contact, as each becomes an order of its own. Only the mall's
  // block needs a shop to be picked; the merchant's order gets shop 101 without a choice.
  for (const name of ['平台自营', '山野茶舍']) {
    await block(page, name).getByLabel('联系人').fill('林小满')
    await block(page, name).getByLabel('联系电话').fill('13800000001')
  }
  await block(page, '平台自营')
    .getByRole('button', { name: /请选择门店/ })
    .click()
  await pick(page, '请选择自提门店', /开元湖店/)
  await placeOrder(page, mall)
  expect(mall.state.orders).toMatchObject([
    { delivery: 'shop', shop_id: 1 },
    { delivery: 'shop', shop_id: 101 },
  ])
})

test.describe('one order as a whole', () => {
  test('coupon, points and member discount; a paid order shows the cards that came with it', async ({
    open,
    page,
    mall,
  }) => {
    giveCoupon(mall, 2, 1)
    // The preview names no cart, once as an empty text and once as `false`. The order further down
    // must still send both fields as the text `[]`.
    await rewrite(page, order.new_submit_preview, (data) =>
      Object.assign(data, { cart_id_list: '', cart_list: false }),
    )
    await open(single(goods(48)), { as: 2 })
    await expect(total(page)).toHaveText('总计：￥75.05')
    await page.getByRole('button', { name: /优惠券/ }).click()
    await pick(page, '请选择优惠券', /新人见面礼/)
    await expect(total(page)).toHaveText('总计：￥65.55')
    // No way of paying is chosen yet, so the first click only opens the list of them. The second
    // one submits.
    await submit(page)
    await pick(page, '请选择支付方式', '余额支付')
    await submit(page)
    await page.getByRole('button', { name: '确定' }).click()
    await expect(page.getByText('线下读书会入场卡')).toBeVisible()
    await expect(page.getByRole('button', { name: '提交' })).toBeHidden()
    expect(mall.state.orders).toMatchObject([{ pay_price: 6555, is_pay: 1 }])
    expect(mall.sent(order.new_submit)).toMatchObject([{ cart_id_list: '[]', cart_list: '[]' }])
    await page.getByRole('link', { name: '查看订单' }).click()
    await expect(page).toHaveURL(/order\/list\?status=1/)
  })

  test('the chosen address counts, and merchants of the cart have orders of their own', async ({
    open,
    page,
    mall,
  }) => {
    await open(`/checkout/new-submit?cart_id_list=${JSON.stringify([1, 5])}`, { as: 2 })
    // Added once the checkout is open, so it can be found only by reading the addresses again. The
    // copy needs an id of its own and member 2 as its owner, or it wouldn't be theirs to choose.
    mall.state.addresses.push({ ...mall.state.addresses[1]!, id: 77, member_id: 2, detail: '金谷园路9号' })
    await page.getByRole('button', { name: /收货人：/ }).click()
    await page.getByRole('button', { name: /金谷园路/ }).click()
    await expect(page.getByRole('button', { name: /金谷园路/ })).toBeVisible()
    await payBy(page, '货到付款')
    await placeOrder(page, mall)
    expect(mall.state.orders).toHaveLength(2)
    expect(mall.state.orders.every(({ address }) => address.endsWith('金谷园路9号'))).toBe(true)
  })

  // `shown` is the text on the screen and `charged` the same money in cents, so ￥8.00 goes with
  // 800. The coins of `step` are part of the text but not of the charge.
  const prizes: [game: string, id: number, goods_id: number, shown: string, charged: number][] = [
    ['pond', 1, 8, '总计：￥8.00', 800],
    ['scratch', 3, 39, '总计：￥8.00', 800],
    ['lottery', 6, 44, '总计：￥0.00', 0],
    ['step', 7, 23, '800步数币+￥8.00', 800],
  ]
  for (const [game, id, goods_id, shown, charged] of prizes) {
    test(`a prize of ${game} costs its parcel`, async ({ open, page, mall }) => {
      await open(single(goods(goods_id), `${game}_id=${id}&`), { as: 1 })
      await expect(page.getByText(shown, { exact: true })).toBeVisible()
      await expect(page.getByText('优惠券')).toBeHidden()
      await submit(page)
      // Zero is falsy, so the free prize takes the other branch: no way of paying is asked for,
      // and its order counts as paid at once. The others are paid on delivery and stay unpaid, yet
      // all land in the same list.
      if (charged) {
        await pick(page, '请选择支付方式', '货到付款')
        await submit(page)
      } else await expect(page.getByText('提交成功')).toBeVisible()
      await expect(page).toHaveURL(/order\/list\?status=1/)
      expect(mall.state.orders).toMatchObject([{ pay_price: charged, is_pay: charged ? 0 : 1 }])
    })
  }
})

test('paying a shop an amount, with the coupon that fits it', async ({ open, page, mall }) => {
  giveCoupon(mall, 1, 2)
  // The block comes with a rule for points, and the mall calls the balance by a name of its own.
  const integral = { forehead_integral: 200, forehead: 2, integration: '' }
  await rewrite(page, ApiTable.order.mch_preview, ({ mch_list }) =>
    Object.assign(listOf(mch_list)[0]!, { integral }),
  )
  // Only the name and the type of `payment` change here. The balance has to be recognised by its
  // number, even when that comes as text.
  await rewrite(page, ApiTable.facepay.get_coupon, ({ pay_type_list }) =>
    Object.assign(
      listOf(pay_type_list).find(({ name }) => name === '余额支付')!,
      {
        name: '账户余额',
        payment: '3',
      },
    ),
  )
  await open('/checkout/pay-shop?mch_id=1', { as: 1 })
  await expect(page.getByRole('heading', { name: '山野茶舍' })).toBeVisible()
  const button = page.getByRole('button', { name: '已与店员确认，立即买单' })
  await button.click()
  await expect(page.getByText('请先输入金额')).toBeVisible()

  // An answer for less than what is typed by now brings no coupon.
  let arrive = () => {}
  // The promise runs its function at once, so `arrive` is already the real one after this line.
  // The answer to the first amount waits until it is called.
  mall.force(ApiTable.facepay.get_coupon, new Promise<void>((arrived) => (arrive = arrived)))
  const amount = page.getByPlaceholder('请与店员确认金额')
  await amount.fill('20')
  // The request for 20 has to be on its way before the amount changes, or there would be no late
  // answer to test.
  await expect.poll(() => mall.sent(ApiTable.facepay.get_coupon)).toHaveLength(1)
  await amount.fill('230.5')
  await expect(page.getByText('满200减20元')).toBeHidden()
  await expect(page.getByText('满199减20元')).toBeVisible()
  // Lets the old answer in after the newer one has brought its coupon. The sum has to stay 230.50
  // - 20 = 210.50.
  arrive()
  await expect(page.getByText('￥210.50')).toBeVisible()
  await page.getByPlaceholder('添加备注').fill('二号桌')
  await button.click()
  await page.getByRole('button', { name: '账户余额' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Something to show at the counter.
  for (const text of ['订单已支付', '山野茶舍', '￥210.50']) await expect(page.getByText(text)).toBeVisible()
  // Nobody was asked about points.
  const [block] = JSON.parse(String(mall.sent(ApiTable.order.new_submit)[0]!.mch_list)) as unknown[]
  expect(block).toMatchObject({ integral: { forehead_integral: 0, forehead: 0 } })
  await page.getByRole('link', { name: '查看订单' }).click()
  await expect(page.getByRole('article')).toContainText('￥210.50')
  expect(mall.state.orders).toMatchObject([
    { type: 6, mch_id: 1, pay_price: 21050, is_pay: 1, content: '二号桌' },
  ])
  expect(mall.state.members[0]!.money).toBe(477.5)

  // Paid in cash at the counter, so the order waits for the clerk. There are no coupons.
  await rewrite(page, ApiTable.facepay.get_coupon, (data) => void (data.coupon_list = null))
  // `button` is looked up anew at each use, so it also finds the button of this second visit. With
  // the price in the address, no amount has to be typed.
  await page.goto('/#/checkout/pay-shop?price=12')
  await button.click()
  await page.getByRole('button', { name: '线下支付' }).click()
  await expect(page).toHaveURL(/order\/list\?status=0/)
})
