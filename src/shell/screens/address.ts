import { appPath } from './appPath'
import type { Place } from './place'
import { router } from './router'

/** A picture address as a style value, whatever characters it holds. */
export const cssUrl = (address?: string | null) => (address ? `url(${JSON.stringify(address)})` : 'none')

/** Where an address from the server leads: app paths are screens, http and https web pages, all else nothing. */
export function placeOf(address?: string | null): Place | undefined {
  if (!address?.length) return
  const path = appPath(address)
  if (path) return path
  if (/^https?:\/\//i.test(address)) return { name: 'WebFrame', query: { url: address } }
}

/** Opens an address that came from the server. */
export function openAddress(address?: string | null) {
  const place = placeOf(address)
  if (place) void router.push(place)
}
