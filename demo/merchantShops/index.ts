/*
 * Ties the parts of the merchant shops into one Subject; the function that adds samples is handed
 * over without being called.
 */
import type { Subject } from '../subject'
import { merchantShopsHandlers } from './handlers'
import { merchantShopsIcons } from './icons'
import { merchantShopsMenu } from './menu'
import { addMerchantShopsSamples } from './samples'

export const merchantShops: Subject = {
  handlers: merchantShopsHandlers,
  samples: addMerchantShopsSamples,
  menu: merchantShopsMenu,
  color: '1b8a5a',
  icons: merchantShopsIcons,
}
