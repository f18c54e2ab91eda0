import type { Numeric } from '@/shell/api/entry'

/** The heading of comments, with their number once it is known. */
export const countedTitle = (count?: Numeric | null) => `宝贝评价${(count ?? '') === '' ? '' : `(${count})`}`
