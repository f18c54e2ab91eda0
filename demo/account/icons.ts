/*
 * An empty icon table, which the account subject passes on.
 */
import type { Icons } from '../mall/subject'

export const accountIcons: Icons = {}
