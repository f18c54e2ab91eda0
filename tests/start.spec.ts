import { expect, test } from './app'

test('the mall opens with its menu', async ({ open, page }) => {
  await open()
  await expect(page.getByRole('navigation', { name: '主菜单' })).toContainText('首页')
})
