import { computed, ref, shallowRef } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { Slots } from '@/shell/api/miaosha'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { useEnd } from '@/shell/texts/ticker'
import { listOf, sameId } from '@/shell/utils'
import { useWayHome } from '../useWayHome'
import { clockOf, firstSlot, nextChange } from './slots'

/** The day's slots and the next one. They are asked for anew whenever one begins or ends. */
export function useSlots(mch_id: Numeric, { changed }: { changed: () => unknown }) {
  const goHome = useWayHome()
  const { state, load } = useLoader()
  const slots = shallowRef<Slots>()
  const arrived = ref(0)
  /** The slot whose goods are asked for, perhaps 0, and whether those of the next one are shown in their place. */
  const time = ref<Numeric>()
  const ms_active = ref(false)

  const time_list = computed(() => listOf(slots.value?.list))
  const next_list = computed(() => {
    const next = slots.value?.next_list
    return next && next.time ? { ...next, list: listOf(next.list) } : undefined
  })
  const active = computed(() => time_list.value.find((slot) => sameId(slot.time, time.value)))
  const clock = computed(() => active.value && clockOf(active.value, arrived.value))

  function take(answer: Slots, came: number) {
    const waited = !time_list.value.length
    slots.value = answer
    arrived.value = came
    if (!time_list.value.length && !next_list.value)
      return void goHome({ content: '暂时没有秒杀活动，去看看别的好物吧', btnText: '返回首页' })
    if (waited || !active.value) time.value = firstSlot(time_list.value)?.time ?? time.value
    if (!time_list.value.length) ms_active.value = true
    else if (waited || !next_list.value) ms_active.value = false
  }

  /** With `again` what is shown stays until there is something newer. */
  const loadData = (again = false) => {
    const options = {
      loading: false,
      refused: again ? ('silent' as const) : ({ msg }: { msg: string }) => goHome(msg),
    }
    return load(
      () => request(ApiTable.miaosha.slot_list, { mch_id }, options),
      ({ data, arrived: came }) => take(data, came),
      again,
    )
  }

  const changes = computed(() => (slots.value ? nextChange(time_list.value, arrived.value) : Infinity))
  useEnd(
    () => changes.value,
    async () => (await loadData(true)) && changed(),
  )
  void loadData()

  return { state, time_list, next_list, time, active, ms_active, clock, loadData }
}
