import type { Icons } from '.'

export const bookingIcons: Icons = {}
