/*
 * Runs one scenario from three starting points: a visitor picks the variants of a goods, is sent
 * to sign in, and must find the sheet open again with the same choice. Each row of the table
 * supplies the path, the way to open the sheet and the values to press, and the loop makes a test
 * of each.
 */
import type { Page } from '@playwright/test'
import { button, expect, row, signIn, tap, test } from './app'

/** Where a visitor chooses a goods for the cart: how the sheet opens, and what is chosen there. */
const sheets: [where: string, path: string, open: (page: Page) => Promise<void>, values: string[]][] = [
  ['the screen of a goods', '/goods/detail?id=1', (page) => tap(page, '加入购物车'), ['10斤礼盒']],
  [
    'a category',
    '/goods/cat',
    (page) => row(page, '水蜜桃').getByRole('button', { name: '选规格' }).click(),
    ['12个装', '不需要'],
  ],
  [
    'a page of blocks',
    '/home/page?page_id=2',
    (page) => row(page, '重磅纯棉T恤').getByRole('button').first().click(),
    ['雾蓝', 'XL'],
  ],
]
for (const [where, path, openSheet, values] of sheets) {
  test(`${where}: a visitor signs in, and finds the sheet with the choice`, async ({ open, page, mall }) => {
    mall.state.stores[0]!.cat_style = 8
    await open(path)
    await openSheet(page)
    // Found by the first value it offers, and looked up anew at each use, so the same locator also
    // fits the sheet that appears after signing in.
    const sheet = page.getByRole('dialog').filter({ has: button(page, values[0]!) })
    for (const value of values) await button(sheet, value).click()
    await tap(page, '加入购物车')
    await signIn(page, '13800000001')
    for (const value of values) await expect(button(sheet, value)).toHaveAttribute('aria-pressed', 'true')
    // The first press led only to the login. The goods enters the cart with this second one, now
    // under the member's id.
    await tap(page, '加入购物车')
    await expect(sheet).toBeHidden()
    await expect(page.getByText('已加入购物车')).toBeVisible()
    expect(mall.state.cart.at(-1)).toMatchObject({ member_id: 1, num: 1 })
  })
}
