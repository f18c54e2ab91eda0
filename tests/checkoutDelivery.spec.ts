/*
 * Opens checkouts of several kinds while altering the mall's previews, then looks at which way of
 * delivery, address, shop or payment the screen settles on. `rewrite` has to be in place before
 * the checkout is opened, which is why many tests start on an unrelated screen and only then `go`
 * to the address under test. The builders below make these addresses, and `mall.sent` and
 * `mall.state` tell what was really ordered. Several tests first choose an address or a shop
 * elsewhere, to see whether that choice is rightly kept or left out.
 */
import type { Page } from '@playwright/test'
import { listOf } from '../src/shell/utils'
import { ApiTable, button, expect, go, payBy, rewrite, tab, tap, test } from './app'

/** How an order reaches its buyer, in every checkout, and however the mall writes what it offers. */

const { order, group, miaosha, crowdfunding, integral } = ApiTable

/**
 * `more` is spread last and replaces whole fields. An `attr` given there takes the place of the
 * default one and isn't merged with it.
 */
const goods = (goods_id: number, more = {}) => ({
  goods_id,
  num: 1,
  attr: [{ attr_group_id: 1, attr_id: 1 }],
  ...more,
})
/**
 * Takes one tuple for each merchant, with a single piece of goods. Where `attr` is left out, `attr
 * && { attr }` is undefined, so `goods` falls back to its own attribute.
 */
const blocks = (path: string, ...ids: [mch_id: number, goods_id: number, attr?: object[]][]) =>
  `${path}?mch_list=${JSON.stringify(
    ids.map(([mch_id, goods_id, attr]) => ({ mch_id, goods_list: [goods(goods_id, attr && { attr })] })),
  )}`
const single = (path: string, line: object) => `${path}?goods_info=${JSON.stringify(line)}`

/**
 * The line itself asks for collection with `deliver_type` 2. That is what the first test relies on
 * when the mall's `send_type` says nothing.
 */
const toShop = single('/pt/submit', goods(26, { type: 'ONLY_BUY', deliver_type: 2 }))
const flashSale = single('/miaosha/submit', goods(19, { attr: [{ attr_id: 1901 }] }))
const support = blocks('/crowdfund/submit', [0, 901, [{ attr_id: 90101 }]])
const forPoints = single('/points/submit', goods(39))
const address = (page: Page) => button(page, /收货/)

test('goods to be collected are, and others are sent unless the buyer says otherwise', async ({
  open,
  page,
}) => {
  await open('/about/nothing', { as: 1 })
  // Three ways of saying nothing. An undefined value has no place in JSON, so the last one leaves
  // the field out altogether.
  for (const send_type of ['', null, undefined]) {
    await rewrite(page, group.submit_preview, (data) => Object.assign(data, { send_type }))
    await go(page, toShop)
    await expect(page.getByLabel('联系电话')).toBeVisible()
    await expect(address(page)).toHaveCount(0)
    await expect(page.getByText('快递配送')).toHaveCount(0)
    // Leaves the checkout, because the next round goes to the very same address and has to open it
    // anew.
    await go(page, '/about/nothing')
  }
  // Three ways are offered, but the tabs below must be exactly two: these checkouts leave out
  // `waimai`. Being sent comes first and is what the buyer gets without a click.
  const either = (data: object) => Object.assign(data, { send_type: ['shop', 'express', 'waimai'] })
  await rewrite(page, miaosha.submit_preview, either)
  await rewrite(page, integral.submit_preview, either)
  for (const path of [flashSale, forPoints]) {
    await go(page, path)
    await expect(page.getByRole('tab')).toHaveText(['快递配送', '到店自提'])
    await expect(address(page)).toBeVisible()
    await tab(page, '到店自提').click()
    await expect(page.getByText('联系电话：')).toBeVisible()
    await go(page, '/about/nothing')
  }
})

