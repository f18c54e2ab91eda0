import type { MenuEntry } from '../../../src/shell/api/user/centre'

export const couriersMenu: MenuEntry[] = []
