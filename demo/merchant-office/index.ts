import type { Subject } from '../mall/subject'
import { applying } from './handlers/applying'
import { officeGoods } from './handlers/goods'
import { goodsEditor } from './handlers/goodsEditor'
import { money } from './handlers/money'
import { orders } from './handlers/orders'
import { settings } from './handlers/settings'
import { merchantOfficeIcons } from './icons'
import { merchantOfficeMenu } from './menu'
import { addMerchantOfficeSamples } from './samples'

export const merchantOffice: Subject = {
  handlers: [applying, settings, money, officeGoods, goodsEditor, orders],
  samples: addMerchantOfficeSamples,
  menu: merchantOfficeMenu,
  color: '985a00',
  icons: merchantOfficeIcons,
}
