/*
 * An empty list, which adds nothing to the full menu.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'

export const groupsMenu: MenuEntry[] = []
