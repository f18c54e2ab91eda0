import type { LimitTime, PtOrderDetail } from '@/shell/api/records/orders'
import { isOn, listOf } from '@/shell/utils'

const FORMING = 2
const COMPLETE = 3

/** What stands beside the state of a group-buy order; several notes may hold at once. */
export function ptNotes(order: PtOrderDetail) {
  const status = Number(order.status)
  const cancel = Number(order.cancel_status)
  const complete = status === COMPLETE
  const sent = isOn(order.is_send)
  const confirmed = isOn(order.is_confirm)
  const notes: [shown: boolean, text: string][] = [
    [complete && !sent && cancel === 0, '请等待发货'],
    [status === 1 && cancel === 1, '取消申请中'],
    [complete && sent && !confirmed, '商品正在路上，请留意查收'],
    [complete && sent && confirmed, '订单已完成'],
    [complete && cancel === 1, '取消申请正在处理'],
    [complete && !sent && cancel === 2, '订单已取消'],
  ]
  return notes.filter(([shown]) => shown).map(([, text]) => text)
}

export type PtAction = 'group' | 'confirm' | 'qrcode' | 'refund' | 'revoke'

/** What a buyer can do with a group-buy order, in the order in which it is offered. */
export function ptActions(order: PtOrderDetail): PtAction[] {
  const complete = Number(order.status) === COMPLETE
  const kept = complete && Number(order.cancel_status) === 0
  const sent = isOn(order.is_send)
  const confirmed = isOn(order.is_confirm)
  const [line] = listOf(order.goods_list)
  const afterSale = isOn(line?.order_refund_enable)
  const shown: Record<PtAction, boolean> = {
    group: isForming(order),
    confirm: kept && sent && !confirmed,
    qrcode: complete && Number(order.offline) === 2 && !confirmed && !isOn(order.apply_delete),
    refund: kept && sent && afterSale && !isOn(line?.is_order_refund),
    revoke: kept && !sent && afterSale && !isOn(order.apply_delete),
  }
  return (Object.keys(shown) as PtAction[]).filter((action) => shown[action])
}

export const isForming = ({ status }: PtOrderDetail) => Number(status) === FORMING

const checkTime = (value: number) => (value < 10 ? `0${value}` : value)

/** What is left until a deadline in the phone's own time, without the days. Nothing is left of a past one. */
export function limitTime(
  [year = 0, month = 1, day, hours, minutes, seconds]: number[],
  now: number,
): LimitTime {
  const left = new Date(year, month - 1, day, hours, minutes, seconds).getTime() - now
  const part = (size: number, most: number) => {
    const value = checkTime(Math.trunc(left / size) % most)
    return Number(value) > 0 ? value : 0
  }
  return { hours: part(3_600_000, 24), mins: part(60_000, 60), secs: part(1000, 60) }
}
