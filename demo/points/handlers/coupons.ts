/*
 * Lets members trade points, and for some coupons money too, for coupons, and lists what they have
 * traded for. Each request finds its coupon by offered, passes check and ends in exchange, which
 * takes the points, lowers the stock and stores the owned coupon. Where money is due, exchange
 * waits in a callback until the payment is made. The paid field written there is what later marks
 * a coupon as exchanged, both for the limit and for the list.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { scopeNames } from '../../mall/handlers/coupons'
import { ownCoupon, templateOf, type Coupon } from '../../mall/state/coupons'
import { balanceOf, move } from '../../mall/state/ledger'
import { preparePayment } from '../../mall/state/payments'

/** The coupons of a kind that the visitor has given points for. */
export const exchangedBy = ({ mall, visitor }: Call, id: number) =>
  mall.state.ownedCoupons.filter(
    ({ coupon_id, member_id, paid }) => coupon_id === id && member_id === visitor?.id && paid,
  )

/**
 * Only coupons with a cost can be exchanged, so the id of an ordinary one is refused like an
 * unknown id. The cast tells the type checker what the search has just ensured.
 */
function offered({ mall }: Call, id: string) {
  const coupon = mall.state.coupons.find((each) => each.id === Number(id) && each.cost)
  if (!coupon) throw new Refusal('优惠券不存在')
  return coupon as Coupon & Required<Pick<Coupon, 'cost'>>
}

/**
 * Changes nothing, so it can run before a payment is prepared and again inside exchange.
 */
function check(call: Call, { id, cost, left, limit }: ReturnType<typeof offered>) {
  if (cost.integral > balanceOf(call.mall.state, 'integral', call.member.id)) throw new Refusal('积分不足')
  if (!left) throw new Refusal('优惠券已兑完')
  if (exchangedBy(call, id).length >= limit) throw new Refusal('兑换次数已达上限')
}

function exchange(call: Call, coupon: ReturnType<typeof offered>) {
  const { state } = call.mall
  const { id: owner } = call.member
  check(call, coupon)
  const { integral } = coupon.cost
  // The check has to come before this line, or a refusal for stock or limit would leave the points
  // already taken.
  move(state, { purse: 'integral', owner, amount: -integral, kind: 'exchange', text: `兑换${coupon.name}` })
  coupon.left -= 1
  const owned = ownCoupon(coupon, owner, state.newId(), state.now())
  // The cost is copied with the time, so a later change of the coupon's cost leaves this record as
  // it was.
  state.ownedCoupons.push({ ...owned, paid: { ...coupon.cost, time: state.now() } })
}

/** Somebody may have paid for the last one a moment earlier: then the money goes back the way it came. */
function exchangeIfPossible(...wanted: Parameters<typeof exchange>) {
  try {
    exchange(...wanted)
  } catch (refusal) {
    if (!(refusal instanceof Refusal)) throw refusal
  }
}

/**
 * Takes a day such as 2026-03-05 and gives its last second in China, 15:59:59 UTC, as whole
 * seconds.
 */
const inSeconds = (day: string) => Math.floor(Date.parse(`${day}T23:59:59+08:00`) / 1000)

export const pointsCoupons: Handlers<typeof ApiTable> = {
  integral: {
    coupon_info({ coupon_id }, call) {
      const coupon = offered(call, coupon_id)
      const exchange_num = exchangedBy(call, coupon.id).length
      return {
        coupon: {
          ...templateOf(coupon, exchange_num),
          integral: coupon.cost.integral,
          price: coupon.cost.price / 100,
          total_num: coupon.left,
          user_num: coupon.limit,
          exchange_num,
        },
        info: scopeNames(call.mall.state, coupon),
      }
    },
    exchange_coupon({ id, type }, call) {
      const coupon = offered(call, id)
      const { price } = coupon.cost
      if (Number(type) === 2) {
        check(call, coupon)
        return preparePayment(call.mall.state, price / 100, () => exchangeIfPossible(call, coupon))
      }
      // A coupon that also costs money gets past here only with type 2, through the payment above.
      if (price) throw new Refusal('该优惠券需要支付后兑换')
      // This calls the function above; the handler of the same name below is not in scope by its
      // bare name.
      exchange(call, coupon)
      return new Reply(null, { msg: '兑换成功' })
    },

    // Coupons and orders are both sorted newest first. The filter makes a new array each time, so
    // sorting leaves the order in the state alone.
    exchange(_, { mall: { state }, member }) {
      const coupon = state.ownedCoupons
        .filter(({ member_id, paid }) => member_id === member.id && paid)
        .sort((a, b) => b.paid!.time - a.paid!.time)
        .map(({ coupon_id, paid, used, end_time }) => {
          const { name, min_price } = state.coupons.find((each) => each.id === coupon_id)!
          return {
            coupon: { name, min_price: min_price / 100 },
            integral: paid!.integral,
            price: paid!.price / 100,
            is_use: Number(used),
            end_time: inSeconds(end_time),
          }
        })
      const goods = state.orders
        .filter(({ member_id, kind, is_cancel }) => member_id === member.id && kind === 'IN' && !is_cancel)
        .sort((a, b) => b.added_at - a.added_at)
        .map(({ id, lines: [line], points, pay_price }) => ({
          goods_pic: line!.pic,
          name: line!.name,
          integral: points,
          price: pay_price / 100,
          order: { id },
        }))
      return { list: [{ coupon, goods }] }
    },
  },
}
