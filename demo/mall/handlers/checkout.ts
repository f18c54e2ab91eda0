/*
 * Previews checkouts and turns them into orders. Three kinds come through `submit`: single goods
 * when `goods_info` is sent, payment at the counter, and blocks of goods by merchant. Each is
 * first made into drafts, which change nothing yet, then checked, and then stored by `made`.
 * Prizes take their own way through `claim`, which ends in `made` as well.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { OrderMade, PointsRule } from '../../../src/shell/api/records/checkout'
import { Refusal, type Call, type Handlers } from '../answer'
import { bookOf } from '../state/addresses'
import { draftBlocks, priceBlocks, type Buyer } from '../state/blocks'
import {
  counterBlock,
  counterCoupons,
  counterGoods,
  counterPayTypes,
  draftCounter,
  isCounter,
} from '../state/counter'
import { here } from '../state/merchants'
import { amountOf, makeOrders, payOrders, type OrderDraft } from '../state/orders'
import { checkOffered, payTypesFor } from '../state/payWays'
import { isClaimed, type Prize } from '../state/prizes'
import { draftSingle, previewSingle, type SingleForm } from '../state/singleOrder'

/** The wanted address of the member's book, or their default one. */
export function addressFor({ mall, member }: Call, address_id?: string) {
  const own = bookOf(mall.state, member.id)
  // A missing id becomes NaN, which equals nothing, so the default address is used.
  return own.find(({ id }) => id === Number(address_id)) ?? own.find(({ is_default }) => is_default)
}

interface SentPlace {
  address_id?: string
  longitude?: string
  latitude?: string
  is_open_offline?: string
}
/**
 * A coordinate that is missing, not a number or 0 falls back to that of `here`.
 */
const buyerOf = (call: Call, sent: SentPlace): Buyer => ({
  member: call.member,
  point: {
    longitude: Number(sent.longitude) || here.longitude,
    latitude: Number(sent.latitude) || here.latitude,
  },
  address: addressFor(call, sent.address_id),
  inShop: sent.is_open_offline === '1',
})

/**
 * Values are made numbers before adding, or texts would be joined. Without any rules the sums are
 * 0 and `integration` is undefined.
 */
const together = (rules: PointsRule[]): PointsRule => ({
  forehead_integral: rules.reduce((sum, rule) => sum + Number(rule.forehead_integral), 0),
  forehead: rules.reduce((sum, rule) => sum + Number(rule.forehead), 0),
  integration: rules[0]?.integration,
})

/**
 * Needs at least one draft, since the answer names the first order. When nothing is due the orders
 * are paid at once. Amounts are in hundredths until `p_price`: 1990 is answered as 19.9.
 */
export function made({ mall: { state } }: Call, drafts: OrderDraft[]): OrderMade {
  const orders = makeOrders(state, drafts)
  const due = amountOf(orders)
  if (!due) payOrders(state, orders, 3)
  return { order_id: orders[0]!.id, order_id_list: orders.map(({ id }) => id), p_price: due / 100 }
}

/** A submission that comes again has the same key: nobody has seen the answer to the first one, which comes now. */
export function once<Result>(
  { mall: { state }, visitor }: Call,
  submit_key: string | undefined,
  submit: () => Result,
): Result {
  if (!submit_key) return submit()
  // The member's id is part of the key, so equal keys from two members stay apart.
  const key = `${visitor?.id} ${submit_key}`
  // A submission that throws stores nothing, so the same key can be tried again.
  if (!state.submissions.has(key)) state.submissions.set(key, submit())
  return state.submissions.get(key) as Result
}

/** The parcel goes where the checkout said, or nowhere. */
export function chosenAddress(call: Call, address_id?: string) {
  const address = addressFor(call, address_id)
  // `addressFor` falls back to the default address. If 7 was asked for and 3 comes back, the order
  // is refused instead of going to the wrong place. A missing id or "0" accepts the default.
  if (Number(address_id) && address?.id !== Number(address_id))
    throw new Refusal('收货地址已失效，请重新选择')
  return address
}

const goodsOf = ({ mall }: Call, drafts: OrderDraft[]) =>
  mall.state.goods.filter(({ id }) =>
    drafts.some(({ lines }) => lines.some(({ goods_id }) => goods_id === id)),
  )

export type SentForm = SingleForm & { payment?: string; address_id?: string }

