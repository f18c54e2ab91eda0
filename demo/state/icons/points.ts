/*
 * An empty set, which leaves wxapp_img unchanged.
 */
import type { Icons } from '.'

export const pointsIcons: Icons = {}
