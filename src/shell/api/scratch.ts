import { get, keyed, post, type Listed, type Numeric } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'
import type { WonPrize } from './records/prizes'

/** A card, with what lies under its cover. */
export interface ScratchPrize {
  id: Numeric
  /** 1 an amount, 2 a coupon, 3 points, 4 a gift, 5 nothing. */
  type: Numeric
  price?: Numeric
  coupon?: string
  integral?: Numeric
  gift?: string
}
export interface ScratchLog {
  time: string
  user: string
  name: string
}

/** Scratch cards. */
export const scratch = {
  /** The game's title, what a card costs in points, and the rules. */
  setting: get<object, { setting?: { title: string; deplete_register?: Numeric; rule: string } | null }>(
    '/scratch/setting',
  ),
  /** The card in hand, and how many there are with it. */
  index: get<object, { award?: ScratchPrize | null; oppty: Numeric }>('/scratch/index'),
  /** A card has been scratched: the next one, or an empty text with the reason in `msg`. */
  receive: get<{ id?: Numeric }, { award?: ScratchPrize | '' | null; oppty: Numeric }>(
    '/scratch/receive',
    'prize',
    'points',
    'coupon',
    'money',
  ),
  /** Who has won lately. */
  log: get<object, Listed<ScratchLog>>('/scratch/log'),
  /** What the user has won. */
  prize: get<{ page: number }, WonPrize[]>('/scratch/prize'),
  /** Orders a prize. */
  submit: keyed(post<OrderSubmitForm, OrderMade>('/scratch/submit', 'order', 'prize')),
}
