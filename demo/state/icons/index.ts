import type { ShopSettings } from '../../../src/shell/api/default'
import { accountIcons } from './account'
import { bookingIcons } from './booking'
import { couriersIcons } from './couriers'
import { distributionIcons } from './distribution'
import { flashSalesIcons } from './flashSales'
import { gamesIcons } from './games'
import { groupsIcons } from './groups'
import { mallIcons } from './mall'
import { merchantShopsIcons } from './merchantShops'
import { pointsIcons } from './points'
import { walletIcons } from './wallet'

export type Icons = ShopSettings['wxapp_img']

/** The pictures that screens ask the mall for, by group and name; several features bring some of a group. */
export const wxapp_img: Icons = {}
for (const icons of [
  mallIcons,
  accountIcons,
  walletIcons,
  couriersIcons,
  distributionIcons,
  merchantShopsIcons,
  groupsIcons,
  flashSalesIcons,
  pointsIcons,
  gamesIcons,
  bookingIcons,
])
  for (const [group, pictures] of Object.entries(icons))
    wxapp_img[group] = { ...wxapp_img[group], ...pictures }
