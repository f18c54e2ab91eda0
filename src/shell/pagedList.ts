import { ref, watch, type Ref } from 'vue'
import type { Entry, GetEntry, PostEntry, Rows } from './api/entry'
import { methodOf } from './api/entry'
import { $http } from './http'

type RowOf<Data> = Data extends { list: (infer Row)[] } ? Row : never

interface ListOptions<Data> {
  /** False: nothing is asked before `reload` or a change of the parameters. */
  immediate?: boolean
  /** Sees each accepted answer, for what it tells beside the rows. */
  answered?: (data: Data, page: number) => void
  /** Hears why the mall refused a page; the list shows its error state all the same. */
  refused?: (msg: string) => void
  /** True when no page follows; by default the answer's counts decide, and an empty page always ends. */
  ends?: (data: Data, shown: number, page: number) => boolean
}

function endsByCount(data: Rows<unknown>, shown: number, page: number) {
  if (data.page_count !== undefined) return page >= Number(data.page_count)
  return data.row_count !== undefined && shown >= Number(data.row_count)
}

/**
 * A list that the server gives page by page. `params` are the filters: when they change, the list begins anew,
 * and an answer to earlier ones is dropped. After a failure nothing is asked before the user says so.
 */
export function usePagedList<Params extends { page?: number }, Data extends Rows<unknown>>(
  entry: Entry<Params, Data>,
  params: () => NoInfer<Omit<Params, 'page'>>,
  { immediate = true, answered, refused, ends = endsByCount }: ListOptions<Data> = {},
) {
  const rows = ref([]) as Ref<RowOf<Data>[]>
  const state = ref<'idle' | 'loading' | 'more' | 'end' | 'failed'>('idle')
  const error = ref('')
  /** Locked: scrolling to the end loads nothing. */
  const locked = ref(false)
  let filters = params()
  let page = 0
  let round = 0

  function ask() {
    const sent = { ...filters, page: page + 1 } as unknown as Params
    return methodOf(entry) === 'post'
      ? $http.post(entry as PostEntry<Params, Data>, sent)
      : $http.get(entry as GetEntry<Params, Data>, { params: sent })
  }

  async function loadNext() {
    if (state.value === 'loading' || state.value === 'end') return
    const asked = round
    state.value = 'loading'
    const answer = await ask().then(
      (response) => response.data,
      () => undefined,
    )
    if (asked !== round) return
    if (answer?.code !== 0) {
      error.value = (answer?.code === 1 && answer.msg) || '加载失败'
      state.value = 'failed'
      if (answer?.code === 1) refused?.(answer.msg)
      return
    }
    page += 1
    const list = (answer.data?.list ?? []) as RowOf<Data>[]
    rows.value = page === 1 ? list : rows.value.concat(list)
    if (answer.data) answered?.(answer.data, page)
    state.value = !list.length || ends(answer.data, rows.value.length, page) ? 'end' : 'more'
  }

  /** Page 1 again, with the filters of now; the old rows stay until the new ones are there. */
  function refresh() {
    filters = params()
    page = 0
    round += 1
    state.value = 'idle'
    return loadNext()
  }
  function reload() {
    rows.value = []
    return refresh()
  }

  // What `reload` has just asked for need not be asked for again.
  watch(
    () => JSON.stringify(params()),
    (wanted) => void (wanted !== JSON.stringify(filters) && reload()),
  )
  if (immediate) void refresh()

  return { rows, state, error, locked, loadNext, refresh, reload }
}

export type PagedListControl = ReturnType<typeof usePagedList>
