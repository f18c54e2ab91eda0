/*
 * Answers the price and stock of one combination of attributes. The goods are looked up first and
 * the combination second, and a miss in either ends in a refusal; after that the price is worked
 * out from the number wanted and the visitor's level.
 */
import type { ApiTable } from '../../src/shell/api'
import type { AttrInfo } from '../../src/shell/api/goods'
import { Refusal, type Call, type Handlers } from '../answer'
import { combinationOf, type Combination, type Goods } from '../state/goods'
import { levelDiscount, unitPrice } from '../state/prices'

function goodsOf({ mall }: Call, wanted: string | number) {
  const goods = mall.state.goods.find(({ id }) => id === Number(wanted))
  if (!goods) throw new Refusal('商品不存在或已下架')
  return goods
}

const tierTips = ({ tiers, unit }: Goods) =>
  tiers.map(({ num, price }) => `满${num}${unit}￥${price / 100}`).join('，')

function attrInfo(goods: Goods, combination: Combination, num: number, { visitor }: Call): AttrInfo {
  const discount = levelDiscount(visitor)
  const price = unitPrice(goods, combination, num)
  // The discount counts in tenths, so 10 is the full price. Rounding happens on whole cents before
  // the change to yuan: 1999 at 9.5 is 1899.05, rounded to 1899 and shown as 18.99.
  return {
    price: (Math.round((price * discount) / 10) / 100).toFixed(2),
    num: combination.num,
    pic: combination.pic ?? goods.pics[0]!,
    is_member_price: discount < 10,
    single_price: (combination.price / 100).toFixed(2),
    batch_price_tips: tierTips(goods),
  }
}

export const goods: Handlers<typeof ApiTable> = {
  default: {
    goods_attr_info({ goods_id, attr_list, number }, call) {
      const goods = goodsOf(call, goods_id)
      const combination = combinationOf(goods, JSON.parse(attr_list) as number[])
      if (!combination) throw new Refusal('没有这种规格')
      return attrInfo(goods, combination, Number(number ?? 1), call)
    },
  },
}
