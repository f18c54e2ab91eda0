/*
 * An empty icon table: the subject adds no icons of its own.
 */
import type { Icons } from '../subject'

export const merchantShopsIcons: Icons = {}
