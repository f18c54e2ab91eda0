/*
 * Puts the wallet's handler tables into one list, recharge first and cards last, for its Subject
 * to carry.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { balance } from './balance'
import { cards } from './cards'
import { levels } from './levels'
import { rebates } from './rebates'
import { recharge } from './recharge'

export const walletHandlers: Handlers<typeof ApiTable>[] = [recharge, balance, rebates, levels, cards]
