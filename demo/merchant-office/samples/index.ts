import type { State } from '../../mall/state'
import { decideApplication } from '../../mall/state/applications'
import { join } from '../../mall/state/people'
import { sampleApplication } from '../../mall/state/samples/applications'
import { fillShop } from '../../merchant/samples'
import type { Shelf } from '../../merchant/state/shelves'
import { addApplicants } from './applicants'
import { addEarnings } from './earnings'
import { addOfficeGoods } from './goods'
import { addMerchantOrders } from './orders'

/** A new shop: its goods are found in it only. */
const shelves: Shelf[] = [
  {
    name: '山货',
    wares: [
      ['野生香菇 250g', 'mushroom', '', 58, { specs: { 等级: ['一级', '特级'] }, plus: { 特级: 30 } }],
      ['土蜂蜜 500g', 'honey-pot', '', 88],
      ['带壳核桃 1kg', 'chestnut', '', 46],
    ],
  },
  {
    name: '手作',
    wares: [
      ['竹编果篮', 'basket', '', 79],
      ['粗陶花器', 'amphora', '', 49],
    ],
  },
]

/** Who and what there is to see of merchants' offices. */
export function addMerchantOfficeSamples(state: State) {
  join(state, 80, '程远山', 'bear', { money: 260 })
  const { id } = sampleApplication(state, 80, 40, {
    wechat_name: 'yuanshan-80',
    name: '远山货铺',
    address: '龙门大道9号',
    mch_common_cat_id: 7,
    service_tel: '0379-6000080',
  })
  decideApplication(state, id, { status: 1, remark: '资料齐全，欢迎入驻', transfer_rate: '5' })
  const shop = state.merchants.at(-1)!
  Object.assign(shop, {
    logo: '/pictures/bear.svg?ground=sand',
    header_bg: '/pictures/national-park.svg?w=750&h=260&ground=mint&text=+',
  })
  fillShop(state, shop, shelves, { goods: 900, cat: 900 })
  addOfficeGoods(state, shop)

  addApplicants(state)
  addEarnings(state, shop, 80)
  addMerchantOrders(state, shop)
}
