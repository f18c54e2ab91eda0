/*
 * Searches as a visitor would: a keyword is typed, the request that leaves is compared with what
 * was typed, and the results, the history and the channel choice are followed from one search to
 * the next. The steps of the first test build on one another, since the channel and the remembered
 * words carry over.
 */
import { ApiTable, expect, test } from './app'

const { search, search_cats } = ApiTable.default

test('a keyword finds goods, then shops, and is remembered', async ({ open, page, mall }) => {
  await open('/goods/search')
  const field = page.getByLabel('关键词')
  const submit = page.getByRole('button', { name: '搜索', exact: true })
  // Blanks alone count as no keyword, and nothing may be sent.
  await field.fill('   ')
  await submit.click()
  await expect(page.getByText('请输入搜索关键词')).toBeVisible()
  expect(mall.sent(search)).toHaveLength(0)

  await field.fill(' 茶杯 ')
  await field.press('Enter')
  const rows = page.getByRole('article')
  await expect(rows).toHaveCount(10)
  expect(mall.sent(search)[0]).toEqual({
    page: '1',
    defaultCat: JSON.stringify({ id: 1, name: '商品', type: 'goods' }),
    keyword: '茶杯',
    latitude: '0',
    longitude: '0',
  })

  // What stands in the field by now does not change what the next page belongs to.
  await page.getByRole('button', { name: /^搜索渠道/ }).click()
  await page.getByRole('button', { name: '店铺' }).click()
  await page.mouse.wheel(0, 3000)
  await expect(rows).toHaveCount(20)
  expect(mall.sent(search)[1]).toMatchObject({ page: '2', keyword: '茶杯', defaultCat: /goods/ })

  await field.fill('茶')
  await submit.click()
  await expect(page.getByRole('link', { name: /山野茶舍/ })).toBeVisible()
  await expect(page.getByText('- 没有更多了 -')).toBeVisible()

  await field.focus()
  await expect(page.getByRole('link', { name: /山野茶舍/ })).toBeHidden()
  // The channel is still 店铺 from the step above, so the word that found twenty goods finds no
  // shop.
  await page.getByRole('button', { name: '茶杯' }).click()
  await expect(page.getByText('没有找到，换个词试试')).toBeVisible()
  await field.focus()
  await page.getByRole('button', { name: '清空搜索历史' }).click()
  await expect(page.getByRole('heading', { name: '搜索历史' })).toBeHidden()
})

test('without the channels a search still works, and a goods opens from it', async ({ open, page, mall }) => {
  // Lost before the page opens, so the search has to go out without a list of channels to choose
  // from.
  mall.force(search_cats, 'lost')
  await open('/goods/search')
  await expect(page.getByText('加载搜索渠道出错')).toBeVisible()
  await page.getByLabel('关键词').fill('蓝莓')
  await page.getByLabel('关键词').press('Enter')
  await page.getByRole('link', { name: /云南蓝莓/ }).click()
  await expect(page.getByRole('heading', { name: /云南蓝莓/, level: 1 })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('link', { name: /云南蓝莓/ })).toBeVisible()
})
