import { placeOf } from '@/shell/address'
import type { NavEntry } from '@/shell/api/default'
import type { Numeric } from '@/shell/api/entry'
import type { TabBarEntry } from '@/shell/components/screen/TabBar.vue'
import { sameId } from '@/shell/utils'

/** What a shop's screen shows, and by which path. */
interface Shown {
  path: string
  mch_id: Numeric
  tab: number
}

/** The path and the query of an address, as they are written. */
function partsOf(url: string) {
  const [path = '', rest = ''] = url.split(/\?(.*)/s)
  const pairs = rest.split('&').map((pair) => pair.split('='))
  return { path, query: Object.fromEntries(pairs) as Record<string, string | undefined> }
}

/** The bar that a merchant arranged. An entry is active when it leads to the tab on show. */
export const barOf = (navs: NavEntry[], shown: Shown): TabBarEntry[] =>
  navs.map((entry) => {
    const { path, query } = partsOf(entry.url)
    return {
      ...entry,
      to: placeOf(entry.url) ?? { name: 'MchShop', query: { mch_id: shown.mch_id } },
      active: path === shown.path && sameId(query.mch_id, shown.mch_id) && sameId(query.tab, shown.tab),
    }
  })

const fixed = ['店铺首页', '全部商品', '新品上架', '商品分类']

/** The bar of a shop whose merchant has arranged none. */
export const fixedBar = ({ mch_id, tab }: Shown): TabBarEntry[] => [
  ...fixed.map((text, at) => ({
    text,
    to: { name: 'MchShop', query: { mch_id, tab: at + 1 } } as const,
    active: tab === at + 1,
    active_color: 'var(--color-accent)',
  })),
  { text: '店铺信息', to: { name: 'MchShopSummary', query: { mch_id } }, active: false },
]
