/*
 * Lists the goods and topics that a member has marked, page by page. Both lists start from the
 * member's marks and look up the goods or topic by id, so they keep the order of the marks.
 */
import type { ApiTable } from '../../../src/shell/api'
import { allTopics } from '../../live/state/topics'
import type { Call, Handlers } from '../../mall/answer'
import { summaryOf } from '../../mall/handlers/goods'
import { pageOf } from '../../mall/paged'
import { goodsOnSale } from '../../mall/state/goods'

/**
 * Goods no longer on sale drop out through the empty array, while their mark stays. The member
 * centre counts this same result.
 */
export const favoriteGoods = ({ mall: { state }, member }: Call) =>
  state.favorites
    .filter(({ member_id }) => member_id === member.id)
    .flatMap(({ goods_id }) => goodsOnSale(state).find(({ id }) => id === goods_id) ?? [])

export const favorites: Handlers<typeof ApiTable> = {
  user: {
    favorite_list: ({ page }, call) => pageOf(favoriteGoods(call), page, (goods) => summaryOf(goods, call)),
    topic_favorite_list({ page }, { mall: { state }, member }) {
      const mine = state.account.favoriteTopics
        .filter(({ member_id }) => member_id === member.id)
        .flatMap(({ topic_id }) => allTopics.find(({ id }) => id === topic_id) ?? [])
      return pageOf(mine, page, ({ id, title, cover_pic, read_count, goods_count }) => ({
        id,
        title,
        cover_pic,
        read_count,
        goods_count,
      }))
    },
  },
}
