import type { CategoryRow } from '@/shell/api/admin/cat'
import type { Numeric } from '@/shell/api/entry'
import { sameId } from '@/shell/utils'

const isTop = ({ parent_id }: CategoryRow) => sameId(parent_id, 0)
const isOpen = (open: Numeric[], id: Numeric) => open.some((each) => sameId(each, id))

/** Malls mark it in many ways: by a number, a word, or the children themselves. */
export const hasChildren = ({ is_parent }: Pick<CategoryRow, 'is_parent'>) =>
  Array.isArray(is_parent) ? is_parent.length > 0 : !!is_parent && is_parent !== '0'

/** The rows whose parent is open, and those at the top. */
export const listedRows = (list: CategoryRow[], open: Numeric[]) =>
  list.filter((row) => isTop(row) || isOpen(open, row.parent_id))

export function levelOf(list: CategoryRow[], row: CategoryRow): 1 | 2 | 3 {
  if (isTop(row)) return 1
  const parent = list.find(({ id }) => sameId(id, row.parent_id))
  return parent && !isTop(parent) ? 3 : 2
}

/** What is open after a tap on a row: one branch at most, and nothing below what was closed. */
export function tapped(list: CategoryRow[], open: Numeric[], row: CategoryRow) {
  const level = levelOf(list, row)
  if (level === 3) return open
  const above = level === 2 ? [row.parent_id] : []
  return isOpen(open, row.id) ? above : [row.id, ...above]
}
