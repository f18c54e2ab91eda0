/*
 * Checks how the demo server and the app deal with unreadable addresses, links inside article
 * texts and fonts that fail to load. The first test speaks to the server directly, while the other
 * two drive the app in a browser and watch where it goes or what it requests.
 */
import { request } from 'node:http'
import { ApiTable, expect, test } from './app'

/** What comes from outside, by an address, a text of the mall or a foreign host, and can do no harm. */

test('an address that nobody can read is refused, and the demo mall stays open', async ({ served }) => {
  for (const address of ['/%', '//', '/\\', '/webpage/%', '/api/%ff', '//x:99999/']) {
    // `request` sends the path as it is written, whereas `fetch` would parse and normalise the
    // address first.
    const { status } = await new Promise<{ status?: number }>((answered, failed) =>
      request(served.url, { path: address }, (answer) => answered({ status: answer.statusCode }))
        .on('error', failed)
        .end(),
    )
    expect(status, address).toBe(400)
  }
  expect((await fetch(served.url)).status).toBe(200)
})

test("links in the mall's texts stay in the app, also those on parts of a picture", async ({
  open,
  page,
  mall,
  baseURL,
}) => {
  // Each spot is 100 pixels wide: `left` 0 covers 0 to 100 and `left` 100 covers 100 to 200. The
  // clicks at 150 and 50 below therefore hit the foreign link and the app's own one.
  const area = (href: string, left: number) =>
    `<area shape="rect" coords="${left},0,${left + 100},100" href="${href}" alt="${href}">`
  const content = `<img src="/pictures/crown.svg?w=200&h=100" alt="活动" width="200" height="100" usemap="#spots">
    <map name="spots">${area(`${baseURL}/webpage/#/stores/shops`, 0)}${area('https://elsewhere.example/', 100)}</map>`
  mall.force(ApiTable.default.article_detail, { data: { title: '活动', content } }, 3)
  await open('/live/article?id=1')
  const picture = page.getByAltText('活动', { exact: true })
  // The spot receives the click in place of the picture, so `force` skips Playwright's check of
  // the target.
  await picture.click({ position: { x: 150, y: 50 }, force: true })
  await expect(page.getByTitle('网页')).toHaveAttribute('src', 'https://elsewhere.example/')
  await page.goBack()
  await picture.click({ position: { x: 50, y: 50 }, force: true })
  await expect(page.getByRole('heading', { name: '门店' })).toBeVisible()
})

test('without its icons the app asks no foreign host for them', async ({ open, page, baseURL }) => {
  const foreign: string[] = []
  page.on('request', (asked) => asked.url().startsWith(baseURL!) || foreign.push(asked.url()))
  // Listening starts before the opening, or the failed request could be missed.
  const refused = page.waitForEvent('requestfailed', (asked) => asked.url().endsWith('.woff2'))
  await page.route('**/*.woff2', (route) => route.abort())
  await open('/account/login')
  await refused
  await page.waitForLoadState('networkidle')
  expect(foreign).toEqual([])
})
