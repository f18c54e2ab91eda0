/*
 * Plays the daily sign-in of one mall member, with the clocks of the browser and the mall set to
 * noon on 16 December 2026. Before a test the mall is given the two days right before that date
 * and one day in November as signed, so a sign-in makes a run of three. The tests bend the mall's
 * answers with `mall.force` and `rewrite`, then read the outcome from the page, the requests sent
 * and the member's points.
 */
import { ApiTable, button, dialog, expect, go, rewrite, tap, test } from './app'

const as = 50
const { integral } = ApiTable

const noon = new Date('2026-12-16T12:00:00+08:00')
test.beforeEach(async ({ mall, page }) => {
  mall.state.now = () => noon.getTime()
  // The run that ends today is the 14th, 15th and 16th, so 3 days. 30 November lies behind a gap
  // and must not be counted.
  mall.state.points.signed = ['2026-12-14', '2026-12-15', '2026-11-30'].map((day) => ({ member_id: as, day }))
  await page.clock.install({ time: noon })
})
const day = (page: import('@playwright/test').Page, number: string) =>
  page.getByRole('gridcell', { name: number, exact: true })

test('only today is signed, once, and its points come at once', async ({ open, page, mall }) => {
  await open('/points/mall', { as })
  await page.getByRole('link', { name: '每日签到' }).click()
  await expect(page.getByText('每日签到可得5积分')).toBeVisible()
  await tap(page, '下个月')
  await day(page, '10').click()
  await tap(page, '签到')
  await expect(page.getByText('只能签到今天')).toBeVisible()
  await tap(page, '上个月')
  // A signed day doesn't react; the highlight stays where it was.
  await day(page, '14').click()
  await day(page, '16').click()
  // Two quick taps may send only one sign-in, which the list of requests below proves.
  await button(page, '签到').dblclick()
  const box = dialog(page)
  await expect(box).toContainText('已连续签到3天')
  await expect(box).toContainText('今日获得5积分')
  await tap(page, '知道咯')
  await expect(page.getByRole('paragraph').filter({ hasText: '已连续签到3天' })).toBeVisible()
  await expect(day(page, '16')).toHaveClass(/marked-day/)
  expect(mall.sent(integral.sign_in)).toEqual([{ today: '2026/12/16' }])
  await page.goBack()
  await expect(page.getByText('5205')).toBeVisible()
  await expect(page.getByRole('link', { name: '今日已签到' })).toBeVisible()
})

test('who has no record yet signs in for the first time', async ({ open, page, mall }) => {
  mall.state.points.signed = []
  await rewrite(page, integral.sign_in_info, (info) =>
    Object.assign(info, { register: null, registerTime: '' }),
  )
  await open('/points/sign-in', { as })
  await expect(page.getByText('每日签到可得5积分')).toBeVisible()
  await tap(page, '签到')
  await expect(dialog(page)).toContainText('已连续签到1天')
})

test('a refusal keeps the button, and a lost answer tells whether the day counted', async ({
  open,
  page,
  mall,
}) => {
  await open('/points/sign-in', { as })
  mall.force(integral.sign_in, { code: 1, msg: '系统繁忙' })
  await tap(page, '签到')
  await expect(page.getByText('系统繁忙')).toBeVisible()
  mall.force(integral.sign_in, 'lost')
  await tap(page, '签到')
  await expect(page.getByText('网络不给力')).toBeVisible()
  // Unlike a 'lost' request, an 'unanswered' one takes effect in the mall, so the page has to show
  // the sign-in although no answer told it so.
  mall.force(integral.sign_in, 'unanswered')
  await tap(page, '签到')
  await expect(page.getByText('已连续签到3天')).toBeVisible()
  // Three taps, but one sign-in that counted: 5200 points and 5 more.
  expect(mall.state.members.find(({ id }) => id === as)!.integral).toBe(5205)
})

test('who has signed on another phone reads so', async ({ open, page, mall }) => {
  await open('/points/sign-in', { as })
  await expect(page.getByText('每日签到可得5积分')).toBeVisible()
  // Comes only after the page has drawn itself as not signed; set earlier, it would already open
  // as signed and offer no button.
  await rewrite(page, integral.sign_in_info, (info) => Object.assign(info, { today: true }))
  mall.force(integral.sign_in, { code: 1, msg: '今天已经签到过了' })
  await tap(page, '签到')
  await expect(page.getByText('今天已经签到过了')).toBeVisible()
  await expect(page.getByText(/^已连续签到/)).toBeVisible()
})

test('after midnight another day can be signed', async ({ open, page, mall }) => {
  await open('/points/sign-in', { as })
  await tap(page, '签到')
  await tap(page, '知道咯')
  // 13 hours after noon is 01:00 on 17 December at +08:00.
  const later = noon.getTime() + 13 * 3_600_000
  mall.state.now = () => later
  await page.clock.setFixedTime(later)
  // Setting the time moves only what the page reads as now; this fires the timers of the next two
  // seconds, so that the page can notice the new day.
  await page.clock.runFor(2000)
  await tap(page, '签到')
  await expect(dialog(page)).toContainText('已连续签到4天')
  expect(mall.sent(integral.sign_in).map(({ today }) => today)).toEqual(['2026/12/16', '2026/12/17'])
  await go(page, '/points/records')
  await expect(page.getByText('+5积分').first()).toBeVisible()
})
