import { recordFrom } from '../../../../src/shell/texts/jsonText'
import { Refusal } from '../../../mall/answer'
import type { State } from '../../../mall/state'
import { attrIds, chosenGoods } from '../../../mall/state/cart'
import type { Combination } from '../../../mall/state/goods'
import { packOrder } from '../../../mall/state/orderLife'
import { cancelOrder, isOpen, type Order } from '../../../mall/state/orders'
import type { Sale } from '../../../mall/state/saleOrder'
import type { Project } from './projects'

/** What the members of the mall do for a project, and what becomes of it. */

export function projectOf({ crowdfund }: State, id: unknown) {
  const project = crowdfund.projects.find(({ goods }) => goods.id === Number(id))
  if (!project) throw new Refusal('众筹项目不存在')
  return project
}
export const projectIn = (state: State, { lines }: Order) => projectOf(state, lines[0]!.goods_id)

const ordersFor = ({ orders }: State, { goods }: Project) =>
  orders.filter(({ kind, lines }) => kind === 'CF' && lines[0]!.goods_id === goods.id)

/** Paid, or to be paid at the door. It stays so when the money has gone back. */
export const isSupport = (order: Order) => !!order.is_pay || order.payment === 2

/** How many support it, with how much in all, and which share of the goal that is. */
export function figuresOf(state: State, project: Project) {
  const supports = ordersFor(state, project).filter(isSupport)
  const amount = supports.reduce((sum, { goods_price }) => sum + goods_price, project.others.amount)
  return {
    people: project.others.people + supports.length,
    amount,
    percentage: Math.floor((amount * 100) / project.goal),
  }
}

/** What is left of a choice. */
const leftOf = (state: State, project: Project, { attr_ids, num }: Combination) =>
  ordersFor(state, project)
    .filter(({ is_cancel }) => !is_cancel)
    .flatMap(({ lines }) => lines)
    .filter((line) => attr_ids.every((id) => line.attr_ids.includes(id)))
    .reduce((left, line) => left - line.num, num)

/** One piece for a project that still runs, within what is left of it. */
export function supportIn(state: State, _: unknown, goods_info?: string): Sale {
  const { goods_id, attr } = recordFrom(goods_info) ?? {}
  const project = projectOf(state, goods_id)
  if (project.outcome) throw new Refusal('该项目的众筹已结束，感谢您的关注')
  const chosen = chosenGoods([project.goods], project.goods.id, attrIds(attr), 1)
  if (leftOf(state, project, chosen.combination) < 1) throw new Refusal('来晚了，这一档已经被支持完了')
  return { wanted: { ...chosen, num: 1 }, ways: [project.collected ? 'shop' : 'express'] }
}

/** What is still unpaid lapses. Then the goods are made, or the money goes back. */
function settle(state: State, project: Project) {
  const orders = ordersFor(state, project)
  orders.filter(isOpen).forEach((order) => cancelOrder(state, order))
  project.outcome = figuresOf(state, project).amount >= project.goal ? 'succeeded' : 'failed'
  const goOn = project.outcome === 'succeeded' ? packOrder : cancelOrder
  orders.filter(isSupport).forEach((order) => goOn(state, order))
}

/** Projects end by the clock, whoever is at work. */
export function endProjects(state: State) {
  for (const project of state.crowdfund.projects)
    if (!project.outcome && project.ends_at <= state.now()) settle(state, project)
}
