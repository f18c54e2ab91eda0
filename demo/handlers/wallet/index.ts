/*
 * Joins the wallet's tables for money, rebates, levels and cards into one array.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { cards } from './cards'
import { levels } from './levels'
import { money } from './money'
import { rebates } from './rebates'

export const walletHandlers: Handlers<typeof ApiTable>[] = [money, rebates, levels, cards]
