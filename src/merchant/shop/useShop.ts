import { computed, ref, shallowRef } from 'vue'
import { ApiTable } from '@/shell/api'
import type { NavEntry } from '@/shell/api/default'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { MchRecord, ShopPage } from '@/shell/api/mch/shop'
import { usePagedList } from '@/shell/lists/usePagedList'
import { $toast } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { isOn, listOf, textOf } from '@/shell/utils'
import { useShopHome } from './useShopHome'

/** A merchant, the home of their shop, and the goods on the tab that the address names. */
export function useShop(mch_id: Numeric) {
  const { query } = useScreen()
  const { leaveFor } = useWayOut()
  const sort = computed(() => Number(query.value.sort || 1))
  const cat_id = computed(() => query.value.cat_id ?? '')

  const shop = ref<MchRecord>()
  const new_list = shallowRef<NonNullable<ShopPage['new_list']>>([])
  const navs = shallowRef<NavEntry[]>([])
  /** 1: the shop sells from a menu, -1: nobody knows yet. */
  const is_waimai = ref(-1)
  const cs_icon = ref(false)

  /** There is no such shop; or there is one, which can't answer just now and is asked again. */
  const refused = ({ code, msg }: Answer) =>
    code === 1 ? leaveFor({ name: 'Home' }, { title: '提示', content: msg }) : $toast(msg)
  /** What every answer tells beside the goods. */
  function take(answer: ShopPage) {
    if (answer.navbar?.navs) navs.value = listOf(answer.navbar.navs)
    // Later pages of goods may come without it. Where it never comes, the shop is there all the same.
    if (answer.shop?.id) shop.value = { ...answer.shop, score: Number(answer.shop.score) || 0 }
    shop.value ??= { id: mch_id } as MchRecord
    if (is_waimai.value < 0) is_waimai.value = isOn(answer.is_waimai) ? 1 : 0
  }
  const { tab, page_id, home, isHomeLost, refusal, pages_index_index, getInfo } = useShopHome(mch_id, {
    taken(answer) {
      is_waimai.value = home.value === 'menu' ? 1 : 0
      take(answer)
      // The goods that come with it are in another order than those of the list.
      if (home.value === 'hot goods' && tab.value === 1) void list.reload()
    },
    refused,
  })

  /** The list rests on tabs that have what they show, and where the home isn't known yet. */
  const rests = computed(() =>
    tab.value === 3
      ? !!new_list.value.length
      : tab.value === 1 && home.value !== 'hot goods' && home.value !== 'all goods',
  )
  type Filters = { mch_id: Numeric; tab: number; sort: number; cat_id: string; page_id: Numeric }
  const filters = computed<Filters>(
    (before) =>
      (rests.value && before) || {
        mch_id,
        tab: tab.value === 1 && home.value === 'all goods' ? 2 : tab.value,
        sort: sort.value,
        cat_id: cat_id.value,
        page_id: page_id.value,
      },
  )
  const list = usePagedList(ApiTable.mch.shop, () => filters.value, {
    immediate: false,
    // By the tab that was asked for: another one may be shown by now.
    rows: ({ goods_list }) => (filters.value.tab < 3 ? listOf(goods_list) : []),
    answered(answer) {
      take(answer)
      if (!new_list.value.length)
        new_list.value = listOf(answer.new_list).map((group) => ({ ...group, list: listOf(group.list) }))
      // Later pages may come without it, too.
      if (textOf(answer.cs_icon)) cs_icon.value = !!Number(answer.cs_icon)
    },
    refused,
  })
  if (mch_id && tab.value !== 1) void list.reload()

  /** Neither the goods nor who sells them have come. */
  const isShopLost = computed(() => !shop.value && list.state.value === 'failed')

  return {
    tab,
    sort,
    shop,
    new_list,
    navs,
    is_waimai,
    cs_icon,
    home,
    isHomeLost,
    refusal,
    pages_index_index,
    getInfo,
    list,
    isShopLost,
  }
}
