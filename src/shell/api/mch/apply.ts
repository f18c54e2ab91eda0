import { get, keyed, postDone, type Listed, type Numeric } from '../entry'
import type { MchApplication } from '../records/application'

/** What shops may sell. */
export interface MchCategory {
  id: Numeric
  name: string
}

/** What merchants tell of themselves and their shop, when they apply and ever after. */
export type ShopDetails = Pick<
  MchApplication,
  | 'realname'
  | 'tel'
  | 'wechat_name'
  | 'name'
  | 'province_id'
  | 'city_id'
  | 'district_id'
  | 'address'
  | 'mch_common_cat_id'
  | 'service_tel'
>
type Pictures = Pick<MchApplication, 'business' | 'card_front' | 'card_obverse'>

/** Opening a shop in the mall. */
export const apply = {
  info: get<
    object,
    {
      apply?: MchApplication | null
      mch_common_cat_list: Listed<MchCategory>
      /** Empty where there is nothing to agree to. */
      entry_rules: string
    }
  >('/mch/apply/info'),
  submit: keyed(postDone<ShopDetails & Pictures & { form_id: '' }>('/mch/apply/submit', 'application')),
}
