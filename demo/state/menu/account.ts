import type { MenuEntry } from '../../../src/shell/api/user/centre'

export const accountMenu: MenuEntry[] = []
