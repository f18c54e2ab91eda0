/*
 * Fills the board with members, posts, remarks and a few orders. addBoardSamples first joins the
 * seven people and lets each follow member 95, then builds the stored posts from the short tuples
 * in `posts`, and last adds three orders for buyer 103. Times are counted back from state.now(),
 * so the samples have the same age whenever they are made.
 */
import type { State } from '../../mall/state'
import { join } from '../../mall/state/people'
import { open, received, sampleOrder } from '../../mall/state/samples/orders'
import { clip } from '../../mall/video'
import type { Post } from '../state/board'
import { posts } from './posts'

const HOUR = 3_600_000
const people = [
  [103, '周小禾', 'hamster'],
  [104, '阿岚', 'parrot'],
  [105, '老郑', 'turtle'],
  [106, '糖糖妈', 'penguin'],
  [107, '林知了', 'owl'],
  [108, '顾北', 'wolf'],
  [109, '何田田', 'lady-beetle'],
] as const

const words = [
  '这也太香了，链接有吗？',
  '上周刚买过，确实不错',
  '学到了，周末试试',
  '好看！用的什么碗？',
  '我家那位看完已经在下单了',
  '同款同款，第二次就做成了',
  '请问放冰箱能存几天？',
  '三天没问题，记得密封',
]

/** Every sixth answers the one before. The first post has several pages of them. */
function remarksOf(state: State, at: number, written: number): Post['remarks'] {
  // Post 0 gets 27 remarks, the others 0 to 6: post 1 has 3, post 7 has none.
  const count = at === 0 ? 27 : (at * 3) % 7
  const writer = (index: number) => people[(at + index) % people.length]![0]
  // Index 0 is the newest. Three remarks would fall 45, 30 and 15 minutes after the post, so index
  // + 1 means the older neighbour.
  return Array.from({ length: count }, (_, index) => ({
    id: state.newId(),
    member_id: writer(index),
    answered: index % 6 === 4 ? writer(index + 1) : 0,
    text: words[(at + index) % words.length]!,
    at: written + (HOUR * (count - index)) / (count + 1),
  }))
}

function addPosts(state: State) {
  state.community.board.posts = posts.map(([cart_id, member_id, title, content, more = {}], index) => {
    // Post 0 is 1.3 hours old, post 1 is 6.3. Remarks come within the hour after their post, so
    // none lies in the future.
    const written = state.now() - HOUR * (1.3 + index * 5)
    const pictures = (more.pictures ?? []).map((name) => ({
      type: 1 as const,
      feil_url: `/pictures/${name}.svg?w=720&h=${more.pictures!.length > 1 ? 720 : 540}`,
    }))
    return {
      id: 10_500 + index,
      member_id,
      cart_id,
      title,
      content,
      images: more.video ? [{ type: 2 as const, feil_url: clip(more.video) }] : pictures,
      goods: (more.goods ?? []).map((name) => state.goods.find((each) => each.name.includes(name))!.id),
      address: more.address ?? '',
      at: written,
      likers: [],
      visitors: (index * 37 || 186) % 200,
      remarks: remarksOf(state, index, written),
      hidden: !!more.hidden,
    }
  })
}

/** People who show what they bought, cooked and grew. 周小禾 has orders to show, and a post that she has hidden. */
export function addBoardSamples(state: State) {
  for (const [id, nickname, drawing] of people) {
    join(state, id, nickname, drawing)
    // 简小渔 has more fans than a page holds.
    const time = state.now() - id * HOUR
    // Follows stand newest last. These are 103 to 109 hours old, older than those from
    // addFeedMembers, so each goes in front.
    state.community.follows.unshift({ member_id: id, followed_id: 95, time, seen: true })
  }
  addPosts(state)
  sampleOrder(state, { id: 10_301, buyer: 103, goods: ['99草莓', '椰青×2'], ...received(state, 2) })
  sampleOrder(state, { id: 10_302, buyer: 103, goods: ['可颂×2'], ...received(state, 9) })
  sampleOrder(state, { id: 10_303, buyer: 103, goods: ['龙井'], ...open, days: 0.1 })
}
