import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { accountMenu, mallMenu } from './account'
import { bookingMenu } from './booking'
import { couriersMenu } from './couriers'
import { crowdfundingMenu } from './crowdfunding'
import { distributionMenu } from './distribution'
import { flashSalesMenu } from './flashSales'
import { gamesMenu } from './games'
import { groupsMenu } from './groups'
import { merchantShopsMenu } from './merchantShops'
import { pointsMenu } from './points'
import { walletMenu } from './wallet'

/** Each subject has its colour: in a long menu people find their way by it. */
const inColour = (color: string, ...menus: MenuEntry[][]) =>
  menus.flat().map((entry) => ({ ...entry, icon: entry.icon.replace(/color=\w+/, `color=${color}`) }))

const own = [...accountMenu, ...inColour('c26a12', walletMenu)]
const work = inColour('1b8a5a', couriersMenu, distributionMenu)
const help = inColour('6b6f76', mallMenu)

/** The member centre's menu, as every member would see it without rules. */
export const memberMenu: MenuEntry[] = [
  ...own,
  ...work,
  ...inColour('1b8a5a', merchantShopsMenu),
  ...inColour('7a55cf', groupsMenu, flashSalesMenu),
  ...inColour('2f72c9', pointsMenu, gamesMenu, bookingMenu, crowdfundingMenu),
  ...help,
]

/** Where each entry has a row of its own, campaigns and games would bury the rest. */
export const shortMenu: MenuEntry[] = [...own, ...work, ...help]
