import type { Place } from '@/shell/screens/place'

/** What can be done with a row of an order list: a link, an action, or with neither a word about how the order stands. */
export interface RowButton {
  text: string
  primary?: boolean
  icon?: string
  /** Stands at the other end of the row: it acts at once, and the others are often tapped. */
  apart?: boolean
  to?: Place
  run?: () => unknown
}
