import { firstLook } from './shell/start/asked'
import { drawFirstLook } from './shell/start/firstLook'

/** The home page shows as soon as it is here, unless the app was faster. */
async function showFirstLook() {
  const [page, navbar] = (await firstLook)!
  if (page?.response.data && navbar?.response.data && document.querySelector('#index-loading-div'))
    drawFirstLook(page.response.data, navbar.response.data)
}
// A page that can't be drawn so has its grey frame.
if (firstLook) showFirstLook().catch(console.error)

// The router throws and catches an error where this is missing. To find its place in the script takes a phone 0.1 s.
sessionStorage['vue-router:scroll'] ??= '{}'

async function openApp() {
  // The browser draws before it reads the app; a page in the background has no such moment.
  if (!document.hidden) await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
  await import('./app')
}
openApp().catch(offerReload)