/** Orders a prize: the winner pays nothing but the parcel. */
function claim(
  call: Call,
  game: Prize['game'],
  sent: SentForm & Partial<Record<`${Prize['game']}_id`, string>>,
) {
  const { state } = call.mall
  const { prizes, stepCoins } = state
  // The field is named after the game: `pond` reads `pond_id`.
  const prize = prizes.find(({ id }) => id === Number(sent[`${game}_id`]))
  // A prize without a member can be claimed by anybody, any other only by its winner.
  const mine = prize?.game === game && (!prize.member_id || prize.member_id === call.member.id)
  if (!mine || isClaimed(state, prize)) throw new Refusal('奖品不存在或已领取')
  // Having 300 coins for a prize of 500 leaves -200 and is refused before anything is ordered.
  const coins = (stepCoins.get(call.member.id) ?? 0) - prize.coins
  if (coins < 0) throw new Refusal('步数币不足')

  const buyer = { member: call.member, address: chosenAddress(call, sent.address_id) }
  // The form comes from the app, so the draft is compared with the prize: one order, these goods,
  // no more than one of them, and no specification that the prize doesn't have.
  const drafts = draftSingle(state, buyer, sent, call.store_id, prize)
  if (
    drafts.length !== 1 ||
    drafts[0]!.lines.some(
      ({ goods_id, attr_ids, num }) =>
        goods_id !== prize.goods_id || num > 1 || attr_ids.some((id) => !prize.attr_ids.includes(id)),
    )
  )
    throw new Refusal('奖品不存在或已领取')
  // What is left to pay needs a way of paying that is offered; with nothing due the choice doesn't
  // matter.
  if (drafts[0]!.pay_price) checkOffered(payTypesFor(goodsOf(call, drafts)), sent.payment)
  // Coins are taken and the prize is marked only after this, so a failure while ordering costs the
  // member nothing.
  const answer = made(call, drafts)
  // What is had for steps can be had again.
  if (!prize.coins) prize.order_id = Number(answer.order_id)
  stepCoins.set(call.member.id, coins)
  return answer
}

const claimed = (game: Prize['game']) => ({
  submit: (sent: object, call: Call) => claim(call, game, sent as SentForm),
})

type SentOrder = SentForm & SentPlace & { mch_list: string; live_room?: string; payment: string }

/** One entry takes the orders of all checkouts; what they send tells them apart. */
function submit(call: Call, sent: SentOrder) {
  const { state } = call.mall
  const { member, store_id } = call
  // The counter returns early: nothing is delivered, so no address is chosen, and the payment is
  // not checked here.
  if (sent.goods_info === undefined && isCounter(sent.mch_list))
    return made(call, [draftCounter(state, member, { ...sent, store_id })])

  // Replaces the address from `buyerOf` below, which would quietly fall back to the default one.
  const address = chosenAddress(call, sent.address_id)
  const drafts =
    sent.goods_info !== undefined
      ? draftSingle(state, { member, address }, sent, store_id)
      : draftBlocks(
          state,
          { ...buyerOf(call, sent), address },
          {
            mch_list: sent.mch_list,
            points: sent.use_integral === '1',
            live_room: Number(sent.live_room) || 0,
            store_id,
          },
        )
  // Has to come before `made`, so that a refused way of paying leaves no orders behind.
  checkOffered(payTypesFor(goodsOf(call, drafts)), sent.payment)
  return made(call, drafts)
}

export const checkout: Handlers<typeof ApiTable> = {
  order: {
    mch_preview(sent, call) {
      const { state } = call.mall
      if (isCounter(sent.mch_list))
        return { pay_type_list: [], mch_list: [counterBlock(state, sent.mch_list)] }
      const buyer = buyerOf(call, sent)
      const priced = priceBlocks(state, buyer, sent.mch_list)
      // The ways of paying are worked out from the goods of all blocks together, and the blocks'
      // points rules are added up into one.
      return {
        address: buyer.address,
        pay_type_list: payTypesFor(priced.flatMap(({ wanted }) => wanted.map(({ goods }) => goods))),
        integral: together(priced.map(({ block }) => block.integral!)),
        mch_list: priced.map(({ block }) => block),
      }
    },
    new_submit_preview(sent, call) {
      // Without a `step_id` no prize is found and this is a preview of ordinary goods.
      const step = call.mall.state.prizes.find(({ id }) => id === Number(sent.step_id))
      const buyer = { member: call.member, address: addressFor(call, sent.address_id) }
      return previewSingle(call.mall.state, buyer, sent, step)
    },

    new_submit: (sent, call) => submit(call, sent as unknown as SentOrder),
  },

  pond: claimed('pond'),
  scratch: claimed('scratch'),
  lottery: claimed('lottery'),
  step: claimed('step'),

  facepay: {
    mch({ mch_id }, { mall }) {
      const mch = mall.state.merchants.find(({ id }) => id === Number(mch_id))
      if (!mch) throw new Refusal('商家不存在')
      return { mch }
    },
    get_coupon: ({ price }, { mall, member }) => ({
      pay_type_list: counterPayTypes,
      coupon_list: counterCoupons(mall.state, member, price),
      goods_id: counterGoods,
    }),
  },
}
