/*
 * Three pictures of the group `share`. Two are addresses of pictures with their settings in the
 * query; the arrow is an SVG written here and turned into an address by drawnAddress.
 */
import type { Icons } from '.'
import { drawnAddress } from '../../qrcode'

export const distributionIcons: Icons = {
  share: {
    invite: { url: '/pictures/handshake.svg?w=640&h=400&ground=peach&text=+' },
    info: { url: '/pictures/hourglass-not-done.svg?ground=none' },
    down: {
      url: drawnAddress(
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 11 6"><path d="m.7.7 4.8 4.6L10.3.7" fill="none" stroke="#6b6f76" stroke-width="1.2"/></svg>',
      ),
    },
  },
}
