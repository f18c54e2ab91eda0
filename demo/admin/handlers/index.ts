/*
 * Gathers the administration's handler tables, one for each area, into a single array that can be
 * passed on as a whole.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { applications } from './applications'
import { categories } from './categories'
import { comments } from './comments'
import { dashboard } from './dashboard'
import { goods } from './goods'
import { users } from './users'
import { withdrawals } from './withdrawals'

export const adminHandlers: Handlers<typeof ApiTable>[] = [
  dashboard,
  goods,
  categories,
  comments,
  users,
  applications,
  withdrawals,
]
