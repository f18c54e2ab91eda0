import type { State } from '../../mall/state'
import { join } from '../../mall/state/people'
import { sampleApplication } from '../../mall/state/samples/applications'
import { admitSupplier, supplierGuide, type Supplier } from '../state/applicants'

const region = { province_id: 410000, city_id: 410300, district_id: 410303 }

/** People who have applied for something, and how that stands. */
export function addApplicants(state: State) {
  const { articles, merchantOffice, newId } = state

  join(state, 84, '苗青禾', 'chipmunk')
  sampleApplication(state, 84, 6, {
    ...region,
    name: '青禾花坊',
    address: '中州中路18号',
    mch_common_cat_id: 4,
    business: '/pictures/scroll.svg?w=600&h=420&ground=rose&text=营业执照',
    review_status: 2,
    review_result: '营业执照照片不清晰，请重新拍摄后提交。',
  })

  join(state, 85, '顾南星', 'hedgehog')
  merchantOffice.pickupPoints.push({
    id: newId(),
    member_id: 85,
    waits: true,
    shop: {
      name: '王城公园南门自提点',
      mobile: '0379-60000085',
      province: region.province_id,
      city: region.city_id,
      district: region.district_id,
      address: '中州中路312号',
      pic_url: '/pictures/house-with-garden.svg?ground=mint',
      cover_url: '/pictures/house-with-garden.svg?ground=mint&w=120',
      latitude: 34.6689,
      longitude: 112.4262,
    },
  })

  articles.push({
    id: supplierGuide,
    title: '供货商手册',
    content:
      '<h3>1. 报价</h3><p>每周一上午报当周的供货价，价格全周有效。</p><h3>2. 送货</h3><p>收到采购单后两日内送到洛龙区总仓，随货附检验单。</p><h3>3. 结款</h3><p>每月五日结清上月货款。</p>',
  })
  join(state, 86, '白小棠', 'otter')
  const supply = (member_id: number, supplier_name: string, name: string): Supplier => ({
    ...{ member_id, supplier_name, name },
    mobile: `138${String(member_id).padStart(8, '0')}`,
    address: '洛阳市伊滨区科技大道66号',
    remarks: '可以每天清晨送货',
    review_status: 2,
  })
  const admitted = supply(86, '棠下食品厂', '白小棠')
  admitSupplier(state, admitted)
  merchantOffice.suppliers.push(supply(85, '南星农场', '顾南星'), admitted)
}
