/*
 * Follows an anchor from proving identity through applying to looking after rooms, goods, orders
 * and withdrawals. The steps build on each other: applying needs an identity with `is_real` 1, and
 * the requests about rooms, goods and orders need an anchor of status 1, which `ownAnchor` finds
 * from the calling member. Figures are counted afresh from the shared rooms, follows, orders and
 * ledger. Withdrawals go through the general withdrawing code, told apart by the name `anchor`.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { LiveApplication } from '../../../src/shell/api/live/anchor'
import { yuan } from '../../../src/shell/texts/money'
import { records, settings, submit } from '../../distribution/handlers/withdrawing'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { goodsOf } from '../../mall/handlers/goods'
import { told } from '../../mall/handlers/orders'
import { rowOf, stageOf } from '../../mall/handlers/orderViews'
import { pageOf } from '../../mall/paged'
import { goodsOnSale, stockOf } from '../../mall/state/goods'
import { balanceOf } from '../../mall/state/ledger'
import type { Order } from '../../mall/state/orders'
import { askToGoLive, isShown, proveIdentity, type Anchor } from '../state/anchors'
import { ordersOf, rewardFor, rewardOf } from '../state/rewards'
import { liveRoomOf } from './rooms'

/** The anchor who asks. An id in the address opens nothing that is somebody else's. */
function ownAnchor({ mall, member }: Call, anchor_id?: string): Anchor {
  const anchor = mall.state.live.anchors.find((each) => each.member_id === member.id && each.status === 1)
  if (!anchor) throw new Refusal('您还不是主播')
  // An id that is absent, 0 or not a number passes as meaning oneself, since `Number` makes it 0
  // or NaN. The member's own anchor is returned in any case, so the id can cause a refusal but
  // never choose another anchor.
  if (Number(anchor_id) && Number(anchor_id) !== anchor.id) throw new Refusal('只能查看自己的数据')
  return anchor
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)
/**
 * Both figures leave out unpaid orders: of three orders, two of them paid with 1000 and 2500, the
 * count is 2 and the price is the yuan text for 3500.
 */
const soldWith = (orders: Order[]) => {
  const paid = orders.filter(({ is_pay }) => is_pay)
  return { count: paid.length, price: yuan(sum(paid.map(({ pay_price }) => pay_price))) }
}

/**
 * The fields are named one by one so that the rest of the anchor's record, such as `shelf` and
 * `member_id`, stays out of the answer.
 */
function applicationOf({
  name,
  nickname,
  mobile,
  desc,
  cat_id,
  status,
  status_desc,
}: Anchor): LiveApplication {
  return { name, nickname, mobile, desc, cat_id, status, status_desc }
}

/** The ways to be paid are known to the form by their keys, and to the mall by their ids. */
const keys = ['wechat', 'alipay', 'bank', 'balance'] as const

