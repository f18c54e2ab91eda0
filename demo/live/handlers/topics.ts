/*
 * Serves topics with their categories, details, posters and favourites, along with short article
 * lists. The topics come from a fixed list; what changes is `state.account.favoriteTopics`, which
 * `favorite` rewrites and `detail` reads. Requests for a single topic go through `topicOf`, which
 * refuses an unknown id.
 */
import type { ApiTable } from '../../../src/shell/api'
import { Refusal, type Handlers } from '../../mall/answer'
import { pageOf } from '../../mall/paged'
import { topicPoster } from '../../mall/poster'
import { timeText } from '../../mall/state/chinaTime'
import { goodsOnSale } from '../../mall/state/goods'
import { allTopics, contentOf, topicCats } from '../state/topics'

const DAY = 86_400_000

function topicOf(wanted: string) {
  const topic = allTopics.find(({ id }) => id === Number(wanted))
  if (!topic) throw new Refusal('专题不存在')
  return topic
}

export const topics: Handlers<typeof ApiTable> = {
  topic: {
    cat_list: () => ({ list: topicCats }),
    // Type -1 asks for layout 1 across the categories, 0 or no type gives all topics, and another
    // number is a category id.
    topic_list: ({ type, page }) =>
      pageOf(
        allTopics.filter(({ cat_id, layout }) =>
          Number(type) === -1 ? layout === 1 : !Number(type) || cat_id === Number(type),
        ),
        page,
        ({ id, title, cover_pic, read_count, layout, goods_count }) => ({
          id,
          title,
          cover_pic,
          read_count,
          layout,
          goods_count,
        }),
      ),
    detail({ id: wanted }, { mall: { state }, visitor }) {
      const topic = topicOf(wanted)
      const { id, title, read_count } = topic
      const liked = state.account.favoriteTopics.some(
        ({ member_id, topic_id }) => member_id === visitor?.id && topic_id === id,
      )
      // `addtime` is worked out from the id, two days back for each step: topic 3 is dated six
      // days before now, and the date moves along with the clock.
      return {
        id,
        title,
        read_count,
        addtime: timeText(state.now() - Number(id) * 2 * DAY).slice(0, 10),
        content: contentOf(topic, goodsOnSale(state)),
        is_favorite: Number(liked),
      }
    },
    favorite({ topic_id, action }, { mall: { state }, member }) {
      const id = Number(topicOf(topic_id).id)
      const others = state.account.favoriteTopics.filter(
        (each) => each.member_id !== member.id || each.topic_id !== id,
      )
      // The member's former entry is already filtered out, so marking a topic again keeps one
      // entry and moves it to the front, while action 0 adds nothing back.
      const added = Number(action) ? [{ member_id: member.id, topic_id: id }] : []
      state.account.favoriteTopics = [...added, ...others]
      return null
    },
  },
  default: {
    // The `goods_id` of this request carries the id of a topic.
    topic_poster: ({ goods_id }) => ({ qrcode_pic: topicPoster(topicOf(goods_id)) }),
    article_list: ({ cat_id }, { mall: { state } }) => ({
      list: state.articles
        .filter((article) => article.cat_id === Number(cat_id))
        .map(({ id, title }) => ({ id, title })),
    }),
  },
}
