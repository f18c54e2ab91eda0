/*
 * Serves a plain browser: the position comes from its geolocation service, codes from the camera
 * module, which is loaded on first use.
 */
import type { Phone } from '.'
import { PhoneError } from './error'

/**
 * Indexed by the geolocation error code, 1 to 3: 3 gives '定位超时'.
 */
const reasons = ['', '没有定位权限', '无法获取当前位置', '定位超时']

/** What any browser can do. */
export const browser: Phone = {
  kind: 'browser',
  os: '',
  clientId: '',
  statusHeight: 0,

  position: () =>
    new Promise((found, failed) =>
      navigator.geolocation.getCurrentPosition(
        ({ coords: { latitude, longitude } }) => found({ latitude, longitude }),
        ({ code }) => failed(new PhoneError(reasons[code]!, code)),
        { timeout: 10_000, maximumAge: 60_000 },
      ),
    ),

  scan: async (area, signal) => (await import('./camera')).scan(area, signal),
}
