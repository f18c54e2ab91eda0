/*
 * Shows a member's level with the ones above it, and sells an upgrade. The page compares what the
 * member has spent with what the next level asks for. A purchase works out its price from the
 * state, not from the request, and ends in `raiseTo` by either way of paying.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { MemberLevel } from '../../../../src/shell/api/user/wallet'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, Reply, type Handlers } from '../../../mall/answer'
import { move } from '../../../mall/state/ledger'
import { preparePayment } from '../../../mall/state/payments'
import {
  levels as all,
  levelsAbove,
  priceUpTo,
  raiseTo,
  rightsOf,
  spentBy,
  type Level,
} from '../state/levels'

/**
 * `URLSearchParams` encodes the name, so Chinese text fits into the picture's address.
 */
const cardOf = ({ id, name, price, discount, ground }: Level): MemberLevel => ({
  id,
  name,
  price: yuan(price),
  pic_url: `/pictures/crown.svg?${new URLSearchParams({ w: '640', h: '340', ground, text: name })}`,
  desc: `全场商品享${discount}折，并享有以下等级的全部权益`,
})

export const levels: Handlers<typeof ApiTable> = {
  user: {
    member(_, { mall: { state }, member }) {
      const above = levelsAbove(member)
      // The first entry counts as the next level, so `levelsAbove` has to give the nearest one
      // first. At the top there is none: `next_level` is null and `percent` is 100.
      const [next] = above
      // A member without a level finds nothing here, which leads to the general text and to the id
      // -1 for `rightsOf`.
      const now = all.find(({ id }) => id === Number(member.level))
      // With 30000 spent of 120000, `percent` is 25 and 90000 remain for `s_money`. Both are
      // capped, so spending more shows neither over 100 nor below zero.
      const spent = spentBy(state, member)
      return {
        user_info: {
          nickname: member.nickname,
          avatar_url: member.avatar_url,
          level_name: member.level_name,
        },
        now_level: {
          name: now?.name ?? '',
          detail: now
            ? `购物享${now.discount}折会员价，专属客服优先接入。`
            : '购物即可累积积分，升级后享受会员价。',
          right_list: rightsOf(now?.id ?? -1),
        },
        next_level: next ? { ...cardOf(next), buy_price: yuan(next.price) } : null,
        list: above.map(cardOf),
        percent: next ? Math.min(100, Math.round((spent / next.spending) * 100)) : 100,
        order_money: yuan(spent),
        s_money: yuan(Math.max(0, (next?.spending ?? 0) - spent)),
        money: member.money,
        pay_type_list: [
          { name: '微信支付', pay_type: 'WECHAT_PAY' },
          { name: '余额支付', pay_type: 'BALANCE_PAY' },
        ],
      }
    },
    wx_submit_member({ level_id, pay_type }, { mall: { state }, member }) {
      const level = all.find(({ id }) => id === Number(level_id))
      if (!level) throw new Refusal('请选择会员等级')
      const amount = priceUpTo(member, level)
      if (!amount) throw new Refusal('您已是该等级会员')
      // Here the level isn't raised yet; that waits in the callback given to `preparePayment`. Any
      // other `pay_type` is paid from the balance below.
      if (pay_type === 'WECHAT_PAY') return preparePayment(state, yuan(amount), () => raiseTo(member, level))
      // The money moves before the level is raised, so if `move` throws, the level stays as it
      // was.
      move(state, {
        purse: 'money',
        owner: member.id,
        amount: -amount,
        kind: 'level',
        text: `开通${level.name}`,
      })
      raiseTo(member, level)
      return new Reply(null, { msg: '购买成功' })
    },
  },
}
