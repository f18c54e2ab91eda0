import { computed, ref, shallowRef, watch } from 'vue'
import { payTypeText, WECHAT } from '@/pay/payTypes'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { CounterWay } from '@/shell/api/facepay'
import type { UserCoupon } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { cents } from '@/shell/texts/money'
import { listOf } from '@/shell/utils'
import { duePrice } from './counter'

/** An amount that is typed, and what the mall offers for it: coupons, the first of them chosen, and ways of paying. */
export function useCounterOffer(mch_id: Numeric, begin: string) {
  const price = ref(begin)
  /** Nothing until the mall has answered for just this amount. */
  const offer = shallowRef<{
    pay_type_list: CounterWay[]
    coupon_list: UserCoupon[]
    goods_id: Numeric
  }>()
  const asking = ref(false)
  const picker_coupon = shallowRef<UserCoupon>()
  const must_price = computed(() => duePrice(price.value, picker_coupon.value))

  let round = 0
  async function getCoupons() {
    const asked = ++round
    offer.value = undefined
    picker_coupon.value = undefined
    asking.value = cents(price.value) > 0
    if (!asking.value) return
    const answer = await request(
      ApiTable.facepay.get_coupon,
      { price: price.value, mch_id },
      { loading: false },
    )
    if (asked !== round) return
    asking.value = false
    if (!answer) return
    const coupon_list = listOf(answer.data.coupon_list)
    const told = answer.data.pay_type_list
    offer.value = {
      ...answer.data,
      coupon_list,
      pay_type_list: told ? listOf(told) : [{ name: payTypeText(WECHAT) }],
    }
    picker_coupon.value = coupon_list[0]
  }
  watch(price, getCoupons, { immediate: true })

  /** Asks again where an answer was lost. */
  const onBlur = () => void (offer.value || asking.value || getCoupons())

  return { price, offer, asking, picker_coupon, must_price, getCoupons, onBlur }
}
