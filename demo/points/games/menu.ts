/*
 * Lists the four games for the user centre, with the name, icon and path of each.
 */
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { entry } from '../../mall/state/menu/entry'

export const gamesMenu: MenuEntry[] = [
  entry('lottery', '抽奖会场', 'clover', '/points/lottery'),
  entry('pond', '幸运奖池', 'ferris-wheel', '/points/pond'),
  entry('scratch', '刮刮乐', 'ticket', '/points/scratch'),
  entry('fxhb', '拆红包', 'gift', '/points/envelope'),
]
