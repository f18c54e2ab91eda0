/*
 * Drives the topic and article screens in a browser against a simulated mall. Each test opens a
 * route as a fixed member, acts through the visible labels, and then checks the screen, the
 * requests the mall received, or the mall's own state. Forced answers must be set before the step
 * that triggers the request they are meant for.
 */
import { ApiTable, button, dialog, expect, tab, tap, test } from './app'

const { cat_list, favorite, topic_list } = ApiTable.topic
const as = 118

test('topics by tab, page by page; Back leaves the list', async ({ open, page, mall }) => {
  await open('/account/about', { as })
  // Changing only the hash moves on inside the running app and adds a history entry, so the later
  // step back has the about screen to return to.
  await page.evaluate(() => void (location.hash = '/live/topics?type=-1'))
  await expect(tab(page, '精选')).toHaveAttribute('aria-selected', 'true')
  await tab(page, '全部').tap()
  // Each round scrolls to the item that is last at that moment, which brings in another page. The
  // short timeout makes a failed round scroll again soon instead of waiting out the default.
  await expect(async () => {
    await page.getByRole('listitem').last().scrollIntoViewIfNeeded()
    await expect(page.getByText('- 没有更多了 -')).toBeVisible({ timeout: 500 })
  }).toPass()
  await expect(page.getByRole('link', { name: '木头在他手里会说话' })).toBeVisible()
  // Only an empty page is the end.
  expect(mall.sent(topic_list).filter(({ type }) => type === '0')).toHaveLength(4)
  await page.goBack()
  await expect(page).toHaveURL(/about/)
})

test('without categories there are no topics; refused ones lead back', async ({ open, page, mall }) => {
  mall.force(cat_list, { data: { list: [] } })
  await open('/live/topics', { as })
  await expect(page.getByText('专题正在准备中')).toBeVisible()
  expect(mall.sent(topic_list)).toEqual([])
  mall.force(cat_list, { code: 1, data: { msg: '专题维护中' } })
  await page.reload()
  await expect(dialog(page)).toContainText('专题维护中')
  await tap(page, '我知道了')
  await expect(page).toHaveURL(/#\/$/)
})

test('a topic leads to its goods, is kept as a favourite, and can be shown to friends', async ({
  open,
  page,
  mall,
}) => {
  await open('/live/topic?id=1', { as })
  // The refusal answers the first tap only: the second tap, with nothing forced anew, is expected
  // to succeed and reach the mall's state.
  mall.force(favorite, { code: 1, msg: '收藏已满' })
  await tap(page, '收藏')
  await expect(page.getByText('收藏已满')).toBeVisible()
  await tap(page, '收藏')
  await expect(button(page, '已收藏')).toBeVisible()
  expect(mall.state.account.favoriteTopics).toContainEqual({ member_id: as, topic_id: 1 })

  await tap(page, '分享')
  await tap(page, /生成海报/)
  await expect(page.getByAltText('分享海报')).toBeVisible()
  await tap(page, '关闭')
  await tap(page, '分享')
  await tap(page, /分享给朋友/)
  await page.getByText('选择“发送给朋友”').tap()

  await page.getByRole('link', { name: '无锡阳山水蜜桃' }).tap()
  await expect(page.getByRole('heading', { name: '无锡阳山水蜜桃' })).toBeVisible()
  await page.goBack()
  await tap(page, '已收藏')
  await expect(button(page, '收藏')).toBeVisible()
})

test('the app package shares a topic by itself', async ({ open, page }) => {
  await open('/live/topic?id=1', { as, on: { phone: 'app' } })
  await tap(page, '分享')
  await tap(page, /分享给朋友/)
  await expect(page.getByText('分享到微信朋友圈')).toBeVisible()
})

test('the articles of a category open one by one', async ({ open, page }) => {
  await open('/live/articles?id=1', { as })
  await page.getByRole('link', { name: '节假日发货安排' }).tap()
  await expect(page.getByText('节日前两天中午')).toBeVisible()
})
