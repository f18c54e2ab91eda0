/*
 * Answers the browsing side of booking: categories, the paged list, one offer, the price of a
 * choice and the comments. Offers are read from the state on each request and their cents are
 * turned into text with yuan. A chosen attribute goes through the same wantedIn and priceFor as
 * the checkout, so the price quoted to a member is worked out the way it is later charged.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { BookRow } from '../../../src/shell/api/book'
import { yuan } from '../../../src/shell/texts/money'
import type { Handlers } from '../../mall/answer'
import { detailOf, useAttr } from '../../mall/handlers/goods'
import { idsOf } from '../../mall/json'
import { pageOf } from '../../mall/paged'
import { commentsOf } from '../../mall/state/comments'
import { bookingCategories, type Offer } from '../state/offers'
import { offerOf, priceFor, wantedIn } from '../state/orders'

export const offerRow = ({ id, name, pics, price }: Offer): BookRow => ({
  id,
  name,
  cover_pic: pics[0]!,
  price: yuan(price),
})

const services = ({ refundable }: Offer) => [refundable ? '未使用可退' : '订后不退', '到店出示核销码']

/** What can be booked, up to the checkout. */
export const offers: Handlers<typeof ApiTable> = {
  book: {
    index({ mch_id }, { mall: { state } }) {
      // A missing mch_id gives NaN and '0' gives 0; both are falsy and mean that no merchant was
      // asked for.
      const wanted = Number(mch_id)
      const there = (cat_id: number) =>
        state.booking.offers.some((each) => each.cat_id === cat_id && each.mch_id === wanted)
      // A merchant with a few offers needs no categories.
      return {
        cat: bookingCategories.filter(({ id }) => !wanted || there(id)),
        cat_show: Number(!wanted),
      }
    },
    goods_list({ cid, mch_id, page }, { mall: { state } }) {
      // Each filter is lifted when its parameter is missing or zero; with both set, an offer has
      // to match both.
      const found = state.booking.offers
        .filter((offer) => !Number(mch_id) || offer.mch_id === Number(mch_id))
        .filter(({ cat_id }) => !Number(cid) || cat_id === Number(cid))
      const { list, page_count } = pageOf(found, page, offerRow)
      return { list, page_count: String(page_count) }
    },
    detail({ gid }, call) {
      const offer = offerOf(call.mall.state, gid)
      // Pictures and attribute groups are taken out of the ordinary details because they leave in
      // another shape: pictures as bare addresses, groups as an empty list where nothing can be
      // chosen.
      const { pic_list, attr_group_list, ...told } = detailOf(offer, call)
      return {
        goods: {
          ...told,
          pic_list: pic_list.map(({ pic_url }) => pic_url),
          virtual_sales: 36,
          service_list: services(offer),
        },
        attr_group_list: useAttr(offer) ? attr_group_list : [],
      }
    },
    goods_attr_info({ goods_id, attr_list }, { mall: { state }, visitor }) {
      const attr = idsOf(attr_list).map((attr_id) => ({ attr_id }))
      const wanted = wantedIn(state, goods_id, attr)
      // With a level discount of 9, a price of 12800 becomes 11520 and counts as a member price.
      // An offer with a mch_id keeps its full price, so the flag stays false.
      const price = priceFor(wanted, visitor)
      return {
        price: yuan(price),
        num: wanted.combination.num,
        pic: wanted.combination.pic ?? wanted.goods.pics[0]!,
        is_member_price: price < wanted.combination.price,
      }
    },
    comment_list({ goods_id, page }, { mall: { state } }) {
      const comments = commentsOf(state, Number(goods_id))
      return pageOf(comments, page, (comment) => comment)
    },
  },
}
