import type { Listed, Numeric } from './api/entry'

/** Customer service knows a merchant's desk, and a user, by ids of its own within a mall store. */
export const getKefuId = (mch_id: Numeric, store_id: Numeric) => `mch_${store_id}_${mch_id}`
export const getKefuUserId = (user_id: Numeric, store_id: Numeric) => `user_${store_id}_${user_id}`

export const inArray = <Value>(value: Value, list: readonly Value[]) => list.includes(value)

export const initYearValue = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index)
export const initLimitMonth = (last: number) => initYearValue(1, last)
/** Months count from 1. */
export const getDaysInOneMonth = (year: number, month: number) => new Date(year, month, 0).getDate()

export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text)
/** A mobile number as people type it or a phone fills it in, without blanks, dashes and country code. */
export const mobileDigits = (typed: Numeric) =>
  String(typed)
    .normalize('NFKC')
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1)/, '')
    .slice(0, 11)

/** Switches of the server arrive as a number or a text. */
export const isOn = (value: unknown) => Number(value) === 1

const isExact = (id: unknown) => Number.isSafeInteger(Number(id))
/** An id as a number, unless it is longer than a number can be, or none. */
export const idOf = <Id extends Numeric | undefined>(id: Id) => (isExact(id) ? Number(id) : id)
/** The id that an address names; 0 where it names none. */
export const idIn = (text?: string) => (text && Number(text) ? idOf(text) : 0)
/**
 * Ids arrive as a number from one entry and as a text from another, and some texts are longer than a number can be, or
 * none. One that is missing is nobody's.
 */
export const sameId = (a?: Numeric, b?: Numeric) =>
  typeof a === 'string' && typeof b === 'string' && !(isExact(a) && isExact(b))
    ? a === b
    : Number(a) === Number(b)

/** The rows of a list, in whatever form it came. Where a key is a position, it wants to be read itself. */
export function listOf<Item>(value?: Listed<Item>): Item[] {
  if (Array.isArray(value)) return value
  return value && typeof value === 'object' ? Object.values(value) : []
}

/** An answer may be the list itself, where others name it. */
export const isList = (data: unknown): data is Listed<unknown> =>
  !!data && typeof data === 'object' && Object.keys(data).every((key) => /^\d+$/.test(key))

/** An amount or a number as it stands there; an empty text for all that the server writes where there is none. */
export const textOf = (value: unknown) => (value === false ? '' : String(value ?? ''))

/** The server may write a record without fields as an empty list. */
export const isEmpty = (data: unknown) => !data || (typeof data === 'object' && !Object.keys(data).length)
