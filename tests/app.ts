import { test as base, expect, type BrowserContext, type Locator, type Page } from '@playwright/test'
import type { AnyEntry, Mall } from '../demo/mall'
import { serveMall } from '../demo/server'
import type { PhoneAddress } from '../demo/standIn/script'
import type { Entry } from '../src/shell/api/entry'

export { expect } from '@playwright/test'
export { ApiTable } from '../src/shell/api'

/** Every run begins at this moment, on a Wednesday in the middle of a month, for the mall as for the browsers. */
const BEGIN = Date.parse('2027-03-17T14:05:00+08:00')

/** Moves the clock of this process or, as a page's first script, of a browser. */
function moveClock(by: number) {
  const place = globalThis as typeof globalThis & { RealDate?: DateConstructor }
  const Real = (place.RealDate ??= Date)
  place.Date = class extends Real {
    constructor(...given: unknown[]) {
      super(...((given.length ? given : [Real.now() + by]) as [number]))
    }
    // A method, since the bench's own clock copies what is a field.
    static now() {
      return Real.now() + by
    }
  } as DateConstructor
  return by
}
const ahead = moveClock(BEGIN - Date.now())

/** How another mall writes what it answers: numbers as "texts", lists as "records", or what stands for "none" there. */
const { MALL_FORM } = process.env
function inItsForm(_key: string, value: unknown) {
  const isList = Array.isArray(value)
  if (MALL_FORM === 'texts') return typeof value === 'number' ? String(value) : value
  if (MALL_FORM === 'records')
    return isList && value.length ? Object.fromEntries(value.map((each, at) => [at + 1, each])) : value
  return value === null || (isList && !value.length) ? JSON.parse(MALL_FORM!) : value
}
async function meetMall(phone: BrowserContext) {
  if (!MALL_FORM) return
  await phone.route('**/api/**', async (route) => {
    const request = route.request()
    // A page leads on by itself, and files can't be sent on from here.
    if (request.isNavigationRequest() || /^multipart/.test(request.headers()['content-type'] ?? ''))
      return route.continue()
    const response = await route.fetch({ timeout: 0 }).catch(() => undefined)
    const answer = await response?.json().catch(() => undefined)
    if (!answer) return route.abort()
    const data = JSON.parse(JSON.stringify(answer.data, inItsForm))
    await route.fulfill({ response, json: { ...answer, code: inItsForm('code', answer.code), data } })
  })
}

interface Fixtures {
  /** A demo mall of the test's own, with everything to steer it and to see what it was asked. */
  mall: Mall
  served: Awaited<ReturnType<typeof serveMall>>
  /** Opens the app at a path; `as` signs a member in by id first, `on` puts it into the stand-in phone. */
  open: (path?: string, options?: { as?: number; on?: PhoneAddress }) => Promise<void>
  /** Opens the app on somebody else's phone, where they are signed in. */
  friend: (id: number, path?: string) => Promise<Page>
  /** Every page of the test has the mall's time. */
  moment: void
}

/** The built app in a real browser, on a demo mall that no other test sees. */
export const test = base.extend<Fixtures>({
  moment: [
    async ({ context }, use) => {
      await context.addInitScript(moveClock, ahead)
      await meetMall(context)
      await use()
    },
    { auto: true },
  ],
  served: async ({}, use) => {
    const served = await serveMall('dist')
    // What merchants do happens when a test says so.
    served.mall.state.merchantAtWork = false
    await use(served)
    served.close()
    expect(served.mall.unanswered, 'The demo mall has no handler').toEqual([])
  },
  mall: ({ served }, use) => use(served.mall),
  baseURL: ({ served }, use) => use(served.url),
  open: ({ page, mall }, use) =>
    use(async (path = '/', { as, on } = {}) => {
      const member = mall.state.members.find(({ id }) => id === as)
      if (member) await keepLogin(page, member.access_token)
      await page.goto(`/${on ? `?${new URLSearchParams({ ...on })}` : ''}#${path}`)
    }),
  friend: async ({ browser, baseURL, mall, viewport }, use) => {
    const phones: Page[] = []
    await use(async (id, path) => {
      const phone = await browser.newPage({ baseURL, viewport })
      phones.push(phone)
      await phone.addInitScript(moveClock, ahead)
      await meetMall(phone.context())
      await keepLogin(phone, mall.state.members.find((each) => each.id === id)!.access_token)
      if (path) await phone.goto(`/#${path}`)
      return phone
    })
    await Promise.all(phones.map((phone) => phone.close()))
  },
})

