import type { ApiTable } from '../../../src/shell/api'
import type { Call, Handlers } from '../../answer'
import { summaryOf } from '../../handlers/goods'
import { allTopics } from '../../live/state/topics'
import { pageOf } from '../../paged'
import { goodsOnSale } from '../../state/goods'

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
