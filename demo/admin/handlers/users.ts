/*
 * Shows members and clerks to an administrator, changes their purses and binds clerks to shops.
 * Lists start at membersFor and changes at memberOf; both call administrator before they touch the
 * members, so a new handler should enter through one of them. Points and balance share one path,
 * change, which checks the amount and books it in the ledger through move.
 */
import type { ApiTable } from '../../../src/shell/api'
import { cents, yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import { ownedStatus } from '../../mall/state/coupons'
import { move } from '../../mall/state/ledger'
import type { Member } from '../../mall/state/people'

/** Members that a word finds, those who came last first. */
function membersFor(call: Call, keyword: string) {
  administrator(call)
  const word = keyword.trim()
  // The word may stand anywhere in the nickname, the mobile number or the id: "9" finds member 9
  // as well as 90 and 91. An empty word finds everybody.
  return call.mall.state.members
    .filter(({ id, nickname, mobile }) => [nickname, mobile, String(id)].some((text) => text.includes(word)))
    .sort((a, b) => b.id - a.id)
}
function memberOf(call: Call, wanted: string) {
  administrator(call)
  const member = call.mall.state.members.find(({ id }) => id === Number(wanted))
  if (!member) throw new Refusal('用户不存在')
  return member
}

/** Adds to a purse, or takes from it; never nothing, and never the other way round. */
function change(
  call: Call,
  purse: 'money' | 'integral',
  sent: { user_id: string; type: string },
  amount: number,
) {
  const { id: owner } = memberOf(call, sent.user_id)
  // Written as a negation so that NaN is refused too; "amount <= 0" would let it through.
  if (!(amount > 0)) throw new Refusal('请填写大于0的数量')
  // Only type 1 adds; any other value takes away. The sign is set here, which is why the amount
  // itself has to be positive.
  const adds = Number(sent.type) === 1
  const text = adds ? '商城充值' : '商城扣除'
  // The amount is in cents for money and in whole points for integral, as the two callers below
  // prepare it.
  move(call.mall.state, { purse, owner, amount: adds ? amount : -amount, kind: 'admin', text })
  return told('操作成功')
}

/**
 * 0 still makes a clerk, one without a shop; only a missing field means that the member is none.
 */
const isClerk = ({ clerk_shop_id }: Member) => clerk_shop_id !== undefined

/**
 * Orders and cards count for the clerk whose id they carry as clerk_id. The prices are added up in
 * cents and turned into yuan once at the end. A clerk without a shop gets an empty shop_name.
 */
function clerkRow({ orders, money, shops }: State, { id, avatar_url, nickname, clerk_shop_id }: Member) {
  const verified = orders.filter(({ clerk_id }) => clerk_id === id)
  return {
    ...{ id, user_id: id, avatar_url, nickname },
    shop_name: shops.find((shop) => shop.id === Number(clerk_shop_id))?.name ?? '',
    order_count: verified.length,
    total_price: yuan(verified.reduce((sum, { pay_price }) => sum + pay_price, 0)),
    card_count: money.memberCards.filter(({ clerk_id }) => clerk_id === id).length,
  }
}

export const users: Handlers<typeof ApiTable> = {
  admin: {
    user: {
      user({ keyword, page }, call) {
        const { state } = call.mall
        // The member's money passes through cents before yuan formats it, as yuan expects cents.
        // Of the coupons only those with status 0 at this moment count.
        return pageOf(membersFor(call, keyword), page, ({ id, avatar_url, nickname, integral, money }) => ({
          ...{ id, avatar_url, nickname, integral },
          money: yuan(cents(money)),
          coupon_count: state.ownedCoupons.filter(
            (coupon) => coupon.member_id === id && ownedStatus(coupon, state.now()) === 0,
          ).length,
          order_count: state.orders.filter(({ member_id }) => member_id === id).length,
        }))
      },
      shop_user({ keyword, page }, call) {
        const { state } = call.mall
        // Clerks are picked before the paging; otherwise pages would come out short and the row
        // count would include ordinary members.
        return {
          ...pageOf(membersFor(call, keyword).filter(isClerk), page, (member) => clerkRow(state, member)),
          shop_list: state.shops.map(({ id, name }) => ({ id, name })),
        }
      },

      // Points are whole; of money there are cents.
      integral: (sent, call) => change(call, 'integral', sent, /^\d+$/.test(sent.num) ? Number(sent.num) : 0),
      balance: (sent, call) => change(call, 'money', sent, cents(sent.price)),

      bind({ id, shop_id }, call) {
        const member = memberOf(call, id)
        const shop = call.mall.state.shops.find((each) => each.id === Number(shop_id))
        if (!isClerk(member)) throw new Refusal('该用户不是店员')
        // A shop_id of 0 passes as the wish to unbind, while a number that no shop has is refused.
        if (!shop && Number(shop_id)) throw new Refusal('门店不存在或已停业')
        // Unbinding stores 0 rather than undefined, so the member remains a clerk and can be bound
        // again.
        member.clerk_shop_id = shop?.id ?? 0
        return told(shop ? '绑定成功' : '已解除绑定')
      },
    },
  },
}
