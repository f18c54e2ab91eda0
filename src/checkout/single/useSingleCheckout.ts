import { computed, reactive, ref, shallowRef, type Ref } from 'vue'
import type { PayForm, PayKind, PayOutcome } from '@/pay/kind'
import { ALIPAY, payTypesOf, payTypeText, WECHAT } from '@/pay/payTypes'
import type { Answer, Listed, Numeric } from '@/shell/api/entry'
import type {
  CustomForm,
  OrderMade,
  PayType,
  PickupPoint,
  SendType,
  UserCoupon,
} from '@/shell/api/records/checkout'
import type { Address } from '@/shell/api/records/common'
import type { RequestOptions } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { $toast, wordsOf } from '@/shell/screens/feedback'
import { goBack, useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { cents } from '@/shell/texts/money'
import { isMobile, listOf, mobileDigits, sameId } from '@/shell/utils'
import { addressFields, decidedOf } from '../decided'
import { useCheckoutAddress } from '../useCheckoutAddress'
import { useCheckoutPay, type CheckoutPay } from '../useCheckoutPay'

/** What every preview of one order tells, whatever is sold. */
interface PricedOrder {
  address?: Address | null
  shop_list?: Listed<PickupPoint>
  /** The shop to begin with. */
  is_shop?: PickupPoint | null
  /** Without it the kind has one way of paying, and the buyer isn't asked. */
  pay_type_list?: Listed<PayType>
  coupon_list?: Listed<UserCoupon>
  express_price?: Numeric
  /** A list of ways lets the buyer choose; of single values 1 is sent and 2 collected in a shop. */
  send_type?: Listed<SendType> | Numeric
  /** Who might collect it, where that isn't the consignee. */
  name?: string
  mobile?: string
  form?: CustomForm | null
  /** Goods of merchants, which are sent in any case, with the buyer's remarks. */
  mch_list?: { content?: string }[]
}

/** What the buyer has entered. */
export interface SingleInputs {
  /** 1: collected in a shop. */
  offline: number
  shop?: Partial<PickupPoint> | null
  name: string
  mobile: string
  content: string
  form: CustomForm
  picker_coupon?: UserCoupon
  /** Points are spent where they take something off. */
  points: boolean
  /** The code of the way of paying, -1 before one was chosen. */
  payment: number
}
/** The same with the address, as an order is made from it. */
export type Entered = SingleInputs & { address: Address | null }

/** What kinds of orders want differently about their delivery. */
interface DeliveryRules {
  /** Something is sent also where the order's own goods are collected. */
  parcels?: boolean
  isPhone?: (typed: string) => boolean
  /** Told while no shop is chosen. */
  noShop?: string
  /** Told while nobody is named who collects it. */
  noName?: string
}

/** The first thing that is missing about the delivery, in words. */
export function deliveryProblem(
  { offline, address, shop, name, mobile }: Entered,
  {
    parcels,
    isPhone = (typed) => isMobile(mobileDigits(typed)),
    noShop = '请选择门店',
    noName = '请输入联系人',
  }: DeliveryRules = {},
) {
  if ((!offline || parcels) && !address?.id) return '请选择收货地址'
  if (!offline) return ''
  if (!shop?.id) return noShop
  if (!name) return noName
  if (!mobile) return '请输入联系电话'
  return isPhone(mobile) ? '' : '手机号格式不正确'
}

/** What a kind of order settles about its checkout; all the rest is the same for all. */
interface SingleRules<
  Order extends PricedOrder,
  Form extends PayForm,
  Made extends OrderMade | null,
  Extra = object,
> {
  kind: PayKind<Form, Made, Extra>
  title: string
  /** Asks the mall to price the order for an address, which is empty for the buyer's usual one. */
  preview: (address_id: Numeric, options: RequestOptions) => Promise<Answer<Order> | undefined>
  /** What is to be paid, in cents. */
  due: (order: Order, inputs: SingleInputs) => number
  /** The order as it is posted; of one that exists already only the way of paying is read. */
  form: (order: Order | undefined, entered: Entered) => Form
  /** Tells what is still missing, and gives whether anything is. By default that is what the delivery needs. */
  ready?: (order: Order, entered: Entered) => boolean | Promise<boolean>
  delivery?: DeliveryRules
  /** Asks once more what a chosen way means, as "线上支付" may be either channel; nothing keeps the old one. */
  choose?: (payment: number) => Promise<number | undefined> | number
  /** Which payments the checkout itself goes on from. */
  stays?: (outcome: PayOutcome, order?: Order) => boolean
  /** Where the buyer is never asked how to pay; by default only where the preview names no ways. */
  unasked?: (order: Order, inputs: SingleInputs) => boolean
  /** The way of delivery to begin with, unless the preview settles it; 1 is collected in a shop. */
  offline?: number
  /** The shop to begin with, when the mall names none and has this one on its list. */
  shop?: PickupPoint | null
}

/** A checkout for one order that the mall prices as a whole. `SingleCheckout` draws it. */
export function useSingleCheckout<
  Order extends PricedOrder,
  Form extends PayForm,
  Made extends OrderMade | null = OrderMade,
  Extra = object,
>(rules: SingleRules<Order, Form, Made, Extra>) {
  const { choose = (payment) => payment, offline = 0 } = rules
  const { leave } = useWayOut()
  useScreen().setPageTitle(rules.title)

  const { state, load } = useLoader()
  const order = shallowRef() as Ref<Order | undefined>
  const inputs: SingleInputs = reactive({
    offline: 0,
    shop: null,
    name: '',
    mobile: '',
    content: '',
    form: { is_form: 0 },
    picker_coupon: undefined,
    points: true,
    payment: -1,
  })

  const pay = useCheckoutPay(rules.kind, {
    stays: (outcome) => !!rules.stays?.(outcome, order.value),
    // Where it can't be ordered any more, the buyer has just read why.
    refused: () => getOrder({ refused: () => goBack() }, false),
    anew: () => getOrder(),
  })
  const { address, address_id, goToAddress } = useCheckoutAddress(() => getOrder({ refused: 'toast' }))

  /** What the parcel costs. */
  const fee = computed(() => (inputs.offline ? 0 : cents(order.value?.express_price)))
  /** What is to be paid, in cents. An order that exists costs what the mall said. */
  const due = computed(() => pay.due.value ?? (order.value ? rules.due(order.value, inputs) : 0))
  const shop_list = computed(() => listOf(order.value?.shop_list))
  const coupon_list = computed(() => listOf(order.value?.coupon_list))
  /** The ways of delivery, where the buyer has a choice. */
  function waysOf({ send_type }: PricedOrder) {
    const offered = typeof send_type === 'object' ? listOf(send_type) : []
    return (['express', 'shop'] as const).filter((way) => offered.includes(way))
  }
  const ways = computed(() => waysOf(order.value ?? {}))

  /** Prices the order; what was entered stays. A refusal leaves the checkout, unless `options` deal with it. */
  const getOrder = (options?: RequestOptions, keep = !!options) =>
    load(
      () =>
        rules.preview(address_id.value, {
          loading: state.value === 'loaded',
          refused: (answer) => leave({ title: '提示', content: wordsOf(answer), btnText: '返回' }),
          ...options,
        }),
      ({ data }) => take(data),
      keep,
    )

  function offlineFor(data: Order) {
    const offered = waysOf(data).map((way) => Number(way === 'shop'))
    if (!offered.length) return [offline, 0, 1][Number(data.send_type)] ?? offline
    const wanted = order.value ? inputs.offline : offline
    return offered.includes(wanted) ? wanted : offered[0]!
  }

  /** Shows what the mall answered. What the buyer had entered before stays as far as it is still on offer. */
  function take(data: Order) {
    inputs.offline = offlineFor(data)
    if (!order.value) inputs.form = data.form || { is_form: 0 }
    order.value = data
    address.value = data.address?.id ? data.address : null
    const [only, another] = shop_list.value
    const listed = (shop?: { id?: Numeric } | null) => shop_list.value.find(({ id }) => sameId(id, shop?.id))
    const suggested = data.is_shop?.id ? data.is_shop : another ? listed(rules.shop) : only
    inputs.shop = listed(inputs.shop) ?? suggested
    inputs.name ||= data.name || data.address?.name || ''
    inputs.mobile ||= data.mobile || data.address?.mobile || ''
    const pay_types = payTypesOf({ pay_type_list: data.pay_type_list })
    const chosen = pay_types.find(({ payment }) => paysBy(payment, inputs.payment))
    if (!chosen) inputs.payment = Number(pay_types.length === 1 ? pay_types[0]!.payment : -1)
    inputs.picker_coupon = coupon_list.value.find(({ user_coupon_id }) =>
      sameId(user_coupon_id, inputs.picker_coupon?.user_coupon_id),
    )
  }

  /** "线上支付" covers Alipay, too, where the buyer was asked for the channel. */
  const paysBy = (offered: Numeric, chosen: number) =>
    Number(offered) === chosen || (!!rules.choose && Number(offered) === WECHAT && chosen === ALIPAY)
  const pay_text = computed(() => {
    const { payment } = inputs
    return rules.choose && payment === WECHAT ? '线上支付' : payTypeText(payment)
  })
  async function onPayTypeClick(payment: number) {
    inputs.payment = (await choose(payment)) ?? inputs.payment
  }

  const pay_type_list = computed(() =>
    pay.unpaid.value ? pay.ways.value : listOf(order.value?.pay_type_list),
  )
  const show_payment = ref(false)

  // An order that exists is only paid: its goods may have left the cart by now.
  if (pay.unpaid.value) {
    inputs.payment = pay.order.value!.payment
    state.value = 'loaded'
  } else if (!pay.isOver) void getOrder()

  function ready(entered: Entered) {
    if (rules.ready) return rules.ready(order.value!, entered)
    const problem = deliveryProblem(entered, rules.delivery)
    if (problem) $toast(problem)
    return !problem
  }
  async function submit() {
    const entered = { ...inputs, address: address.value }
    if (!pay.unpaid.value && !(await ready(entered))) return
    const unasked = !!order.value && rules.unasked?.(order.value, inputs)
    if (inputs.payment === -1 && !unasked) return void (show_payment.value = true)
    const merchants = order.value?.mch_list ?? []
    const decided = [
      decidedOf(inputs),
      (!inputs.offline || merchants.length) && addressFields(address.value),
      merchants.map(({ content = '' }) => content),
    ]
    await pay.submit(rules.form(order.value, entered), due.value, pay_type_list.value, decided)
  }

  return {
    state,
    order,
    inputs,
    address,
    goToAddress,
    fee,
    due,
    ways,
    shop_list,
    coupon_list,
    pay,
    pay_text,
    pay_type_list,
    show_payment,
    onPayTypeClick,
    getOrder,
    submit,
  }
}
/** The checkout of any kind of order, as `SingleCheckout` draws it. */
export type SingleCheckoutState = Omit<ReturnType<typeof useSingleCheckout>, 'order' | 'pay'> & {
  order: Ref<PricedOrder | undefined>
  pay: CheckoutPay
}
