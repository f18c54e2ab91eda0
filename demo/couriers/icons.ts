/*
 * Gives the delivery icon two states, the same bike in different colours.
 */
import { icon } from '../state/icons/icon'
import type { Icons } from '../subject'

export const couriersIcons: Icons = {
  delivery: {
    on_duty: { url: icon('bike', '127a48') },
    off_duty: { url: icon('bike', '6b6f76') },
  },
}
