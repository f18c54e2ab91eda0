import { ref, type Ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { MerchantBlock, PickupPoint } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { getLocation } from '@/shell/phone/location'
import { $loading, $toast } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import { listOf } from '@/shell/utils'

/** Where the goods of a block are collected. The list opens with distances from where the phone is, if that is known. */
export function useShopChoice(mch_list: Ref<MerchantBlock[]>) {
  const { shown } = useScreen()
  const show_shop = ref(false)
  /** The block whose shops are listed. */
  const shopBlock = ref<MerchantBlock>()

  async function onClickShop(block: MerchantBlock) {
    const uncover = $loading.show()
    const point = await getLocation()
    uncover()
    if (point) {
      const { longitude, latitude } = point
      const answer = await request(
        ApiTable.order.mch_preview,
        { mch_list: mch_list.value, longitude, latitude },
        { lost: '门店列表刷新失败' },
      )
      const shops = listOf(listOf(answer?.data.mch_list)[mch_list.value.indexOf(block)]?.shop_list)
      if (shops.length) block.shop_list = shops
    } else $toast('没有获取到当前位置')
    shopBlock.value = block
    show_shop.value = shown.value
  }
  function onSelectShop(shop: PickupPoint) {
    shopBlock.value!.shop = shop
  }

  return { show_shop, shopBlock, onClickShop, onSelectShop }
}
