import type { WaitingOrder } from '@/shell/api/order/clerk'
import { listOf } from '@/shell/utils'

const MOST = 99
const keycap = (digit: number) => `${digit}\uFE0F\u20E3`

/** The orders that wait, numbered, as a text to be pasted into a chat. */
export function ordersText(orders: WaitingOrder[]) {
  const blocks = orders.slice(0, MOST).map(({ order_text, goods_list }, at) => {
    const place = at + 1
    const head = `${keycap(Math.floor(place / 10))} ${keycap(place % 10)}${order_text ?? ''}\n`
    return (
      head +
      listOf(goods_list)
        .map(({ name, num }) => `💵${name}*${num}\n`)
        .join('')
    )
  })
  return `待核销订单\n${blocks.join('')}`
}
