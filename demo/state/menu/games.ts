import type { MenuEntry } from '../../../src/shell/api/user/centre'

export const gamesMenu: MenuEntry[] = []
