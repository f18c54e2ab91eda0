import { ref, shallowRef } from 'vue'
import { ApiTable } from '@/shell/api'
import type { BargainOrder } from '@/shell/api/bargain'
import { useReturns } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { usePagedList } from '@/shell/lists/usePagedList'
import { $toast } from '@/shell/screens/feedback'
import { isOn } from '@/shell/utils'

/** A bargain. The first look at it cuts the price, once for each visitor; from then on only its state is asked for. */
export function useBargain(order_id: string) {
  const order = shallowRef<BargainOrder>()
  /** By the phone's clock, in seconds; past once it is over. */
  const ends = ref(0)
  /** What this visit cut off, in yuan. */
  const bargain_price = ref<BargainOrder['money']>()
  /** Why there is nothing to see. */
  const refusal = ref('')
  /** No answer came: what is there may be old. */
  const lost = ref(false)

  const cuts = usePagedList(ApiTable.bargain.activity, () => ({ order_id }), {
    immediate: false,
    rows: (data) => data.bargain_info,
    answered({ price, money_per, money_per_t }) {
      order.value = { ...order.value!, price, money_per, money_per_t }
    },
    refused: ({ msg }) => $toast(msg),
  })

  let joined = false
  let asked = 0
  /** Gives the bargain as it stands; undefined where the mall didn't say it. */
  async function getOrderInfo({ loading = false } = {}) {
    const round = ++asked
    let isRefused = false
    const options = {
      loading,
      refused({ msg }: { msg: string }) {
        isRefused = true
        if (order.value) $toast(msg)
        else refusal.value = msg || '暂时无法显示'
      },
    }
    const answer = await request(ApiTable.bargain.activity, { order_id, page: 1 }, options)
    if (round !== asked) return answer?.data
    lost.value = !answer && !isRefused
    if (!answer) return
    // The pages that were loaded stay until there is more to see.
    if (answer.data.money !== order.value?.money) cuts.goOn(answer.data.bargain_info)
    order.value = answer.data
    ends.value = answer.arrived + Number(answer.data.reset_time)
    return answer.data
  }

  async function joinBargain() {
    lost.value = false
    if (!joined) {
      const refused = ({ msg }: { msg: string }) => (refusal.value = msg || '暂时无法显示')
      const answer = await request(
        ApiTable.bargain.help,
        { order_id },
        { loading: false, refused, mayBeEmpty: true },
      )
      lost.value = !answer && !refusal.value
      if (!answer) return
      joined = true
      if (isOn(answer.data?.bargain_status)) bargain_price.value = answer.data!.bargain_price
    }
    await getOrderInfo()
  }
  // Friends cut while the owner is on another screen, or in the app where they were asked.
  useReturns(() => joined && getOrderInfo())

  return { order, ends, bargain_price, refusal, lost, cuts, joinBargain, getOrderInfo }
}
