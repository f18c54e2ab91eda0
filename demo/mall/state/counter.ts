/*
 * Handles an order in which the buyer types an amount instead of choosing goods. `isCounter`
 * recognises such a request by its goods id, `counterBlock` describes it for display, and
 * `draftCounter` turns it into an order draft. Amounts arrive in yuan and are reckoned in cents;
 * the coupon lookup takes yuan again.
 */
import type { State } from '.'
import type { MerchantBlock, PayType } from '../../../src/shell/api/records/checkout'
import { atLeastOneCent, cents } from '../../../src/shell/texts/money'
import { Refusal } from '../answer'
import { listOf } from '../json'
import { usableCoupons } from './basket'
import { sellerOf } from './merchants'
import type { OrderDraft } from './orders'
import type { Member } from './people'

/** Paying an amount at a shop's counter: the order of a goods that nobody hands over. */
export const counterGoods = 90001

export const counterPayTypes: Pick<PayType, 'name'>[] = ['微信支付', '余额支付', '线下支付'].map((name) => ({
  name,
}))
const payments = [0, 3, 1]

/**
 * Poses the payment as one piece of a goods without categories, so that the usual coupon rules can
 * judge it.
 */
export const counterCoupons = (state: State, member: Member, price: unknown) =>
  usableCoupons(state, member, [
    {
      goods_id: counterGoods,
      goods_name: '到店付款',
      goods_pic: '',
      attr_list: [],
      num: 1,
      price: cents(price) / 100,
      cat_id: [],
    },
  ])

/** True for an order request of such a payment, as the screen sends it for a preview and for the order. */
export const isCounter = (mch_list: string) =>
  listOf(listOf(mch_list)[0]?.goods_list).some(({ goods_id }) => Number(goods_id) === counterGoods)

/**
 * Needs a first entry in `mch_list`, which `isCounter` has established when it returns true. The
 * prices stay 0 because the typed amount isn't read here.
 */
export function counterBlock(state: State, mch_list: string): MerchantBlock {
  const mch_id = Number(listOf(mch_list)[0]!.mch_id)
  return {
    mch_id,
    name: sellerOf(state, mch_id),
    goods_list: [
      {
        goods_id: counterGoods,
        goods_name: '到店付款',
        goods_pic: '/pictures/money-bag.svg',
        attr_list: [],
        num: 1,
        price: 0,
      },
    ],
    total_price: 0,
    level_price: 0,
    express_price: 0,
  }
}

/** The one order whose amount the buyer types. */
export function draftCounter(
  state: State,
  member: Member,
  sent: { mch_list: string; payment: string; store_id: number },
): OrderDraft {
  const [block] = listOf(sent.mch_list) as [Record<string, unknown>]
  const price = cents(block.total_price)
  if (price < 1) throw new Refusal('请先输入金额')
  if (!payments.includes(Number(sent.payment))) throw new Refusal('请选择有效的支付方式')
  const { user_coupon_id } = (block.picker_coupon || {}) as { user_coupon_id?: unknown }
  // The request only names a coupon; what it takes off comes from the member's usable ones, looked
  // up again for this amount.
  const coupon = counterCoupons(state, member, price / 100).find(
    (each) => each.user_coupon_id === Number(user_coupon_id),
  )
  // A coupon that no longer applies stops the order, rather than charging the full price unasked.
  // No id, or 0, means none was chosen.
  if (user_coupon_id && !coupon) throw new Refusal('优惠券已失效')
  const pay_price = atLeastOneCent(price - cents(coupon?.sub_price))
  const mch_id = Number(block.mch_id)
  // `coupon_price` is the difference actually taken off, so it and `pay_price` add up to
  // `goods_price`: 50 yuan with a 10 yuan coupon gives 5000, 1000 and 4000.
  return {
    member_id: member.id,
    store_id: sent.store_id,
    mch_id,
    type: 6,
    lines: [
      {
        id: state.newId(),
        goods_id: 0,
        attr_ids: [],
        name: `到店付款·${sellerOf(state, mch_id)}`,
        pic: '/pictures/money-bag.svg',
        attr_list: [],
        num: 1,
        price,
        original_price: price,
        give: 0,
      },
    ],
    goods_price: price,
    coupon_price: price - pay_price,
    pay_price,
    user_coupon_id: Number(coupon?.user_coupon_id ?? 0),
    delivery: 'shop',
    name: member.nickname,
    mobile: member.mobile,
    content: String(block.content ?? ''),
  }
}
