import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { accountMenu } from './account'
import { bookingMenu } from './booking'
import { campaignsMenu } from './campaigns'
import { couriersMenu } from './couriers'
import { distributionMenu } from './distribution'
import { merchantShopsMenu } from './merchantShops'
import { pointsMenu } from './points'

/** The member centre's menu, as every member would see it without rules. */
export const memberMenu: MenuEntry[] = [
  ...accountMenu,
  ...couriersMenu,
  ...distributionMenu,
  ...merchantShopsMenu,
  ...campaignsMenu,
  ...pointsMenu,
  ...bookingMenu,
]
