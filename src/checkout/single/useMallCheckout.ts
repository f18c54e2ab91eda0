/*
 * Checks out the mall's orders on top of useSingleCheckout, which runs the course from preview to
 * payment and calls back here for price, checks and posted form. The ids in the screen's address
 * decide at the start whether the order is a prize, and that picks the kind, the price and part of
 * the checks. The returned texts and flags are computed from the order and inputs that
 * useSingleCheckout holds, so they follow each new preview.
 */
import { computed } from 'vue'
import { mallOrder } from '@/order/mallOrder'
import { ApiTable } from '@/shell/api'
import type { SinglePreview } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { $alert, $toast } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { listFrom, recordFrom } from '@/shell/texts/jsonText'
import { cents, yuan } from '@/shell/texts/money'
import { isEmpty, isOn, listOf, sameId } from '@/shell/utils'
import { fillTimes, formProblem } from '../orderForm'
import { singlePrice } from '../prices'
import { prizes } from './prizes'
import { games, submitForm, type Game } from './rules'
import { deliveryProblem, useSingleCheckout, type Entered, type SingleInputs } from './useSingleCheckout'

/** The mall's own orders; prizes and step exchanges cost only their parcel. */
export function useMallCheckout() {
  const { query } = useScreen()
  const store = useStore()
  const ids = Object.fromEntries(
    games.map((game) => [`${game}_id`, query.value[`${game}_id`] ?? false]),
  ) as Record<`${Game}_id`, string | false>
  /** The game that the order is a prize of. */
  const prize = games.find((game) => ids[`${game}_id`])

  const feeOf = (order: SinglePreview, { offline }: SingleInputs) =>
    offline ? 0 : cents(order.express_price)

  function ready(order: SinglePreview, entered: Entered) {
    const problem = deliveryProblem(entered, { parcels: !!order.mch_list.length })
    if (problem) $toast(problem)
    if (problem) return false
    // A step order doesn't show its form.
    if (!isOn(entered.form.is_form) || !order.list.length || prize === 'step') return true
    // Runs before formProblem, so a required date or time left open passes, as today or 00:00.
    // entered.form is the same object as inputs.form, so the filled values also reach the posted
    // form.
    fillTimes(listOf(entered.form.list), new Date())
    const missing = formProblem(entered.form)
    if (missing) void $alert(missing)
    return !missing
  }

  const checkout = useSingleCheckout({
    kind: prize ? prizes[prize] : mallOrder,
    title: '结算',
    shop: store.shop_info,
    async preview(address_id, options) {
      const { cart_list, cart_id_list, mch_list, goods_info, bargain_order_id, step_id } = query.value
      const asked = {
        address_id,
        longitude: '',
        latitude: '',
        cart_list,
        cart_id_list: listFrom(cart_id_list),
        mch_list: listFrom(mch_list),
        goods_info,
        bargain_order_id,
        step_id,
      }
      const answer = await request(ApiTable.order.new_submit_preview, asked, options)
      if (!answer) return
      const { data } = answer
      data.list = listOf(data.list)
      data.mch_list = listOf(data.mch_list)
      data.goods_card_list = listOf(data.goods_card_list)
      // Not every mall gives the request back.
      if (isEmpty(data.goods_info)) data.goods_info = recordFrom(goods_info)
      // Remarks live on the shares of the old order, which this answer replaces, so they are
      // carried over by id. `checkout` can be read here because the request was awaited: the first
      // preview starts while useSingleCheckout is still running.
      for (const share of data.mch_list)
        share.content = checkout.order.value?.mch_list.find(({ id }) => sameId(id, share.id))?.content
      return answer
    },
    due(order, inputs) {
      if (prize) return feeOf(order, inputs)
      const { picker_coupon, offline } = inputs
      // The order's points count whatever inputs.points says, in line with use_integral 1 in
      // submitForm. A total of 100 yuan less a 10 yuan coupon, at discount 9 and with 5 yuan for
      // the parcel, goes from 9000 to 8100 to 8600 cents.
      return singlePrice({ ...order, own: !!order.list.length, picker_coupon, offline })
    },
    form: (order, entered) =>
      order ? submitForm(order, entered, ids) : { payment: entered.payment, use_integral: 1 },
    ready,
    // A prize with no parcel to pay for is submitted with payment still -1, without opening the
    // choice of ways.
    unasked: (order, inputs) => !!prize && !feeOf(order, inputs),
    stays: ({ how, way }, order) =>
      how === 'paid' && !!order?.goods_card_list?.length && (way === 'balance' || way === 'covered'),
  })
  const { order, inputs, due, pay } = checkout

  /** What is due in words; a step exchange costs the steps' currency too. */
  const amount = computed(() => {
    if (prize !== 'step' || !order.value) return `￥${yuan(due.value)}`
    const coins = `${order.value.total_price ?? 0}${store.baseData.step?.currency_name || '步数币'}`
    return inputs.offline ? coins : `${coins}+￥${yuan(due.value)}`
  })
  const stopped = computed(() => {
    const rule = order.value?.offer_rule
    // A rule with is_allowed on stops the order, but not one that is collected or that already
    // exists and is only being paid.
    const stops = !prize && !inputs.offline && !pay.unpaid.value && isOn(rule?.is_allowed)
    return stops ? rule!.msg || '暂时不能下单' : undefined
  })
  const is_area = computed(() => !inputs.offline && !pay.unpaid.value && isOn(order.value?.is_area))

  return { checkout, prize, amount, stopped, is_area }
}
