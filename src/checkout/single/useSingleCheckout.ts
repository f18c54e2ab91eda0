import { computed, reactive, ref } from 'vue'
import { useWayOut } from '@/order/useWayOut'
import type { KindWord } from '@/pay/orderKinds'
import { ApiTable } from '@/shell/api'
import type { SinglePreview, UserCoupon } from '@/shell/api/checkoutRecords'
import { $alert, $toast } from '@/shell/feedback'
import { request } from '@/shell/http'
import { cents, yuan } from '@/shell/money'
import { useScreen } from '@/shell/screens'
import { isOn } from '@/shell/utils'
import { listFrom } from '../jsonText'
import { fillTimes, formProblem } from '../orderForm'
import { singlePrice } from '../prices'
import { useCheckoutAddress } from '../useCheckoutAddress'
import { useCheckoutPay } from '../useCheckoutPay'
import { deliveryProblem, games, submitForm, type Game, type SingleInputs } from './rules'

/** A checkout for one order that the mall prices as a whole; prizes and step exchanges cost only their parcel. */
export function useSingleCheckout() {
  const { query, setPageTitle } = useScreen()
  const { leave } = useWayOut()
  setPageTitle('结算')

  const ids = Object.fromEntries(
    games.map((game) => [`${game}_id`, query.value[`${game}_id`] ?? false]),
  ) as Record<`${Game}_id`, string | false>
  /** The game that the order is a prize of. */
  const prize = games.find((game) => ids[`${game}_id`])

  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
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

  const { paying, orderMade, unpaid, stayed, submit } = useCheckoutPay(
    ({ how, way }) => how === 'paid' && hasCards.value && (way === 'balance' || way === 'covered'),
  )
  const { address, address_id, goToAddress } = useCheckoutAddress(() => orderMade.value || getOrderData())

  const hasCards = computed(() => !!order.value?.goods_card_list?.length)
  /** What the parcel costs. */
  const fee = computed(() => (inputs.offline ? 0 : cents(order.value?.express_price)))
  const new_total_price = computed(() => {
    if (!order.value) return ''
    const { picker_coupon, offline } = inputs
    return yuan(singlePrice({ ...order.value, own: !!order.value.list.length, picker_coupon, offline }))
  })
  const stopped = computed(() => {
    const rule = order.value?.offer_rule
    return !prize && !inputs.offline && isOn(rule?.is_allowed) ? rule!.msg : undefined
  })
  const is_area = computed(() => !inputs.offline && isOn(order.value?.is_area))

  async function getOrderData() {
    const { cart_list, cart_id_list, mch_list, goods_info, bargain_order_id, step_id } = query.value
    const answer = await request(
      ApiTable.order.new_submit_preview,
      {
        address_id: address_id.value,
        longitude: '',
        latitude: '',
        cart_list,
        cart_id_list: listFrom(cart_id_list),
        mch_list: listFrom(mch_list),
        goods_info,
        bargain_order_id,
        step_id,
      },
      {
        lost: () => (state.value = 'failed'),
        refused: ({ msg }) => leave({ title: '提示', content: msg, btnText: '返回' }),
      },
    )
    if (!answer) return
    take(answer.data)
    state.value = 'loaded'
  }

  /** Shows what the mall answered; what the buyer had entered stays as far as it still fits. */
  function take(data: SinglePreview) {
    const before = order.value
    const { shop_list, pay_type_list } = data
    const same = <Row>(list: Row[], fits: (row: Row) => boolean) => (before ? list.find(fits) : undefined)
    address.value = data.address ?? null
    inputs.offline = Number(data.send_type) === 2 ? 1 : 0
    inputs.shop =
      same(shop_list, ({ id }) => id === inputs.shop?.id) ??
      data.is_shop ??
      (shop_list.length === 1 ? shop_list[0] : null)
    inputs.name ||= data.address?.name ?? ''
    inputs.mobile ||= data.address?.mobile ?? ''
    const payType = same(pay_type_list, ({ payment }) => Number(payment) === inputs.payment)
    const onlyType = pay_type_list.length === 1 ? pay_type_list[0] : undefined
    inputs.payment = Number((payType ?? onlyType)?.payment ?? -1)
    const { picker_coupon } = inputs
    inputs.picker_coupon =
      picker_coupon &&
      same(data.coupon_list, ({ user_coupon_id }) => user_coupon_id === picker_coupon.user_coupon_id)
    if (!before) inputs.form = data.form ?? { is_form: 0 }
    for (const share of data.mch_list)
      share.content = before?.mch_list.find(({ id }) => id === share.id)?.content
    order.value = data
  }
  void getOrderData()

  const show_coupon_picker = ref(false)
  function pickCoupon(coupon?: UserCoupon) {
    inputs.picker_coupon = coupon ?? false
    show_coupon_picker.value = false
  }
  const show_payment = ref(false)
  function payPicker(payment: number) {
    inputs.payment = payment
    show_payment.value = false
  }
  const show_shop = ref(false)

  async function onOrderSubmit() {
    const entered = { ...inputs, address: address.value }
    if (!orderMade.value) {
      const problem = deliveryProblem(entered)
      if (problem) return $toast(problem)
      // A step order doesn't show its form.
      if (isOn(inputs.form.is_form) && order.value!.list.length && prize !== 'step') {
        fillTimes(inputs.form.list ?? [], new Date())
        const missing = formProblem(inputs.form)
        if (missing) return $alert(missing)
      }
    }
    if (inputs.payment === -1 && (!prize || fee.value > 0)) return void (show_payment.value = true)
    const kind: KindWord = prize ?? 's'
    await submit(submitForm(order.value!, entered, ids), kind)
  }

  return {
    state,
    prize,
    order,
    inputs,
    address,
    goToAddress,
    fee: computed(() => yuan(fee.value)),
    new_total_price,
    stopped,
    is_area,
    show_coupon_picker,
    pickCoupon,
    show_payment,
    payPicker,
    show_shop,
    paying,
    unpaid,
    stayed,
    getOrderData,
    onOrderSubmit,
  }
}
