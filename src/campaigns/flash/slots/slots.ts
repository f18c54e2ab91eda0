import type { SaleGoods, Slot } from '@/shell/api/miaosha'
import { isOn } from '@/shell/utils'

/** The slots of a day, whose times are the mall's. */

/** The one to begin with. */
export const firstSlot = (slots: Slot[]) => slots.find(({ active }) => isOn(active)) ?? slots[0]

interface Clock {
  label: string
  /** In seconds of the phone's clock; missing for what is over. */
  until?: number
}
/** What a slot counts down to. `arrived` is when the mall told of it, by the phone's clock. */
export function clockOf({ status, begin_time, end_time, now_time }: Slot, arrived: number): Clock {
  const onPhone = (time: Slot['now_time']) => arrived + Number(time) - Number(now_time)
  if (Number(status) === 1) return { label: '距结束', until: onPhone(end_time) }
  if (Number(status) === 2) return { label: '距开始', until: onPhone(begin_time) }
  return { label: '本场秒杀已结束' }
}

/** Seconds until the mall is asked again: where a slot should have begun or ended, and where only a later day's is known. */
const PATIENCE = 10
const LATER = 60
/** When the first of the slots begins or ends, by the phone's clock. */
export function nextChange(slots: Slot[], arrived: number) {
  const times = slots.flatMap((slot) => clockOf(slot, arrived).until ?? [])
  if (!times.length) return arrived + LATER
  return Math.min(...times.map((time) => (time > arrived ? time : arrived + PATIENCE)))
}

/** How much of a goods has been sold, in percent. */
export function soldShare({ sell_num, total_num }: Pick<SaleGoods, 'sell_num' | 'total_num'>) {
  const total = Number(total_num)
  return total > 0 ? Math.min(100, (100 * Number(sell_num)) / total) : 0
}
export const isSoldOut = ({ sell_num, total_num }: Pick<SaleGoods, 'sell_num' | 'total_num'>) =>
  Number(sell_num) >= Number(total_num)
