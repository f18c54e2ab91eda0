/*
 * Answers the member's own page and a few steps on the account: logging out, applying as a
 * distributor and being tied to the person who brought them. The page is put together from the
 * layout and settings of the store in the call and from counts made afresh out of the mall's
 * state.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { User } from '../../../src/shell/api/user'
import { Refusal, type Call, type Handlers } from '../../answer'
import { becomeDistributor } from '../../state/account/distributors'
import { centreLayouts, orderShortcuts } from '../../state/account/layouts'
import { timeText } from '../../state/chinaTime'
import { memberMenu } from '../../state/menu'
import { expireLogin, userOf, type Member } from '../../state/people'
import { inStage } from '../orders'
import { favoriteGoods } from './favorites'

/**
 * Orders with a kind, such as those of groups and flash sales, are left out; only plain ones are
 * counted.
 */
function orderCounts({ orders }: Call['mall']['state'], member: Member) {
  const mine = orders.filter(({ member_id, kind }) => member_id === member.id && !kind)
  const count = (status: number) => inStage(mine, status).length
  return { status_0: count(0), status_1: count(1), status_2: count(2) }
}

/**
 * Dates are compared as text, which works because they start with the year. A coupon that ends
 * today still counts.
 */
function usableCoupons({ ownedCoupons, now }: Call['mall']['state'], member: Member) {
  const today = timeText(now()).slice(0, 10)
  return ownedCoupons.filter(
    ({ member_id, used, end_time }) => member_id === member.id && !used && end_time >= today,
  ).length
}

/**
 * Takes the access token out, so the page's user_info doesn't carry it.
 */
function recordOf(member: Member) {
  const { access_token, ...record }: User = userOf(member)
  return record
}

/**
 * Expects the store of the call to exist; an unknown id would throw here.
 */
const settingsOf = ({ mall, store_id }: Call) => mall.state.stores.find(({ id }) => id === store_id)!.settings

export const centre: Handlers<typeof ApiTable> = {
  user: {
    index(_, call) {
      const { mall, member, store_id } = call
      const { store, share_setting } = settingsOf(call)
      return {
        ...centreLayouts[store_id]!,
        user_info: recordOf(member),
        orders: orderShortcuts,
        order_count: orderCounts(mall.state, member),
        menus: memberMenu,
        share_setting,
        contact_tel: store.contact_tel,
        coupon_num: usableCoupons(mall.state, member),
        favorite_goods_num: favoriteGoods(call).length,
      }
    },
  },

  default: {
    logout(_, { mall, member }) {
      expireLogin(mall.state, member)
      return null
    },
  },

  share: {
    // With condition 1 this route refuses and asks for the form. Any other value goes on, and
    // becomeDistributor learns whether it was 2.
    apply(_, call) {
      const condition = Number(settingsOf(call).share_setting.share_condition)
      if (condition === 1) throw new Refusal('请填写申请表')
      becomeDistributor(call.mall.state, call.member, condition === 2)
      return null
    },
    // The first parent stays: nothing changes if the member has one already, if the id is unknown
    // or if it is their own. The answer is null in each case, so the caller can't tell.
    bind_parent({ parent_id }, { mall: { state }, member }) {
      const parent = state.members.find(({ id }) => id === Number(parent_id))
      if (parent && parent !== member && !Number(member.parent_id)) member.parent_id = parent.id
      return null
    },
  },
}
