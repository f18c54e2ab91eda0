/*
 * Puts the handlers, samples, menu and icons of the couriers together as one Subject, with its
 * colour.
 */
import type { Subject } from '../subject'
import { couriersHandlers } from './handlers'
import { couriersIcons } from './icons'
import { couriersMenu } from './menu'
import { addCouriersSamples } from './samples'

export const couriers: Subject = {
  handlers: couriersHandlers,
  samples: addCouriersSamples,
  menu: couriersMenu,
  color: '1b8a5a',
  always: true,
  icons: couriersIcons,
}
