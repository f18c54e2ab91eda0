/*
 * Bundles the handlers, samples, menu, colour and icons of the games into one Subject.
 */
import type { Subject } from '../subject'
import { gamesHandlers } from './handlers'
import { gamesIcons } from './icons'
import { gamesMenu } from './menu'
import { addGamesSamples } from './samples'

export const games: Subject = {
  handlers: gamesHandlers,
  samples: addGamesSamples,
  menu: gamesMenu,
  color: '2f72c9',
  icons: gamesIcons,
}
