// `npm run look -- /order/list --as 6`: a screenshot of a screen as it is now, at the size of a phone.
import { chromium } from '@playwright/test'
import { parseArgs } from 'node:util'
import { serveMall } from '../demo/server'
import { chromium as installed, run } from './prepare.mjs'

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { as: { type: 'string' }, on: { type: 'string' } },
})
const [path = '/'] = positionals

run('npx', 'vite', 'build', '--logLevel', 'error')
const { mall, url, close } = await serveMall('dist')
const browser = await chromium.launch({ executablePath: installed() })
const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'zh-CN' })
const member = mall.state.members.find(({ id }) => id === Number(values.as))
if (member) {
  const login = JSON.stringify({ access_token: member.access_token })
  await page.addInitScript((user) => localStorage.setItem('user', user), login)
}
await page.goto(`${url}/${values.on ? `?phone=${values.on}` : ''}#${path}`)
await page.waitForLoadState('networkidle')
const file = `test-results/look${path.replace(/\W+/g, '-')}.png`
await page.screenshot({ path: file })
console.log(file)
await browser.close()
close()
