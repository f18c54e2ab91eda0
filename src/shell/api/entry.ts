import type { Subject } from '../asking/changes'

/** Many fields arrive as a number from one entry and as text from another. */
export type Numeric = number | string

/** Every answer of the mall server. Some entries put fields of their own beside `data`. */
export type Answer<Data = unknown, Extra = object> = {
  /** 0 accepted, 1 refused with a `msg` for the user, 401 signed out. */
  code: number
  /** Also where something was accepted people often read it. */
  msg: string
  data: Data
} & Extra

declare const contract: unique symbol

type Method = 'get' | 'post'

/** An entry of the mall server: at run time its URL text, for the compiler also what it takes and answers. */
export type Entry<Params, Data, Extra = object, How extends Method = Method> = string & {
  readonly [contract]: { params: Params; data: Data; extra: Extra; how: How }
}
export type GetEntry<Params, Data, Extra = object> = Entry<Params, Data, Extra, 'get'>
export type PostEntry<Params, Data, Extra = object> = Entry<Params, Data, Extra, 'post'>

export type DataOf<E> = E extends Entry<unknown, infer Data, unknown> ? Data : never

const posted = new Set<string>()
/** Entries that answer no more than whether it was done; from all others an answer without data is none. */
const terse = new Set<string>()
/** Entries that answer with lists alone: without data there is nothing in them. */
const ofLists = new Set<string>()
const cartSteps = new Set<string>()
const changing = new Map<string, Subject[]>()
const once = new Map<string, 'accepted' | 'left'>()

/** What a request may change, whatever its answer; see `useChanges`. */
type Changes = [url: string, ...subjects: Subject[]]

function define<E>([url, ...subjects]: Changes, kinds: Set<string>[] = []) {
  if (subjects.length) changing.set(url, subjects)
  for (const kind of kinds) kind.add(url)
  return url as string & E
}

/** An entry that is read: parameters travel in the query. */
export const get = <Params, Data, Extra = object>(...entry: Changes) =>
  define<GetEntry<Params, Data, Extra>>(entry)
export const getDone = <Params = object, Data = null, Extra = object>(...entry: Changes) =>
  define<GetEntry<Params, Data, Extra>>(entry, [terse])
/** An entry that answers with lists alone, so that the mall may write an empty one as an answer without data. */
export const getLists = <Params, Data, Extra = object>(...entry: Changes) =>
  define<GetEntry<Params, Data, Extra>>(entry, [ofLists])

/** An entry that is written: parameters travel in the body, URL-encoded. Everywhere lists and records are JSON text. */
export const post = <Params, Data, Extra = object>(...entry: Changes) =>
  define<PostEntry<Params, Data, Extra>>(entry, [posted])
export const postDone = <Params = object, Data = null, Extra = object>(...entry: Changes) =>
  define<PostEntry<Params, Data, Extra>>(entry, [posted, terse])

/**
 * An entry that costs or earns something: what is sent to it twice counts once; see submissions.ts. With "left" the same
 * is wanted anew as soon as another screen is shown.
 */
export function keyed<E extends string>(entry: E, until: 'accepted' | 'left' = 'accepted') {
  once.set(entry, until)
  return entry
}

/** An entry that puts something into a cart, or takes it out: it waits until a cart is saved; see cartTurns.ts. */
export function cartStep<E extends string>(entry: E) {
  cartSteps.add(entry)
  return entry
}

export const methodOf = (entry: string): Method => (posted.has(entry) ? 'post' : 'get')
export const needsData = (entry: string) => !terse.has(entry)
export const hasOnlyLists = (entry: string) => ofLists.has(entry)
export const changesOf = (entry: string) => changing.get(entry) ?? []
export const isCartStep = (entry: string) => cartSteps.has(entry)
/** Until when what is sent to a keyed entry counts as the same; nothing for all others. */
export const keyedUntil = (entry: string) => once.get(entry)

/** A list as the mall wrote it: one with gaps is a record. '' and false come, too: `listOf` and `v-for` read them as none. */
export type Listed<Row> = Row[] | { [position: number]: Row } | null

/** The rows of a list, page by page. Either count may say how many there are. */
export interface Rows<Row> {
  list: Row[]
  /** All rows of the list, not of the page. */
  row_count?: Numeric
  page_count?: Numeric
}
export interface PageParams {
  /** Counted from 1. */
  page: number
  limit?: number
}
