/*
 * Ties the three handler tables of the games, their samples, menu, colour and icons into one
 * Subject, without running the samples here.
 */
import type { Subject } from '../../mall/subject'
import { envelopes } from './handlers/envelopes'
import { lotteries } from './handlers/lotteries'
import { play } from './handlers/play'
import { gamesIcons } from './icons'
import { gamesMenu } from './menu'
import { addGamesSamples } from './samples'

export const games: Subject = {
  handlers: [lotteries, play, envelopes],
  samples: addGamesSamples,
  menu: gamesMenu,
  color: '2f72c9',
  icons: gamesIcons,
}
