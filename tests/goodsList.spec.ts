/*
 * Drives the goods list in a browser and compares the rows it shows with the requests that the
 * mall received. The sorting checks wait for the first row before they read the request log,
 * because an assertion on the log is not retried. Counting requests then tells what the page kept
 * from what it asked for anew.
 */
import { ApiTable, expect, rewrite, test } from './app'

const { brand_list, goods_list } = ApiTable.default

test('goods are sorted and filtered, and Back finds the list as it was left', async ({
  open,
  page,
  mall,
}) => {
  const bar = page.getByRole('toolbar', { name: '排序和筛选' })
  const tap = (name: string) => bar.getByRole('button', { name }).click()
  const rows = page.getByRole('article')
  const last = () => mall.sent(goods_list).at(-1)
  // Twelve kinds of fruit, four of them of one brand.
  mall.state.goods.splice(12)
  // A list with gaps.
  await rewrite(page, brand_list, (data) => Object.assign(data, { list: { ...data.list } }))
  await open('/goods/list?cat_id=1')
  await expect(rows).toHaveCount(10)

  await tap('价格')
  await expect(rows.first()).toContainText('椰青')
  expect(last()).toMatchObject({ cat_id: '1', sort: '2', sort_type: '0', brand_id: '-1', page: '1' })
  await tap('价格')
  await expect(rows.first()).toContainText('水蜜桃')
  expect(last()).toMatchObject({ sort: '2', sort_type: '1' })

  // A brand counts once it is confirmed.
  await tap('品牌')
  await page.getByRole('button', { name: '青禾' }).click()
  const asked = mall.sent(goods_list).length
  await page.goBack()
  expect(mall.sent(goods_list)).toHaveLength(asked)
  await tap('品牌')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(rows).toHaveCount(4)
  await expect(bar).toContainText('青禾')
  await expect(page.getByText('- 没有更多了 -')).toBeVisible()

  await page.getByRole('link', { name: /大芒果/ }).click()
  // The count is taken once the details are open, so that anything Back asks for would add to it.
  await page.getByRole('heading', { name: /大芒果/, level: 1 }).waitFor()
  const before = mall.sent(goods_list).length
  await page.goBack()
  await expect(bar).toContainText('青禾')
  await expect(rows).toHaveCount(4)
  expect(mall.sent(goods_list)).toHaveLength(before)

  // The button bears the name of the confirmed brand by now, so it is no longer found as 品牌.
  await tap('青禾')
  await page.getByRole('button', { name: '重置' }).click()
  await expect(bar).toContainText('品牌')
  await expect(rows).toHaveCount(10)
  await tap('销量')
  await tap('销量')
  await expect(rows.first()).toContainText('蓝莓')
  expect(last()).toMatchObject({ sort: '3', sort_type: '-1', brand_id: '-1' })
  // Three taps since the count, but two requests: tapping sales a second time asks for nothing.
  expect(mall.sent(goods_list)).toHaveLength(before + 2)
})

test('a long list goes on page by page, also after a lost one', async ({ open, page, mall }) => {
  await open('/goods/list')
  const rows = page.getByRole('article')
  await expect(rows).toHaveCount(10)
  // Set after the first ten rows have arrived, so that page 2 is the one that gets lost. The retry
  // must ask for 2 again and not skip to 3.
  mall.force(goods_list, 'lost')
  await page.mouse.wheel(0, 2000)
  await page.getByText('轻触重试').click()
  await expect(rows).toHaveCount(20)
  expect(mall.sent(goods_list).map(({ page }) => page)).toEqual(['1', '2', '2'])
})
