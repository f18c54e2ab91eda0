import type { Numeric } from '@/shell/api/entry'
import type { QuickCat, QuickGoods } from '@/shell/api/quick'
import { idOf, listOf } from '@/shell/utils'

/** The menu as it is shown: hot goods on top, then each goods once, in its first category. */
export function menuOf(list: QuickCat[]): QuickCat[] {
  const seen = new Set<Numeric>()
  const isNew = ({ id }: QuickGoods) => !seen.has(idOf(id)) && !!seen.add(idOf(id))
  const categories = listOf(list).map((cat) => ({ ...cat, goods: listOf(cat.goods).filter(isNew) }))
  const hot = categories.flatMap(({ goods }) => goods).filter(({ hot_cakes }) => Number(hot_cakes))
  return [{ id: 'hot_cakes', name: '热销', goods: hot }, ...categories].filter(({ goods }) => goods.length)
}
