/*
 * Keeps the `log_id`s of the ticked rows beside the list itself, and empties them whenever
 * `commodity` is given a new array, as `useHistory` does after each load.
 */
import { computed, ref, watch, type Ref } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { BrowsedGoods } from '@/shell/api/user/centre'

/** The goods that are chosen to be forgotten together; new rows begin without any. */
export function useChosenGoods(commodity: Ref<BrowsedGoods[]>) {
  const dle_goods_list = ref<Numeric[]>([])
  // Without the first test an empty list would count as all chosen, since 0 >= 0.
  const allChosen = computed(
    () => commodity.value.length > 0 && dle_goods_list.value.length >= commodity.value.length,
  )

  function add_dle(log_id: Numeric) {
    const chosen = dle_goods_list.value
    // `includes` compares strictly: 5 and "5" are two different ids.
    dle_goods_list.value = chosen.includes(log_id)
      ? chosen.filter((each) => each !== log_id)
      : [...chosen, log_id]
  }
  const chooseNone = () => void (dle_goods_list.value = [])
  function chooseAll() {
    if (allChosen.value) chooseNone()
    else dle_goods_list.value = commodity.value.map(({ log_id }) => log_id)
  }
  watch(commodity, chooseNone)

  return { dle_goods_list, allChosen, add_dle, chooseAll, chooseNone }
}
