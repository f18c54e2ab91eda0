import type { Region } from '@/shell/api/default/districts'
import type { MchCategory, ShopDetails } from '@/shell/api/mch/apply'
import type { DistrictChoice } from '@/shell/api/records/common'
import { districtsOf } from '../districts'

/** What merchants type, with the area as they choose it. */
export interface ShopForm extends Omit<ShopDetails, 'province_id' | 'city_id' | 'district_id'> {
  district: DistrictChoice
}

/** The form with what was saved before; an empty one without. */
export function shopForm(provinces: Region[] = [], saved: Partial<ShopDetails> = {}): ShopForm {
  const { province_id, city_id, district_id } = saved
  return {
    realname: saved.realname ?? '',
    tel: saved.tel ?? '',
    wechat_name: saved.wechat_name ?? '',
    name: saved.name ?? '',
    address: saved.address ?? '',
    mch_common_cat_id: saved.mch_common_cat_id ?? '',
    service_tel: saved.service_tel ?? '',
    district: districtsOf(provinces, [province_id, city_id, district_id]),
  }
}

/** What is sent. Whoever chose no category gets the first; one that is no longer offered stays until another is chosen. */
export const shopDetails = (
  { district: { province, city, district }, ...typed }: ShopForm,
  [first]: MchCategory[],
): ShopDetails => ({
  ...typed,
  mch_common_cat_id: Number(typed.mch_common_cat_id) ? typed.mch_common_cat_id : (first?.id ?? ''),
  province_id: province.id,
  city_id: city.id,
  district_id: district.id,
})
