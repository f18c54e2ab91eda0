/*
 * Joins the courier and clerk handlers with their samples, menu and icons into the Subject that
 * the mall's list takes in.
 */
import type { Subject } from '../mall/subject'
import { clerks } from './handlers/clerks'
import { deliveries } from './handlers/deliveries'
import { workIcons } from './icons'
import { workMenu } from './menu'
import { addWorkSamples } from './samples'

export const work: Subject = {
  handlers: [deliveries, clerks],
  samples: addWorkSamples,
  menu: workMenu,
  color: '1b8a5a',
  always: true,
  icons: workIcons,
}
