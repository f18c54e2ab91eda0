import { account } from './account'
import { admin } from './admin'
import { booking } from './booking'
import { community } from './community'
import { couriers } from './couriers'
import { crowdfunding } from './crowdfunding'
import { distribution } from './distribution'
import { flashSales } from './flashSales'
import { games } from './games'
import { groups } from './groups'
import { live } from './live'
import { merchantOffice } from './merchantOffice'
import { merchantShops } from './merchantShops'
import { points } from './points'
import type { Subject } from './subject'
import { wallet } from './wallet'

/** All subjects, in the order in which their samples are made and their lines stand in the menu. */
export const subjects: Subject[] = [
  account,
  wallet,
  couriers,
  distribution,
  merchantShops,
  groups,
  flashSales,
  points,
  games,
  booking,
  crowdfunding,
  merchantOffice,
  admin,
  community,
  live,
]
