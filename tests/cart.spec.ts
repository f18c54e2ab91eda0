/*
 * Walks through the cart screens as one shopper: choosing lines, changing quantities, deleting,
 * scanning codes and settling. Quantities change on the page first and reach the mall later, when
 * the cart is left or settled, so the tests look at both the page and `mall.state`, and count the
 * requests in `mall.sent`. The last test fills the cart with 200 lines and times single taps
 * inside the page.
 */
import type { Page } from '@playwright/test'
import { ApiTable, expect, test } from './app'

const { cart } = ApiTable

// Member 2 has nuts (2), croissants, sold-out pineapples, five cameras of which three are left, and merchants' goods.
const shopper = { as: 2 }
const total = (page: Page) => page.getByText('合计：')
const line = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
/**
 * `exact` matters: '全选' is also the beginning of the names of the group boxes, such as '全选山野茶舍',
 * and a click on several matches fails.
 */
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).click()

test('lines are chosen one by one, by group and all at once, and only what can be bought', async ({
  open,
  page,
}) => {
  await open('/checkout/cart', shopper)
  await tick(page, '每日坚果 30包')
  await expect(total(page)).toHaveText('合计：￥168.00')
  await tick(page, '全选山野茶舍')
  // The nuts stay chosen while the group joins them: 168 + 424 = 592.
  await expect(total(page)).toHaveText('合计：￥592.00')
  await expect(line(page, '徐闻菠萝').getByRole('checkbox')).toHaveCount(0)
  await tick(page, '全选')
  await expect(total(page)).toHaveText('合计：￥7102.00')
  await tick(page, '全选')
  await expect(total(page)).toBeHidden()

  // Five are wanted and three are left. The line says so and takes no more pieces, but unlike the
  // sold-out one it can still be chosen.
  const cameras = line(page, '复古胶片相机')
  await expect(cameras).toContainText('库存不足')
  await expect(cameras.getByRole('button', { name: '增加' })).toBeDisabled()
  await expect(line(page, '手工黄油可颂').getByRole('button', { name: '减少' })).toBeDisabled()

  // Whether it can still be had is for the mall to say.
  await cameras.getByRole('checkbox').click()
  await page.getByRole('button', { name: '结算' }).click()
  await expect(page.getByRole('dialog')).toContainText('商品库存不足')
  await expect(page).toHaveURL(/checkout\/submit/)
})

test('changed quantities reach the mall on leaving, and before settling', async ({ open, page, mall }) => {
  // This is the mall's own object and no copy, so `nuts.num` further down reads what the saves
  // have written into it.
  const nuts = mall.state.cart.find(({ goods_id, member_id }) => member_id === 2 && goods_id === 26)!
  await open('/checkout/cart', shopper)
  await line(page, '每日坚果').getByRole('button', { name: '增加' }).click()
  // The way back is taken before the mall has heard of the change.
  let arrive = () => {}
  mall.force(cart.edit, new Promise<void>((arrived) => (arrive = arrived)))
  await page.getByRole('link', { name: '每日坚果 30包' }).click()
  await expect(page).toHaveURL(/goods/)
  await page.goBack()
  await expect.poll(() => mall.sent(cart.edit).length).toBe(1)
  // Counted while the save is still held. After its release exactly one more reading must follow,
  // which brings the saved quantity to the screen.
  const read = mall.sent(cart.list).length
  arrive()
  await expect.poll(() => mall.sent(cart.list).length).toBe(read + 1)
  expect(nuts.num).toBe(3)
  await expect(line(page, '每日坚果')).toContainText('3')

  await line(page, '每日坚果').getByRole('button', { name: '减少' }).click()
  await tick(page, '每日坚果 30包')
  await page.getByRole('button', { name: '结算' }).click()
  await expect(page).toHaveURL(/checkout\/submit/)
  // Back from 3 to 2, and read without polling: the save has to be through by the time the
  // checkout opens.
  expect(nuts.num).toBe(2)
  expect(mall.sent(cart.edit)).toHaveLength(2)
  // `mch_list` travels as JSON text and is compared as a string, so the order of the keys counts
  // as well.
  const asked = JSON.stringify([{ mch_id: 0, goods_list: [{ cart_id: nuts.id }] }])
  await expect.poll(() => mall.sent(ApiTable.order.mch_preview)).toMatchObject([{ mch_list: asked }])
})

