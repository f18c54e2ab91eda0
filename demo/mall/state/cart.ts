import { Refusal } from '../answer'
import { listOf } from '../json'
import { combinationOf, type Goods } from './goods'

/** A line of a member's cart. The goods' price and stock are looked up when it is shown. */
export interface CartLine {
  id: number
  member_id: number
  goods_id: number
  attr_ids: number[]
  num: number
}

/** The ids of the chosen values, whether they came as a list or as its text. */
export const attrIds = (attr: unknown) => listOf(attr).map(({ attr_id }) => Number(attr_id))

/** The most of a combination that one order may hold. */
export const mostOf = (goods: Goods, stock: number) =>
  goods.one_buy_limit ? Math.min(stock, goods.one_buy_limit) : stock

/** A goods with the chosen combination, or the reason why so many can't be had. */
export function chosenGoods(all: Goods[], goods_id: number, attr_ids: number[], num: number) {
  const goods = all.find(({ id }) => id === goods_id)
  if (!goods) throw new Refusal('商品已下架')
  if (goods.is_negotiable) throw new Refusal('该商品价格面议，请联系客服')
  const combination = combinationOf(goods, attr_ids)
  if (!combination) throw new Refusal('请选择商品规格')
  if (!Number.isInteger(num) || num < 1) throw new Refusal('请选择购买数量')
  if (num > combination.num) throw new Refusal('商品库存不足')
  if (goods.one_buy_limit && num > goods.one_buy_limit)
    throw new Refusal(`该商品每人限购${goods.one_buy_limit}${goods.unit}`)
  return { goods, combination }
}

/** Adds to the member's line with the same values, or makes one. */
export function putInCart(cart: CartLine[], all: Goods[], line: CartLine) {
  const same = cart.find(
    ({ member_id, goods_id, attr_ids }) =>
      member_id === line.member_id &&
      goods_id === line.goods_id &&
      attr_ids.length === line.attr_ids.length &&
      attr_ids.every((id) => line.attr_ids.includes(id)),
  )
  const { goods } = chosenGoods(all, line.goods_id, line.attr_ids, line.num + (same?.num ?? 0))
  if (goods.verify_card_id) throw new Refusal('该商品请直接购买')
  if (same) same.num += line.num
  else cart.push(line)
}

/** Member 2 has been shopping for a while: one line has sold out since, another is above what is left. */
export const createCart = (): CartLine[] =>
  (
    [
      [26, [1], 2],
      [24, [1], 1],
      [7, [1], 1],
      [36, [1], 5],
      [18, [1801, 1821], 1],
      [19, [1901], 2],
      [38, [3802], 1],
    ] as const
  ).map(([goods_id, attr_ids, num], at) => ({
    id: at + 1,
    member_id: 2,
    goods_id,
    attr_ids: [...attr_ids],
    num,
  }))
