import type { GoodsDetail } from '@/shell/api/records/goods'
import { config } from '@/shell/config'
import { kefuTarget } from '@/shell/mall/kefuTarget'
import type { ShareMessage } from '@/shell/phone'
import { useStore } from '@/shell/store'
import { isOn, listOf } from '@/shell/utils'

/** What goods screens of every kind hand on: to friends, and to customer service. */

type Shared = Pick<
  GoodsDetail,
  'name' | 'pic_list' | 'goods_share_title' | 'goods_share_desc' | 'goods_share_logo'
>
/** `path` is the goods' own screen with its query. */
export function shareMessage(goods: Shared, path: string): ShareMessage {
  const pictures = goods.goods_share_logo
    ? [goods.goods_share_logo]
    : listOf(goods.pic_list).map(({ pic_url }) => pic_url)
  return {
    href: `${config.host}/webpage/#${path}`,
    title: goods.goods_share_title || goods.name,
    content: goods.goods_share_desc || goods.name,
    thumbs: pictures,
    pictures,
  }
}

/** Whether somebody answers questions about the goods: the mall for its own, a merchant unless they don't want to. */
export function hasKefu({ mch }: Pick<GoodsDetail, 'mch'>) {
  const { kefu_setting } = useStore().baseData.store
  return isOn(kefu_setting?.is_open) && (!mch || isOn(mch.is_kefu ?? 1))
}

/** The query with which `Kefu` opens the right desk and shows the goods there. */
export function kefuQuery({ id, name, price, pic_list, mch }: GoodsDetail, goods_type = 'STORE') {
  return {
    ...kefuTarget(mch),
    goods_img: pic_list[0]?.pic_url,
    goods_id: id,
    goods_name: name,
    goods_price: price,
    goods_type,
  }
}
