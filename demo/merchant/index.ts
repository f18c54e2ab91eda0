/*
 * Bundles the handlers, samples, menu, colour and icons of merchants' shops into one subject for
 * the mall.
 */
import type { Subject } from '../mall/subject'
import { merchantLists } from './handlers/lists'
import { shops } from './handlers/shops'
import { merchantIcons } from './icons'
import { merchantMenu } from './menu'
import { addMerchantSamples } from './samples'

export const merchant: Subject = {
  handlers: [shops, merchantLists],
  samples: addMerchantSamples,
  menu: merchantMenu,
  color: '1b8a5a',
  icons: merchantIcons,
}