test('an order is sent to no address that is none, and collected at the only shop there is', async ({
  open,
  page,
  mall,
}) => {
  await open('/about/nothing', { as: 1 })
  // An empty array is truthy, so merely asking whether there is an address would take it for one.
  const nowhere = (data: object) => Object.assign(data, { address: [] })
  await rewrite(page, order.new_submit_preview, nowhere)
  await rewrite(page, crowdfunding.crowdfunding_order_preview, nowhere)
  await rewrite(page, order.mch_preview, nowhere)
  for (const path of [
    single('/checkout/new-submit', goods(26)),
    support,
    blocks('/checkout/submit', [0, 26]),
  ]) {
    await go(page, path)
    // Only the checkout for several merchants opens with a message that has to be closed first.
    // `/checkout/new-submit` doesn't contain this text, so the other two paths skip the step.
    if (path.includes('/checkout/submit')) await tap(page, '我知道了')
    await expect(button(page, /请选择收货地址/)).toBeVisible()
    await tap(page, '提交')
    await expect(page.getByRole('dialog').last()).toContainText('请选择收货地址')
  }
  for (const submit of [order.new_submit, crowdfunding.submit]) expect(mall.sent(submit)).toEqual([])
  await tap(page, '我知道了')

  // The list comes as an object with the key 3 instead of an array, and the chosen shop as an
  // empty array. The single shop in it has to be taken without asking.
  const shop = { id: 5, name: '唯一的店', mobile: 0, address: '九都路1号' }
  await rewrite(page, group.submit_preview, (data) =>
    Object.assign(data, { send_type: null, shop: [], shop_list: { 3: shop }, coupon_list: '' }),
  )
  await go(page, toShop)
  await expect(page.getByText('门店名称：唯一的店')).toBeVisible()
})

test('what is bought in a shop and sent goes to the usual address, and merchants’ goods are collected at theirs', async ({
  open,
  page,
  mall,
}) => {
  const { state } = mall
  state.orders = []
  // Another address and a shop of the mall were chosen for something else.
  await open('/stores/pickup', { as: 1 })
  // Picks a shop, and the lines after it pick an address in an ordinary checkout. Both are there
  // to be ignored by the checkout in the shop that follows.
  await page.getByRole('article').first().getByRole('button').first().click()
  await go(page, blocks('/checkout/submit', [0, 26]))
  await button(page, /收货人：/).click()
  await button(page, /公司/).click()
  await expect(button(page, /中州中路211号/)).toBeVisible()

  await go(page, blocks('/checkout/offline-submit', [0, 36], [1, 18, [{ attr_id: 1801 }, { attr_id: 1821 }]]))
  // The default address in the mall's state, which the choice made in the other checkout hasn't
  // altered.
  const usual = state.addresses.find(({ member_id, is_default }) => member_id === 1 && is_default)!
  await expect(button(page, /收货人：/)).toContainText(usual.detail)
  await payBy(page, '货到付款')
  await expect(page.getByText('门店名称：山野茶舍·总店')).toBeVisible()

  // The address is changed where it is kept.
  await button(page, /收货人：/).click()
  await page.getByText('设为默认').last().click()
  // The last address of this member, matching the last button clicked above. The mall must have
  // stored it as the default before going back, or the checkout could still read the old one.
  const other = state.addresses.findLast(({ member_id }) => member_id === 1)!
  await expect.poll(() => other.is_default).toBe(1)
  await page.goBack()
  await expect(button(page, /收货人：/)).toContainText(other.detail)
  const merchant = page.locator('section').filter({ hasText: '山野茶舍' })
  await merchant.getByLabel('联系人').fill('林小满')
  await merchant.getByLabel('联系电话').fill('13800000001')
  await tap(page, '提交')
  await expect(page).toHaveURL(/order\/list/)
  // The preview leaves the address to the mall by sending an empty id, and the order doesn't send
  // the field at all. Still, the goods that are sent have to reach the new default address.
  expect(mall.sent(order.mch_preview).at(-1)).toMatchObject({ address_id: '', is_open_offline: '1' })
  expect(mall.sent(order.new_submit)[0]).not.toHaveProperty('address_id')
  expect(state.orders).toMatchObject([
    { delivery: 'express', address: expect.stringContaining(other.detail) },
    { delivery: 'shop', shop_id: 101 },
  ])
})

