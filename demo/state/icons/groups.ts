/*
 * An empty set, merged between merchants' shops and flash sales.
 */
import type { Icons } from '.'

export const groupsIcons: Icons = {}
