import { ref, watch, type Ref } from 'vue'
import type { Answer, Entry } from '../api/entry'
import { useChanges, useSecondLook, type Subject } from '../asking/changes'
import { isEmpty } from '../asking/client'
import { request } from '../asking/request'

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
  /** Hears why the mall refused a page; the list shows its error state all the same. */
  refused?: (msg: string) => void
  /** True when no page follows; by default the answer's counts decide, and an empty page always ends. */
  ends?: (data: Data, shown: number, page: number) => boolean
  /** What loads the shown rows again when it was changed. Until they are there, their buttons are dead. */
  changes?: Subject[]
}

/** So many pages are asked for at a time when a long list is loaded again. */
const AT_ONCE = 3

function endsByCount(answer: unknown, shown: number, page: number) {
  const data = answer as Counts
  if (data.page_count !== undefined) return page >= Number(data.page_count)
  return data.row_count !== undefined && shown >= Number(data.row_count)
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
  /** Locked: scrolling to the end loads nothing. */
  const locked = ref(false)
  let filters = params()
  let pages = 0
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
    return { answer, refusal: refusal?.msg }
  }

  /**
   * Asks for some pages, whose rows follow those of the pages before them. Gives true when they came, false when one was
   * lost or refused, and nothing when a newer question took their place.
   */
  async function load(first: number, last: number) {
    const asked = ++round
    // An empty list that is asked for again stays one until something comes.
    if (state.value !== 'end' || rows.value.length) state.value = 'loading'
    const answers: Awaited<ReturnType<typeof ask>>[] = []
    for (let next = first; next <= last; next += AT_ONCE) {
      const wanted = Array.from({ length: Math.min(AT_ONCE, last - next + 1) }, (_, at) => next + at)
      answers.push(...(await Promise.all(wanted.map(ask))))
      if (asked !== round) return undefined
      if (answers.some(({ answer }) => !answer)) break
    }
    const failure = answers.find(({ answer }) => !answer)
    if (failure) {
      error.value = failure.refusal || '加载失败'
      state.value = 'failed'
      if (failure.refusal) refused?.(failure.refusal)
      return false
    }
    if (first === 1) stale.value = outdated.value = false
    pages = last
    const found = answers.map(({ answer }) => ({
      data: isEmpty(answer!.data) ? undefined : (answer!.data as Data),
      arrived: answer!.arrived,
    }))
    const pagesOfRows = found.map(({ data, arrived }) => (data ? rowsOf(data, arrived) : []))
    rows.value = (first === 1 ? [] : rows.value).concat(...pagesOfRows)
    found.forEach(({ data, arrived }, at) => data && answered?.(data, first + at, arrived))
    const ended = !pagesOfRows.at(-1)!.length || ends(found.at(-1)!.data!, rows.value.length, last)
    state.value = ended ? 'end' : 'more'
    return true
  }

  async function loadNext() {
    if (state.value !== 'loading' && state.value !== 'end') await load(pages + 1, pages + 1)
  }

  /** Asks for the first pages again. The old rows stay until the new ones are there, and for good when these don't come. */
  async function again(last: number) {
    const before = state.value
    filters = params()
    const came = await load(1, last)
    if (came !== false) return came
    stale.value = rows.value.length > 0
    if (stale.value) state.value = before === 'loading' || before === 'idle' ? 'more' : before
    else pages = 0
    return false
  }
  const refresh = () => again(1)

  let renewing: Promise<boolean | undefined> | undefined
  /** All shown pages again, so that the place in the list stays. Those who ask in the same moment ask once. */
  const renew = () =>
    (renewing ??= Promise.resolve().then(() => {
      renewing = undefined
      return again(Math.max(pages, 1))
    }))
  function reload() {
    state.value = 'idle'
    rows.value = []
    pages = 0
    outdated.value = false
    return refresh()
  }
  /** Goes on after rows that came another way, as the first `last` pages. */
  function goOn(found: Row[], last = 1) {
    round++
    filters = params()
    rows.value = found
    pages = last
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
      outdate: () => (outdated.value = rows.value.length > 0),
    })
  useSecondLook(() => state.value === 'failed' || stale.value, renew)
  if (immediate) void refresh()

  return { rows, state, error, stale, outdated, locked, loadNext, refresh, renew, reload, goOn }
}

export type PagedListControl = Omit<ReturnType<typeof usePagedList>, 'rows' | 'goOn'> & {
  rows: Ref<unknown[]>
}
