import type { Numeric } from '@/shell/api/entry'
import { textOf } from '@/shell/utils'

/** The heading of comments, with their number once it is known. */
export const countedTitle = (count?: Numeric | null) => `宝贝评价${textOf(count) && `(${count})`}`
