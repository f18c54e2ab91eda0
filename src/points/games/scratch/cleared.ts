/**
 * The share of a canvas that is scratched clear. A clear pixel has four bytes of 0, one of the cover none, as long as
 * the cover is no pure colour.
 */
export function clearedShare(bytes: ArrayLike<number>) {
  let zeros = 0
  for (let at = 3; at < bytes.length; at++) if (!bytes[at]) zeros++
  return zeros / bytes.length
}
