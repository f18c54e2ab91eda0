/*
 * Answers the calls behind the member's own page: its contents, logging out and joining the
 * distributors. The page is put together per request from the store's layout and settings and from
 * counts taken out of the shared mall state, so nothing here is cached. The other handlers change
 * the member or the state and answer null.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { User } from '../../../src/shell/api/user'
import type { MenuEntry } from '../../../src/shell/api/user/centre'
import { listOf } from '../../../src/shell/utils'
import { askToShare } from '../../distribution/state/team'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { inStage } from '../../mall/handlers/orders'
import { ownedStatus } from '../../mall/state/coupons'
import { expireLogin, userOf, type Member } from '../../mall/state/people'
import { centreLayouts, orderShortcuts } from '../state/layouts'
import { favoriteGoods } from './favorites'

function orderCounts({ orders }: Call['mall']['state'], member: Member) {
  // Orders with a `kind` are left out before counting, so the badges cover plain orders only.
  const mine = orders.filter(({ member_id, kind }) => member_id === member.id && !kind)
  const count = (status: number) => inStage(mine, status).length
  return { status_0: count(0), status_1: count(1), status_2: count(2) }
}

const usableCoupons = ({ ownedCoupons, now }: Call['mall']['state'], member: Member) =>
  ownedCoupons.filter((coupon) => coupon.member_id === member.id && ownedStatus(coupon, now()) === 0)

/** The mall shows some entries only to those whose work they are; the rules for other roles are the app's. */
function menuFor({ clerk_shop_id, keeps_mch }: Member, menus: MenuEntry[]) {
  // An entry listed here stays only while its value is truthy, so a `clerk_shop_id` of 0 hides
  // `clerk`. An id that isn't listed passes.
  const works: Record<string, unknown> = { clerk: clerk_shop_id, merchant_centre: keeps_mch }
  return menus.filter(({ id }) => !(id in works) || works[id])
}

function recordOf(member: Member) {
  // The token is taken out so that the page's answer doesn't carry it.
  const { access_token, ...record }: User = userOf(member)
  return record
}

const settingsOf = ({ mall, store_id }: Call) => mall.state.stores.find(({ id }) => id === store_id)!.settings

export const centre: Handlers<typeof ApiTable> = {
  user: {
    index(_, call) {
      const { mall, member, store_id } = call
      const { store, share_setting } = settingsOf(call)
      const layout = centreLayouts()[store_id]!
      // The layout is spread first, so that the filtered `menus` below replace its full list.
      return {
        ...layout,
        user_info: recordOf(member),
        orders: orderShortcuts,
        order_count: orderCounts(mall.state, member),
        menus: menuFor(member, listOf(layout.menus)),
        share_setting,
        contact_tel: store.contact_tel,
        coupon_num: usableCoupons(mall.state, member).length,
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
    apply(_, call) {
      // Condition 1 refuses before the member is looked at, 2 makes a distributor at once, and
      // other values leave a request through `askToShare`.
      const condition = Number(settingsOf(call).share_setting.share_condition)
      if (condition === 1) throw new Refusal('请填写申请表')
      if (Number(call.member.is_distributor)) throw new Refusal('您已经申请过了')
      if (condition === 2) call.member.is_distributor = 1
      else askToShare(call.mall.state, call.member)
      return null
    },
    bind_parent({ parent_id }, { mall: { state }, member }) {
      const parent = state.members.find(({ id }) => id === Number(parent_id))
      // The first parent stays: a later call, an unknown id or the member's own id changes nothing
      // and still gets null.
      if (parent && parent !== member && !Number(member.parent_id))
        Object.assign(member, { parent_id: parent.id, parent: parent.nickname })
      return null
    },
  },
}
