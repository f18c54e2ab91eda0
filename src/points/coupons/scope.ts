import type { CouponRecord } from '@/shell/api/coupon'
import { listOf, textOf } from '@/shell/utils'

export const everywhere = '全场通用'

/** Where a coupon counts: in words, and the goods that it leads to. */
export function scopeOf({ appoint_type, cat, goods, goods_id_list }: CouponRecord) {
  const kind = Number(appoint_type)
  if (kind === 1) {
    const names = listOf(cat)
      .map(({ name }) => `${name}、`)
      .join('')
    return { text: names ? `仅限${names} 产品使用 ` : everywhere }
  }
  if (kind !== 2) return { text: everywhere }
  const goods_id = listOf(goods_id_list).join(',')
  return { text: listOf(goods).length && goods_id ? '' : everywhere, goods_id }
}

/** How long a coupon counts. */
export function validityOf({ expire_type, expire_day, begintime, endtime }: CouponRecord) {
  if (Number(expire_type) === 1) return textOf(expire_day) && `领取${expire_day}天内有效`
  return Number(expire_type) === 2 ? [begintime, endtime].filter(Boolean).join(' ~ ') : ''
}
