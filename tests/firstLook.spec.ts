/*
 * Compares the home page as it stands before the app's code has arrived with the page after the
 * app has taken over. The script is held back at the network, so a test can look, tap and measure
 * in between and then let it arrive. Positions are taken before and after that moment. Other cases
 * hold the mall's answer for the home page instead, to see what is shown while it is outstanding.
 * Most content is forced into the mall before the page opens, since the first request already uses
 * it.
 */
import type { Locator, Page } from '@playwright/test'
import { expireLogin } from '../demo/mall/state/people'
import { ApiTable, button, expect, hold, menuEntry, tap, test } from './app'

const app = /assets\/start.*\.js$/

/** Opens the home page with the app's code still on its way. Gives what lets it arrive. */
async function openBeforeApp(page: Page) {
  // The promise's resolver is put here so that the caller can release the script later. The route
  // handler waits for the same promise, so the script stays held until then.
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

/** Every part stays in its place, give or take a pixel, when the app takes over. */
async function expectUnmoved(parts: Locator[], takeOver: () => Promise<void>) {
  // The middle is compared rather than a corner, so a picture that grows evenly around its centre
  // doesn't count as moved. A part without a box on the page fails here.
  const middleOf = async (part: Locator) => {
    const { x, y, width, height } = (await part.boundingBox())!
    return { x: x + width / 2, y: y + height / 2 }
  }
  const before = await Promise.all(parts.map(middleOf))
  await takeOver()
  for (const [at, part] of parts.entries()) {
    const { x, y } = await middleOf(part)
    expect(Math.hypot(x - before[at]!.x, y - before[at]!.y), String(part)).toBeLessThan(2)
  }
}
/**
 * The name may fit several links, so the last one is taken, and in it the picture that is visible.
 */
const iconOf = (page: Page, name: string) =>
  page.getByRole('link', { name }).last().locator('img').filter({ visible: true })

test('before the app is there the home page shows, and a tap on it leads on', async ({ page }) => {
  const arrive = await openBeforeApp(page)
  await page.getByRole('link', { name: '时令鲜果' }).click()
  // The tap has to take effect while the script is still held. Releasing it earlier would let the
  // app answer the tap.
  await expect(page.getByRole('link', { name: '购物车' })).toBeHidden()
  arrive()
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  await button(page, '返回').click()
  await expect(button(page, '加购').first()).toBeVisible()
  // 返回 has led to a home page with nothing before it in the history state.
  expect(await page.evaluate(() => history.state.back)).toBeNull()
})

test('nothing moves when the app takes over', async ({ page }) => {
  const arrive = await openBeforeApp(page)
  const icons = ['时令鲜果', '会员日', '我的'].map((name) => iconOf(page, name))
  await expectUnmoved([...icons, page.getByText('公告', { exact: true })], async () => {
    arrive()
    // The callback must not end before the app has drawn, or both measurements would be of the
    // same early page.
    await expect(button(page, '加购').first()).toBeVisible()
  })
})

test('what the app leaves out is left out before it is there, too', async ({ mall, page }) => {
  const pic_url = '/pictures/peach.svg'
  const item = { pic_url, url: '/goods/cat', open_type: 'navigate' }
  // Holds things that must not show: a notice without content and an entry of type wxapp. Of the
  // two backgrounds the later one counts, rgb(4, 5, 6).
  const template = [
    { type: 'search', param: { placeholder: '找一找' } },
    { type: 'notice', param: { title: '公告', content: '' } },
    { type: 'page_bg', param: { bg_color: 'rgb(1, 2, 3)' } },
    { type: 'page_bg', param: { bg_color: 'rgb(4, 5, 6)' } },
    {
      type: 'nav',
      param: {
        nav_list: [
          [
            { ...item, name: '客服', open_type: 'wxapp' },
            { ...item, name: '鲜果' },
          ],
        ],
      },
    },
  ]
  mall.force(ApiTable.default.index, { data: { template } })
  const entry = { icon: pic_url, active_icon: pic_url }
  const navs = [
    { ...entry, url: 'contact', new_url: '/contact', text: '联系' },
    { ...entry, url: '/checkout/cart', new_url: '/checkout/cart', text: '购物车' },
  ]
  mall.force(ApiTable.default.navbar, { data: { navs } })
  const arrive = await openBeforeApp(page)
  await expect(page.getByText('公告')).toHaveCount(0)
  await expect(page.locator('.drawn')).toHaveCSS('background-color', 'rgb(4, 5, 6)')
  // 客服 and 联系 stand before the measured entries. If they were drawn at first and dropped later, 鲜果
  // and 购物车 would move.
  await expectUnmoved([iconOf(page, '鲜果'), iconOf(page, '购物车')], async () => {
    arrive()
    await expect(button(page, '同意')).toBeVisible()
  })
})

test('nobody sees the page of whoever was here before, also not after an expired login', async ({
  mall,
  open,
  page,
}) => {
  const { index } = ApiTable.default
  const template = [{ type: 'notice', param: { title: '只给何晚晴', content: '您的专属礼遇' } }]
  mall.force(index, { data: { template } })
  await open('/', { as: 10 })
  await expect(page.getByText('只给何晚晴')).toBeVisible()
  // The login ends in the mall's state alone, so the browser comes back still believing in it.
  expireLogin(
    mall.state,
    mall.state.members.find(({ id }) => id === 10)!,
  )
  const answer = hold(mall, index)
  await page.reload()
  // Once the menu is there the page has been drawn, so the missing notice isn't just an empty
  // page.
  await expect(menuEntry(page, '购物车')).toBeVisible()
  await expect(page.getByText('只给何晚晴')).toHaveCount(0)
  answer()
  await expect(button(page, '加购').first()).toBeVisible()
})

test('a home page that comes late leaves the app usable', async ({ mall, open, page }) => {
  const answer = hold(mall, ApiTable.default.index)
  await open('/?share_user_id=3')
  await tap(page, '同意')
  await menuEntry(page, '分类').click()
  await expect(page).toHaveURL(/goods\/cat/)
  // The late answer arrives while another page is open, and the home page must still be complete
  // on the way back.
  answer()
  await page.goBack()
  await expect(button(page, '加购').first()).toBeVisible()
})

test('a banner without pictures costs its own place only', async ({ mall, page }) => {
  const items = Array.from({ length: 6 }, (_, at) => ({
    ...{ pic_url: '/pictures/peach.svg', url: '/goods/cat', open_type: 'navigate' },
    name: `入口${at + 1}`,
  }))
  // Four in a row and two rows hold up to eight, so all six 入口 entries fit. Without col there is
  // one row, which ends at 分类4.
  const template = [
    { type: 'banner', param: { list: [] } },
    { type: 'nav', param: { row_num: 4, col: 2, nav_list: [items] } },
    {
      type: 'nav',
      param: {
        row_num: 4,
        nav_list: [items.map((item) => ({ ...item, name: item.name.replace('入口', '分类') }))],
      },
    },
  ]
  mall.force(ApiTable.default.index, { data: { template } })
  const arrive = await openBeforeApp(page)
  await expect(page.getByText('分类4')).toBeVisible()
  await expect(page.getByText('分类5')).toHaveCount(0)
  await expectUnmoved([iconOf(page, '入口1'), iconOf(page, '入口6')], async () => {
    arrive()
    await expect(button(page, '同意')).toBeVisible()
  })
})
