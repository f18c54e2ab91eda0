import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { goodsOnSale, type Combination, type Goods } from '../../mall/state/goods'

/** Flash sales: every hour has other goods. Hours are counted since 1970, prices are in cents. */

const HOUR = 3_600_000
/** How many goods a slot of the mall has. */
const SLOT_GOODS = 12
/** The mall shows some past slots and some to come. */
const BEFORE = 2
const AFTER = 4
/** On sale beside the goods that everybody wants. */
const others = [31, 44]

export const hourOf = (time: number) => Math.floor(time / HOUR)
export const beginOf = (hour: number) => hour * HOUR
/** The hour of the day in China. */
const clockOf = (hour: number) => (hour + 8) % 24
export const titleOf = (hour: number) => `${String(clockOf(hour)).padStart(2, '0')}:00`

/** Merchant 1 has the same goods every hour, merchant 2 one sale a day, and the others have none. */
export function goodsIn(state: State, hour: number, mch_id = 0): Goods[] {
  const own = goodsOnSale(state).filter((each) => each.mch_id === mch_id && !each.verify_card_id)
  if (mch_id === 1) return own
  if (mch_id === 2) return clockOf(hour) === 10 ? own : []
  if (mch_id) return []
  const pool = own.filter(({ id, is_hot }) => is_hot || others.includes(id))
  return Array.from({ length: SLOT_GOODS }, (_, at) => pool[(hour * 5 + at) % pool.length]!)
}

/** The slots that a list shows, and the first one after them. */
export function slotsOf(state: State, mch_id: number) {
  const now = hourOf(state.now())
  const hours = Array.from({ length: BEFORE + AFTER + 1 }, (_, at) => now - BEFORE + at)
  // A merchant with one sale a day has it listed while it runs.
  const shown = mch_id === 2 ? [now] : hours
  const listed = shown.filter((hour) => goodsIn(state, hour, mch_id).length)
  const later = Array.from({ length: 30 }, (_, at) => (listed.at(-1) ?? now) + 1 + at)
  return { listed, next: later.find((hour) => goodsIn(state, hour, mch_id).length) }
}

/** 0 over, 1 running, 2 still to come. */
export const slotStatus = (state: State, hour: number) => 1 + Math.sign(hour - hourOf(state.now()))

/** How a goods sells in a slot. Others have bought some of it; of the last one on the list they have bought all. */
export function salesIn({ orders, ...state }: State, hour: number, { id }: Goods) {
  const total = 20 + (id % 3) * 10
  if (hour > hourOf(state.now())) return { total, sold: 0 }
  const lines = orders
    .filter(({ kind, is_cancel, added_at }) => kind === 'MIAOSHA' && !is_cancel && hourOf(added_at) === hour)
    .flatMap((order) => order.lines)
    .filter((line) => line.goods_id === id)
  const byOthers = id === others.at(-1) ? total : (id * 7) % 16
  return { total, sold: Math.min(total, byOthers + lines.reduce((sum, { num }) => sum + num, 0)) }
}

export const salePrice = ({ price }: Pick<Combination, 'price'>) => Math.round(price * 0.7)

/** The sale of a goods: the running one, or else the next. */
export function saleOf(state: State, goods: Goods) {
  const now = hourOf(state.now())
  const hours = Array.from({ length: 48 }, (_, at) => now + at)
  const hour = hours.find((each) => goodsIn(state, each, goods.mch_id).includes(goods))
  if (hour === undefined) throw new Refusal('该商品没有参加秒杀')
  const { total, sold } = salesIn(state, hour, goods)
  return {
    running: hour === now,
    begins: beginOf(hour),
    ends: beginOf(hour + 1),
    sold,
    left: total - sold,
    /** The most pieces of one order: one of what is dear, any number of what is cheap. */
    buy_max: goods.price > 20_000 ? 1 : goods.price > 1000 ? 3 : 0,
  }
}
