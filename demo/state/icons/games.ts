/*
 * No pictures for games; the merged groups stay as they are.
 */
import type { Icons } from '.'

export const gamesIcons: Icons = {}
