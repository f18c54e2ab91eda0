import type { Icons } from '../subject'

export const accountIcons: Icons = {}
