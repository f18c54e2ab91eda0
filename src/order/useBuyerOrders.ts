import type { Ref } from 'vue'
import { cancelQuestion } from '@/pay/doubt'
import type { PayKind } from '@/pay/kind'
import type { OpenOrder } from '@/pay/payTypes'
import type { OrderState } from '@/pay/standing'
import { useOrdersUnderWay } from '@/pay/underWay'
import { useDoubts } from '@/pay/useDoubts'
import { useOrderPay, type ShownOrders } from '@/pay/useOrderPay'
import type { GetEntry, Listed, Numeric } from '@/shell/api/entry'
import type { PayType } from '@/shell/api/records/checkout'
import type { RefundRow } from '@/shell/api/records/orders'
import { orderCode, useShownCode } from './orderCode'
import { useOrderAction } from './useOrderAction'

/** What a buyer does with the orders of a kind, from their list. */
interface BuyerOrders {
  revoke: GetEntry<{ order_id: Numeric }, unknown>
  confirm?: GetEntry<{ order_id: Numeric }, unknown>
  get_qrcode: GetEntry<{ order_no: string }, { url: string }>
  /** What stands on the overlay meanwhile. */
  loading?: { revoke?: string; code?: string }
  pay: Pick<PayKind, 'open' | 'list' | 'lost' | 'waits' | 'look'>
  /** Tabs of the list: to be paid, paid, and received. */
  tabs: { unpaid: number; paid: number; received?: number }
  /** The tab of an order that stands elsewhere than the others once it is paid. */
  paidTab?(order: object): number | undefined
}

type Row = OpenOrder & OrderState & { order_no: string; qrcode?: string }

/** The tab of after-sale requests, in the lists that have one. */
const AFTER_SALE = 4

/** The steps that a row of the buyer's orders offers; after some of them the list shows where the order went. */
export function useBuyerOrders(
  kind: BuyerOrders,
  list: ShownOrders & { status: Ref<number>; showStatus: (status: number) => Promise<unknown> },
) {
  const { status, showStatus } = list
  /** The tab says what its rows are: an order may have the fields of a request, too. */
  const isRefund = (_row: object): _row is RefundRow => status.value === AFTER_SALE
  const doubts = useDoubts(kind.pay, list)
  const underWay = useOrdersUnderWay()
  const { act } = useOrderAction()

  async function revoke({ order_id }: Row) {
    const question = cancelQuestion({ ...kind.pay, ids: [order_id] }) ?? '是否取消该订单？'
    const answer = await act(kind.revoke, { order_id }, { question, loading: kind.loading?.revoke })
    if (answer?.code === 0) underWay.settle(kind.pay, order_id, 'cancelled')
    return answer
  }
  async function confirm({ order_id }: Row) {
    const question = '是否确认已收到货？'
    const answer = await act(kind.confirm!, { order_id }, { question, told: 'toast' })
    if (answer?.code === 0) await showStatus(kind.tabs.received!)
  }

  const qrcode = useShownCode()
  async function showCode({ order_no, qrcode: ready }: Row) {
    qrcode.value = ready || (await orderCode(kind.get_qrcode, { order_no }, { loading: kind.loading?.code }))
  }

  const { orderPay, sheet } = useOrderPay(kind.pay, list)
  /** An empty list of ways leaves the choice to the buyer. */
  async function pay(order: Row, ofList?: Listed<PayType>) {
    const paidTab = kind.paidTab?.(order)
    const { how } = await orderPay(order, ofList, paidTab)
    if (how !== 'stay') await showStatus(how === 'paid' ? (paidTab ?? kind.tabs.paid) : kind.tabs.unpaid)
  }

  return { isRefund, revoke, confirm, qrcode, showCode, pay, sheet, ...doubts }
}
