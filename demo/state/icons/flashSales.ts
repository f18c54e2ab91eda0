import type { Icons } from '.'

export const flashSalesIcons: Icons = {}
