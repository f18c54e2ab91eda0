/*
 * Browser tests, driven by two tables, check that pages drop wording whose data has gone. The
 * first group loads a filled list, forces its API entry to answer with an empty one, then acts on
 * the page and looks for the empty state. The second strips chosen fields from the API answers
 * before the page opens and looks for stray wording.
 */
import type { Page } from '@playwright/test'
import { ApiTable, expect, tap, test, toFront } from './app'

/** What the mall leaves out, for whatever reason. */

test.describe('where a list becomes nothing at all, nothing of it stays beside it', () => {
  const cases = [
    {
      at: ['/stores/clerk-orders?status=3', 21],
      entry: ApiTable.order.clerk_list,
      before: '大概七点',
      step: toFront,
      async after(page: Page) {
        await expect(page.getByText('暂无相关订单')).toBeVisible()
        await tap(page, '复制订单')
        await expect(page.getByText('没有可以复制的订单')).toBeVisible()
      },
    },
    {
      at: ['/order/evaluate', 6],
      entry: ApiTable.order.evaluate_list,
      before: /待评价\([1-9]/,
      step: (page: Page) => page.getByRole('tab', { name: /^已评价/ }).click(),
      // The tab's count must fall as well: `before` matched a count starting with 1 to 9, and here
      // it has to read 0.
      after: (page: Page) => expect(page.getByText('待评价(0)')).toBeVisible(),
    },
    {
      at: ['/stores/pickup', 1],
      entry: ApiTable.default.pickup_list,
      before: '附近有 26 个自提点',
      async step(page: Page) {
        await page.getByLabel('搜索自提点').fill('月球')
        await page.getByLabel('搜索自提点').press('Enter')
      },
      async after(page: Page) {
        await expect(page.getByText('附近没有搜索到该门店')).toBeVisible()
        await expect(page.getByText(/附近有 /)).toHaveCount(0)
      },
    },
    {
      at: ['/community/messages', 95],
      entry: ApiTable.weitao.get_message,
      before: /赞了您/,
      step: toFront,
      after: (page: Page) => expect(page.getByText('暂无点赞')).toBeVisible(),
    },
  ] as const
  for (const { at, entry, before, step, after } of cases)
    test(at[0], async ({ open, page, mall }) => {
      await open(at[0], { as: at[1] })
      // Proves the list was filled first; otherwise a page that was empty from the start would
      // pass.
      await expect(page.getByText(before).first()).toBeVisible()
      // Its next page may be on its way.
      mall.force(entry, { data: [] }, 4)
      await step(page)
      await after(page)
    })
})

test.describe('a phrase is only said together with its value', () => {
  const fields = [
    ...['virtual_sales', 'surplus', 'goods_num', 'expire_day', 'begintime', 'endtime'],
    ...['people_num', 'had_crowdfund_price', 'percentage', 'date', 'time', 'integral', 'sub_price'],
  ]
  for (const [path, as, shown] of [
    ['/pt/home', 40, '去拼团'],
    ['/pt/group?oid=4002', 40, '大家都在拼'],
    ['/pt/orders', 40, '查看拼团'],
    ['/points/records', 50, '每日签到'],
    ['/points/coupon?coupon_id=3', 50, '有效期'],
    ['/crowdfund/list', 60, '会讲故事的木头收音机'],
    ['/crowdfund/project?id=901', 60, '已筹金额'],
    ['/goods/detail?id=18', 1, '进店逛逛'],
  ] as const)
    test(path, async ({ open, page }) => {
      // stringify calls this for every key at every depth, and undefined drops the property:
      // {"surplus":3,"id":1} becomes {"id":1}.
      const leaveOut = (key: string, value: unknown) => (fields.includes(key) ? undefined : value)
      await page.route('**/api/**', async (route) => {
        const response = await route.fetch()
        const answer = await response.json()
        await route.fulfill({ response, json: JSON.parse(JSON.stringify(answer, leaveOut)) })
      })
      await open(path, { as })
      await expect(page.getByText(shown).first()).toBeVisible()
      // Checked only after the expected text shows, since a blank page would satisfy a negative
      // assertion at once.
      await expect(page.locator('body')).not.toContainText(/undefined|商品数|还差/)
      // Handlers may still be fetching when the test ends; their late errors are ignored.
      await page.unrouteAll({ behavior: 'ignoreErrors' })
    })
})
