import { account } from './account'
import { money } from './account/money'
import { admin } from './admin'
import { booking } from './booking'
import { crowdfund } from './booking/crowdfund'
import { campaigns } from './campaigns'
import { group } from './campaigns/group'
import { community } from './community'
import { distribution } from './distribution'
import { live } from './live'
import type { Subject } from './mall/subject'
import { merchant } from './merchant'
import { merchantOffice } from './merchant-office'
import { points } from './points'
import { games } from './points/games'
import { work } from './work'

/** All subjects, in the order in which their samples are made and their lines stand in the menu. */
export const subjects: Subject[] = [
  account,
  money,
  work,
  distribution,
  merchant,
  group,
  campaigns,
  points,
  games,
  booking,
  crowdfund,
  merchantOffice,
  admin,
  community,
  live,
]
