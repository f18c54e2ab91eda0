import { nextTick, ref, watch, type Ref } from 'vue'
import type { Answer, Entry, Listed } from '../api/entry'
import { useChanges, useSecondLook, type Subject } from '../asking/changes'
import { request } from '../asking/request'
import { whileShown } from '../screens/screens'
import { isEmpty, isList, listOf } from '../utils'
import { pagesInView, startOf } from './pagesInView'

type RowOf<Data> = Data extends { list: (infer Row)[] } ? Row : never
interface Counts {
  row_count?: unknown
  page_count?: unknown
}

interface ListOptions<Data, Row> {
  /** How a page is called and counted, where it isn't `page` from 1 on. */
  page?: (page: number) => object
  /** Where the rows stand, if not in `list`. `arrived` is when they came, by the phone's clock, in seconds. */
  rows?: (data: Data, arrived: number) => Row[]
  /** False: nothing is asked before `reload` or a change of the parameters. */
  immediate?: boolean
  /** Sees each accepted answer, for what it tells beside the rows. */
  answered?: (data: Data, page: number, arrived: number) => void
  /** Runs where the whole answer is nothing: then nothing is left beside the rows either. */
  emptied?: () => void
  /** Hears why the mall refused a page; the list shows its error state all the same. */
  refused?: (answer: Answer<Data>) => void
  /** True when no page follows; by default the answer's counts decide, and an empty page always ends. */
  ends?: (data: Data, shown: number, page: number) => boolean
  /** What loads the shown rows again when it was changed. Until they are there, their buttons are dead. */
  changes?: Subject[]
}

/** So many pages are asked for at a time when a long list is loaded again. */
const AT_ONCE = 3

/** Where the mall gives neither count, only an empty page ends the list. */
function endsByCount(answer: unknown, shown: number, page: number) {
  const { page_count, row_count } = answer as Counts
  if (isCount(page_count)) return page >= Number(page_count)
  return isCount(row_count) && shown >= Number(row_count)
}
const isCount = (value: unknown) => !Number.isNaN(parseInt(String(value)))

/** What a page has brought: nothing, or an answer whose `list` is one, in whatever form it came. Rows alone are their own. */
function pageOf<Data>(data: Data): Data | undefined {
  if (isEmpty(data)) return undefined
  if (!isList(data)) return { ...data, list: listOf((data as { list?: [] }).list) }
  const list = listOf(data)
  return Object.assign([...list], { list }) as Data
}

/**
 * A list that the server gives page by page. `params` are the filters: when they change, the list begins anew,
 * and an answer to earlier ones is dropped. After a failure nothing is asked before the user says so, or comes back.
 */
