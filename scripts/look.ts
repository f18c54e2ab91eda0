// `npm run look -- /order/list --as 13800000006`: a screenshot of a screen as it is now, at the size of a phone.
import { chromium } from '@playwright/test'
import { parseArgs } from 'node:util'
import { serveMall } from '../demo/server'
import { buildForDemo, installChromium, chromium as installed } from './prepare.mjs'

const {
  positionals: [path = '/'],
  values: { as, on },
} = parseArgs({
  allowPositionals: true,
  options: { as: { type: 'string' }, on: { type: 'string' } },
})

// The browser and the build must be there before the mall is served from dist and the page opened.
installChromium()
buildForDemo()
const { mall, url, close } = await serveMall('dist')
/**
 * Takes an id or a mobile number. Without --as nobody is found, and no login is stored.
 */
const member = mall.state.members.find(({ id, mobile }) => as && [String(id), mobile].includes(as))
if (as && !member) {
  console.error(`Nobody in the demo mall has the number ${as}.`)
  process.exit(1)
}
const browser = await chromium.launch({ executablePath: installed() })
const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'zh-CN' })
if (member) {
  const login = JSON.stringify({ access_token: member.access_token })
  // Runs before the page's own scripts, so the app can find the login when it starts.
  await page.addInitScript((user) => localStorage.setItem('user', user), login)
}
// The phone belongs before the #, because what follows it is the app's own path.
await page.goto(`${url}/${on ? `?phone=${on}` : ''}#${path}`)
await page.waitForLoadState('networkidle')
/**
 * /order/list becomes look-order-list.png.
 */
const file = `test-results/look${path.replace(/\W+/g, '-')}.png`
await page.screenshot({ path: file })
console.log(file)
await browser.close()
close()
