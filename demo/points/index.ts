import type { Subject } from '../subject'
import { pointsHandlers } from './handlers'
import { pointsIcons } from './icons'
import { pointsMenu } from './menu'
import { addPointsSamples } from './samples'

export const points: Subject = {
  handlers: pointsHandlers,
  samples: addPointsSamples,
  menu: pointsMenu,
  color: '2f72c9',
  icons: pointsIcons,
}
