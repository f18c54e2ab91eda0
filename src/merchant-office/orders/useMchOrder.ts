import { ref, shallowRef } from 'vue'
import { useOrderAction } from '@/order/useOrderAction'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { MchOrderDetail, MchRefundRow } from '@/shell/api/mch/order'
import { request } from '@/shell/asking/request'
import { once } from '@/shell/buttons/once'
import { $alert, $ask } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'
import type { MchOrderKind } from './mchOrderKinds'
import { servicesIn, type SendWay } from './sendWays'

const { order } = ApiTable.mch

type Id = { id: Numeric }
export interface PriceChange {
  type: 'sub' | 'add'
  price: string
}

/** What a merchant does with the orders of a kind, from their list and their details. */
export function useMchOrder({ entries, word, asked }: MchOrderKind) {
  const { act } = useOrderAction()

  const show_send_modal = ref(false)
  const send_ways = shallowRef<SendWay[]>([])
  const send_way = shallowRef<SendWay>()
  let order_id: Numeric = 0

  function showSendModal({ id }: Id, ways: SendWay[], suggested = ways[0]) {
    order_id = id
    send_ways.value = ways
    send_way.value = suggested
    show_send_modal.value = true
  }
  /** For what a delivery service brings: the mall knows which of them would come. */
  async function showSendModalDada(row: Id) {
    const refused = () => $alert('暂时无法获取配送方式，请稍后再试')
    const answer = await request(order.send_type, { order_id: row.id }, { refused })
    if (!answer) return
    const { offered, suggested } = servicesIn(answer.data)
    showSendModal(row, offered, suggested)
  }
  const sendSubmit = once(async () => {
    const { sends, question, same } = send_way.value!
    if (question && !(await $ask(question))) return
    show_send_modal.value = false
    if (sends) await act(entries.send, { ...sends, order_id }, { loading: '正在提交', same })
    else await openScreen({ name: 'MchOrderSend', query: { id: order_id, type: word } })
  })

  /** What was taken off once is taken off again only when the order shows the new price. */
  const editPriceSubmit = ({ id, pay_price }: MchOrderDetail, change: PriceChange) =>
    act(order.edit_price, { order_id: id, ...change }, { loading: '正在处理', same: [id, pay_price, change] })

  const decide = ({ id }: Id, action: 'pass' | 'deny', question: string) =>
    act(
      entries.refund,
      { id, action },
      // Whoever was refused may ask again, and a second refusal does no harm.
      { question, loading: '正在处理', same: action === 'deny' ? false : undefined },
    )
  const refundPass = (row: MchRefundRow) =>
    decide(row, 'pass', `确认同意${Number(row.type) === 1 ? '退款？资金将原路返回！' : '换货？'}`)
  const refundDeny = (row: MchRefundRow) => decide(row, 'deny', '确认拒绝？')

  async function answerBuyer(entry: typeof order.agree, { id }: Id) {
    const answer = await act(entry, { id, type: asked! }, { told: 'silent' })
    if (answer) await $alert(answer.code === 0 ? '操作成功' : '操作失败')
  }
  const agree = (row: Id) => answerBuyer(order.agree, row)
  const jujue = (row: Id) => answerBuyer(order.refuse, row)

  return {
    show_send_modal,
    send_ways,
    send_way,
    showSendModal,
    showSendModalDada,
    sendSubmit,
    editPriceSubmit,
    refundPass,
    refundDeny,
    agree,
    jujue,
  }
}
