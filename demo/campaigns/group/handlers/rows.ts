import type { GroupGoodsRow } from '../../../../src/shell/api/records/groups'
import { yuan } from '../../../../src/shell/texts/money'
import type { State } from '../../../mall/state'
import type { Combination } from '../../../mall/state/goods'
import type { Member } from '../../../mall/state/people'
import { levelDiscount } from '../../../mall/state/prices'
import { goodsOf, leftOf, offerOf, priceIn, type GroupSize, type Offer } from '../state/offers'

/** Members of a level pay less in groups, too. */
export const memberPriceIn = (
  size: GroupSize,
  row: Pick<Combination, 'price'>,
  member?: Pick<Member, 'level'>,
) => Math.round((priceIn(size, row) * levelDiscount(member)) / 10)

export function groupRowOf(state: State, offer: Offer): GroupGoodsRow {
  const goods = goodsOf(state, offer)
  return {
    id: goods.id,
    name: goods.name,
    cover_pic: goods.pics[0]!,
    price: yuan(priceIn(offer.sizes[0], goods)),
    // What a group saves is counted from here.
    original_price: yuan(goods.price),
    virtual_sales: goods.sales,
    subsidy_num: offer.subsidy_num,
  }
}

/** The same for the blocks of pages. */
export function groupBlockRow(state: State, id: number) {
  const offer = offerOf(state, id)
  const left = leftOf(state, offer)
  return {
    ...groupRowOf(state, offer),
    price_content: `${offer.sizes[0].group_num}人团`,
    /** Only what is nearly gone is worth a word. */
    residue: left > 50 ? 0 : left,
  }
}
