/*
 * Builds the articles that the mall shows under six categories. `topic` fills in a row from a
 * title, a drawing and a layout, and numbers the rows as the list is written, so moving or
 * inserting an article changes the ids and read counts after it.
 */
import type { TopicRow } from '../../../src/shell/api/records/page'

/** The mall's articles for its shoppers, by category. */
interface TopicCategory {
  cat_name: string
  list: TopicRow[]
}

/**
 * Raised before `read_count` is worked out, so both use the new number: the first article gets id
 * 1 and 320 + 793 = 1113 reads.
 */
let id = 0
const topic = (title: string, drawing: string, layout = 0): TopicRow => ({
  id: ++id,
  title,
  cover_pic: `/pictures/${drawing}.svg?w=660&h=${layout ? 300 : 460}`,
  read_count: 320 + ((id * 793) % 4000),
  layout,
})

export const topics: TopicCategory[] = [
  {
    cat_name: '时令厨房',
    list: [
      topic('水蜜桃的八种吃法，最后一种最解暑', 'peach+ice-cream', 1),
      topic('一颗好西瓜，听声音就知道', 'watermelon'),
      topic('龙虾怎么蒸才不老', 'lobster'),
    ],
  },
  {
    cat_name: '茶与咖啡',
    list: [topic('龙井要用几度的水', 'teapot'), topic('手冲入门：从一把壶开始', 'hot-beverage', 1)],
  },
  {
    cat_name: '好好生活',
    list: [topic('小户型也能有的一角绿意', 'potted-plant'), topic('周末两天一夜的露营清单', 'tent', 1)],
  },
  { cat_name: '穿搭笔记', list: [topic('一件白T恤穿出五种样子', 't-shirt')] },
  { cat_name: '数码指南', list: [topic('降噪耳机，通勤路上的安静', 'headphone')] },
  { cat_name: '店主故事', list: [topic('三代制茶人：春天从四点开始', 'leaf-fluttering-in-wind')] },
]
