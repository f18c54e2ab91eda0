/*
 * Follows one order from the goods page through payment, delivery and receipt to a review that
 * shows up on the goods page. Each step needs the one before it, so the order of the steps is
 * fixed. The merchant's part is done by the mall as its clock moves on.
 */
import { expect, tab, tap, test } from './app'

test('from the goods to the review, and the merchant does their part', async ({ open, page, mall }) => {
  test.slow()
  const { state } = mall
  let ahead = 0
  // Reads `ahead` at every call, so raising it to 30,000 later moves the mall's clock by half a
  // minute at once and the goods get sent without waiting.
  state.now = () => Date.now() + ahead
  state.merchantAtWork = true

  await open('/goods/detail?id=6', { as: 1 })
  await tap(page, '立即购买')
  await page.getByRole('button', { name: '默认' }).click()
  await tap(page, '立即购买')
  await tap(page, /^支付方式/)
  await page.getByRole('dialog').getByRole('button', { name: '余额支付' }).click()
  await tap(page, '提交')
  await tap(page, '确定')

  await expect(tab(page, '待发货')).toHaveAttribute('aria-selected', 'true')
  const bought = page.getByRole('article').filter({ hasText: '大芒果' })
  await expect(bought).toContainText('待发货')
  ahead = 30_000
  await tab(page, '待收货').click()
  await bought.getByRole('link', { name: '物流' }).click()
  await expect(page.getByText('商家已发货')).toBeVisible()
  await page.goBack()
  await bought.getByRole('button', { name: '确认收货' }).click()
  await page.getByRole('button', { name: '是', exact: true }).click()

  await expect(tab(page, '已完成')).toHaveAttribute('aria-selected', 'true')
  await bought.getByRole('link', { name: '评价' }).click()
  await page.getByLabel('评价内容').fill('又大又甜，核还很小')
  await tap(page, '提交')
  await tap(page, '我知道了')
  await bought.getByText('攀枝花大芒果').click()
  await page.getByRole('link', { name: '攀枝花大芒果' }).click()
  await expect(page.getByText('又大又甜，核还很小')).toBeVisible()
})
