import type { Locator, Page } from '@playwright/test'
import { ApiTable, button, expect, go, tap, test } from './app'

const app = /assets\/start.*\.js$/

/** Opens the home page with the app's code still on its way. Gives what lets it arrive. */
async function openBeforeApp(page: Page) {
  let arrive = () => {}
  const arrived = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(app, async (route) => {
    await arrived
    await route.continue()
  })
  // The page's load would wait for that code.
  await page.goto('/', { waitUntil: 'commit' })
  await expect(page.getByRole('link', { name: '购物车' })).toBeVisible()
  return arrive
}

test('before the app is there the home page shows, and a tap on it leads on', async ({ page }) => {
  const arrive = await openBeforeApp(page)
  await page.getByRole('link', { name: '时令鲜果' }).click()
  await expect(page.getByRole('link', { name: '购物车' })).toBeHidden()
  arrive()
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  await button(page, '返回').click()
  await expect(button(page, '加购').first()).toBeVisible()
  expect(await page.evaluate(() => history.state.back)).toBeNull()
})

test('nothing moves when the app takes over', async ({ page }) => {
  const arrive = await openBeforeApp(page)
  const seen = [
    page.getByText('搜一搜'),
    page.getByRole('link', { name: '时令鲜果' }).locator('img'),
    page.getByRole('link', { name: '会员日' }).locator('img'),
    page.getByText('全场满99元包邮'),
    page.getByRole('link', { name: '我的' }).last().locator('img'),
  ]
  const middleOf = async (part: Locator) => {
    const { y, height } = (await part.boundingBox())!
    return y + height / 2
  }
  const middles = () => Promise.all(seen.map(middleOf))
  const before = await middles()
  arrive()
  await expect(button(page, '加购').first()).toBeVisible()
  const after = await middles()
  for (const [at, y] of after.entries()) expect(Math.abs(y - before[at]!), String(seen[at])).toBeLessThan(2)
})

test('the next visit begins with the page of the last one, until this one’s is here', async ({
  mall,
  open,
  page,
}) => {
  const buy = button(page, '加购').first()
  await open()
  await expect(buy).toBeVisible()
  let answer = () => {}
  mall.force(ApiTable.default.index, new Promise<void>((resolve) => (answer = resolve)))
  await page.reload()
  await expect(page.getByRole('link', { name: '时令鲜果' })).toBeVisible()
  await expect(buy).toBeHidden()
  answer()
  await expect(buy).toBeVisible()

  await tap(page, '同意')
  await go(page, '/stores/switch')
  await tap(page, '青禾生鲜')
  await expect(page.getByRole('navigation', { name: '主菜单' })).toContainText('选菜')
  expect(await page.evaluate(() => localStorage.getItem('firstLook'))).toBeNull()
})
