/*
 * Serves the editor for feed articles: it finds goods and topics, names the place of a position
 * and stores the finished article. The searches share their sources, goodsOnSale and feedTopics,
 * with post_publish, which checks the sent ids again. After an article is stored, answerSoon
 * arranges for a reply and a like from another member.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, Reply, type Handlers } from '../../mall/answer'
import { textsOf } from '../../mall/json'
import type { State } from '../../mall/state'
import { goodsOnSale } from '../../mall/state/goods'
import { later } from '../../mall/state/later'
import { placeAt } from '../../mall/state/regions'
import type { Article } from '../state/feed'
import { feedTopics } from '../state/topics'

/**
 * Both coordinates must be numbers other than 0. Empty or unreadable text gives undefined, which
 * means no position.
 */
const pointOf = (longitude: string, latitude: string) =>
  Number(longitude) && Number(latitude)
    ? { longitude: Number(longitude), latitude: Number(latitude) }
    : undefined

/** Posts show what was uploaded here, and nothing from elsewhere. */
const uploads = (json: string) => textsOf(json).filter((address) => address.startsWith('/uploads/'))

/** Somebody reads a new article, and says so. */
function answerSoon(state: State, { id: article_id, member_id: author }: Article) {
  // Member 98 answers everybody, except that 95 steps in for an article by 98, so nobody replies
  // to themselves.
  const friend = author === 98 ? 95 : 98
  later(state, 8, () => {
    // Read when the callback runs, not before: like_article replaces the likes array, and a push
    // to one fetched earlier would be lost. The time is also that of the answer.
    const { replies, likes } = state.community
    const by = { article_id, member_id: friend, time: state.now(), seen: false }
    replies.push({ ...by, id: state.newId(), parent_id: 0, text: '真好呀，看得我也想出门了！' })
    likes.push({ ...by, reply_id: 0 })
  })
}

export const publishing: Handlers<typeof ApiTable> = {
  weitao: {
    post_editor_info: ({ topic_id, goods_id }, { mall: { state } }) => ({
      topic: feedTopics.find(({ id }) => id === Number(topic_id)),
      goods: goodsOnSale(state)
        .map(({ id, name }) => ({ id, name }))
        .find(({ id }) => id === Number(goods_id)),
    }),
    // An empty keyword matches every name, so the opening search shows the first 50 goods on sale.
    post_goods_search: ({ keyword }, { mall: { state } }) => ({
      list: goodsOnSale(state)
        .filter(({ name }) => name.includes(keyword.trim()))
        .slice(0, 50)
        .map(({ id, name, pics, price }) => ({ id, name, pic_url: pics[0]!, price: yuan(price) })),
    }),
    post_topic_search: ({ keyword }) => ({
      list: feedTopics.filter(({ name }) => name.includes(keyword.trim())),
    }),
    place_of_position({ longitude, latitude }) {
      const point = pointOf(longitude, latitude)
      if (!point) throw new Refusal('未能获取当前位置')
      const { region, street } = placeAt(point)
      const [province, city, district] = [region.province.name, region.city.name, region.district.name]
      return new Reply(null, { province, city, district, street })
    },

    post_publish(sent, { mall: { state }, member }) {
      // Takes the first uploaded video and ignores the rest; without one it stays an empty text.
      const [video_url = ''] = uploads(sent.video_list_url)
      const pics = uploads(sent.pic_list_url).slice(0, 9)
      if (!sent.content.trim() && !video_url && !pics.length) throw new Refusal('请填写内容或上传图片或视频')
      const goods_id = Number(sent.goods_id)
      // Goods that have gone off sale stop the article, while an unknown topic just becomes 0,
      // meaning none.
      if (goods_id && !goodsOnSale(state).some(({ id }) => id === goods_id))
        throw new Refusal('添加的商品已下架，请重新选择')
      const point = pointOf(sent.address_longitude, sent.address_latitude)
      // The city is derived from the coordinates, not from a name in the request. Its code becomes
      // a number because the feed compares numbers; without a position the article appears only in
      // the nationwide feed.
      const city = point && placeAt(point).region.city
      const article: Article = {
        id: state.newId(),
        member_id: member.id,
        time: state.now(),
        content: sent.content,
        is_hot: false,
        pics,
        video_url,
        topic_id: feedTopics.find(({ id }) => id === Number(sent.topic_id))?.id ?? 0,
        goods_id,
        city: city && { code: Number(city.id), name: city.name },
        address_show: sent.address_show === '1',
      }
      state.community.articles.push(article)
      answerSoon(state, article)
      return new Reply(null, { msg: '发布成功' })
    },
  },
}
