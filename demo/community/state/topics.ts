/**
 * Lists the feed's topics with picture paths built from drawing names, and finds a name by id. Id
 * 0, an article without a topic, gives an empty name.
 */
const topic = (id: number, name: string, drawing: string) => ({
  id,
  name,
  pic_url: `/pictures/${drawing}.svg`,
})

/** What members may write about together. */
export const feedTopics = [
  topic(1, '今天吃什么', 'pot-of-food'),
  topic(2, '我的旧物新生', 'basket'),
  topic(3, '慢下来的一天', 'potted-plant'),
  topic(4, '周末去哪儿', 'camping'),
  topic(5, '第一次养猫', 'cat-face'),
  topic(6, '一人食', 'bento-box'),
  topic(7, '阳台种菜', 'seedling'),
  topic(8, '雨天清单', 'umbrella'),
]
export const topicName = (id: number) => feedTopics.find((each) => each.id === id)?.name ?? ''
