/*
 * Answers the requests about red envelopes that friends open together: which one the member has
 * open, opening one, looking at one and joining it. The rules of joining, filling up and expiring
 * live in the state module; the code here looks envelopes up, calls those functions and shapes the
 * result. Amounts and users are parallel lists, so a user's position in one is the position of the
 * share in the other.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { Envelope as EnvelopeAnswer } from '../../../../src/shell/api/fxhb'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, Reply, type Call, type Handlers } from '../../../mall/answer'
import { goodsOnSale } from '../../../mall/state/goods'
import {
  currentOf,
  isExpired,
  isFull,
  joinEnvelope,
  openEnvelope,
  takesPart,
  THRESHOLD,
  TOTAL,
  type Envelope,
} from '../state/envelopes'

const rule = [
  '打开红包后，邀请三位好友一起拆。',
  '人数凑齐后，每人得到一张随机金额的优惠券。',
  '没有凑齐的红包会过期，可以重新再开。',
].join('\n')

/**
 * `wanted` comes from the request and may be text, hence Number. What isn't a number becomes NaN,
 * which equals no id, so the result is undefined.
 */
const find = ({ mall }: Call, wanted: unknown) =>
  mall.state.games.envelopes.find(({ id }) => id === Number(wanted))

function sharesOf({ amounts, users }: Envelope) {
  // indexOf takes the first of equal maxima, so one share at most is marked best: with amounts
  // 300, 500, 500 it is the second. Shares that nobody has taken yet become null and keep their
  // place.
  const best = amounts.indexOf(Math.max(...amounts))
  return amounts.map((amount, at) => {
    const user = users[at]
    if (!user) return null
    const { avatar_url, nickname } = user
    return { avatar_url, nickname, price: yuan(amount), is_best: at === best ? 1 : 0 }
  })
}

function view(call: Call, envelope: Envelope): EnvelopeAnswer {
  const { mall, visitor } = call
  const { id, amounts, users, end_time, member_id } = envelope
  // Stays -1 until the envelope is full, for a visitor who isn't signed in and for one without a
  // share; `my_coupon` is null then.
  const share = isFull(envelope) ? users.findIndex((user) => visitor && user.member_id === visitor.id) : -1
  return {
    rule,
    share_title: '我开了个大红包，快来一起拆！',
    share_pic: '/pictures/red-envelope.svg?ground=coral',
    coupon_total_money: TOTAL / 100,
    rest_user_num: amounts.length - users.length,
    rest_time: Math.floor((end_time - mall.state.now()) / 1000),
    hongbao: {
      id,
      is_finish: Number(isFull(envelope)),
      is_expire: Number(isExpired(mall.state, envelope)),
    },
    hongbao_list: sharesOf(envelope),
    is_my_hongbao: Number(member_id === visitor?.id),
    is_join: Number(takesPart(envelope, visitor)),
    my_coupon: share < 0 ? null : { money: yuan(amounts[share]!), min_price: THRESHOLD / 100 },
    goods_list: goodsOnSale(mall.state)
      .filter((goods) => [3, 10, 26, 42].includes(goods.id))
      .map((goods) => ({
        id: goods.id,
        name: goods.name,
        pic_url: goods.pics[0]!,
        price: yuan(goods.price),
        original_price: yuan(goods.original_price),
      })),
  }
}

export const envelopes: Handlers<typeof ApiTable> = {
  fxhb: {
    index(_, { mall, member }) {
      const current = currentOf(mall.state, member)
      return current ? { id: current.id } : { coupon_total_money: TOTAL / 100, rule }
    },
    // Somebody whose envelope is open already gets that one.
    open: (_, { mall, member }) => ({
      id: (currentOf(mall.state, member) ?? openEnvelope(mall.state, member)).id,
    }),
    detail({ id }, call) {
      const envelope = find(call, id)
      if (envelope) return view(call, envelope)
      // A missing envelope is answered with code 1 instead of an exception; `null as never`
      // satisfies the type, as there is no envelope to show.
      return new Reply(null as never, { code: 1, msg: '红包不存在', is_redirect: 1 })
    },
    join({ id }, call) {
      const { mall, member } = call
      const envelope = find(call, id)
      if (!envelope) return new Reply(null, { code: 1, msg: '红包不存在', is_redirect: 0 })
      try {
        joinEnvelope(mall.state, envelope, member)
      } catch (refusal) {
        // A Refusal becomes a message for the member; other errors are thrown on, so that a bug
        // doesn't pass for a refusal.
        if (!(refusal instanceof Refusal)) throw refusal
        return new Reply(null, { code: 1, msg: refusal.message, is_redirect: 1 })
      }
      // Asked after joining, since this very member may have taken the last share.
      const msg = isFull(envelope) ? '人数凑齐，优惠券已到账' : '参与成功，凑齐人数就能拿到优惠券'
      return new Reply(null, { msg, is_reload: 1 })
    },
  },
}
