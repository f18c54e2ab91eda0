import { computed, onDeactivated, ref, shallowRef, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { AttrCombination, AttrGroup } from '@/shell/api/records/common'
import type { GoodsDetail } from '@/shell/api/records/goods'
import { request } from '@/shell/asking/request'
import { $loading, $toast, noAnswer, wordsOf } from '@/shell/screens/feedback'
import { useLayer } from '@/shell/screens/layers'
import { openScreen } from '@/shell/screens/screens'
import { isOn, sameId } from '@/shell/utils'
import { combinationOf, combinationsOf, groupsOf, priceOf, stockOf, tapValue } from './sku'

type Groups = (groups: AttrGroup[], table: AttrCombination[], goods: GoodsDetail) => AttrGroup[]
const asTheyAre: Groups = (groups) => groups

/**
 * The goods whose specification is chosen in a `SpecPopup`, and the choice, which begins anew with each opening.
 * `begin` may choose values in advance; `mark` greys values beyond those that a tap greys. With `keeps` the goods opened
 * last is found as it was left, and a goods that can't be opened says why.
 */
export function useSpecPopup({ begin = asTheyAre, mark = asTheyAre, keeps = false } = {}) {
  const showModal = ref(false)
  const currentGood = shallowRef<GoodsDetail>()
  const attr_group_list = shallowRef<AttrGroup[]>([])
  const table = computed(() => combinationsOf(currentGood.value ?? {}))
  const chosen = computed(() => combinationOf(table.value, attr_group_list.value))
  /** Of the last complete choice; before there is one, of the goods. */
  const price = ref<Numeric>(0)

  function choose(groups: AttrGroup[]) {
    const goods = currentGood.value!
    attr_group_list.value = mark(groups, table.value, goods)
    if (chosen.value) price.value = priceOf(goods, chosen.value)
  }

  /** The goods that is on its way. */
  const awaited = ref<Numeric>()
  const stopWaiting = () => void (awaited.value = undefined)
  watch(awaited, (id, _before, ended) => id !== undefined && ended($loading.show()), { flush: 'sync' })
  // Where the choice is kept, so is a cart that goes with its screen: Back ends the waiting alone.
  if (keeps) useLayer(() => awaited.value !== undefined, stopWaiting)
  else onDeactivated(stopWaiting)

  async function showDialogBtn(id: Numeric) {
    if (keeps && sameId(currentGood.value?.id, id)) return void (showModal.value = true)
    awaited.value = id
    const isAwaited = () => awaited.value === id
    const options = {
      loading: false,
      refused: (answer: Answer) => keeps && isAwaited() && $toast(wordsOf(answer)),
      lost: () => void (isAwaited() && $toast(noAnswer)),
    }
    const answer = await request(ApiTable.default.goods_detail, { id }, options)
    if (!isAwaited()) return
    stopWaiting()
    if (!answer) return
    const goods = answer.data
    // Not every list knows of prices on request. Such goods are asked for on their own screen.
    if (isOn(goods.is_negotiable)) return void openScreen({ name: 'GoodsDetail', query: { id } })
    currentGood.value = goods
    price.value = goods.price
    choose(begin(groupsOf(goods), table.value, goods))
    showModal.value = true
  }

  function attrClick(attr_group_id: Numeric, attr_id: Numeric) {
    const groups = tapValue(attr_group_list.value, table.value, attr_group_id, attr_id)
    const row = combinationOf(table.value, groups)
    if (row && stockOf(row) === 0) return $toast('商品库存不足')
    choose(groups)
  }

  return { showModal, currentGood, attr_group_list, chosen, price, showDialogBtn, attrClick }
}
