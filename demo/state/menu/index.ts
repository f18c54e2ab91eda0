import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { accountMenu, mallMenu } from './account'
import { bookingMenu } from './booking'
import { couriersMenu } from './couriers'
import { distributionMenu } from './distribution'
import { flashSalesMenu } from './flashSales'
import { gamesMenu } from './games'
import { groupsMenu } from './groups'
import { merchantShopsMenu } from './merchantShops'
import { pointsMenu } from './points'
import { walletMenu } from './wallet'

/** The member centre's menu, as every member would see it without rules. */
export const memberMenu: MenuEntry[] = [
  ...accountMenu,
  ...walletMenu,
  ...couriersMenu,
  ...distributionMenu,
  ...merchantShopsMenu,
  ...groupsMenu,
  ...flashSalesMenu,
  ...pointsMenu,
  ...gamesMenu,
  ...bookingMenu,
  ...mallMenu,
]
