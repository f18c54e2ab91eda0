import { computed, ref, watch } from 'vue'
import { loadDrawings } from '@/home/drawings'
import { providePageHost } from '@/home/host'
import { catchUp } from '@/home/pageTimer'
import { ApiTable } from '@/shell/api'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { ShopPage } from '@/shell/api/mch/shop'
import type { BlockType, PageRecord } from '@/shell/api/records/page'
import { useChanges } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { useScreen } from '@/shell/screens/screens'
import { useSeconds } from '@/shell/texts/ticker'
import { idIn, isOn, listOf, sameId } from '@/shell/utils'

const types: BlockType[] = [
  ...(['search', 'nav', 'banner', 'notice', 'link', 'rubik', 'video', 'line', 'coupon'] as const),
  ...(['goods', 'miaosha', 'bargain', 'pintuan', 'book', 'integral', 'lottery'] as const),
]

/** A takeaway shop without a menu shows all its goods, and a shop without a home of its own the hot ones. */
function kindOf({ status, is_waimai, template }: ShopPage) {
  if (status !== 'diy') return 'hot goods'
  if (!isOn(is_waimai)) return 'blocks'
  const menus = listOf(template).flatMap((block) =>
    block.type === 'waimai' ? listOf(block.param?.list) : [],
  )
  return menus.length ? 'menu' : 'all goods'
}

/** The home of a merchant's shop, or another of their pages, which the address names. It is asked for when it is shown. */
export function useShopHome(
  mch_id: Numeric,
  { taken, refused }: { taken: (answer: ShopPage) => unknown; refused: (answer: Answer) => unknown },
) {
  const { query, setPageTitle } = useScreen()
  const tab = computed(() => Number(query.value.tab || 1))
  const page_id = computed(() => idIn(query.value.page_id))
  const { state, load } = useLoader()

  /** The last page that came, and its id; 0 is the home. */
  const pages_index_index = ref<PageRecord>({})
  const known = ref<{ id: Numeric; kind: ReturnType<typeof kindOf> }>()
  /** What the page consists of; nobody knows before it is there. */
  const home = computed(() => (known.value?.id === page_id.value ? known.value.kind : undefined))
  const isHomeLost = computed(() => !home.value && state.value === 'failed')
  /** Why the mall shows no home, where it has said so. */
  const refusal = ref<string>()

  function getInfo() {
    const id = page_id.value
    const sent = { mch_id, tab: 1, sort: 0, page: 1, cat_id: 0, page_id: id }
    refusal.value = undefined
    const onRefused = (answer: Answer) => {
      refusal.value = answer.msg || undefined
      return refused(answer)
    }
    return load(
      async () => {
        const answer = await request(ApiTable.mch.shop, sent, { loading: false, refused: onRefused })
        if (answer) await loadDrawings(answer.data, types)
        return answer
      },
      ({ data, arrived }) => {
        known.value = { id, kind: kindOf(data) }
        pages_index_index.value = { ...data, counted_at: arrived }
        catchUp(pages_index_index.value)
        if (data.status === 'diy' && data.title) setPageTitle(data.title)
        taken(data)
      },
    )
  }
  if (mch_id)
    watch([tab, page_id], () => void (tab.value === 1 && !home.value && getInfo()), { immediate: true })

  /** Coupons of the shop are received on its goods, too; and here perhaps without an answer. */
  const coupons = useLoader()
  const markCoupons = () =>
    coupons.load(
      () => request(ApiTable.mch.shop, { mch_id, tab: 0, cat_id: 0 }, { loading: false, refused: 'silent' }),
      ({ data }) => {
        for (const coupon of listOf(data.coupon_list)) {
          const shown = pages_index_index.value.coupon_list?.find(({ id }) => sameId(id, coupon.id))
          if (shown) Object.assign(shown, coupon)
        }
      },
      true,
    )
  useChanges(['coupon'], markCoupons)

  useSeconds(() => catchUp(pages_index_index.value))
  providePageHost({ kind: 'shop', page: pages_index_index, types, reloads: ref(0) })

  return { tab, page_id, home, isHomeLost, refusal, pages_index_index, getInfo }
}
