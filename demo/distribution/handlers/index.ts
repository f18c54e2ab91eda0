/*
 * Gathers the handlers for sharing and for withdrawing into one list.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { sharing } from './sharing'
import { withdrawing } from './withdrawing'

export const distributionHandlers: Handlers<typeof ApiTable>[] = [sharing, withdrawing]
