/*
 * Ties handlers, samples, menu, colour and icons of the merchants' office into one Subject. The
 * samples are passed as a function, not run here.
 */
import type { Subject } from '../subject'
import { merchantOfficeHandlers } from './handlers'
import { merchantOfficeIcons } from './icons'
import { merchantOfficeMenu } from './menu'
import { addMerchantOfficeSamples } from './samples'

export const merchantOffice: Subject = {
  handlers: merchantOfficeHandlers,
  samples: addMerchantOfficeSamples,
  menu: merchantOfficeMenu,
  color: '985a00',
  icons: merchantOfficeIcons,
}
