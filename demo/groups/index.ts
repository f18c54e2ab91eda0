/*
 * Bundles the handlers, samples, menu, colour and icons of group buying into one Subject.
 */
import type { Subject } from '../subject'
import { groupsHandlers } from './handlers'
import { groupsIcons } from './icons'
import { groupsMenu } from './menu'
import { addGroupsSamples } from './samples'

export const groups: Subject = {
  handlers: groupsHandlers,
  samples: addGroupsSamples,
  menu: groupsMenu,
  color: '7a55cf',
  icons: groupsIcons,
}
