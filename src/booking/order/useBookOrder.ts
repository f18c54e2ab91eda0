/*
 * Turns a booking record into its row of buttons and its status text, and carries out what those
 * buttons start: cancelling, asking for a refund, showing the code and paying. The step handlers
 * wait for the outcome and only then call the matching callback in `follow`, so the caller decides
 * where to go next. Cancelling, paying and the doubts share the `booking` kind, which ties them to
 * the same orders.
 */
import { orderCode, useShownCode } from '@/order/orderCode'
import type { RowButton } from '@/order/rowButton'
import { useOrderAction } from '@/order/useOrderAction'
import { cancelQuestion } from '@/pay/doubt'
import { useOrdersUnderWay } from '@/pay/underWay'
import { useDoubts } from '@/pay/useDoubts'
import { useOrderPay, type ShownOrders } from '@/pay/useOrderPay'
import { ApiTable } from '@/shell/api'
import type { BookOrderRecord } from '@/shell/api/book'
import type { Listed } from '@/shell/api/entry'
import type { PayType } from '@/shell/api/records/checkout'
import { $alert, $toast, wordsOf } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { isOn } from '@/shell/utils'
import { booking } from '../booking'
import { bookBadge, bookButtons, type BookButton } from './bookOrder'

/** What follows an accepted step. Whatever shows the booking loads it again by itself. */
interface Follow {
  cancelled?: () => unknown
  refundAsked?: () => unknown
  /**
   * `paid` is true only for the outcome 'paid'; 'stay' doesn't get here at all.
   */
  payTried?: (paid: boolean) => unknown
}

/** The buttons of a booking, in lists and on its own screen, and the code that one of them shows. */
export function useBookOrder(
  pay_type_list: () => Listed<PayType> | undefined,
  shown: ShownOrders,
  follow: Follow,
) {
  const entries = ApiTable.book
  const { baseData } = useStore()
  const { act } = useOrderAction()

  async function orderCancel(id: BookOrderRecord['id']) {
    const question = cancelQuestion({ ...booking, ids: [id] })
    const answer = await act(entries.order_cancel, { id }, { question, told: 'silent' })
    if (answer?.code !== 0) return
    // Comes before the callback, so that whatever `cancelled` starts finds the order settled
    // already.
    useOrdersUnderWay().settle(booking, id, 'cancelled')
    await follow.cancelled?.()
  }
  async function applyRefund(order_id: BookOrderRecord['id']) {
    const answer = await act(entries.order_refund, { order_id }, { told: 'silent' })
    if (!answer) return
    // The request was sent with 'silent', so the refusal is put into words here.
    if (answer.code !== 0) return $toast(wordsOf(answer))
    await $alert('申请退款成功')
    await follow.refundAsked?.()
  }

  const qrcode = useShownCode()
  async function orderQrcode({ order_no, offline_qrcode }: BookOrderRecord) {
    // A code that came with the record is shown at once; only an empty one costs a request.
    qrcode.value = offline_qrcode || (await orderCode(entries.get_qrcode, { order_no }, { told: 'toast' }))
  }

  const { orderPay } = useOrderPay(booking, shown)
  const { isInDoubt, statusOf, soon } = useDoubts(booking, shown)
  async function appPay(order: BookOrderRecord) {
    // The record calls its number `id`, the payment wants `order_id`. The pay types are read at
    // the tap, so a list that loaded late still counts.
    const { how } = await orderPay({ ...order, order_id: order.id }, pay_type_list())
    if (how !== 'stay') await follow.payTried?.(how === 'paid')
  }

  function buttonsOf(order: BookOrderRecord): RowButton[] {
    const { id } = order
    const all: Record<BookButton, RowButton> = {
      cancel: { text: '取消', apart: true, run: () => orderCancel(id) },
      refund: { text: '申请退款', apart: true, run: () => applyRefund(id) },
      qrcode: { text: '核销码', primary: true, run: () => orderQrcode(order) },
      pay: { text: '支付', primary: true, run: () => appPay(order) },
      comment: { text: '评价', to: { name: 'BookComment', query: { id } } },
    }
    // While a payment is in doubt the booking offers nothing, neither a second payment nor a
    // cancellation.
    if (isInDoubt(id)) return []
    // The order of the buttons is that of `bookButtons`, not that of the record above.
    return bookButtons(order, isOn(baseData.store.is_comment)).map((button) => all[button])
  }
  const statusText = (order: BookOrderRecord) => statusOf(order.id, bookBadge(order))
  return { buttonsOf, statusText, qrcode, soon }
}
