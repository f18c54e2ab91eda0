import type { Numeric } from '@/shell/api/entry'
import type { Place } from '@/shell/screens/place'
import { router } from '@/shell/screens/router'
import { isOn } from '@/shell/utils'

/** What a list knows of a goods. */
interface Known {
  name: string
  pic_url: string
  price?: Numeric
  /** The price is told on request. */
  is_negotiable?: Numeric
}
let tapped: { path: string; goods: Known } | undefined

/** The goods' own screen shows this much until the rest has come. */
export function tapGoods(to: Place, { name, pic_url, price, is_negotiable }: Known) {
  const goods = { name, pic_url, price: isOn(is_negotiable) ? undefined : price }
  tapped = { path: router.resolve(to).fullPath, goods }
}
export const tappedGoods = (path: string) => (tapped?.path === path ? tapped.goods : undefined)
