/*
 * Brings no pictures; index.ts merges it as an empty set.
 */
import type { Icons } from '.'

export const accountIcons: Icons = {}
