/**
 * The places of the rows that are in view, or within `margin` px of it, among the `count` that `RowList` has drawn in an
 * element. Nothing where the rows were drawn in another way.
 */
export function rowsInView(list: Element, count: number, margin = 0) {
  const isNear = (part: Element) => {
    const { top, bottom } = part.getBoundingClientRect()
    return bottom > -margin && top < innerHeight + margin
  }
  const groups = [...list.querySelectorAll('.far-rows')]
  const rows = groups.flatMap(({ children }) => [...children])
  if (rows.length !== count) return undefined
  // Far rows have no place yet: to look at them would lay them out.
  const near = groups.filter(isNear).flatMap(({ children }) => [...children].filter(isNear))
  return near.map((row) => rows.indexOf(row))
}
