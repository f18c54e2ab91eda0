/*
 * Bundles the handlers, samples, menu, colour and icons of booking into one Subject, so that they
 * can be taken in together.
 */
import type { Subject } from '../mall/subject'
import { checkout } from './handlers/checkout'
import { offers } from './handlers/offers'
import { orders } from './handlers/orders'
import { bookingIcons } from './icons'
import { bookingMenu } from './menu'
import { addBookingSamples } from './samples'

export const booking: Subject = {
  handlers: [offers, checkout, orders],
  samples: addBookingSamples,
  menu: bookingMenu,
  color: '2f72c9',
  icons: bookingIcons,
}
