import type { Subject } from '../subject'
import { merchantOfficeHandlers } from './handlers'
import { addMerchantOfficeSamples } from './samples'

export const merchantOffice: Subject = {
  handlers: merchantOfficeHandlers,
  samples: addMerchantOfficeSamples,
  color: '985a00',
}
