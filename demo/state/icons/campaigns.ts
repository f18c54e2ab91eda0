/*
 * An empty set of picture groups for campaigns.
 */
import type { Icons } from '.'

export const campaignsIcons: Icons = {}
