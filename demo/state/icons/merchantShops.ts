/*
 * Adds no groups to those that index.ts merges.
 */
import type { Icons } from '.'

export const merchantShopsIcons: Icons = {}
