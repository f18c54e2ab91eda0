import { test as base, type Page } from '@playwright/test'
import type { Mall } from '../demo/mall'
import { serveMall } from '../demo/server'
import type { PhoneAddress } from '../demo/standIn/script'

export { expect } from '@playwright/test'
export { ApiTable } from '../src/shell/api'

interface Fixtures {
  /** The folder of the built app. */
  dist: string
  /** A demo mall of the test's own, with everything to steer it and to see what it was asked. */
  mall: Mall
  served: Awaited<ReturnType<typeof serveMall>>
  /** Opens the app at a path; `as` signs a member in by id first, `on` puts it into the stand-in phone. */
  open: (path?: string, options?: { as?: number; on?: PhoneAddress }) => Promise<void>
}

/** The built app in a real browser, on a demo mall that no other test sees. */
export const test = base.extend<Fixtures>({
  dist: [process.env.APP_DIST ?? 'dist', { option: true }],
  served: async ({ dist }, use) => {
    const served = await serveMall(dist)
    // What merchants do happens when a test says so.
    served.mall.state.merchantAtWork = false
    await use(served)
    served.close()
  },
  mall: ({ served }, use) => use(served.mall),
  baseURL: ({ served }, use) => use(served.url),
  open: ({ page, mall }, use) =>
    use(async (path = '/', { as, on } = {}) => {
      const member = mall.state.members.find(({ id }) => id === as)
      if (member) await keepLogin(page, member.access_token)
      await page.goto(`/${on ? `?${new URLSearchParams({ ...on })}` : ''}#${path}`)
    }),
})

/** As browser storage would hold it from an earlier visit; a login that ends during the test stays ended. */
const keepLogin = (page: Page, access_token: string) =>
  page.addInitScript((login) => {
    if (sessionStorage.getItem('signed in')) return
    sessionStorage.setItem('signed in', '1')
    localStorage.setItem('user', JSON.stringify({ access_token: login }))
  }, access_token)
