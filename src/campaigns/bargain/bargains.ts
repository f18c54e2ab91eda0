import type { Numeric } from '@/shell/api/entry'
import type { Place } from '@/shell/screens/place'
import { countdown } from '@/shell/texts/countdown'

/** The checkout of what a bargain has made cheaper. `mch_id` is the merchant's, 0 for the mall's own. */
export const bargainCheckout = (bargain_order_id: Numeric, mch_id: Numeric = 0): Place => ({
  name: 'OrderSubmit',
  query: { mch_list: JSON.stringify([{ mch_id, goods_list: [{ bargain_order_id }] }]) },
})

/** "2天03：04：05"; in the last day the days are left out, unless they stay `always`. */
export const bargainTimeText =
  ({ day = '天', always = false } = {}) =>
  (seconds: number) => {
    const { d, h, m, s } = countdown(seconds)
    return `${always || d !== '0' ? d + day : ''}${h}：${m}：${s}`
  }

/** At this progress the bar of a bargain is full. */
const FULL = 600
/** How much of the bar is filled, in percent. */
export const barShare = (money_per: Numeric) => (Math.min(Math.max(Number(money_per), 0), FULL) / FULL) * 100
