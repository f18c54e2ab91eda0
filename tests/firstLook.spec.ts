import { ApiTable, button, expect, go, tap, test } from './app'

const app = /assets\/start.*\.js$/

test('before the app is there the home page shows, and a tap on it leads on', async ({ page }) => {
  let arrive = () => {}
  const arrived = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(app, async (route) => {
    await arrived
    await route.continue()
  })
  // What is on its way belongs to the page's load, which this doesn't wait for.
  await page.goto('/', { waitUntil: 'commit' })
  await expect(page.getByRole('link', { name: '购物车' })).toBeVisible()
  await page.getByRole('link', { name: '时令鲜果' }).click()
  await expect(page.getByRole('link', { name: '购物车' })).toBeHidden()
  arrive()
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('button', { name: '加购' }).first()).toBeVisible()
  expect(await page.evaluate(() => history.state.back)).toBeNull()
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
