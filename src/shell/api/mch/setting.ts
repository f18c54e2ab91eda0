import { get, postDone, type Listed } from '../entry'
import type { DistrictChoice } from '../records/common'
import type { MchCategory, ShopDetails } from './apply'

interface ShopPictures {
  logo: string
  /** The picture behind the shop's name. */
  header_bg: string
}

/** What merchants say about their own shop. */
export const setting = {
  info: get<
    object,
    {
      mch: Omit<ShopDetails, 'province_id' | 'city_id' | 'district_id'> & ShopPictures
      mch_common_cat_list: Listed<MchCategory>
      district?: Partial<DistrictChoice>
    }
  >('/mch/setting/info'),
  save: postDone<ShopDetails & ShopPictures>('/mch/setting/save', 'shop'),
  /** The shop's face, with a code that opens it. */
  shop: get<object, { header_bg: string; shop_logo: string; name: string; qrcode: string }>(
    '/mch/setting/shop',
  ),
}
