/*
 * Has no groups, so merging it changes nothing in wxapp_img.
 */
import type { Icons } from '.'

export const couriersIcons: Icons = {}
