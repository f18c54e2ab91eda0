import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

export const merchantOfficeMenu: MenuEntry[] = [
  entry('merchant_centre', '商家中心', 'store', '/home/page?page_id=6'),
  entry('merchant_apply', '商家入驻', 'handshake', '/merchant-office/apply'),
  entry('supplier_apply', '供应商入驻', 'truck', '/merchant-office/supplier'),
]
