import type { Mch } from '../api/records/common'
import { useStore } from '../store'
import { getKefuId } from '../utils'

/** Who answers at `Kefu`: a merchant's desk, or the mall's own. What a merchant hasn't said the mall says. */
export function kefuTarget(mch?: Partial<Pick<Mch, 'id' | 'name' | 'logo'>> | null) {
  const { baseData, store_id } = useStore()
  return {
    to_user_id: getKefuId(mch?.id || 0, store_id),
    to_user_nickname: mch?.name || '平台自营',
    to_user_img: mch?.logo || baseData.store.copyright_pic_url,
  }
}
