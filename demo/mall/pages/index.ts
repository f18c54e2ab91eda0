import type { PageRecord } from '../../../src/shell/api/records/page'
import { merchantCentre } from '../../merchant-office/centrePage'
import type { Call } from '../answer'
import { classic } from './classic'
import { everyBlock } from './everyBlock'
import { home } from './home'
import { coupons, membersDay } from './small'

/** The pages that the mall's staff made, by id, as they are when somebody asks; -1 is the home page. */
export const makers: Record<string, (call: Call) => PageRecord> = {
  '-1': home,
  2: everyBlock,
  3: classic,
  4: coupons,
  5: membersDay,
  6: merchantCentre,
}
