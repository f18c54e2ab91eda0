/*
 * Supplies the addresses of the pictures on the booking pages. The seam is drawn as inline SVG and
 * turned into an address once, when the module loads; the others are a picture path and a shared
 * icon.
 */
import { drawnAddress } from '../mall/qrcode'
import { icon } from '../mall/state/icons/icon'
import type { Icons } from '../mall/subject'

/** A seam between what is booked and what is asked about it. */
const line = drawnAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 366 3"><defs><pattern id="p" width="36" height="3" patternUnits="userSpaceOnUse"><path d="M3 0h12l-3 3H0z" fill="#f0846f"/><path d="M21 0h12l-3 3H18z" fill="#8fb7e6"/></pattern></defs><rect width="366" height="3" fill="url(#p)"/></svg>',
)

export const bookingIcons: Icons = {
  yy: {
    line: { url: line },
    status: { url: '/pictures/tear-off-calendar.svg?w=780&h=200&ground=coral&text=+' },
    right: { url: icon('chevron-right', '6b6f76') },
  },
}
