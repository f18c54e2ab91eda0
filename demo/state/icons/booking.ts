/*
 * A red calendar and a grey arrow for the group `yy`.
 */
import type { Icons } from '.'
import { icon } from './icon'

export const bookingIcons: Icons = {
  yy: {
    booking: { url: icon('calendar-check', 'd42d17') },
    right: { url: icon('chevron-right', '6b6f76') },
  },
}
