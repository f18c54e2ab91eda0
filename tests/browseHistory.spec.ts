/*
 * Drives the favourites and browsing-history screens in a browser against a simulated mall. The
 * tests prepare its answers with `mall.force`, act on the page, then compare what the shopper sees
 * with `mall.sent` and `mall.state`. A forced answer has to be in place before the tap that asks
 * for it, and several for one entry are used up in turn. The history tests also share a page clock
 * that stands still.
 */
import type { Page } from '@playwright/test'
import { ApiTable, button, expect, go, tab, tap, test } from './app'

/** Has looked around for days. */
const as = 10
const { browse_list, del_browse_goods, favorite_list, topic_favorite_list } = ApiTable.user
const { del_browse } = ApiTable.default

const cards = (page: Page) => page.getByRole('listitem')

test('favourites: goods and topics never mix, and what was taken out is gone on return', async ({
  open,
  page,
  mall,
}) => {
  await open('/account/favorites', { as })
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  await cards(page).last().scrollIntoViewIfNeeded()
  await expect(cards(page)).toHaveCount(12)
  await expect(page.getByText('- 没有更多了 -')).toBeAttached()

  let answer = () => {}
  // Held back until the goods tab is open again, so that the answer comes for a tab already left.
  // A promise runs its callback at once, so `answer` is the release before anything is tapped.
  mall.force(topic_favorite_list, new Promise<void>((settled) => (answer = settled)))
  await tab(page, '专题').click()
  await expect(cards(page)).toHaveCount(0)
  await tab(page, '商品').click()
  await expect(page.getByText('洛川红富士苹果')).toBeVisible()
  answer()
  await expect(page.getByText('水蜜桃的八种吃法')).toHaveCount(0)

  await page.getByRole('link', { name: /洛川红富士苹果/ }).click()
  await tap(page, /已收藏/)
  // Twelve less the one just taken out. Polled, because the tap returns before the mall has acted.
  await expect.poll(() => mall.state.favorites.filter(({ member_id }) => member_id === as).length).toBe(11)
  await page.goBack()
  await expect(page.getByText('洛川红富士苹果')).toHaveCount(0)

  mall.force(favorite_list, { code: 1, msg: '系统繁忙' })
  await tab(page, '商品').click()
  await tap(page, '轻触重试')
  await expect(cards(page)).not.toHaveCount(0)
})

test.describe('browsing history', () => {
  test.beforeEach(async ({ page }) => {
    await page.clock.setFixedTime(new Date())
  })
  /** A day as the shopper's calendar has it, which is China's. */
  const dayOf = (daysAgo: number) => {
    // Shifting by eight hours and then reading the UTC fields keeps the machine's own time zone
    // out of it. At 17:00 UTC on the 5th the sum stands at 01:00 on the 6th, so two days ago is
    // the 4th.
    const time = new Date(Date.now() + 8 * 3_600_000 - daysAgo * 86_400_000)
    return { year: time.getUTCFullYear(), month: time.getUTCMonth() + 1, day: time.getUTCDate() }
  }
  async function chooseDay(page: Page, daysAgo: number) {
    const { year, month, day } = dayOf(daysAgo)
    // Without `exact`, day 1 would also match 10 to 19, 21 and 31.
    await page.getByRole('gridcell', { name: String(day), exact: true }).click()
    return `${year}-${month}-${day}`
  }

  test('shows one day at a time, and forgets what is chosen', async ({ open, page, mall }) => {
    await open('/account/history', { as })
    await expect(cards(page)).toHaveCount(5)
    expect(mall.sent(browse_list)).toEqual([{ day: '' }])

    await tap(page, '编辑')
    await tap(page, '完成')
    await tap(page, /^删除 洛川红富士苹果/)
    await expect(page.getByText('删除成功')).toBeVisible()
    await expect(cards(page)).toHaveCount(4)

    await tap(page, '编辑')
    // Everything is ticked before the day changes; none of these ticks may carry over to the other
    // day's rows.
    await page.getByRole('checkbox', { name: '全选' }).click()
    const day = await chooseDay(page, 2)
    await expect(cards(page)).toHaveCount(7)
    expect(mall.sent(browse_list).at(-1)).toEqual({ day })
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)

    const ticks = cards(page).getByRole('checkbox')
    await ticks.nth(2).click()
    await ticks.nth(0).click()
    // Looked up before the deletion takes them away. `filter` keeps the order of `visits`, so the
    // request below names the later stored one first.
    const rows = mall.state.visits.filter(({ member_id, id }) => member_id === as && [5, 27].includes(id))
    await tap(page, /^删除/)
    await expect(cards(page)).toHaveCount(5)
    expect(mall.sent(del_browse_goods)).toEqual([{ list: `${rows[1]!.log_id},${rows[0]!.log_id}` }])
    expect(mall.sent(browse_list).at(-1)).toEqual({ day })
    await expect(button(page, '编辑')).toBeVisible()

    await tab(page, '店铺').click()
    await expect(page.getByText('- 没有记录 -')).toBeVisible()
  })

  test('of days tapped in haste the last one counts', async ({ open, page, mall }) => {
    const answers: (() => void)[] = []
    for (let at = 0; at < 3; at++)
      mall.force(browse_list, new Promise<void>((settled) => answers.push(settled)))
    await open('/account/history', { as })
    await chooseDay(page, 1)
    const day = await chooseDay(page, 2)
    await expect.poll(() => mall.sent(browse_list).length).toBe(3)
    // Newest first, so the answers for the days given up arrive last and would overwrite the right
    // one if they counted.
    for (const answer of answers.reverse()) answer()
    await expect(cards(page)).toHaveCount(7)
    await expect(page.locator('.van-calendar__selected-day')).toHaveText(day.split('-')[2]!)
  })

  test('after refusals and lost answers it shows what there is', async ({ open, page, mall }) => {
    mall.force(browse_list, 'lost')
    await open('/account/history', { as })
    await tap(page, '重新加载')
    await expect(cards(page)).toHaveCount(5)

    mall.force(browse_list, 'lost')
    await chooseDay(page, 2)
    await expect(page.getByText('网络不给力')).toBeVisible()
    await expect(cards(page)).toHaveCount(5)
    // The day could not be read, so the calendar has to go back to today along with the rows.
    await expect(page.locator('.van-calendar__selected-day')).toHaveText(String(dayOf(0).day))

    mall.force(del_browse, 'unanswered')
    await tap(page, /^删除 洛川红富士苹果/)
    await expect(cards(page)).toHaveCount(4)
    mall.force(del_browse_goods, { code: 1, msg: '系统繁忙' })
    await tap(page, '编辑')
    await page.getByRole('checkbox', { name: '全选' }).click()
    await tap(page, /^删除/)
    await expect(page.getByRole('status')).toHaveCount(0)
    await expect(page.getByText('系统繁忙')).toBeHidden()
    // Four rows and the box for all of them: a refused deletion leaves the choice as it was.
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(5)
  })

  test('whoever looks twice on a day is remembered once', async ({ open, page, mall }) => {
    await open('/goods/detail?id=34', { as })
    // Filters by goods and not by day, so a second record on whatever day would show up here too.
    const today = () => mall.state.visits.filter(({ member_id, id }) => member_id === as && id === 34)
    await expect.poll(() => mall.sent(ApiTable.user.browse).length).toBe(1)
    expect(today()).toHaveLength(1)
    await go(page, '/account/history')
    await expect(cards(page)).toHaveCount(5)
  })
})
