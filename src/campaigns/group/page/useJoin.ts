import { ref, watch, type Ref } from 'vue'
import { chosenAttr, chosenIds, keepChoice, openGroup, stockOf, tapValue } from '@/goods/sku'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { GroupInfo } from '@/shell/api/records/groups'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { $toast } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { sameId } from '@/shell/utils'
import { leftOf } from '../../stock'

/** Taking a seat in the group that is shown: the choice, how many, and whether the panel for it is open. */
export function useJoin(info: Ref<GroupInfo | undefined>) {
  const wayOut = useWayOut()
  const show_attr_picker = ref(false)
  const number = ref(1)

  function refused(answer: { msg: string }) {
    // Back would only close the panel.
    show_attr_picker.value = false
    return wayOut.refused(answer)
  }

  const { load } = useLoader()
  /** What somebody chose is known by its price. Nobody but the mall tells that. */
  let priced = true
  let chosen = false
  async function price(loading: boolean) {
    const { goods, attr_group_list } = info.value!
    if (openGroup(attr_group_list)) return
    Object.assign(goods, { price: '', num: '', attr_pic: '' })
    priced = false
    const { id: goods_id, class_group: group_id } = goods
    const asked = { goods_id, group_id, group_checked: group_id, attr_list: chosenIds(attr_group_list) }
    await load(
      () => request(ApiTable.group.goods_attr_info, { ...asked, type: '' }, { loading, refused }),
      ({ data: { price, num, pic: attr_pic } }) => {
        Object.assign(info.value!.goods, { price, num, attr_pic })
        priced = true
      },
    )
  }
  /** The group may have a stock where the goods itself has none. */
  const isOpenWithoutStock = () => show_attr_picker.value && !stockOf(info.value!.goods)
  watch(show_attr_picker, (opened) => opened && (!priced || isOpenWithoutStock()) && price(true))
  // The group has been loaded again: what was chosen stays as far as it is still offered.
  watch(
    info,
    (loaded, before) => {
      if (!loaded || !before) return
      if (chosen) loaded.attr_group_list = keepChoice(loaded.attr_group_list, before.attr_group_list, [])
      if (chosen || isOpenWithoutStock()) void price(false)
    },
    { flush: 'sync' },
  )

  function attrClick(attr_group_id: Numeric, attr_id: Numeric) {
    const { attr_group_list } = info.value!
    const tapped = attr_group_list.find((group) => sameId(group.attr_group_id, attr_group_id))
    // The chosen value stays chosen.
    if (tapped?.attr_list.some((value) => value.checked && sameId(value.attr_id, attr_id))) return
    chosen = true
    info.value!.attr_group_list = tapValue(attr_group_list, [], attr_group_id, attr_id)
    void price(true)
  }

  /** Only the limit for one order counts here; what is too much for the stock is told at the end. */
  function setNumber(wanted: number) {
    const most = Number(info.value!.goods.one_buy_limit ?? 0)
    if (most && wanted > most) $toast(`每单限购${most}件`)
    number.value = most ? Math.min(wanted, most) : wanted
  }

  /** The first tap only opens the panel. */
  async function buyNow() {
    if (!show_attr_picker.value) return void (show_attr_picker.value = true)
    const { goods, attr_group_list, oid } = info.value!
    if (number.value > leftOf({ ...goods, attr_group_list })) return $toast('商品库存不足')
    const missing = openGroup(attr_group_list)
    if (missing) return $toast(`请选择${missing.attr_group_name ?? ''}`)
    const goods_info = JSON.stringify({
      goods_id: goods.id,
      attr: chosenAttr(attr_group_list),
      num: number.value,
      type: 'GROUP_BUY_C',
      parent_id: oid,
      deliver_type: goods.deliver_type,
      group_id: goods.class_group,
    })
    show_attr_picker.value = false
    await openScreen({ name: 'PtOrderSubmit', query: { goods_info } })
  }

  return { show_attr_picker, number, attrClick, setNumber, buyNow }
}
