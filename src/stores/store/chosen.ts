import type { StoreRecord } from '@/shell/api/default'
import type { Numeric } from '@/shell/api/entry'

/** Ids arrive as numbers and as texts. */
export const sameStore = (one?: { id: Numeric }, other?: { id: Numeric }) =>
  one !== undefined && other !== undefined && Number(one.id) === Number(other.id)

/** The last two stores that were chosen, the latest first. */
export const withChosen = (history: StoreRecord[], { id, name }: StoreRecord) =>
  [{ id, name }, ...history.filter((each) => !sameStore(each, { id }))].slice(0, 2)