test('a cart in which nothing was changed is not saved, whether or not it could be read', async ({
  open,
  page,
  mall,
}) => {
  const home = page.getByRole('link', { name: '首页' })
  const again = page.getByRole('button', { name: '重新加载' })
  // The first visit cannot read the cart, the second changes a quantity and takes it back, the
  // third loses its answer. After all three departures no save may have been sent.
  mall.force(cart.list, { code: 1, msg: '' })
  await open('/checkout/cart', shopper)
  await expect(again).toBeVisible()
  await home.click()
  await expect(page).toHaveURL(/#\/$/)
  await page.goBack()
  await expect(line(page, '每日坚果')).toBeVisible()
  const nuts = line(page, '每日坚果')
  await nuts.getByRole('button', { name: '增加' }).click()
  await nuts.getByRole('button', { name: '减少' }).click()

  await home.click()
  await expect(page).toHaveURL(/#\/$/)
  mall.force(cart.list, 'lost')
  await page.goBack()
  await expect(again).toBeVisible()
  await home.click()
  await expect(page).toHaveURL(/#\/$/)
  expect(mall.sent(cart.edit)).toEqual([])
})

test('lines are deleted after a question, and other changes survive it', async ({ open, page, mall }) => {
  await open('/checkout/online-cart', shopper)
  await page.getByRole('button', { name: '结算' }).click()
  await expect(page.getByText('请先选择要结算的商品')).toBeVisible()
  await line(page, '每日坚果').getByRole('button', { name: '增加' }).click()
  await page.getByRole('button', { name: '编辑' }).click()
  // Sold-out goods have no box while shopping, but while editing they can be ticked, or they could
  // not be deleted here.
  await tick(page, '徐闻菠萝 免泡盐水')
  await tick(page, '手工黄油可颂 6只')
  await page.getByRole('button', { name: '删除' }).click()
  await expect(page.getByText('确认删除2件商品')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()

  await expect(line(page, '徐闻菠萝')).toBeHidden()
  await expect(line(page, '每日坚果')).toContainText('3')
  await expect(page.getByRole('button', { name: '结算' })).toBeVisible()
  // Seven lines less two. The nuts' new quantity was not saved by hand and still has to be there
  // after the deletion.
  expect(mall.state.cart.filter(({ member_id }) => member_id === 2)).toHaveLength(5)
})

test('the offline cart is filled by codes and settles into the checkout for the shop', async ({
  open,
  page,
  mall,
}) => {
  await open('/checkout/offline-cart', { as: 2, on: { phone: 'app' } })
  await expect(page.getByText('购物车还是空的哦')).toBeVisible()

  // An unknown code adds nothing; the same known code twice makes one line of two pieces.
  for (const [number, told] of [
    ['123', '没有找到这件商品'],
    ['6900026000', '已加入线下购物车'],
    ['6900026000', '已加入线下购物车'],
  ] as const) {
    await page.getByRole('button', { name: '扫一扫' }).click()
    await page.getByRole('textbox').fill(number)
    await page.keyboard.press('Enter')
    await expect(page.getByText(told)).toBeVisible()
    // The next round may expect the same words, and a notice still standing from this one would
    // satisfy it too early.
    await expect(page.getByText(told)).toBeHidden()
  }
  await expect(line(page, '每日坚果')).toContainText('2')
  await tick(page, '全选')
  await page.getByRole('button', { name: '结算' }).click()
  await expect(page).toHaveURL(/offline-submit/)
  await expect(page.getByText('平台自营')).toBeVisible()
  expect(mall.sent(ApiTable.order.mch_preview)[0]).toMatchObject({ is_open_offline: '1' })
})

test('each tap in a cart of 200 lines shows its effect at once', async ({ open, page, mall }) => {
  // Goods without a merchant fall into one group, so the box for all and the box for the group
  // both touch the whole cart.
  mall.state.cart = mall.state.goods
    .filter(({ cat, mch_id }) => cat === '厨房餐具' && !mch_id)
    .slice(0, 200)
    .map(({ id }) => ({ id, member_id: 2, goods_id: id, attr_ids: [1], num: 1 }))
  await open('/checkout/cart', shopper)
  await expect(page.getByRole('listitem')).toHaveCount(200)
  // The fastest of several tries: other work on the machine says nothing about the cart.
  const fastest = await page.evaluate(async () => {
    const taken: Record<string, number> = {}
    // Six rounds of four taps. Within a round the second box undoes the first and '减少' undoes
    // '增加', so the quantity is back at 1 and the next round finds the same cart.
    for (const name of Array(6).fill(['全选', '全选平台自营', '增加', '减少']).flat()) {
      const start = performance.now()
      document.querySelector<HTMLElement>(`main [aria-label="${name}"]`)!.click()
      // A frame callback runs before the frame is painted; the timer set inside it fires
      // afterwards, so the time includes the drawing.
      await new Promise<void>((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
      taken[name] = Math.min(taken[name] ?? Infinity, performance.now() - start)
    }
    return taken
  })
  for (const [name, taken] of Object.entries(fastest)) expect(taken, name).toBeLessThan(50)
})
