import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'

/**
 * Here the drawing comes before the name, unlike in flashSales.ts. All four are strings, so the
 * type check would not notice two of them swapped.
 */
const line = (id: string, drawing: string, name: string, new_url: string): MenuEntry => ({
  id,
  open_type: 'navigate',
  icon: icon(drawing, 'd42d17'),
  name,
  new_url,
})

export const gamesMenu: MenuEntry[] = [
  line('lottery', 'clover', '抽奖会场', '/points/lottery'),
  line('pond', 'ferris-wheel', '幸运奖池', '/points/pond'),
  line('scratch', 'ticket', '刮刮乐', '/points/scratch'),
  line('fxhb', 'gift', '拆红包', '/points/envelope'),
]
