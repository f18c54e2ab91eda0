import { computed, ref, watch, type Ref } from 'vue'
import { openGroup } from '@/goods/sku'
import { usePurchase } from '@/goods/usePurchase'
import type { Numeric } from '@/shell/api/entry'
import type { GroupBuyType, GroupGoods, GroupSizes } from '@/shell/api/records/groups'
import { $toast } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'
import { isOn, listOf, sameId } from '@/shell/utils'
import { leftOf } from '../../stock'

/** The sizes stand among the specifications, as a group of their own. */
const SIZES = -1

/**
 * A purchase in a group, in the size that is chosen, or alone. The picker prices one of the two; the button of the other
 * one switches it over. With `oid` whatever is bought joins that group.
 */
export function useGroupPurchase(
  goods: Ref<GroupGoods | undefined>,
  sizes: Ref<GroupSizes | undefined>,
  oid: Numeric,
) {
  const { storeAttrClick, priceChoice, take, ...purchase } = usePurchase(goods, { pageType: 'PINTUAN' })
  const { open, buyNum } = purchase

  const chosenMode = ref<boolean>()
  /** The picker is open for a group. */
  const groupNum = computed(() => chosenMode.value ?? !isOn(goods.value?.is_only))

  /** How many people the group takes that the price is for: only a complete choice is priced. */
  const size = ref<Numeric>()
  watch(
    () => {
      if (!goods.value || openGroup(goods.value.attr_group_list)) return
      const { group_num, group_checked = 0 } = goods.value
      return (
        listOf(sizes.value?.attr_list).find(({ id }) => sameId(id, group_checked))?.group_num ?? group_num
      )
    },
    (priced) => (size.value = priced),
  )

  const groups = computed(() => {
    const { attr_group_list, group_num, group_checked = 0 } = goods.value!
    if (!groupNum.value || oid) return attr_group_list
    const all = [{ id: 0, group_num }, ...listOf(sizes.value?.attr_list)].map((size) => ({
      attr_id: size.id,
      attr_name: `${size.group_num}人团`,
      checked: sameId(size.id, group_checked),
    }))
    const attr_group_name = sizes.value?.attr_group_name || '拼团人数'
    return [{ attr_group_id: SIZES, attr_group_name, attr_list: all }, ...attr_group_list]
  })
  function choose(attr_group_id: Numeric, attr_id: Numeric) {
    if (attr_group_id !== SIZES) return storeAttrClick(attr_group_id, attr_id)
    goods.value!.group_checked = attr_id
    priceChoice()
  }

  /** The first tap only opens the picker. */
  async function submit(type: GroupBuyType) {
    const inGroup = type === 'GROUP_BUY'
    const switched = open.value && groupNum.value !== inGroup
    chosenMode.value = inGroup
    if (switched) return
    if (open.value && buyNum.value > leftOf(goods.value!)) return $toast('商品库存不足')
    const chosen = take()
    if (!chosen) return
    const { id: goods_id, deliver_type, group_checked = 0 } = goods.value!
    const goods_info = JSON.stringify({
      goods_id,
      ...chosen,
      type: oid ? 'GROUP_BUY_C' : type,
      deliver_type,
      group_id: inGroup ? group_checked : 0,
      parent_id: oid,
    })
    await openScreen({ name: 'PtOrderSubmit', query: { goods_info } })
  }

  return { ...purchase, goods, groupNum, size, groups, choose, submit }
}
export type GroupPurchase = ReturnType<typeof useGroupPurchase>