test('a merchant’s shop is chosen unless the mall forbids it', async ({ open, page }) => {
  const shops = ['一店', '二店'].map((name, index) => ({ id: 101 + index, name, address: '中州中路' }))
  // The field that allows a choice is missing here, and that must not count as a ban. With two
  // shops in the list, the buyer can pick the second.
  await rewrite(page, order.mch_preview, ({ mch_list }) =>
    listOf(mch_list).forEach((block) =>
      Object.assign(block, { is_select_shop: undefined, shop_list: shops }),
    ),
  )
  await open(blocks('/checkout/submit', [1, 18, [{ attr_id: 1801 }, { attr_id: 1821 }]]), { as: 1 })
  await page.getByRole('radio', { name: '到店自提' }).click()
  await tap(page, /请选择门店/)
  await tap(page, /二店/)
  await expect(page.getByText('门店名称：二店')).toBeVisible()
})

test('a prize is collected where it is to be had', async ({ open, page, mall }) => {
  await open('/stores/pickup', { as: 1 })
  await page.getByRole('article').first().getByRole('button').first().click()
  // Cuts the list down to its last two shops. The first shop, picked before, must not slip into
  // this order, so the screen asks for one.
  await rewrite(page, order.new_submit_preview, (data) =>
    Object.assign(data, { send_type: 2, shop_list: listOf(data.shop_list).slice(-2) }),
  )
  await go(page, `${single('/checkout/new-submit', goods(48))}&scratch_id=4`)
  await expect(page.getByText('请选择门店')).toBeVisible()
  await tap(page, '提交')
  await expect(page.getByRole('dialog')).toContainText('请选择门店')
  expect(mall.sent(ApiTable.scratch.submit)).toEqual([])
})

test('points are exchanged though the goods has no values and a phone came as a number, and nobody is asked how to pay', async ({
  open,
  page,
  mall,
}) => {
  await rewrite(page, integral.submit_preview, (data) => {
    // The way of delivery is a number here, not a list of names. Two ways of paying are offered,
    // and even so the screen must not show a choice between them.
    Object.assign(data, { send_type: 2, pay_type_list: [{ payment: 0 }, { payment: 3 }] })
    Object.assign(data.goods, { attr: null })
    Object.assign(data.address!, { mobile: 13800000001 })
  })
  await open(forPoints, { as: 1 })
  await expect(button(page, /支付方式/)).toHaveCount(0)
  await tap(page, '提交')
  // The phone came as a number and has to go out as text. Polling is needed because the tap
  // returns before the request is made.
  await expect
    .poll(() => mall.sent(integral.submit))
    .toMatchObject([{ address_mobile: '13800000001', offline: '2' }])
})

test('where only the goods name ways of paying there is WeChat Pay', async ({ open, page, mall }) => {
  // Moves the ways of paying from the top of the answer to the goods. The flash sale has to send
  // `payment` 0 without any choice by the buyer.
  const onGoods = (data: object) =>
    Object.assign(data, {
      pay_type_list: undefined,
      goods_list: [{ ...goods(19), pay_type_list: [{ payment: 0 }, { payment: 3 }] }],
    })
  await rewrite(page, miaosha.submit_preview, onGoods)
  await rewrite(page, integral.submit_preview, onGoods)
  await open('/about/nothing', { as: 1 })
  await go(page, flashSale)
  await tap(page, '提交')
  await expect.poll(() => mall.sent(miaosha.submit)).toMatchObject([{ payment: '0' }])
  await go(page, forPoints)
  await tap(page, '提交')
  await expect.poll(() => mall.sent(integral.submit)).toHaveLength(1)
})
