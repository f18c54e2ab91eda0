import { ref } from 'vue'
import type { PayKind } from '@/pay/kind'
import type { OpenOrder } from '@/pay/payTypes'
import { useOrdersUnderWay } from '@/pay/underWay'
import { useDoubts } from '@/pay/useDoubts'
import { useOrderPay } from '@/pay/useOrderPay'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import type { PayType } from '@/shell/api/records/checkout'
import { orderCode } from './orderCode'
import { useOrderAction } from './useOrderAction'

/** What a buyer does with the orders of a kind, from their list. */
interface BuyerOrders {
  revoke: GetEntry<{ order_id: Numeric }, unknown>
  /** Stands on the overlay meanwhile. */
  revoking?: string
  confirm?: GetEntry<{ order_id: Numeric }, unknown>
  get_qrcode: GetEntry<{ order_no: string }, { url: string }>
  pay: Pick<PayKind, 'open' | 'list' | 'lost' | 'waits'>
  /** Tabs of the list: to be paid, paid, and received. */
  tabs: { unpaid: number; paid: number; received?: number }
}

interface Row extends OpenOrder {
  order_no: string
  qrcode?: string
}

/** The steps that a row of the buyer's orders offers; after some of them the list shows where the order went. */
export function useBuyerOrders(
  kind: BuyerOrders,
  list: Parameters<typeof useDoubts>[1] & { showStatus: (status: number) => Promise<unknown> },
) {
  const { showStatus } = list
  const doubts = useDoubts(kind.pay, list)
  const underWay = useOrdersUnderWay()
  const { act } = useOrderAction()

  async function revoke({ order_id }: Row) {
    const question = '是否取消该订单？'
    const answer = await act(kind.revoke, { order_id }, { question, loading: kind.revoking })
    if (answer?.code === 0) underWay.endOrder(kind.pay, order_id, { how: 'unpaid' })
  }
  async function confirm({ order_id }: Row) {
    const question = '是否确认已收到货？'
    const answer = await act(kind.confirm!, { order_id }, { question, told: 'toast' })
    if (answer?.code === 0) await showStatus(kind.tabs.received!)
  }

  /** The code that is shown, empty while none is. */
  const qrcode = ref('')
  async function showCode({ order_no, qrcode: ready }: Row) {
    qrcode.value = ready || (await orderCode(kind.get_qrcode, { order_no }))
  }

  const { orderPay, sheet } = useOrderPay(kind.pay)
  /** Where the list names no ways of paying, the buyer is always asked. */
  async function pay(order: Row, ways: PayType[] = []) {
    const { how } = await orderPay(order, ways)
    if (how !== 'stay') await showStatus(how === 'paid' ? kind.tabs.paid : kind.tabs.unpaid)
  }

  return { revoke, confirm, qrcode, showCode, pay, sheet, ...doubts }
}
