/*
 * Answers the list requests of group buying from the mall's state: the start page, the goods of a
 * category, a search, and the reviews of one goods. The goods requests begin with the offers whose
 * goods are on sale, narrow them down and let pageOf cut the page and build its rows. The start
 * page sends out category ids that come back as `cid`; both requests work out the categories with
 * the same function, so they agree.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { Handlers } from '../../../mall/answer'
import { pageOf } from '../../../mall/paged'
import { pic, slide } from '../../../mall/pages/build'
import type { State } from '../../../mall/state'
import { everyCategory, shownCategories } from '../../../mall/state/categories'
import { commentsOf } from '../../../mall/state/comments'
import { isOnSale } from '../../../mall/state/goods'
import { endOverdue, openGroupsOf } from '../state/groups'
import { goodsOf, type Offer } from '../state/offers'
import { groupRowOf } from './rows'

/**
 * A `mch_id` that is missing, zero or no number lets the goods of every merchant through; '3'
 * keeps only goods whose `mch_id` is 3.
 */
const offersFrom = (state: State, mch_id?: unknown) =>
  state.group.offers.filter((offer) => {
    const goods = goodsOf(state, offer)
    return isOnSale(goods) && (!Number(mch_id) || goods.mch_id === Number(mch_id))
  })

/** The top categories in which there is something for groups, each with the ids of all that it holds. */
const categoriesOf = (state: State, offers: Offer[]) =>
  shownCategories(state.categories)
    .map(({ id, name, list }) => ({ id, name, inside: everyCategory(list).map((each) => each.id) }))
    .filter(({ inside }) => offers.some((offer) => inside.includes(goodsOf(state, offer).cat_id)))

const banners = [
  slide('两人就能团|好价不用等', 'peach', 'peach', '/pt/goods?gid=3', 300),
  slide('人越多越便宜|苹果四人团 低至七折', 'red-apple', 'mint', '/pt/goods?gid=1', 300),
]
const advert = (text: string, drawing: string, ground: string, gid: number, h = 260) => ({
  pic_url: pic(drawing, { text, ground, w: 500, h }),
  url: `/pt/goods?gid=${gid}`,
})

const adverts = [
  advert('坚果|三人团', 'peanuts', 'lemon', 26, 540),
  advert('黄油可颂|没拼中有补贴', 'croissant', 'sand', 24),
  advert('手冲咖啡豆|五人团', 'hot-beverage', 'sky', 21),
]

export const groupLists: Handlers<typeof ApiTable> = {
  group: {
    index({ page, mch_id }, { mall: { state } }) {
      const offers = offersFrom(state, mch_id)
      const { list } = pageOf(offers, page, (offer) => groupRowOf(state, offer))
      return {
        cat_list: categoriesOf(state, offers).map(({ id, name }) => ({ id, name })),
        // They are for goods of the mall's own.
        banner: Number(mch_id) ? [] : banners,
        ad: Number(mch_id) ? [] : adverts,
        goods: { list, page: Number(page) + 1 },
      }
    },
    goods_list({ cid, page, mch_id }, { mall: { state } }) {
      const offers = offersFrom(state, mch_id)
      const category = categoriesOf(state, offers).find(({ id }) => id === Number(cid))
      // Without a `cid` everything stays. With one that matched no category above, the optional
      // chain gives undefined and the list comes out empty.
      const shown = offers.filter(
        (offer) => !Number(cid) || category?.inside.includes(goodsOf(state, offer).cat_id),
      )
      return pageOf(shown, page, (offer) => groupRowOf(state, offer))
    },
    search({ keyword, page }, { mall: { state } }) {
      // Has to come before openGroupsOf, which looks at `fail` and not at the clock: a group whose
      // time is up would still show its seats.
      endOverdue(state)
      const found = offersFrom(state).filter((offer) => goodsOf(state, offer).name.includes(keyword))
      // One picture for each taken seat, from the group that ends soonest to the last.
      return pageOf(found, page, (offer) => ({
        ...groupRowOf(state, offer),
        groupList: openGroupsOf(state, offer.goods_id)
          .flatMap(({ seats }) => seats)
          .map(({ avatar_url }) => ({ avatar_url })),
      }))
    },
    comment_list({ gid, p }, { mall: { state } }) {
      const comments = commentsOf(state, Number(gid))
      // A review holds at most one `attr`, while the answer wants a list, so a review without one
      // gets an empty list.
      const { list: comment, row_count } = pageOf(comments, p, ({ attr, ...said }) => ({
        ...said,
        attr_list: attr ? [attr] : [],
      }))
      return { comment, row_count }
    },
  },
}
