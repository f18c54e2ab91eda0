/*
 * Supplies the live subject's topic icons: two drawn by name in the same grey, and the active
 * heart as an inline SVG with its own red.
 */
import { drawnAddress } from '../mall/qrcode'
import { icon } from '../mall/state/icons/icon'
import type { Icons } from '../mall/subject'

export const liveIcons: Icons = {
  topic: {
    love: { url: icon('heart', '55585e') },
    love_active: {
      url: drawnAddress(
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path fill="#d42d17" d="M12 21 3.5 12.5a5.5 5.5 0 0 1 8.5-7 5.5 5.5 0 0 1 8.5 7z"/></svg>',
      ),
    },
    share: { url: icon('share-2', '55585e') },
  },
}