type Part = Page | Locator

/** Opens another screen, as a link does, once the app is there. */
export async function go(page: Page, path: string) {
  await page.locator('#index-loading-div').waitFor({ state: 'detached' })
  await page.evaluate((hash) => void (location.hash = hash), `#${path}`)
}
export const button = (of: Part, name: string | RegExp) => of.getByRole('button', { name, exact: true })
/** Where several buttons have the name, the one that lies on top. */
export const tap = (of: Part, name: string | RegExp) => button(of, name).last().click()
export const tab = (of: Part, name: string) => of.getByRole('tab', { name, exact: true })
/** A card in a list, by something that it says. */
export const row = (of: Part, text: string | RegExp) => of.getByRole('article').filter({ hasText: text })
/** A question or a message with a button; toasts have the same role. */
export const dialog = (page: Page) => page.getByRole('dialog').filter({ has: page.getByRole('button') })

/** Signs in on the login screen. */
export async function signIn(page: Page, mobile: string, password = 'mall2026') {
  await page.getByLabel('请输入手机号').fill(mobile)
  await page.getByLabel('请输入密码').fill(password)
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).check()
  await button(page, '登录').click()
}

/** Chooses how to pay in a checkout. */
export async function payBy(page: Page, way: string) {
  await tap(page, /^支付方式/)
  await page.getByRole('dialog', { name: '请选择支付方式' }).getByRole('button', { name: way }).click()
}
export const menuEntry = (page: Page, name: string) =>
  page.getByRole('navigation', { name: '主菜单' }).getByRole('link', { name })

/** Looks what WeChat's own menu would share, until it is that. */
export const expectWechatToShare = (page: Page, title: string) =>
  expect(async () => {
    await tap(page, '微信菜单')
    const sheet = page.getByRole('dialog').last()
    const heading = await sheet.textContent()
    await tap(sheet, '取消')
    expect(heading).toContain(title)
  }).toPass()

/** Holds the next answers of an entry back until they are released: phones are used in lifts. */
export function hold(mall: Mall, entry: AnyEntry, times = 1) {
  let release = () => {}
  mall.force(entry, new Promise<void>((released) => (release = released)), times)
  return () => release()
}
/** Changes what an entry answers on its way, as another mall would write it. */
export const rewrite = <Params, Data, Extra>(
  page: Page,
  entry: Entry<Params, Data, Extra>,
  change: (data: Data) => unknown,
) =>
  page.route(
    ({ pathname }) => pathname.endsWith(entry),
    async (route) => {
      // The test may have ended meanwhile.
      const response = await route.fetch().catch(() => undefined)
      const answer = (await response?.json().catch(() => undefined)) as { data: Data } | undefined
      if (!answer) return
      change(answer.data)
      await route.fulfill({ response, json: answer })
    },
  )
/** Lets time pass for the mall, and for a browser whose clock was installed. */
export async function pass({ state }: Mall, page: Page, ms: number) {
  const { now } = state
  state.now = () => now() + ms
  await page.clock.fastForward(ms)
}
/** Notes what changes there from now on: "digits" of a count-down, or the name of another element. */
export const changesIn = (place: Locator) =>
  place.evaluateHandle((root) => {
    const seen: string[] = []
    const watcher = new MutationObserver((changes) => {
      for (const { target } of changes)
        seen.push((target as Element).closest('[role=timer]') ? 'digits' : target.nodeName)
    })
    watcher.observe(root, { subtree: true, childList: true, attributes: true })
    return seen
  })
/** The app comes back to the front, as after a look at another one. */
export const toFront = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
/** Waits until the browser has drawn what has just happened. */
export const drawn = (page: Page) =>
  page.evaluate(() => new Promise((next) => requestAnimationFrame(() => requestAnimationFrame(next))))

/** As browser storage would hold it from an earlier visit; a login that ends during the test stays ended. */
const keepLogin = (page: Page, access_token: string) =>
  page.addInitScript((login) => {
    if (sessionStorage.getItem('signed in')) return
    sessionStorage.setItem('signed in', '1')
    localStorage.setItem('user', JSON.stringify({ access_token: login }))
  }, access_token)
