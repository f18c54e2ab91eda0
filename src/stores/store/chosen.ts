import type { StoreRecord } from '@/shell/api/default/stores'
import { sameId } from '@/shell/utils'

/** The last two stores that were chosen, the latest first. */
export const withChosen = (history: StoreRecord[], { id, name }: StoreRecord) =>
  [{ id, name }, ...history.filter((each) => !sameId(each.id, id))].slice(0, 2)
