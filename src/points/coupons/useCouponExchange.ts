import { computed, ref, type Ref } from 'vue'
import { callPay } from '@/pay/channels'
import {
  agreesToPay,
  askedAt,
  doubtAbout,
  endDoubt,
  isFresh,
  isStillFree,
  UNHEARD,
  type PaidOrders,
} from '@/pay/doubt'
import { useAskedAgain } from '@/pay/useAskedAgain'
import { loadAgain, newest, type Load } from '@/pay/whileHere'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { CouponOffer } from '@/shell/api/records/points'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert, $confirm, $loading, $toast, noAnswer, wordsOf } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { cents } from '@/shell/texts/money'
import { useNow } from '@/shell/texts/ticker'
import { costOf, exchangeProblem, figure } from './exchangeRules'

export const REFUSED = 1
export const EXCHANGED = 4

/** After so many refusals in a row the last coupon has gone, and with it the screen; a mall may just be busy before. */
const GONE = 3

interface ShownCoupon {
  coupon_id: Numeric
  coupon: Ref<CouponOffer | undefined>
  /** Loads it again: its figures tell what has counted. */
  getCouponInfo: Load
}

/** Exchanges points, and perhaps money, for a coupon. */
export function useCouponExchange({ coupon_id, coupon, getCouponInfo }: ShownCoupon) {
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

  async function look() {
    const uncover = $loading.show('查询中')
    await newest(getCouponInfo).finally(uncover)
  }

  async function takePoints({ id, exchange_num }: CouponOffer) {
    const answer = await request(
      ApiTable.integral.exchange_coupon,
      { id, type: 1 },
      {
        loading: '提交中',
        async lost() {
          await look()
          if (!(Number(coupon.value?.exchange_num) > Number(exchange_num))) return $toast(noAnswer)
          showResult(EXCHANGED, '兑换成功')
          void updateUserInfo()
          return true
        },
        accepted(answer) {
          void updateUserInfo()
          if (!shown.value) showResult(EXCHANGED, wordsOf(answer))
        },
      },
    )
    if (!answer) return
    showResult(EXCHANGED, wordsOf(answer))
    void getCouponInfo()
  }

  /** The mall hears of the money some time after the phone, and isn't paid a second time meanwhile. */
  const bought: PaidOrders = { list: 'coupon', ids: [coupon_id] }
  const now = useNow()
  const awaited = computed(() => {
    const doubt = doubtAbout(bought)
    return doubt && isFresh(doubt, now.value) ? String(doubt.at) : ''
  })
  useAskedAgain(awaited, getCouponInfo)

  let refusals = 0
  /** The member has read that it is theirs, though the mall hasn't counted it. */
  const isSaid = ref(false)
  /** To be called with all that the mall says of the coupon; with nothing where it refuses to show it. */
  function settle(told?: CouponOffer) {
    const doubt = doubtAbout(bought)
    if (!doubt) return
    refusals = told ? 0 : refusals + 1
    const has = figure(told?.exchange_num)
    // Where the mall doesn't count them, the word of the phone has to do.
    const isCounted = told && Number.isNaN(has) ? doubt.paid : has > (figure(doubt.had) || 0)
    const isGone = doubt.paid && refusals >= GONE
    if (!isCounted && !isGone) return
    if (!isSaid.value) showResult(EXCHANGED, '兑换成功')
    isSaid.value = !isCounted
    if (!isCounted) return
    endDoubt(bought)
    changed('coupon', 'points')
  }

  async function takeMoney({ id, exchange_num }: CouponOffer, before: number) {
    const answer = await request(ApiTable.integral.exchange_coupon, { id, type: 2 }, { loading: '提交中' })
    if (!answer || !isStillFree(bought, before)) return
    const how = await callPay(answer.data, { ...bought, had: exchange_num })
    // Whatever the phone says of it, the mall may have the money.
    changed('coupon', 'points')
    void updateUserInfo()
    if (!shown.value) return
    if (how === 'unpaid') return void getCouponInfo()
    await look()
    if (!doubtAbout(bought)) return
    if (how === 'unheard') await $alert(UNHEARD)
    // Somebody else may have got the last one meanwhile.
    else if (Number(coupon.value?.total_num) <= 0)
      await $alert({
        title: '已付款',
        content: '还没有看到优惠券。请稍后查看“我的优惠券”，没有到账请联系客服',
      })
    else $toast('付款确认中，优惠券稍后到账')
  }

  const { run } = useOnce()
  const exchangeCoupon = () =>
    run(async () => {
      if (doubtAbout(bought)) {
        await loadAgain(getCouponInfo)
        if (!doubtAbout(bought) || !shown.value) return
      }
      const wanted = coupon.value!
      const before = askedAt(bought)
      const problem = exchangeProblem(wanted, store.user?.integral)
      if (problem) return showResult(REFUSED, problem)
      if (!(await agreesToPay(bought))) return
      await $confirm(`需要${costOf(wanted)}`)
      await (cents(wanted.price) > 0 ? takeMoney(wanted, before) : takePoints(wanted))
    })

  return {
    ...{ showModel, status, content, exchangeCoupon, settle },
    /** Nothing is sold until the mall has heard of the money. */
    waits: computed(() => !!awaited.value),
    label: computed(() => (awaited.value && !isSaid.value ? '支付确认中' : '立即兑换')),
  }
}
