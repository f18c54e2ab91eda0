import { computed, ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import { useChanges } from '@/shell/asking/changes'
import { usePagedList } from '@/shell/lists/usePagedList'
import { router } from '@/shell/screens/router'
import { useScreen, whileShown } from '@/shell/screens/screens'
import { setDateGood } from './videoLikes'

/** The videos of a feed, from one of them on downwards, and which of them is shown. */
export function useVideoFeed() {
  const { query } = useScreen()
  /** 0 for the newest of all categories. */
  const asked = (): Record<'id' | 'cat_id', Numeric> => ({
    id: query.value.id || 0,
    cat_id: query.value.cart_id || 0,
  })
  const start = ref(asked())
  const index = ref(0)

  /** The next page begins below the last video. */
  let below = 0
  const {
    rows: videoList,
    state,
    error,
    loadNext,
    reload,
  } = usePagedList(ApiTable.vgoods.feed, () => start.value, {
    page: (page) => (page === 1 ? {} : { id: below }),
    rows: ({ list }) => setDateGood(list),
    answered: ({ list }) => (below = Number(list.at(-1)?.id) - 1),
    ends: () => below < 1,
  })
  watch([index, () => videoList.value.length], ([at, count]) => count && at >= count - 1 && loadNext())
  useChanges(['video'], () => void setDateGood(videoList.value))

  function begin(from: ReturnType<typeof asked>) {
    start.value = from
    index.value = 0
    void reload()
  }

  /** After a look at a goods the feed goes on; after any other screen it begins anew. */
  let is_leave = false
  whileShown(() => {
    if (is_leave) begin(asked())
    return () => void (is_leave = router.currentRoute.value.name !== 'GoodsDetail')
  })

  return {
    videoList,
    state,
    error,
    loadNext,
    index,
    current: computed(() => videoList.value[index.value]),
    cat_id: computed(() => start.value.cat_id),
    showCat: (cat_id: Numeric) => begin({ id: 0, cat_id }),
  }
}
