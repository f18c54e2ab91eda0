import { config } from '../config'

const inApp = `${config.host}/webpage/#`

/** The path in the app that an address from the server means, if it means one. */
export function appPath(address: string) {
  if (address.startsWith(inApp)) return address.slice(inApp.length)
  return /^\/(?![/\\])/.test(address) ? address : undefined
}
