import type { Icons } from '.'

export const distributionIcons: Icons = {}
