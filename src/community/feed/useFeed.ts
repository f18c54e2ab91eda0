import { ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { FeedIndex } from '@/shell/api/weitao/articles'
import { useChanges, useReturns } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { endsByRows } from '@/shell/lists/endsByRows'
import { usePagedList } from '@/shell/lists/usePagedList'
import { $toast } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { listOf } from '@/shell/utils'
import { knowFollow, known } from './known'
import { keepRegion, keptRegion, type WeitaoRegion } from './region'

/** The last is the tab of those whom the member follows. */
const TABS = [0, 1, 2, 3]
const FOLLOWED = 3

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
  /** Why there is nothing to show yet. */
  const lost = ref('')
  const paramsOf = ({ name, code }: WeitaoRegion) => ({ city_name: name, city_code: code })

  const list = usePagedList(
    ApiTable.weitao.page_index,
    () => ({ ...paramsOf(shownRegion.value), search_type: current.value }),
    { immediate: false, ends: endsByRows, rows: (page) => page.list.map(known) },
  )
  function but_tab(index: number) {
    current.value = index
    list.goOn(feed.value?.listcont[index] ?? [])
  }

  // Old articles can be looked at and liked all the same.
  watch(list.stale, (stale) => stale && (list.outdated.value = false))

  const { load } = useLoader(() => getData())
  /** All of it anew. What is new stands on top; whoever reads on below keeps the place, if the region is the same. */
  async function getData(readsOn = false) {
    const asked = region.value
    lost.value = ''
    // Whoever asks again after a failure waits for the right rows.
    if (list.stale.value) outdate()
    const came = await load(
      () =>
        request(ApiTable.weitao.feed_index, paramsOf(asked), {
          loading: false,
          refused: ({ msg }) => (feed.value ? $toast(msg) : (lost.value = msg)),
        }),
      ({ data }) => {
        const referrer = listOf(data.referrer)
        for (const user of referrer) knowFollow(user.user_id, user.is_user_liked)
        const listcont = TABS.map((tab) => listOf(data.listcont?.[tab]).map(known))
        feed.value = { ...data, listcont, referrer, ask_answer: listOf(data.ask_answer) }
        if (readsOn && asked === shownRegion.value) return void list.renew()
        shownRegion.value = asked
        but_tab(current.value)
        window.scrollTo(0, 0)
      },
      !!feed.value,
    )
    if (came === false) {
      lost.value ||= '网络好像断了'
      list.stale.value = !!feed.value
    }
    return came
  }
  const renew = () => getData(true)
  /** The shown rows are no longer right. */
  function outdate() {
    list.outdated.value = !!feed.value
    list.stale.value = false
  }
  function setRegion(chosen: WeitaoRegion) {
    region.value = chosen
    keepRegion(chosen)
    outdate()
    return getData()
  }

  const store = useStore()
  let reader = store.owner
  /** Somebody has published an article; or has signed in, and reads on where they were. */
  function takeChange() {
    const isSame = reader === store.owner
    reader = store.owner
    void getData(!isSame)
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
  /** Whoever follows somebody for the first time has something to read there. */
  async function fillFollowed() {
    const shown = feed.value
    if (!shown || list.outdated.value || shown.listcont[FOLLOWED]?.length) return
    const answer = await request(
      ApiTable.weitao.page_index,
      { ...paramsOf(shownRegion.value), search_type: FOLLOWED, page: 1 },
      { loading: false, refused: 'silent', mayBeEmpty: true },
    )
    if (!answer) return false
    if (feed.value !== shown) return
    shown.listcont[FOLLOWED] = listOf(answer.data?.list).map(known)
    if (current.value === FOLLOWED) but_tab(FOLLOWED)
  }

  void getData()
  useChanges(['article'], takeChange, { outdate })
  useChanges(['follow'], fillFollowed)
  useReturns(getHeader)
  return { region, current, feed, lost, list: { ...list, renew }, but_tab, getData, setRegion }
}
