import { config } from './config'
import { router } from './router'

const inApp = `${config.host}/webpage/#`

/** A picture address as a style value, whatever characters it holds. */
export const cssUrl = (address = '') => (address ? `url(${JSON.stringify(address)})` : 'none')

/** The path in the app that an address from the server means, if it means one. */
export function appPath(address: string) {
  if (address.startsWith(inApp)) return address.slice(inApp.length)
  return /^\/(?![/\\])/.test(address) ? address : undefined
}

/** Opens an address that came from the server: app paths as screens, http and https as web pages. */
export function openAddress(address = '') {
  const path = appPath(address)
  if (path) return void router.push(path)
  if (/^https?:\/\//i.test(address)) void router.push({ name: 'WebFrame', query: { url: address } })
}
