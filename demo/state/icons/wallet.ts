import type { Icons } from '.'

export const walletIcons: Icons = {}
