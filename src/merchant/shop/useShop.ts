import { computed, ref, shallowRef, watch } from 'vue'
import { loadDrawings } from '@/home/drawings'
import { providePageHost } from '@/home/host'
import { catchUp } from '@/home/pageTimer'
import { ApiTable } from '@/shell/api'
import type { NavEntry } from '@/shell/api/default'
import type { MchRecord, ShopPage } from '@/shell/api/mch/shop'
import type { BlockType, PageRecord } from '@/shell/api/records/page'
import { useChanges } from '@/shell/changes'
import { request } from '@/shell/http'
import { usePagedList } from '@/shell/pagedList'
import { useScreen } from '@/shell/screens'
import { useSeconds } from '@/shell/ticker'
import { isOn, sameId } from '@/shell/utils'
import { useWayOut } from '@/shell/wayOut'

const types: BlockType[] = [
  ...(['search', 'nav', 'banner', 'notice', 'link', 'rubik', 'video', 'line', 'coupon'] as const),
  ...(['goods', 'miaosha', 'bargain', 'pintuan', 'book', 'integral', 'lottery'] as const),
]

/** What a merchant's shop shows on the tab that the address names. */
export function useShop(mch_id: number) {
  const { query, setPageTitle } = useScreen()
  const { leaveFor } = useWayOut()
  const tab = computed(() => Number(query.value.tab || 1))
  const sort = computed(() => Number(query.value.sort || 1))
  const cat_id = computed(() => query.value.cat_id ?? '')
  const page_id = computed(() => Number(query.value.page_id || 0))

  const shop = ref<MchRecord>()
  const coupon_list = ref<ShopPage['coupon_list']>()
  const new_list = shallowRef<NonNullable<ShopPage['new_list']>>([])
  const navs = shallowRef<NavEntry[]>([])
  /** 1: the home is a menu, -1: nobody knows yet. */
  const is_waimai = ref(-1)
  const cs_icon = ref(false)

  /** The page that the merchant made, and its id; 0 is the home. */
  const pages_index_index = ref<PageRecord>({})
  const made_id = ref<number>()
  /** While such a page is on its way, and where it did not arrive. */
  const asked = ref<'loading' | 'lost'>()
  const isMade = computed(() => made_id.value === page_id.value)

  async function takePage(page: ShopPage) {
    asked.value = 'loading'
    const id = page_id.value
    await loadDrawings(page, types)
    if (id !== page_id.value) return
    // The same records everywhere: a coupon received in one place is received in all.
    pages_index_index.value = { ...page, coupon_list: coupon_list.value }
    catchUp(pages_index_index.value)
    if (page.title) setPageTitle(page.title)
    made_id.value = id
    asked.value = undefined
  }
  function take(answer: ShopPage) {
    navs.value = answer.navbar?.navs ?? navs.value
    coupon_list.value ??= answer.coupon_list ?? []
    is_waimai.value = isOn(answer.is_waimai) ? 1 : 0
  }
  function takeAll(answer: ShopPage) {
    take(answer)
    shop.value = { ...answer.shop, score: Number(answer.shop.score) }
    if (answer.status === 'diy') return void takePage(answer)
    if (!new_list.value.length) new_list.value = answer.new_list ?? []
    cs_icon.value = !!Number(answer.cs_icon ?? 0)
  }
  const refused = (content: string) => leaveFor({ name: 'Home' }, { title: '提示', content })

  /** The list rests on tabs that have what they show. */
  const rests = computed(() =>
    tab.value === 3 ? !!new_list.value.length : tab.value === 1 && (!!asked.value || isMade.value),
  )
  type Filters = { mch_id: number; tab: number; sort: number; cat_id: string; page_id: number }
  const filters = computed<Filters>(
    (before) =>
      (rests.value && before) || {
        mch_id,
        tab: tab.value,
        sort: sort.value,
        cat_id: cat_id.value,
        page_id: page_id.value,
      },
  )
  const list = usePagedList(ApiTable.mch.shop, () => filters.value, {
    immediate: false,
    // By the tab that was asked for: another one may be shown by now.
    rows: ({ goods_list = [] }) => (filters.value.tab < 3 ? goods_list : []),
    answered: (data, _page, counted_at) => takeAll({ ...data, counted_at }),
    refused,
  })

  /** Asks for the home, or for the page that the address names. A shop without one shows its goods. */
  async function getInfo() {
    const id = page_id.value
    asked.value = 'loading'
    const answer = await request(
      ApiTable.mch.shop,
      { mch_id, tab: 1, sort: 0, page: 1, cat_id: 0, page_id: id },
      { loading: false, refused: ({ msg }) => refused(msg) },
    )
    if (id !== page_id.value) return
    if (!answer) return void (asked.value = 'lost')
    if (answer.data.status === 'diy') return takeAll({ ...answer.data, counted_at: answer.arrived })
    take(answer.data)
    asked.value = undefined
    if (tab.value === 1) await list.reload()
  }
  watch(
    page_id,
    (id) => {
      asked.value = undefined
      if (id) void getInfo()
    },
    // Before the list sees the new address: it need not ask, too.
    { flush: 'sync' },
  )
  if (mch_id) void (tab.value === 1 ? getInfo() : list.reload())

  /** Coupons of the shop are received on its goods, too; and here perhaps without an answer. */
  async function markCoupons() {
    const answer = await request(
      ApiTable.mch.shop,
      { mch_id, tab: 0, cat_id: 0 },
      { loading: false, refused: 'silent' },
    )
    for (const coupon of answer?.data.coupon_list ?? []) {
      const shown = coupon_list.value?.find(({ id }) => sameId(id, coupon.id))
      if (shown) Object.assign(shown, coupon)
    }
  }
  useChanges(['coupon'], markCoupons)

  useSeconds(() => catchUp(pages_index_index.value))
  providePageHost({ kind: 'shop', page: pages_index_index, types, reloads: ref(0) })

  return {
    tab,
    sort,
    shop,
    coupon_list,
    new_list,
    navs,
    is_waimai,
    cs_icon,
    pages_index_index,
    isMade,
    asked,
    getInfo,
    list,
  }
}