export function usePagedList<Params, Data, Row = RowOf<Data>>(
  entry: Entry<Params, Data>,
  params: () => NoInfer<Omit<Params, 'page' | 'p'>>,
  {
    page: pageParam = (page) => ({ page }),
    rows: rowsOf = (data) => (data as { list?: Row[] }).list ?? [],
    immediate = true,
    answered,
    emptied,
    refused,
    ends = endsByCount,
    changes,
  }: ListOptions<Data, Row> = {},
) {
  /** A single row may be changed in place. */
  const rows = ref([]) as Ref<Row[]>
  const state = ref<'idle' | 'loading' | 'more' | 'end' | 'failed'>('idle')
  const error = ref('')
  /** The last try to load the rows again came to nothing; they are those of before. */
  const stale = ref(false)
  /** Something in the rows has changed, and the new ones are not there yet. */
  const outdated = ref(false)
  let filters = params()
  /** Where `PagedList` draws the rows. */
  let drawn: Element | undefined
  const drawIn = (part: unknown) => void (drawn = part instanceof Element ? part : undefined)
  let pages = 0
  /** How many rows each page has brought, unless some came another way. */
  let sizes: number[] = []
  /** Pages from before the last look at the whole list. They are asked for when they come near the window. */
  let old: number[] = []
  /** Something in the old ones has changed. */
  let isChanged = false
  /** The mall's pages go on without a row that stays in view: the next one would leave some out. */
  let isShifted = false
  const shift = () => void (isShifted = true)
  let round = 0

  async function ask(page: number) {
    const sent = { ...filters, ...pageParam(page) } as unknown as Params
    let refusal: Answer<Data> | undefined
    const options = {
      loading: false,
      mayBeEmpty: true,
      refused: (answer: Answer<Data>) => (refusal = answer),
    }
    const answer = await request(entry, ...([sent, options] as never))
    return { answer, refusal }
  }

  /**
   * Asks for some pages, whose rows take the place of those that these pages had before; of the others the first `total`
   * stay. Gives true when they came, false when one was lost or refused, and nothing when a newer question took their
   * place.
   */
  async function load(first: number, last: number, total = last) {
    const asked = ++round
    const hadEnded = state.value === 'end'
    // An empty list that is asked for again stays one until something comes.
    if (!hadEnded || rows.value.length) state.value = 'loading'
    const answers: Awaited<ReturnType<typeof ask>>[] = []
    for (let next = first; next <= last; next += AT_ONCE) {
      const wanted = Array.from({ length: Math.min(AT_ONCE, last - next + 1) }, (_, at) => next + at)
      answers.push(...(await Promise.all(wanted.map(ask))))
      if (asked !== round) return undefined
      if (answers.some(({ answer }) => !answer)) break
    }
    const failure = answers.find(({ answer }) => !answer)
    if (failure) {
      fail(failure.refusal?.msg)
      if (failure.refusal?.msg) refused?.(failure.refusal)
      return false
    }
    try {
      const found = answers.map(({ answer }) => ({
        data: pageOf(answer!.data as Data),
        arrived: answer!.arrived,
      }))
      state.value = take(found, first, total) || (last < total && hadEnded) ? 'end' : 'more'
    } catch (unreadable) {
      console.error(unreadable)
      fail()
      return false
    }
    return true
  }
  function fail(msg?: string) {
    error.value = msg || '加载失败'
    state.value = 'failed'
  }

  /** Puts pages from `first` on in their place, and tells whether the list ends with them. */
  function take(found: { data?: Data; arrived: number }[], first: number, total: number) {
    const last = first + found.length - 1
    const pagesOfRows = found.map(({ data, arrived }) => (data ? listOf(rowsOf(data, arrived)) : []))
    const above = first > Math.max(pages, 1) ? rows.value : rows.value.slice(0, startOf(first, sizes))
    const below = last < total ? rows.value.slice(startOf(last + 1, sizes)) : []
    rows.value = above.concat(...pagesOfRows, below)
    sizes = [
      ...sizes.slice(0, first - 1),
      ...pagesOfRows.map(({ length }) => length),
      ...sizes.slice(last, total),
    ]
    pages = total
    old = old.filter((page) => page <= total && (page < first || page > last))
    isChanged &&= old.length > 0
    found.forEach(({ data, arrived }, at) => data && answered?.(data, first + at, arrived))
    if (first === 1 && !found[0]!.data) emptied?.()
    const isLast = last === total
    return isLast && (!pagesOfRows.at(-1)!.length || ends(found.at(-1)!.data!, rows.value.length, last))
  }

  async function loadNext(): Promise<void> {
    if (state.value === 'loading' || state.value === 'end') return
    if (isShifted) return void (await renew())
    await load(pages + 1, pages + 1)
    // Whoever has scrolled back meanwhile may see old pages.
    void nextTick(look)
  }

  /** Asks for some pages again. The old rows stay until the new ones are there, and for good when these don't come. */
  async function again(first: number, last: number, total = last) {
    const before = state.value
    filters = params()
    const came = await load(first, last, total)
    if (came) {
      stale.value = outdated.value = false
      void nextTick(look)
    }
    if (came !== false) return came
    stale.value = rows.value.length > 0
    if (stale.value) state.value = before === 'loading' || before === 'idle' ? 'more' : before
    else pages = 0
    return false
  }
  function refresh() {
    isShifted = false
    return again(1, 1)
  }

  /** The old pages in view, or within `margin` px of it. Where nobody can say which these are, all count. */
  function oldInView(margin = 0) {
    const seen = drawn && sizes.length === pages && pagesInView(drawn, rows.value.length, sizes, margin)
    return seen ? old.filter((page) => seen.includes(page)) : old
  }
  /** Asks for old pages as they come near. What may have changed can't be tapped until they are there. */
  function look() {
    if (!old.length || renewing) return
    if (isChanged) outdated.value = oldInView().length > 0
    if (stale.value || state.value === 'loading') return
    const near = oldInView(innerHeight)
    if (near.length) void (isShifted ? renew() : again(near[0]!, near.at(-1)!, pages))
  }
  whileShown(() => {
    const how = { capture: true, passive: true }
    window.addEventListener('scroll', look, how)
    setTimeout(look)
    return () => window.removeEventListener('scroll', look, how)
  })

  let renewing: Promise<boolean | undefined> | undefined
  /**
   * All shown pages again, so that the place in the list stays. Of a long list those in view come first, and the others
   * when somebody scrolls to them. Those who ask in the same moment ask once.
   */
  const renew = () =>
    (renewing ??= isPlaced().then(() => {
      renewing = undefined
      isShifted = false
      if (!pages || !rows.value.length) return refresh()
      old = Array.from({ length: pages }, (_, at) => at + 1)
      const wanted = pages > AT_ONCE ? oldInView() : old
      if (wanted.length) return again(wanted[0]!, wanted.at(-1)!, pages)
      stale.value = outdated.value = false
      return true
    }))
  /** A screen that returns has its place a moment later. */
  const isPlaced = () => new Promise<void>((placed) => (pages > AT_ONCE ? setTimeout(placed) : placed()))
  function reload() {
    state.value = 'idle'
    rows.value = []
    pages = 0
    old = []
    outdated.value = false
    return refresh()
  }
  /** Goes on after rows that came another way, as the first `last` pages. */
  function goOn(brought: Listed<Row> | undefined, last = 1) {
    const found = listOf(brought)
    round++
    filters = params()
    rows.value = found
    pages = last
    sizes = last === 1 ? [found.length] : []
    old = []
    isChanged = false
    stale.value = outdated.value = false
    state.value = found.length ? 'more' : 'end'
  }

  // What `reload` has just asked for need not be asked for again.
  watch(
    () => JSON.stringify(params()),
    (wanted) => void (wanted !== JSON.stringify(filters) && reload()),
  )
  if (changes)
    useChanges(changes, () => (state.value === 'idle' ? undefined : renew()), {
      outdate: () => (isChanged = outdated.value = rows.value.length > 0),
    })
  useSecondLook(
    () => !renewing && (stale.value || state.value === 'failed'),
    () => (stale.value ? renew() : loadNext()),
  )
  if (immediate) void refresh()

  return {
    rows,
    drawIn,
    state,
    error,
    stale,
    outdated,
    loadNext,
    refresh,
    renew,
    reload,
    goOn,
    shift,
  }
}

export type PagedListControl<Row = unknown> = Omit<ReturnType<typeof usePagedList>, 'rows' | 'goOn'> & {
  rows: Ref<Row[]>
}
