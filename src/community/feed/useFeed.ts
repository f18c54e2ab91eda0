import { reactive, ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { FeedIndex, WeitaoArticle } from '@/shell/api/weitao/articles'
import { useChanges, useReturns } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { endsByRows } from '@/shell/lists/endsByRows'
import { usePagedList } from '@/shell/lists/usePagedList'
import { useStore } from '@/shell/store'
import { keepRegion, keptRegion, type WeitaoRegion } from './region'

/**
 * The feed of a region in its tabs. One answer brings the first page of each, with all that stands above them; the shown
 * tab then goes on page by page.
 */
export function useFeed() {
  const region = ref(keptRegion())
  /** The region of the shown rows, which stay until those of another are there. */
  const shownRegion = ref(region.value)
  const current = ref(0)
  const feed = ref<FeedIndex>()
  const paramsOf = ({ name, code }: WeitaoRegion) => ({ city_name: name, city_code: code })

  /** An article that stands in several tabs is one and the same. */
  const known = new Map<string, WeitaoArticle>()
  function one(row: WeitaoArticle) {
    if (!(Number(row.id) > 0)) return row
    const id = String(row.id)
    if (!known.has(id)) known.set(id, reactive(row))
    return Object.assign(known.get(id)!, row)
  }

  const list = usePagedList(
    ApiTable.weitao.page_index,
    () => ({ ...paramsOf(shownRegion.value), search_type: current.value }),
    { immediate: false, ends: endsByRows, rows: (page) => page.list.map(one) },
  )
  function but_tab(index: number) {
    current.value = index
    list.goOn(feed.value?.listcont[index] ?? [])
  }

  const loader = useLoader()
  /** The shown tab begins anew, unless its rows come in another way. */
  async function getData(showRows: () => unknown = () => but_tab(current.value)) {
    const asked = region.value
    const came = await loader.load(
      () => request(ApiTable.weitao.feed_index, paramsOf(asked), { loading: false }),
      ({ data }) => {
        feed.value = { ...data, listcont: data.listcont.map((rows) => rows.map(one)) }
        shownRegion.value = asked
        void showRows()
      },
      !!feed.value,
    )
    if (came === false) list.stale.value = !!feed.value
    return came
  }
  // Old articles can be looked at and liked all the same.
  watch(list.stale, (stale) => stale && (list.outdated.value = false))
  /** For when the shown rows are no longer right. */
  function loadAgain(showRows?: () => unknown) {
    list.outdated.value = !!feed.value
    list.stale.value = false
    return getData(showRows)
  }
  /** What is new stands on top. */
  async function startAnew() {
    const came = await loadAgain()
    if (came) window.scrollTo(0, 0)
    return came
  }
  /** Whoever reads on below keeps the place, unless the rows are those of another region. */
  const renew = () => (region.value === shownRegion.value ? loadAgain(list.renew) : startAnew())
  function setRegion(chosen: WeitaoRegion) {
    region.value = chosen
    keepRegion(chosen)
    return startAnew()
  }

  const store = useStore()
  let reader = store.owner
  /** Somebody has published an article; or has signed in, and reads on where they were. */
  function takeChange() {
    const isSame = reader === store.owner
    reader = store.owner
    return isSame && !list.stale.value ? startAnew() : renew()
  }
  /** Others write while this screen is away. The rows stay as they are, unless they were to change before. */
  async function getHeader() {
    // A change that was made elsewhere has asked for everything by then.
    await Promise.resolve()
    if (list.stale.value) return renew()
    if (list.outdated.value) return
    const answer = await request(ApiTable.weitao.feed_index, paramsOf(region.value), {
      loading: false,
      refused: 'silent',
    })
    const { user, message } = answer?.data ?? {}
    if (answer && feed.value) Object.assign(feed.value, { user, message })
  }

  void getData()
  useChanges(['article'], takeChange)
  useReturns(getHeader)
  return { region, current, feed, state: loader.state, list: { ...list, renew }, but_tab, getData, setRegion }
}
