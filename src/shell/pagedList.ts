import { ref, watch, type Ref } from 'vue'
import type { Answer, Entry } from './api/entry'
import { useChanges, type Subject } from './changes'
import { request } from './http'

type RowOf<Data> = Data extends { list: (infer Row)[] } ? Row : never
interface Counts {
  row_count?: unknown
  page_count?: unknown
}

interface ListOptions<Data, Row> {
  /** How a page is called and counted, where it isn't `page` from 1 on. */
  page?: (page: number) => object
  /** Where the rows stand, if not in `list`. */
  rows?: (data: Data) => Row[]
  /** False: nothing is asked before `reload` or a change of the parameters. */
  immediate?: boolean
  /** Sees each accepted answer, for what it tells beside the rows. */
  answered?: (data: Data, page: number) => void
  /** Hears why the mall refused a page; the list shows its error state all the same. */
  refused?: (msg: string) => void
  /** True when no page follows; by default the answer's counts decide, and an empty page always ends. */
  ends?: (data: Data, shown: number, page: number) => boolean
  /** What loads the shown rows again when it was changed. */
  changes?: Subject[]
}

function endsByCount(answer: unknown, shown: number, page: number) {
  const data = answer as Counts
  if (data.page_count !== undefined) return page >= Number(data.page_count)
  return data.row_count !== undefined && shown >= Number(data.row_count)
}

/**
 * A list that the server gives page by page. `params` are the filters: when they change, the list begins anew,
 * and an answer to earlier ones is dropped. After a failure nothing is asked before the user says so.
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
  /** Pulling down came to nothing; the rows are those of before. */
  const stale = ref(false)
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

  /** Asks for some pages, whose rows follow those of the pages before them. False when they didn't come. */
  async function load(first: number, last: number) {
    const asked = ++round
    state.value = 'loading'
    const wanted = Array.from({ length: last - first + 1 }, (_, at) => first + at)
    const answers = await Promise.all(wanted.map(ask))
    if (asked !== round) return true
    const failure = answers.find(({ answer }) => !answer)
    if (failure) {
      error.value = failure.refusal || '加载失败'
      state.value = 'failed'
      if (failure.refusal) refused?.(failure.refusal)
      return false
    }
    stale.value = false
    pages = last
    const found = answers.map(({ answer }) => answer!.data as Data | null)
    const pagesOfRows = found.map((data) => (data ? rowsOf(data) : []))
    rows.value = (first === 1 ? [] : rows.value).concat(...pagesOfRows)
    found.forEach((data, at) => data && answered?.(data, first + at))
    const ended = !pagesOfRows.at(-1)!.length || ends(found.at(-1)!, rows.value.length, last)
    state.value = ended ? 'end' : 'more'
    return true
  }

  async function loadNext() {
    if (state.value !== 'loading' && state.value !== 'end') await load(pages + 1, pages + 1)
  }

  /** Page 1 again; the old rows stay until the new ones are there, and for good when these don't come. */
  async function refresh() {
    const before = state.value
    filters = params()
    if ((await load(1, 1)) || !rows.value.length) return
    state.value = before === 'loading' ? 'more' : before
    stale.value = true
  }
  /** After a change: as many pages as are shown, so that the place in the list stays. No row of before stays. */
  async function renew() {
    if (!(await load(1, Math.max(pages, 1)))) rows.value = []
  }
  function reload() {
    rows.value = []
    pages = 0
    return refresh()
  }
  /** Goes on after rows that came another way, as the first `last` pages. */
  function goOn(found: Row[], last = 1) {
    round++
    filters = params()
    rows.value = found
    pages = last
    stale.value = false
    state.value = found.length ? 'more' : 'end'
  }

  // What `reload` has just asked for need not be asked for again.
  watch(
    () => JSON.stringify(params()),
    (wanted) => void (wanted !== JSON.stringify(filters) && reload()),
  )
  if (changes) useChanges(changes, () => state.value !== 'idle' && renew())
  if (immediate) void refresh()

  return { rows, state, error, stale, locked, loadNext, refresh, renew, reload, goOn }
}

export type PagedListControl = Omit<ReturnType<typeof usePagedList>, 'rows' | 'goOn'> & {
  rows: Ref<unknown[]>
}
