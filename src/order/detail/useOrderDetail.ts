import { watch } from 'vue'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import { useStepChanges } from '@/shell/asking/changes'
import { request, type RequestOptions } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { useOnce } from '@/shell/buttons/once'
import { useScreen } from '@/shell/screens/screens'

/**
 * An order that is asked for with what the screen's query says, and anew when that changes; while `params` gives nothing,
 * nothing is asked. Where nothing else is said, the screen tells a refusal and a lost answer, and offers to ask again.
 */
export function useAskedOrder<Params extends object, Order>(
  entry: GetEntry<Params, Order>,
  params: () => NoInfer<Params> | undefined,
  {
    lost: whenLost,
    refused: leave,
  }: Pick<RequestOptions, 'lost'> & {
    /** Also for an order that isn't shown any more after a step. Without it that stays, and takes no further step. */
    refused?: (answer: { msg: string }) => Promise<unknown>
  } = {},
) {
  const { outdated, setPageTitle } = useScreen()
  const { run } = useOnce()
  const refused = leave && ((answer: { msg: string }) => run(() => leave(answer)))
  const {
    record: order,
    lost,
    load: getOrderGoodsDetailInfo,
  } = useRecordFrom((options) => {
    // An order that is there stays, whatever becomes of its new state.
    const heard = {
      ...options,
      lost: isThere() ? undefined : whenLost,
      refused: (outdated.value && refused) || options.refused,
    }
    return request(entry, ...([params(), heard] as never))
  }, refused ?? 'tell')
  function isThere(): boolean {
    return !!order.value
  }
  useStepChanges(['order', 'away'], { record: order, load: () => params() && getOrderGoodsDetailInfo() })
  watch(
    () => JSON.stringify(params()),
    (asked) => {
      order.value = undefined
      if (asked) void getOrderGoodsDetailInfo()
    },
    { immediate: true },
  )
  setPageTitle('订单详情')

  return { order, lost, getOrderGoodsDetailInfo }
}

/** The order with the `id` of the screen's query. */
export function useOrderDetail<Order>(
  entry: GetEntry<{ order_id: Numeric }, Order>,
  whenLost?: () => unknown,
) {
  const { query } = useScreen()
  return useAskedOrder(entry, () => ({ order_id: query.value.id ?? 0 }), whenLost && { lost: whenLost })
}
