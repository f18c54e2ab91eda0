/*
 * Joins the handler tables for lotteries, playing and envelopes into one list.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Handlers } from '../../answer'
import { envelopes } from './envelopes'
import { lotteries } from './lotteries'
import { play } from './play'

export const gamesHandlers: Handlers<typeof ApiTable>[] = [lotteries, play, envelopes]
