import { getDone, keyed, type Numeric } from './entry'

/** What a card was worth: money (`type` 1), or points. */
export interface Redeemed {
  type: Numeric
  num?: Numeric
  integral?: Numeric
}

/** Stored-value cards. */
export const svcard = {
  redeem: keyed(getDone<{ code: string; pwd: string }, null, Redeemed>('/svcard/redeem', 'money', 'points')),
}
