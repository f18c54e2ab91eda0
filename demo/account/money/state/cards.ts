import type { GoodsCard } from '../../../../src/shell/api/records/checkout'
import type { State } from '../../../mall/state'
import { later } from '../../../mall/state/later'
import type { Order } from '../../../mall/state/orders'

const DAY = 86_400_000
const USED_AFTER = 8

/** A card that is used once. Times are in ms, 0 while it has not been used. */
export interface MemberCard {
  id: number
  member_id: number
  /** The order that it came with, 0 for a present of the mall's. */
  order_id: number
  name: string
  pic_url: string
  content: string
  used_at: number
  /** Who scanned it. */
  clerk_id?: number
}
/** A card that was sold as goods, for one use or several. */
export interface SaleCard {
  id: number
  member_id: number
  order_id: number
  name: string
  pic_url: string
  /** Uses in all. */
  num: number
  sold_at: number
  valid_until: number
  shop: string
  /** When it was used. */
  uses: number[]
  /** Its code has been shown, and the shop is about to scan it. */
  shown?: boolean
}

const readingCard = { name: '线下读书会入场卡', pic_url: '/pictures/ticket.svg?ground=lilac' }

/** The cards that come with these goods. */
export const cardsWith = (goods: { name: string }[]): GoodsCard[] =>
  goods.some(({ name }) => name.includes('杂志')) ? [{ id: 1, ...readingCard }] : []

/** A paid order brings its cards, once. */
export function giveCards(state: State, order: Order) {
  const { money, goods } = state
  const { id: order_id, member_id } = order
  const given = [...money.memberCards, ...money.saleCards].some((card) => card.order_id === order_id)
  if (given || !order.is_pay) return
  for (const { name, pic_url } of cardsWith(order.lines)) {
    const content = '<p>凭此卡可参加任意一场线下读书会，入场时请向店员出示二维码。</p>'
    money.memberCards.push({ id: state.newId(), member_id, order_id, name, pic_url, content, used_at: 0 })
  }
  for (const { goods_id, name, pic, num } of order.lines)
    if (goods.find(({ id }) => id === goods_id)?.verify_card_id)
      money.saleCards.push({
        id: state.newId(),
        member_id,
        order_id,
        name,
        pic_url: pic,
        num,
        sold_at: state.now(),
        valid_until: state.now() + 30 * DAY,
        shop: state.merchants.find(({ id }) => id === order.mch_id)?.name ?? '拾光生活',
        uses: [],
      })
}

export const hasUsedCard = ({ money }: State, { id }: Order) =>
  money.memberCards.some(({ order_id, used_at }) => order_id === id && used_at) ||
  money.saleCards.some(({ order_id, uses }) => order_id === id && uses.length)

/** With a cancelled order its cards go, too. */
export function takeCards({ money }: State, { id }: Order) {
  money.memberCards = money.memberCards.filter(({ order_id }) => order_id !== id)
  money.saleCards = money.saleCards.filter(({ order_id }) => order_id !== id)
}

/** 0 can be used, 1 all used, 2 expired. */
export function cardState({ now }: State, { num, uses, valid_until }: SaleCard) {
  if (uses.length >= num) return 1
  return valid_until <= now() ? 2 : 0
}

/** Some seconds after its code was shown the shop has scanned it, once. */
export function showCard(state: State, card: SaleCard) {
  if (card.shown) return
  card.shown = true
  later(state, USED_AFTER, () => {
    card.shown = false
    if (cardState(state, card) === 0) card.uses.push(state.now())
  })
}
