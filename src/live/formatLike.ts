/** 9999, and from there on "1万" and "1.2万". */
export function formatLike(count: number) {
  return count < 10_000 ? String(count) : `${Math.floor(count / 1000) / 10}万`
}
