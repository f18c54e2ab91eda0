import { computed, reactive, ref } from 'vue'
import { mallOrder } from '@/order/mallOrder'
import { ApiTable } from '@/shell/api'
import type { SinglePreview } from '@/shell/api/records/checkout'
import { $alert, $toast } from '@/shell/feedback'
import { request } from '@/shell/http'
import { listFrom } from '@/shell/jsonText'
import { useLoader } from '@/shell/loader'
import { cents, yuan } from '@/shell/money'
import { useScreen } from '@/shell/screens'
import { useStore } from '@/shell/store'
import { isOn, sameId } from '@/shell/utils'
import { useWayOut } from '@/shell/wayOut'
import { fillTimes, formProblem } from '../orderForm'
import { singlePrice } from '../prices'
import { useCheckoutAddress } from '../useCheckoutAddress'
import { useCheckoutPay } from '../useCheckoutPay'
import { prizes } from './prizes'
import { deliveryProblem, games, submitForm, type Game, type SingleInputs } from './rules'

/** A checkout for one order that the mall prices as a whole; prizes and step exchanges cost only their parcel. */
export function useSingleCheckout() {
  const { query, setPageTitle } = useScreen()
  const { leave } = useWayOut()
  const store = useStore()
  setPageTitle('结算')

  const ids = Object.fromEntries(
    games.map((game) => [`${game}_id`, query.value[`${game}_id`] ?? false]),
  ) as Record<`${Game}_id`, string | false>
  /** The game that the order is a prize of. */
  const prize = games.find((game) => ids[`${game}_id`])

  const { state, load } = useLoader()
  const order = ref<SinglePreview>()
  const inputs = reactive<Omit<SingleInputs, 'address'>>({
    offline: 0,
    shop: null,
    name: '',
    mobile: '',
    content: '',
    form: { is_form: 0 },
    payment: -1,
  })

  const pay = useCheckoutPay(prize ? prizes[prize] : mallOrder, {
    stays: ({ how, way }) => how === 'paid' && hasCards.value && (way === 'balance' || way === 'covered'),
    refused: () => getOrderData(),
  })
  const { address, address_id, goToAddress } = useCheckoutAddress(() => getOrderData($toast))

  const hasCards = computed(() => !!order.value?.goods_card_list?.length)
  /** What the parcel costs. */
  const fee = computed(() => (inputs.offline ? 0 : cents(order.value?.express_price)))
  /** What is to be paid, in cents: of a prize only the parcel. An order that exists costs what the mall said. */
  const price = computed(() => {
    if (pay.unpaid.value) return pay.order.value!.due
    if (prize || !order.value) return fee.value
    const { picker_coupon, offline } = inputs
    return singlePrice({ ...order.value, own: !!order.value.list.length, picker_coupon, offline })
  })
  /** The same in words; a step exchange costs the steps' currency too. */
  const due = computed(() => {
    if (prize !== 'step' || !order.value) return `￥${yuan(price.value)}`
    const { offline } = inputs
    const coins = `${order.value.total_price}${store.baseData.step?.currency_name || '步数币'}`
    return offline ? coins : `${coins}+￥${yuan(price.value)}`
  })
  const stopped = computed(() => {
    const rule = order.value?.offer_rule
    const stops = !prize && !inputs.offline && !pay.unpaid.value && isOn(rule?.is_allowed)
    return stops ? rule!.msg || '暂时不能下单' : undefined
  })
  const is_area = computed(() => !inputs.offline && !pay.unpaid.value && isOn(order.value?.is_area))

  /** Prices the order; what was entered stays. A refusal leaves the checkout, unless `refused` deals with it. */
  function getOrderData(refused?: (msg: string) => void) {
    const { cart_list, cart_id_list, mch_list, goods_info, bargain_order_id, step_id } = query.value
    const asked = {
      address_id: address_id.value,
      longitude: '',
      latitude: '',
      cart_list,
      cart_id_list: listFrom(cart_id_list),
      mch_list: listFrom(mch_list),
      goods_info,
      bargain_order_id,
      step_id,
    }
    return load(
      () =>
        request(ApiTable.order.new_submit_preview, asked, {
          loading: state.value === 'loaded',
          refused: ({ msg }) =>
            refused ? refused(msg) : leave({ title: '提示', content: msg, btnText: '返回' }),
        }),
      ({ data }) => take(data),
      !!refused,
    )
  }

  /** Shows what the mall answered. What the buyer had entered before stays as far as it is still on offer. */
  function take(data: SinglePreview) {
    const { shop_list, pay_type_list, coupon_list } = data
    const before = order.value
    const onlyShop = shop_list.length === 1 ? shop_list[0] : undefined
    const onlyPayType = pay_type_list.length === 1 ? pay_type_list[0] : undefined

    address.value = data.address ?? null
    inputs.offline = Number(data.send_type) === 2 ? 1 : 0
    inputs.shop =
      shop_list.find(({ id }) => sameId(id, inputs.shop?.id)) ?? data.is_shop ?? onlyShop ?? store.shop_info
    inputs.name ||= data.address?.name ?? ''
    inputs.mobile ||= data.address?.mobile ?? ''
    const payType = pay_type_list.find(({ payment }) => Number(payment) === inputs.payment) ?? onlyPayType
    inputs.payment = Number(payType?.payment ?? -1)
    inputs.picker_coupon = coupon_list.find(({ user_coupon_id }) =>
      sameId(user_coupon_id, inputs.picker_coupon?.user_coupon_id),
    )
    if (!before) inputs.form = data.form ?? { is_form: 0 }
    for (const share of data.mch_list)
      share.content = before?.mch_list.find(({ id }) => sameId(id, share.id))?.content
    order.value = data
  }

  const pay_type_list = computed(() =>
    pay.unpaid.value ? pay.order.value!.pay_type_list : (order.value?.pay_type_list ?? []),
  )
  // An order that exists is only paid: its goods may have left the cart by now.
  if (pay.unpaid.value) {
    inputs.payment = pay.order.value!.payment
    state.value = 'loaded'
  } else void getOrderData()

  const show_payment = ref(false)

  async function onOrderSubmit() {
    const entered = { ...inputs, address: address.value }
    if (!pay.unpaid.value) {
      const problem = deliveryProblem(entered, !!order.value!.mch_list.length)
      if (problem) return $toast(problem)
      // A step order doesn't show its form.
      if (isOn(inputs.form.is_form) && order.value!.list.length && prize !== 'step') {
        fillTimes(inputs.form.list ?? [], new Date())
        const missing = formProblem(inputs.form)
        if (missing) return $alert(missing)
      }
    }
    if (inputs.payment === -1 && (!prize || fee.value > 0)) return void (show_payment.value = true)
    // Of an order that exists only the way of paying is read.
    const form = order.value
      ? submitForm(order.value, entered, ids)
      : { payment: inputs.payment, use_integral: 1 }
    await pay.submit(form, price.value, pay_type_list.value)
  }

  return {
    state,
    prize,
    order,
    inputs,
    address,
    goToAddress,
    due,
    stopped,
    is_area,
    show_payment,
    show_coupon_picker: ref(false),
    show_shop: ref(false),
    pay_type_list,
    pay,
    getOrderData,
    onOrderSubmit,
  }
}
