import { get, keyed, post, type Listed, type Numeric } from './entry'
import type { OrderMade, OrderSubmitForm } from './records/checkout'
import type { WonPrize } from './records/prizes'

export interface PondAward {
  id: Numeric
  name: string
  image_url: string
  /** 3 points, 5 nothing; every other type is a prize, too. */
  type: Numeric
}
export interface Pond {
  /** How many draws are left. */
  oppty: Numeric
  /** The user's points are enough for a draw. */
  has_integral: boolean
  /** The pond is open. */
  time: boolean
  /** Above 0: the button says what a draw costs. */
  register: Numeric
  /** What a draw costs, in points. */
  deplete_register: Numeric
  /** Eight, clockwise from the top left. */
  list: Listed<PondAward>
}

/** The prize pond. */
export const pond = {
  setting: get<object, { title: string; rule: string }>('/pond/setting'),
  index: get<object, Pond>('/pond/index'),
  /** One draw: the award that was won, and how many draws are left. */
  lottery: get<object, { id: Numeric; oppty: Numeric }>(
    '/pond/lottery',
    'prize',
    'points',
    'coupon',
    'money',
  ),
  /** What the user has won. */
  prize: get<{ page: number }, WonPrize[]>('/pond/prize'),
  /** Orders a prize. */
  submit: keyed(post<OrderSubmitForm, OrderMade>('/pond/submit', 'order', 'prize')),
}
