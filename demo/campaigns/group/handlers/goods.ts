/*
 * Answers what a visitor sees of group offers: the goods page, the price of a chosen combination
 * and the state of one group. Names, pictures and specifications come from the mall's goods, while
 * sizes, group prices and the remaining pieces come from the offer that points to them. The goods
 * page and the group page end overdue groups before reading any, so the order of those calls
 * matters.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { GroupGoodsAnswer, GroupInfo } from '../../../../src/shell/api/records/groups'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../../mall/answer'
import { detailOf, groupsOf, tableOf, useAttr } from '../../../mall/handlers/goods'
import { timeParts } from '../../../mall/state/chinaTime'
import { commentsOf } from '../../../mall/state/comments'
import { combinationOf } from '../../../mall/state/goods'
import { levelDiscount } from '../../../mall/state/prices'
import { endOverdue, groupOf, missingIn, openGroupsOf } from '../state/groups'
import { goodsOf, leftOf, offerOf, priceIn, RULES, sizeOf, stockIn, wayOf } from '../state/offers'
import { groupRowOf, memberPriceIn } from './rows'

function detail({ gid }: { gid: string }, call: Call): GroupGoodsAnswer {
  const { state } = call.mall
  endOverdue(state)
  const offer = offerOf(state, gid)
  const goods = goodsOf(state, offer)
  // The first size is the offer's main one and sets the price and group_num of the page. The
  // others become the choice of 拼团人数, so reordering the sizes changes the advertised price.
  const [own, ...others] = offer.sizes
  // The ordinary details are spread first below, so the group's price, stock and pictures replace
  // the fields of the same name.
  const { attr_group_list, pic_list, ...ordinary } = detailOf(goods, call)
  const price = yuan(memberPriceIn(own, goods, call.visitor))
  // What is left counts for the offer as a whole and caps each row of the table: a combination
  // with 8 in stock shows 5 when only 5 are left. The rows don't add up to what can be sold.
  const left = leftOf(state, offer)
  const table = tableOf(goods, (row) => priceIn(own, row))
  return {
    info: {
      ...ordinary,
      price,
      group_price: price,
      single_price: yuan(goods.price),
      original_price: yuan(goods.price),
      min_member_price: yuan(memberPriceIn(own, goods, { level: 2 })),
      is_member_price: levelDiscount(call.visitor) < 10,
      num: stockIn(state, offer),
      attr: table.map((row) => ({ ...row, num: Math.min(Number(row.num), left) })),
      pic_list: pic_list.map(({ pic_url }) => pic_url),
      group_num: own.group_num,
      success_num: offer.success_num,
      subsidy_num: offer.subsidy_num,
      is_only: offer.is_only,
      deliver_type: wayOf(offer),
    },
    attr_group_list,
    attr_group_num: {
      attr_group_name: '拼团人数',
      attr_list: others.map(({ id, group_num }) => ({ id, group_num })),
    },
    group_list: openGroupsOf(state, goods.id).map((group) => ({
      id: group.oid,
      avatar_url: group.seats[0]!.avatar_url,
      nickname: group.seats[0]!.nickname,
      surplus: missingIn(group),
      limit_time_ms: timeParts(group.ends_at),
    })),
    group_rule_id: RULES,
    comment_num: commentsOf(state, goods.id).length,
  }
}

/**
 * Describes one group to any visitor, member or not. The in_group test asks for a set member_id
 * first, so a seat without a member can't match a visitor who isn't logged in.
 */
function groupInfo({ oid }: { oid: string }, { mall: { state }, visitor }: Call): GroupInfo {
  endOverdue(state)
  const group = groupOf(state, oid)
  if (!group) throw new Refusal('该团不存在')
  // A group remembers only the id of its goods, so the offer is looked up again; sizeOf then picks
  // the price for the size this group was opened with.
  const offer = offerOf(state, group.goods_id)
  const goods = goodsOf(state, offer)
  // Free seats are appended to the taken ones with 0 as their avatar: one seat taken and two
  // missing give a list of three.
  const free = missingIn(group)
  return {
    oid: group.oid,
    goods: {
      id: goods.id,
      name: goods.name,
      cover_pic: goods.pics[0]!,
      price: yuan(memberPriceIn(sizeOf(offer, group.size), goods, visitor)),
      original_price: yuan(goods.price),
      group_num: group.group_num,
      num: stockIn(state, offer),
      use_attr: useAttr(goods),
      deliver_type: wayOf(offer),
      one_buy_limit: goods.one_buy_limit,
      class_group: group.size,
    },
    attr_group_list: groupsOf(goods),
    groupList: [
      ...group.seats.map(({ avatar_url }) => ({ avatar_url })),
      ...Array.from({ length: free }, () => ({ avatar_url: 0 as const })),
    ],
    surplus: free,
    limit_time_ms: timeParts(group.ends_at),
    groupFail: group.fail,
    in_group: Number(group.seats.some(({ member_id }) => member_id && member_id === visitor?.id)),
    goods_list: state.group.offers
      .filter((each) => each !== offer)
      .slice(0, 6)
      .map((each) => groupRowOf(state, each)),
    group_rule_id: RULES,
  }
}

export const groupGoods: Handlers<typeof ApiTable> = {
  group: {
    detail,
    goods_attr_info({ goods_id, group_id, attr_list }, { mall: { state }, visitor }) {
      const offer = offerOf(state, goods_id)
      const goods = goodsOf(state, offer)
      // attr_list arrives as JSON text and is parsed into a list of attribute ids before the
      // lookup.
      const combination = combinationOf(goods, JSON.parse(attr_list) as number[])
      if (!combination) throw new Refusal('没有这种规格')
      // group_id names the size, so the same combination costs differently by group; single_price
      // is what it costs without one. The number is the smaller of the combination's stock and
      // what the offer has left.
      return {
        price: yuan(memberPriceIn(sizeOf(offer, group_id), combination, visitor)),
        single_price: yuan(combination.price),
        num: Math.min(combination.num, leftOf(state, offer)),
        pic: combination.pic ?? goods.pics[0]!,
        is_member_price: levelDiscount(visitor) < 10,
      }
    },
    group_info: groupInfo,
  },
}
