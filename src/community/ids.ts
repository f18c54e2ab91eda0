import type { Numeric } from '@/shell/api/entry'

/** Whether an id stands for somebody or something. 0, -1 and what is empty don't; a text need not be a number. */
export const isId = (id?: Numeric | null): id is Numeric => !!id && !(Number(id) <= 0)

/** Merchants who have no shop in the mall are 0 there, all other members -1 or nothing. */
export const isMerchant = (mch_id?: Numeric | null) => isId(mch_id) || String(mch_id ?? '') === '0'
