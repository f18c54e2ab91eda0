import { ApiTable, button, dialog, drawn, expect, go, hold, tap, test } from './app'

test('quick taps: every "+" counts, and the second tap on a button closes nothing', async ({
  open,
  page,
  mall,
}) => {
  mall.state.stores[0]!.cat_style = 6
  await open('/goods/cat', { as: 1 })
  const answer = hold(mall, ApiTable.cart.add_cart)
  const plus = page.getByRole('button', { name: '增加' }).first()
  for (let taps = 0; taps < 5; taps++) await plus.click()
  await expect(page.getByRole('group', { name: '数量' }).first()).toContainText('5')
  answer()
  const pieces = () => mall.state.cart.filter(({ member_id }) => member_id === 1).at(-1)?.num
  await expect.poll(pieces).toBe(5)

  await go(page, '/goods/detail?id=18')
  await page.getByRole('button', { name: '立即购买' }).dblclick()
  await drawn(page)
  await expect(page.getByRole('dialog', { name: '选择规格和数量' })).toBeVisible()
  const goods_list = [{ goods_id: 26, num: 1, attr: [{ attr_group_id: 1, attr_id: 1 }] }]
  await go(page, `/checkout/submit?mch_list=${JSON.stringify([{ mch_id: 0, goods_list }])}`)
  await page.getByRole('button', { name: /^支付方式/ }).dblclick()
  await expect(page.getByRole('dialog', { name: '请选择支付方式' })).toBeVisible()
})

test('the second tap answers no question that the first one has asked', async ({ open, page, mall }) => {
  await open('/admin/withdrawals', { as: 11 })
  const refuse = button(page, '拒绝')
  await refuse.first().click()
  const yes = (await button(page, '确认').boundingBox())!
  await tap(page, '取消')
  await expect(dialog(page)).toHaveCount(0)

  // A row whose button lies where the question will be answered.
  const below = (await refuse.nth(5).boundingBox())!
  const finger = [below.x + below.width / 2, yes.y + yes.height / 3] as const
  await page.evaluate((by) => scrollBy(0, by), below.y + below.height / 2 - finger[1])
  await page.mouse.click(...finger)
  await drawn(page)
  await page.mouse.click(...finger)
  // It is still there to be read, and to be answered with no.
  await tap(page, '取消')
  expect(mall.sent(ApiTable.admin.cash.review)).toEqual([])
})
