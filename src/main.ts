import { drawFirstLook } from './firstLook'
import type { Navbar } from './shell/api/default'
import type { PageRecord } from './shell/api/records/page'
import { firstLook } from './shell/asked'

/** The home page as it was last time shows at once, and otherwise as soon as it is here. */
const kept = firstLook && localStorage.getItem('firstLook')
/** Whose page it is. */
const owner = () => `${localStorage.getItem('store_id')} ${localStorage.getItem('user')}`

async function showFirstLook() {
  const asked = owner()
  if (kept) drawFirstLook(...(JSON.parse(kept) as [PageRecord, Navbar]))
  const [page, navbar] = (await firstLook)!
  if (!page?.response.data || !navbar?.response.data) return
  const look = [page.response.data, navbar.response.data] as const
  // Late answers find the app there, perhaps in other hands.
  if (!kept && document.querySelector('#index-loading-div')) drawFirstLook(...look)
  if (owner() === asked) localStorage.setItem('firstLook', JSON.stringify(look))
}
// A page that can't be drawn so has its grey frame.
if (firstLook) showFirstLook().catch(() => localStorage.removeItem('firstLook'))

// The router throws and catches an error where this is missing. To find its place in the app's script takes a slow phone 0.1 s.
sessionStorage['vue-router:scroll'] ??= '{}'

async function openApp() {
  // The browser draws before it reads the app; a page in the background has no such moment.
  if (!document.hidden) await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
  // Pictures that are on their way go before the app's style.
  if (firstLook && !kept) await new Promise((arrived) => setTimeout(arrived, 300))
  await import('./app')
}
openApp().catch(() => {
  const frame = document.querySelector<HTMLElement>('#index-loading-div')!
  frame.classList.add('failed')
  // Browsers remember a module that didn't come.
  frame.onclick = () => location.reload()
})
