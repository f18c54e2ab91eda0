import { ref, shallowRef } from 'vue'
import { useOrderAction } from '@/order/useOrderAction'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { MchOrderDetail, MchOrderFlags, MchRefundRow } from '@/shell/api/mch/order'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { once } from '@/shell/buttons/once'
import { $alert, $ask } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'
import { isOn } from '@/shell/utils'
import type { MchOrderKind } from './mchOrderKinds'
import { isSentByOthers } from './orderSteps'
import { servicesIn, type SendWay } from './sendWays'
import { SENT_MEANWHILE, useStanding } from './useStanding'

const { order } = ApiTable.mch

type Id = { id: Numeric }
type Sendable = Id & Pick<MchOrderFlags, 'is_send'>
export interface PriceChange {
  type: 'sub' | 'add'
  price: string
}

/** What a merchant does with the orders of a kind, from their list and their details. */
export function useMchOrder(kind: MchOrderKind) {
  const { entries, word, answerWord } = kind
  const { act } = useOrderAction()
  const standing = useStanding(kind)

  const show_send_modal = ref(false)
  const send_ways = shallowRef<SendWay[]>([])
  const send_way = shallowRef<SendWay>()
  let wanted: Sendable
  /** Those that were sent from here without a parcel, perhaps without an answer. */
  const own = new Set<Numeric>()

  function showSendModal(row: Sendable, ways: SendWay[], suggested = ways[0]) {
    wanted = row
    send_ways.value = ways
    send_way.value = suggested
    show_send_modal.value = true
  }
  /** What is on the screen may be old: only an order that still waits is sent for the first time. */
  async function isStillToSend(id: Numeric) {
    const now = await standing(id, '订单还没有发货')
    if (now === 'left') return false
    if (!now || !isSentByOthers(now, own.has(id) ? [''] : [])) return true
    changed('order')
    await $alert(SENT_MEANWHILE)
    return false
  }
  /** For what a delivery service brings: the mall knows which of them would come. */
  async function showSendModalDada(row: Sendable) {
    const refused = async () => (await isStillToSend(row.id)) && $alert('暂时无法获取配送方式，请稍后再试')
    const answer = await request(order.send_type, { order_id: row.id }, { refused })
    if (!answer) return
    const { offered, suggested } = servicesIn(answer.data)
    showSendModal(row, offered, suggested)
  }
  const sendSubmit = once(async () => {
    const { sends, question, same } = send_way.value!
    const { id, is_send } = wanted
    if (question && !(await $ask(question))) return
    show_send_modal.value = false
    if (!isOn(is_send) && !(await isStillToSend(id))) return
    if (!sends) return openScreen({ name: 'MchOrderSend', query: { id, type: word } })
    own.add(id)
    await act(entries.send, { ...sends, order_id: id }, { loading: '正在提交', same })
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
  const refundPass = (row: Id & Pick<MchRefundRow, 'type'>) =>
    decide(row, 'pass', `确认同意${Number(row.type) === 1 ? '退款？资金将原路返回！' : '换货？'}`)
  const refundDeny = (row: Id) => decide(row, 'deny', '确认拒绝？')

  async function answerBuyer(entry: typeof order.agree, { id }: Id) {
    const answer = await act(entry, { id, type: answerWord! }, { told: 'silent' })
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
