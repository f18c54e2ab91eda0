/*
 * Follows one merchant, member 84, from a renewed application to a withdrawal that has been paid
 * out. Three pages take part, the merchant's own, one on the admin screens and a buyer's, and all
 * of them work on the same mall state. So the order is fixed: goods can be added once the
 * application is approved, bought once they are on sale, and the money can be withdrawn once the
 * buyer has confirmed receipt.
 */
import type { Page } from '@playwright/test'
import { dialog, expect, go, payBy, row, tab, tap, test } from './app'

const picture = {
  name: 'a.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

/** A bunch of flowers in two colours and two sizes, from 200 to 230 yuan. */
async function addFlowers(page: Page) {
  await page.getByLabel('添加图片').setInputFiles(picture)
  const texts = { 商品名称: '春日花束', 单位: '束', 成本价: '80', 原价: '299' }
  for (const [label, text] of Object.entries(texts)) await page.getByLabel(label).fill(text)
  // The switch is found by position alone, so another one placed before it in the form would be
  // clicked instead.
  await page.getByRole('switch').first().click()
  // The first string names the group and the rest are its values. Enter commits each, and the
  // group has to come first because the label of the value field contains its name.
  for (const [group, ...values] of [
    ['颜色', '粉', '白'],
    ['大小', '小束', '大束'],
  ]) {
    await page.getByLabel('规格名', { exact: true }).fill(group!)
    await page.keyboard.press('Enter')
    for (const value of values) {
      await page.getByLabel(`${group}的规格值`).fill(value)
      await page.keyboard.press('Enter')
    }
  }
  // The position sets the price: 0 to 3 give 200, 210, 220 and 230, so 白 大束 costs 230.
  for (const [at, name] of ['粉 小束', '粉 大束', '白 小束', '白 大束'].entries()) {
    const combination = page.getByRole('group', { name })
    await combination.getByLabel('售价').fill(String(200 + at * 10))
    await combination.getByLabel('库存').fill('5')
  }
  await tap(page, /商品详情图/)
  await page.getByRole('textbox', { name: '商品详情' }).fill('清晨剪的花')
  await tap(page, '返回')
  await tap(page, '添加')
  await tap(page, '确认')
}

test('from an application to the money for the first thing sold', async ({ open, page, friend, mall }) => {
  // Triples the time limit, as three pages take turns in one long run.
  test.slow()
  const { state } = mall
  await open('/merchant-office/apply', { as: 84 })
  await tap(page, '重新提交')
  await tap(page, '重新提交')
  await tap(page, '我知道了')

  const office = await friend(11, '/admin/applications')
  await office.getByRole('link', { name: /青禾花坊/ }).click()
  await office.getByPlaceholder('请输入费率').fill('10')
  await tap(office, '通过')
  await tap(office, '确认')
  await expect(office).toHaveURL(/applications/)

  await go(page, '/account/centre')
  await page.getByText('商家中心').click()
  await page.getByText('添加商品').click()
  await addFlowers(page)
  await tap(page, '更多')
  await tap(page, '上架')
  await expect(page.getByText('未上架')).toHaveCount(0)

  // The id is given on saving, so the goods are looked up by the name that addFlowers typed.
  const goods = state.goods.find(({ name }) => name === '春日花束')!
  const buyer = await friend(1, `/goods/detail?id=${goods.id}`)
  await tap(buyer, '立即购买')
  await tap(buyer, '白')
  await tap(buyer, '大束')
  await tap(buyer, '立即购买')
  await payBy(buyer, '余额支付')
  await tap(buyer, '提交')
  await tap(buyer, '确定')
  // A locator is resolved at each use, so this one still finds the order after the buyer has
  // changed tabs.
  const bought = row(buyer, '春日花束')
  await expect(bought).toContainText('待发货')

  await go(page, '/merchant-office/orders?status=2')
  await tap(row(page, '春日花束'), '发货')
  await page.getByLabel('快递配送').check()
  await tap(page, '确定')
  await tap(page, /快递公司/)
  await tap(page, '确认')
  await page.getByLabel('快递单号').fill('SD20260001')
  await tap(page, '提交')
  await tap(page, '我知道了')

  await tab(buyer, '待收货').click()
  await bought.getByRole('link', { name: '物流' }).click()
  await expect(buyer.getByText('SD20260001')).toBeVisible()
  await buyer.goBack()
  await tap(bought, '确认收货')
  await tap(buyer, '是')
  await expect(tab(buyer, '已完成')).toHaveAttribute('aria-selected', 'true')

  // The mall keeps the tenth that was agreed.
  const { pay_price } = state.orders.at(-1)!
  await go(page, '/merchant-office/assets')
  // The factor is nine tenths times a hundredth, because pay_price is in hundredths of a yuan:
  // 23000 would show as 207.00.
  await expect(page.getByRole('link', { name: '已结算' })).toContainText((pay_price * 0.009).toFixed(2))
  await page.getByRole('link', { name: '提现', exact: true }).click()
  await page.getByLabel('提现金额').fill('100')
  await page.getByRole('radio', { name: '账户余额' }).click()
  await tap(page, '提交申请')
  await tap(dialog(page), '我知道了')
  await expect(page.getByText('待审核')).toBeVisible()

  // Those who have waited longer are paid by others.
  state.distribution.withdrawals = state.distribution.withdrawals.slice(-1)
  await go(office, '/admin/withdrawals')
  await tap(row(office, '青禾花坊'), '打款')
  await tap(office, '确认')
  // The state is a plain value that no locator can wait for, hence the poll. An exact 100 also
  // needs the member to have started with nothing.
  await expect.poll(() => state.members.find(({ id }) => id === 84)!.money).toBe(100)
})