export const liveAnchors: Handlers<typeof ApiTable> = {
  live: {
    get_config(_, { mall: { state }, member }) {
      const identity = state.live.identities.find(({ member_id }) => member_id === member.id)
      // Stands in for a member who has sent nothing yet, so the form gets its fields either way.
      const blank = { real_name: '', real_code: '', real_just_pic: '', real_back_pic: '', is_real: 0 }
      return { user: identity ?? blank, setting: { is_real: 1 } }
    },
    submit_real({ real_name, real_code, real_just_pic, real_back_pic }, { mall: { state }, member }) {
      const before = state.live.identities.find(({ member_id }) => member_id === member.id)
      // An identity in state 1 or 2 cannot be sent again; one in another state can. Every check
      // comes before `proveIdentity`, so a refused form changes nothing.
      if (before && [1, 2].includes(Number(before.is_real))) throw new Refusal('您的认证已提交')
      if (!/^\d{17}[\dXx]$/.test(real_code)) throw new Refusal('身份证号不正确')
      if (!real_name || !real_just_pic || !real_back_pic) throw new Refusal('请补全认证信息')
      proveIdentity(state, { member_id: member.id, real_name, real_code, real_just_pic, real_back_pic })
      return told('提交成功，请等待审核')
    },

    apply_info(_, { mall: { state }, member }) {
      const anchor = state.live.anchors.find(({ member_id }) => member_id === member.id)
      // `live_info` is undefined for a member who has never applied.
      return { live_cat: state.live.cats, live_info: anchor && applicationOf(anchor) }
    },
    apply({ name, nickname, mobile, desc, cat_id }, { mall: { state }, member }) {
      const { anchors, identities, cats } = state.live
      const before = anchors.find(({ member_id }) => member_id === member.id)
      // Only an application of status 2 may be followed by a new one. One still waiting or already
      // accepted ends here.
      if (before && before.status !== 2) throw new Refusal('您的申请已提交')
      if (!identities.some(({ member_id, is_real }) => member_id === member.id && is_real === 1))
        throw new Refusal('请先完成实名认证')
      // The category arrives from the form and is turned into a number both here and when stored,
      // because the ids in `cats` are compared strictly.
      if (!cats.some(({ id }) => id === Number(cat_id))) throw new Refusal('请选择直播分类')
      askToGoLive(state, { member_id: member.id, name, nickname, mobile, desc, cat_id: Number(cat_id) })
      return told('申请已提交，请等待审核')
    },

    get_anchor_info(_, call) {
      const { state } = call.mall
      const anchor = ownAnchor(call)
      const rooms = state.live.rooms.filter(({ anchor_id }) => anchor_id === anchor.id)
      // Two ids are in play. Rooms, follows and orders hang on `anchor.id`, but the ledger belongs
      // to the member, so the balance is asked for with `member_id`.
      return {
        id: anchor.id,
        avatar_url: call.member.avatar_url,
        user_nickname: anchor.name,
        room_num: rooms.length,
        follow_num: state.live.follows.filter(({ anchor_id }) => anchor_id === anchor.id).length,
        good_num: sum(rooms.map(({ likes }) => likes)),
        look_num: sum(rooms.map(({ viewers }) => viewers)),
        order: soldWith(ordersOf(state, anchor.id)),
        live_price: yuan(balanceOf(state, 'anchor', anchor.member_id)),
      }
    },
    anchor_rooms({ anchor_id, page }, call) {
      const { state } = call.mall
      const anchor = ownAnchor(call, anchor_id)
      // `filter` makes a new array, so sorting leaves the shared rooms in their stored order. The
      // id settles equal starting times, which keeps rooms from moving between pages.
      const rooms = state.live.rooms
        .filter((room) => room.anchor_id === anchor.id)
        .sort((a, b) => b.started_at - a.started_at || a.id - b.id)
      // Fetched once for all rooms and then split by `live_room` for each row.
      const orders = ordersOf(state, anchor.id)
      return pageOf(rooms, page, (room) => {
        const { count, price } = soldWith(orders.filter(({ live_room }) => live_room === room.id))
        const start_time = Math.floor(room.started_at / 1000)
        return { ...liveRoomOf(room, call), start_time, price, order_num: count }
      })
    },

    anchor_goods({ anchor_id, page, type, keyword }, call) {
      const { state } = call.mall
      const anchor = ownAnchor(call, anchor_id)
      // A `type` other than 0 searches the goods that could be added, by name or category and
      // without negotiable ones. Otherwise the goods now shown by the anchor are listed and the
      // keyword plays no part.
      const found = goodsOnSale(state).filter(({ id, name, cat, is_negotiable }) =>
        Number(type)
          ? !is_negotiable && (name.includes(keyword) || cat.includes(keyword))
          : isShown(anchor, id),
      )
      return pageOf(found, page, (goods) => ({
        id: goods.id,
        name: goods.name,
        pic_url: goods.pics[0]!,
        price: yuan(goods.price),
        num: stockOf(goods),
        unit: goods.unit,
        is_add: Number(isShown(anchor, goods.id)),
        reward: yuan(rewardOf(goods.price)),
      }))
    },
    add_goods({ anchor_id, goods_id }, call) {
      const anchor = ownAnchor(call, anchor_id)
      const { id } = goodsOf(call, goods_id)
      // Goods already shown are not entered twice. Goods taken down earlier get a new entry with
      // its own `from`, beside the ended one.
      if (!isShown(anchor, id)) anchor.shelf.push({ goods_id: id, from: call.mall.state.now() })
      return null
    },
    // Taking goods down closes their entry with `until` instead of removing it, so the shelf still
    // tells when they were shown. A repeated request finds no open entry and changes nothing.
    del_goods({ anchor_id, goods_id }, call) {
      const shown = ownAnchor(call, anchor_id).shelf.find(
        (each) => each.goods_id === Number(goods_id) && !each.until,
      )
      if (shown) shown.until = call.mall.state.now()
      return null
    },

    get_share_list({ anchor_id, page, status }, call) {
      const { state } = call.mall
      // Keeps paid orders that earn a reward. Status -1 lets both kinds through, 1 keeps the
      // settled ones and 0 those still to be settled.
      const orders = ordersOf(state, ownAnchor(call, anchor_id).id).filter(
        (order) =>
          order.is_pay &&
          rewardFor(state, order) &&
          (Number(status) === -1 || Number(state.live.settled.has(order.id)) === Number(status)),
      )
      return pageOf(orders, page, (order) => ({
        user: { nickname: state.members.find(({ id }) => id === order.member_id)!.nickname },
        price: yuan(order.pay_price),
        share_price: yuan(rewardFor(state, order)),
        desc: `购买 ${order.lines.map(({ name }) => name).join('、')}`,
        is_give: Number(state.live.settled.has(order.id)),
      }))
    },
    anchor_orders({ anchor_id, page, status }, call) {
      const { state } = call.mall
      // Chosen by stage alone, so orders without a reward appear here although `get_share_list`
      // leaves them out.
      const orders = ordersOf(state, ownAnchor(call, anchor_id).id).filter(
        (order) => stageOf(order) === Number(status),
      )
      return pageOf(orders, page, (order) => {
        // Only these fields of the shared order row are passed on, with the reward and its
        // settlement added.
        const { goods_list, mch, order_id, order_no, status_text, total_price, type } = rowOf(state, order)
        return {
          ...{ goods_list, mch, order_id, order_no, status_text, total_price, type },
          share_price: yuan(rewardFor(state, order)),
          is_give: Number(state.live.settled.has(order.id)),
        }
      })
    },

    get_cash_info(_, call) {
      // `settings` takes the kind of withdrawal first and returns a handler, which is called here
      // directly. The ways to be paid are then matched with `keys` by position, so the order of
      // `keys` has to agree with that of `pay_type_list`.
      const { price, min_money = 0, ...info } = settings('anchor')(_, call)
      return {
        live_price: price,
        cash_max_day: info.cash_max_day,
        min_cash_price: min_money,
        cash_service_charge: info.cash_service_charge ?? 0,
        cash_method: info.pay_type_list.map(({ id, name, icon }, at) => ({
          key: keys[at]!,
          name,
          icon,
          pay_type: id,
        })),
      }
    },
    cash({ pay_type, ...sent }, call) {
      const ways = settings('anchor')({}, call).pay_type_list
      // The form sends back the id it was given, while `submit` receives the position in the same
      // list as text: the third way goes on as '2'.
      const position = ways.findIndex(({ id }) => id === Number(pay_type))
      return submit(call, 'anchor', { ...sent, pay_type: String(position) })
    },
    cash_detail: (sent, call) => records(call, 'anchor', sent),
  },
}
