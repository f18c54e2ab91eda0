/*
 * Gathers the handlers for deliveries and clerks into one list for the couriers subject.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { clerks } from './clerks'
import { deliveries } from './deliveries'

export const couriersHandlers: Handlers<typeof ApiTable>[] = [deliveries, clerks]
