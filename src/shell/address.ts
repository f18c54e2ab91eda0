import { config } from './config'
import { router } from './router'
import type { Place } from './screenNames'

const inApp = `${config.host}/webpage/#`

/** A picture address as a style value, whatever characters it holds. */
export const cssUrl = (address = '') => (address ? `url(${JSON.stringify(address)})` : 'none')

/** The path in the app that an address from the server means, if it means one. */
export function appPath(address: string) {
  if (address.startsWith(inApp)) return address.slice(inApp.length)
  return /^\/(?![/\\])/.test(address) ? address : undefined
}

/** Where an address from the server leads: app paths are screens, http and https web pages, all else nothing. */
export function placeOf(address = ''): Place | undefined {
  const path = appPath(address)
  if (path) return path
  if (/^https?:\/\//i.test(address)) return { name: 'WebFrame', query: { url: address } }
}

/** Opens an address that came from the server. */
export function openAddress(address?: string) {
  const place = placeOf(address)
  if (place) void router.push(place)
}
