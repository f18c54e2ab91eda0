/*
 * Puts the handler tables for shops and merchant lists into one array.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { merchantLists } from './lists'
import { shops } from './shops'

export const merchantShopsHandlers: Handlers<typeof ApiTable>[] = [shops, merchantLists]
