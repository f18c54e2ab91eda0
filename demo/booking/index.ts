import type { Subject } from '../subject'
import { bookingHandlers } from './handlers'
import { bookingIcons } from './icons'
import { bookingMenu } from './menu'
import { addBookingSamples } from './samples'

export const booking: Subject = {
  handlers: bookingHandlers,
  samples: addBookingSamples,
  menu: bookingMenu,
  color: '2f72c9',
  icons: bookingIcons,
}
