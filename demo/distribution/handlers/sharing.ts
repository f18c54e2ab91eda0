/*
 * Answers the app's calls about distributors: applying, the commission they have earned, their
 * team and the orders that pay them. Except for get_status, apply_form and setting, each handler
 * goes through distributorOf, so other members get a refusal instead of figures. Shares per order
 * are derived from the orders on each call by earningOrders, while the price figures come from the
 * ledger balance and the withdrawals.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Commission, ShareOrderRow, TeamMember } from '../../../src/shell/api/share/distribution'
import { yuan } from '../../../src/shell/texts/money'
import { isMobile } from '../../../src/shell/utils'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { lineOf, statusText } from '../../mall/handlers/orderViews'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import { balanceOf } from '../../mall/state/ledger'
import { isOpen, type Order } from '../../mall/state/orders'
import type { Member } from '../../mall/state/people'
import { commissionOf, earnersOf } from '../state/earnings'
import { askToShare, teamOf } from '../state/team'
import { wording } from '../state/texts'
import { withdrawalsOf } from '../state/withdrawals'

const settingOf = ({ mall, store_id }: Call) =>
  mall.state.stores.find(({ id }) => id === store_id)!.settings.share_setting

/**
 * Only a status of exactly 1 passes. The refusal carries the member's own number, so the app can
 * tell the other states apart.
 */
function distributorOf({ member }: Call) {
  const is_distributor = Number(member.is_distributor)
  if (is_distributor !== 1) throw new Refusal('您还不是分销商', { is_distributor })
  return member
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

function figuresOf(state: State, { id }: Member): Commission {
  const withdrawn = (...wanted: number[]) =>
    sum(
      withdrawalsOf(state, 'commission', id)
        .filter(({ status }) => wanted.includes(status))
        .map(({ cash }) => cash),
    )
  const price = balanceOf(state, 'commission', id)
  // Withdrawals with status 0 or 1 count as un_pay, those with 2 as cash_price, and any other
  // status as neither. The total adds both to the balance: 50 left, 10 un_pay and 20 cash_price
  // make 80.
  const [un_pay, cash_price] = [withdrawn(0, 1), withdrawn(2)]
  return {
    total_price: yuan(price + un_pay + cash_price),
    price: yuan(price),
    cash_price: yuan(cash_price),
    un_pay: yuan(un_pay),
  }
}

/** The orders with which a distributor earns, newest first. */
const earningOrders = (state: State, { id }: Member) =>
  state.orders
    .filter(({ is_cancel }) => !is_cancel)
    .flatMap((order) => {
      // An order counts only if the member is among its earners and the commission for that level
      // isn't 0. The sort below works on a new list, so state.orders keeps its order.
      const level = earnersOf(state, order).find(({ member_id }) => member_id === id)?.level
      const share = level ? commissionOf(state, order, level) : 0
      return level && share ? [{ order, level, share }] : []
    })
    .sort((a, b) => b.order.added_at - a.order.added_at)
type Earning = ReturnType<typeof earningOrders>[number]

/**
 * These numbers are the `status` that get_order filters by. Confirmation is asked first; what is
 * neither confirmed nor open is 1.
 */
const stageOf = (order: Order) => (order.is_confirm ? 2 : isOpen(order) ? 0 : 1)

function orderRow({ members }: State, { order, level, share }: Earning): ShareOrderRow {
  const buyer = members.find(({ id }) => id === order.member_id)!
  // The level is an index into the list of words, whose empty first place makes level 1 land on
  // '一'.
  return {
    order_no: order.order_no,
    status: statusText(order),
    avatar_url: buyer.avatar_url,
    nickname: buyer.nickname,
    share_status: `${['', '一', '二', '三'][level]!}级推广`,
    share_money: yuan(share),
    is_settled: order.is_confirm,
    goods_list: order.lines.map((line) => lineOf(line)),
  }
}

function memberRow({ members, orders }: State, member: Member): TeamMember {
  const paid = orders.filter((order) => order.member_id === member.id && order.is_pay && !order.is_cancel)
  return {
    id: member.id,
    avatar_url: member.avatar_url,
    nickname: member.nickname,
    parent: members.find(({ id }) => id === Number(member.parent_id))?.nickname ?? '',
    child_count: members.filter(({ parent_id }) => Number(parent_id) === member.id).length,
    price: yuan(sum(paid.map(({ pay_price }) => pay_price))),
    order_count: paid.length,
  }
}

export const sharing: Handlers<typeof ApiTable> = {
  share: {
    get_status: (_, { member }) => member.is_distributor,
    apply_form({ name, mobile, agree }, { mall, member }) {
      // Any status other than 0 stops a second application, not only 1.
      if (Number(member.is_distributor)) throw new Refusal('您已经提交过申请')
      if (!name || !isMobile(mobile)) throw new Refusal('请填写姓名和手机号码')
      if (!Number(agree)) throw new Refusal('请先同意协议')
      askToShare(mall.state, member)
      return null
    },

    get_info(_, call) {
      const { state } = call.mall
      const member = distributorOf(call)
      // Open orders are left out here, though get_order lists them. order_money_un is the part of
      // the rest that isn't confirmed yet, so order_money contains it.
      const earning = earningOrders(state, member).filter(({ order }) => !isOpen(order))
      const shares = (wanted: Earning[]) => yuan(sum(wanted.map(({ share }) => share)))
      return {
        custom: wording,
        price: figuresOf(state, member),
        order_money: shares(earning),
        order_money_un: shares(earning.filter(({ order }) => !order.is_confirm)),
        team_count: teamOf(state, member, levels(call)).flat().length,
      }
    },
    setting: (_, call) => ({ share_setting: settingOf(call) }),
    get_commission: (_, call) => ({ price: figuresOf(call.mall.state, distributorOf(call)) }),
    team({ status, page }, call) {
      const { state } = call.mall
      // `status` counts levels from 1, so 2 picks team[1]; a level outside 1 to 3 gives an empty
      // page. The three counts need a list for each level, whichever is asked for.
      const team = teamOf(state, distributorOf(call), 3)
      return {
        ...pageOf(team[Number(status) - 1] ?? [], page, (member) => memberRow(state, member)),
        first_count: team[0]!.length,
        second_count: team[1]!.length,
        third_count: team[2]!.length,
      }
    },
    get_order({ status, page }, call) {
      const { state } = call.mall
      // -1 shows every stage; otherwise 0, 1 or 2 must match stageOf. A missing status becomes NaN
      // and matches nothing.
      const shown = earningOrders(state, distributorOf(call)).filter(
        ({ order }) => Number(status) === -1 || stageOf(order) === Number(status),
      )
      return pageOf(shown, page, (earning) => orderRow(state, earning)).list
    },
  },
}

/** How many levels a team has here; none where only one's own orders earn. */
function levels(call: Call) {
  // A setting of 1 to 3 is used as it is, while 4 becomes 0. get_info passes the result to teamOf
  // for its count.
  const level = Number(settingOf(call).level)
  return level > 3 ? 0 : level
}
