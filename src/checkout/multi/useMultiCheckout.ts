import { computed, ref, shallowRef } from 'vue'
import { mallOrder } from '@/order/mallOrder'
import { payTypesOf, payTypeText } from '@/pay/payTypes'
import { ApiTable } from '@/shell/api'
import type {
  MerchantBlock,
  OrderPreview,
  OrderRequest,
  OrderSubmitForm,
  PayType,
  PointsRule,
  SendType,
  UserCoupon,
} from '@/shell/api/records/checkout'
import type { Address } from '@/shell/api/records/common'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { config } from '@/shell/config'
import { $alert, $toast, wordsOf } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { useStore } from '@/shell/store'
import { listFrom } from '@/shell/texts/jsonText'
import { numberOf, yuan } from '@/shell/texts/money'
import { listOf, sameId } from '@/shell/utils'
import { addressFields, decidedOf } from '../decided'
import { getPrice } from '../prices'
import { useCheckoutAddress } from '../useCheckoutAddress'
import { useCheckoutPay } from '../useCheckoutPay'
import { keepInputs, prepareBlock } from './blocks'
import { chosenWay } from './delivery'
import { useShopChoice } from './useShopChoice'

/** In what the two checkouts for several merchants differ. */
interface CheckoutRules {
  /** Sent with the preview, beside what both send or in its place. */
  preview?: { is_open_offline: number; address_id: '' }
  /** The additional amounts of the blocks count. */
  extra: boolean
  /** Whether the shop chosen in the mall is where the order is collected; by default it always is. */
  collectedThere?: (blocks: MerchantBlock[]) => boolean
  /** Sets the way of delivery that a block begins with: the one that the buyer had `chosen` before, if any. */
  begin?: (block: MerchantBlock, address: Address | null, chosen?: SendType) => void
  /** The only way of paying needs no choice. */
  choosesOnlyPayType?: boolean
  /** What stops the order, in words. */
  problem: (blocks: MerchantBlock[], address: Address | null) => string
  form: (blocks: MerchantBlock[], address: Address | null) => Partial<OrderSubmitForm>
}

/** A checkout for an order that may span several merchants: one priced block for each. */
export function useMultiCheckout(rules: CheckoutRules) {
  const { query, setPageTitle } = useScreen()
  const { leave, goOn } = useWayOut()
  const store = useStore()
  setPageTitle('订单提交')

  const asked = (listFrom(query.value.mch_list) ?? []) as OrderRequest[]
  const room_id = query.value.live_room ?? 0
  const { state, load } = useLoader()
  const mch_list = ref<MerchantBlock[]>([])
  const pay_type_list = shallowRef<PayType[]>([])
  const pay_type = ref(store.pay_type)
  const integral = shallowRef<PointsRule | null>()
  const integral_radio = ref(true)

  const pay = useCheckoutPay(mallOrder, { refused: () => getOrderData() })
  const { address, address_id, goToAddress } = useCheckoutAddress(() => getOrderData($toast))

  /** Whether a block has a row for points. Without any row none are spent. */
  const hasPoints = ({ integral: rule }: MerchantBlock) =>
    numberOf(rule?.forehead_integral) > 0 && numberOf(integral.value?.forehead_integral) > 0
  const points = computed(() => integral_radio.value && mch_list.value.some(hasPoints))
  const price = computed(() => getPrice(mch_list.value, { points: points.value, extra: rules.extra }))
  /** In cents. An order that exists costs what the mall said. */
  const due = computed(() => pay.due.value ?? price.value.new_total_price)

  /** Prices the order; what was entered stays. A refusal leaves the checkout, unless `refused` deals with it. */
  const getOrderData = (refused?: (msg: string) => void) =>
    load(
      () =>
        request(
          ApiTable.order.mch_preview,
          { address_id: address_id.value, ...config.position, mch_list: asked, ...rules.preview },
          {
            loading: state.value === 'loaded',
            refused: (answer) =>
              refused ? refused(wordsOf(answer)) : leave({ title: '提示', content: wordsOf(answer) }),
          },
        ),
      ({ data }) => take(data),
      !!refused,
    )

  function take(data: OrderPreview) {
    address.value = data.address?.id ? data.address : null
    pay_type_list.value = payTypesOf(data)
    const [only, another] = pay_type_list.value
    if (rules.choosesOnlyPayType && pay_type.value === -1 && only && !another)
      onPayTypeClick(Number(only.payment))
    integral.value = data.integral

    const before = mch_list.value
    const blocks = listOf(data.mch_list)
    const shop = rules.collectedThere?.(blocks) === false ? null : store.shop_info
    mch_list.value = blocks.map((block) => prepareBlock(block, shop))
    for (const block of mch_list.value) {
      const earlier = before.find(({ mch_id }) => sameId(mch_id, block.mch_id))
      if (earlier) keepInputs(block, earlier)
      rules.begin?.(block, address.value, earlier && chosenWay(earlier))
    }
  }

  const show_pay_type = ref(false)
  function onPayTypeClick(payment: number) {
    pay_type.value = payment
    store.setPayType(payment)
  }

  const show_coupon_picker = ref(false)
  /** The block whose coupons are listed. */
  const couponBlock = ref<MerchantBlock>()
  function showCouponPicker(block: MerchantBlock) {
    couponBlock.value = block
    show_coupon_picker.value = true
  }
  function pickCoupon(coupon?: UserCoupon) {
    // A coupon can be used once: it leaves the block that had it before.
    for (const block of mch_list.value)
      if (coupon && block.picker_coupon && sameId(block.picker_coupon.user_coupon_id, coupon.user_coupon_id))
        block.picker_coupon = false
    couponBlock.value!.picker_coupon = coupon ?? false
  }

  // An order that exists is only paid: its goods may have left the cart by now.
  if (pay.unpaid.value) {
    pay_type.value = pay.order.value!.payment
    state.value = 'loaded'
  } else if (!asked.length) void goOn({ name: 'Home' })
  else if (!pay.isOver) void getOrderData()

  async function onOrderSubmit() {
    const problem = pay.unpaid.value ? '' : rules.problem(mch_list.value, address.value)
    if (problem) return $alert({ title: '提示', content: problem })
    if (pay_type.value === -1) return void (show_pay_type.value = true)
    const choice = { use_integral: points.value ? 1 : 2, payment: pay_type.value }
    // Of an order that exists only the way of paying is read.
    const form = pay.unpaid.value
      ? choice
      : {
          ...rules.form(mch_list.value, address.value),
          mch_list: mch_list.value,
          live_room: room_id,
          ...choice,
        }
    const decided = mch_list.value.map(({ waimai, offline_name: name, offline_mobile: mobile, ...block }) => [
      waimai,
      decidedOf({ ...block, name, mobile }),
    ])
    await pay.submit(form, due.value, pay_type_list.value, [addressFields(address.value), decided])
  }

  return {
    state,
    address,
    goToAddress,
    mch_list,
    pay_type_list: computed(() => (pay.unpaid.value ? pay.ways.value : pay_type_list.value)),
    pay_type,
    pay_type_text: computed(() => payTypeText(pay_type.value)),
    show_pay_type,
    onPayTypeClick,
    integral,
    integral_radio,
    hasPoints,
    new_total_price: computed(() => yuan(due.value)),
    offer_rule: computed(() => price.value.offer_rule),
    is_area: computed(() => price.value.is_area),
    show_coupon_picker,
    couponBlock,
    showCouponPicker,
    pickCoupon,
    ...useShopChoice(mch_list),
    pay,
    getOrderData,
    onOrderSubmit,
  }
}

export type MultiCheckout = ReturnType<typeof useMultiCheckout>
