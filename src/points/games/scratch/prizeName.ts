/*
 * Words a scratch prize by its type: type 3 with an integral of 50 gives "50积分". A type without an
 * entry, or a missing coupon or gift, falls back to NOTHING.
 */
import type { ScratchPrize } from '@/shell/api/scratch'

export const NOTHING = '谢谢参与'

const names: Record<number, (prize: ScratchPrize) => string | undefined> = {
  1: ({ price }) => `${price}元红包`,
  2: ({ coupon }) => coupon,
  3: ({ integral }) => `${integral}积分`,
  4: ({ gift }) => gift,
}
/** What stands under the cover. */
export const prizeName = (prize: ScratchPrize) => names[Number(prize.type)]?.(prize) ?? NOTHING
