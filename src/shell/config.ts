/**
 * The settings of the app, read from the build's environment (see README.md).
 * The defaults fit the demo mall, which serves the app and answers it from the same origin.
 */
const env = import.meta.env

/** The demo mall stands in for other services under this machine's other name: like theirs, its origin is not the app's. */
const otherOrigin = `//${location.host.replace(/^localhost/, '127.0.0.1')}`

export const config = {
  /** Base address of share links; the only place that the redirect page forwards to. */
  host: env.VITE_HOST || location.origin,
  /** Base address of the customer-service pages. */
  kefu_host: env.VITE_KEFU_HOST || `${otherOrigin}/kefu`,
  /** Base address of the mall server's interface. */
  baseURL: env.VITE_API || '/api',
  /** The chat socket, and the number its server knows this app by. */
  chatSocket: env.VITE_CHAT_SOCKET || `${location.origin.replace(/^http/, 'ws')}/chat`,
  chatNumber: Number(env.VITE_CHAT_NUMBER || 482019),
  /** The map service's page for picking a place, with the key and the referer it asks for. */
  mapPicker: env.VITE_MAP_PICKER || `${otherOrigin}/tools/locpicker`,
  mapKey: env.VITE_MAP_KEY || 'demo',
  mapReferer: env.VITE_MAP_REFERER || 'mall',
  /** The name by which the map service knows the list of merchants nearby. */
  nearbyMapReferer: env.VITE_NEARBY_MAP_REFERER || env.VITE_MAP_REFERER || 'mall',
  /** The place that the cart's checkout sends. */
  position: {
    longitude: Number(env.VITE_LONGITUDE || 112.46403),
    latitude: Number(env.VITE_LATITUDE || 34.61866),
  },
}

/** Where the mall server answers a path, whose own query goes on where the server reads the path from one. */
export const mallAddress = (path: string) =>
  config.baseURL + (config.baseURL.includes('?') ? path.replace('?', '&') : path)
