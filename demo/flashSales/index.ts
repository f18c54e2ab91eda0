/*
 * Bundles the handlers, samples, menu, colour and icons of flash sales into the one Subject
 * object.
 */
import type { Subject } from '../subject'
import { flashSalesHandlers } from './handlers'
import { flashSalesIcons } from './icons'
import { flashSalesMenu } from './menu'
import { addFlashSalesSamples } from './samples'

export const flashSales: Subject = {
  handlers: flashSalesHandlers,
  samples: addFlashSalesSamples,
  menu: flashSalesMenu,
  color: '7a55cf',
  icons: flashSalesIcons,
}
