/** Where the rows of a page begin, after pages of such sizes. */
export const startOf = (page: number, sizes: number[]) =>
  sizes.slice(0, page - 1).reduce((sum, size) => sum + size, 0)

/**
 * The pages whose rows are in view, or within `margin` px of it, among the `count` rows that `RowList` has drawn in an
 * element. Nothing where they were drawn in another way.
 */
export function pagesInView(list: Element, count: number, sizes: number[], margin = 0) {
  const isNear = (part: Element) => {
    const { top, bottom } = part.getBoundingClientRect()
    return bottom > -margin && top < innerHeight + margin
  }
  const groups = [...list.querySelectorAll('.far-rows')]
  const rows = groups.flatMap(({ children }) => [...children])
  if (rows.length !== count) return undefined
  // Far rows have no place yet: to look at them would lay them out.
  const near = groups.filter(isNear).flatMap(({ children }) => [...children].filter(isNear))
  if (!near.length) return []
  const first = rows.indexOf(near[0]!)
  const last = rows.indexOf(near.at(-1)!)
  let start = 0
  return sizes.flatMap((size, at) => {
    const end = start + size
    // An empty page at the end belongs to the last row.
    const isSeen = (start <= last && end > first) || (last === count - 1 && at === sizes.length - 1)
    start = end
    return isSeen ? [at + 1] : []
  })
}
