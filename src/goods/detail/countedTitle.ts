import type { Numeric } from '@/shell/api/entry'

/** The heading of comments, with their number once it is known. */
export const countedTitle = (count?: Numeric) => (count === undefined ? '宝贝评价' : `宝贝评价(${count})`)
