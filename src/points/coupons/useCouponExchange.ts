import { ref, type Ref } from 'vue'
import { callPay } from '@/pay/channels'
import { UNHEARD } from '@/pay/doubt'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { CouponOffer } from '@/shell/api/records/points'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $confirm, $loading, $toast, noAnswer } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { cents } from '@/shell/texts/money'
import { costOf, exchangeProblem } from './exchangeRules'

export const REFUSED = 1
export const EXCHANGED = 4

/** Exchanges points, and perhaps money, for a coupon. `getCouponInfo` loads it again: its figures tell what has counted. */
export function useCouponExchange(
  coupon: Ref<CouponOffer | undefined>,
  getCouponInfo: () => Promise<unknown>,
) {
  const { shown } = useScreen()
  const store = useStore()

  const showModel = ref(false)
  const status = ref(REFUSED)
  const content = ref('')
  /** What has been paid for is told wherever the member is by now. */
  function showResult(how: number, text: string) {
    if (!shown.value) return $toast(text)
    status.value = how
    content.value = text
    showModel.value = true
  }

  /** Tells of the exchange if the mall has counted one since `before`. */
  async function isExchanged(before: Numeric) {
    const uncover = $loading.show('查询中')
    await getCouponInfo()
    uncover()
    const counted = Number(coupon.value?.exchange_num) > Number(before)
    if (counted) showResult(EXCHANGED, '兑换成功')
    return counted
  }

  async function takePoints({ id, exchange_num }: CouponOffer) {
    const answer = await request(
      ApiTable.integral.exchange_coupon,
      { id, type: 1 },
      {
        loading: '提交中',
        async lost() {
          if (!(await isExchanged(exchange_num))) return $toast(noAnswer)
          void updateUserInfo()
          return true
        },
        accepted({ msg }) {
          void updateUserInfo()
          if (!shown.value) showResult(EXCHANGED, msg)
        },
      },
    )
    if (!answer) return
    showResult(EXCHANGED, answer.msg)
    void getCouponInfo()
  }

  async function takeMoney({ id, exchange_num }: CouponOffer) {
    const answer = await request(ApiTable.integral.exchange_coupon, { id, type: 2 }, { loading: '提交中' })
    if (!answer) return
    const how = await callPay(answer.data)
    // Whatever the phone says of it, the mall may have the money.
    changed('coupon', 'points')
    void updateUserInfo()
    if (!shown.value) return
    if (how === 'unpaid') return void getCouponInfo()
    if (await isExchanged(exchange_num)) return
    if (how === 'unheard') await $alert(UNHEARD)
    // Somebody else may have got the last one meanwhile.
    else
      await $alert({
        title: '已付款',
        content: '还没有看到优惠券。请稍后查看“我的优惠券”，没有到账请联系客服',
      })
  }

  const { run } = useOnce()
  const exchangeCoupon = () =>
    run(async () => {
      const wanted = coupon.value!
      const problem = exchangeProblem(wanted, store.user?.integral)
      if (problem) return showResult(REFUSED, problem)
      await $confirm(`需要${costOf(wanted)}`)
      await (cents(wanted.price) > 0 ? takeMoney(wanted) : takePoints(wanted))
    })

  return { showModel, status, content, exchangeCoupon }
}
