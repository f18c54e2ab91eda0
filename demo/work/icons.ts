/*
 * Offers one bike icon in two colours: green on duty, grey off.
 */
import { icon } from '../mall/state/icons/icon'
import type { Icons } from '../mall/subject'

export const workIcons: Icons = {
  delivery: {
    on_duty: { url: icon('bike', '127a48') },
    off_duty: { url: icon('bike', '6b6f76') },
  },
}
