/*
 * Lets buyers review what they have received, and lists what is waiting and what is written.
 * `waits` decides both which orders are listed and which may be reviewed, so the two can't drift
 * apart. Preview and comment go through `reviewable`, which also checks that the order is the
 * member's own. The same pair of handlers serves ordinary, group, `miaosha` and `book` orders.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { WaitingReview, WrittenReview } from '../../../src/shell/api/records/orders'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../answer'
import { listOf, textsOf } from '../json'
import { pageOf } from '../paged'
import { timeText } from '../state/chinaTime'
import { sellerOf } from '../state/merchants'
import type { Order } from '../state/orders'
import { ownOrder, told } from './orders'
import { lineOf } from './orderViews'

/**
 * Receipt is required and one review round is allowed; orders of type 6 are never reviewed.
 */
const waits = ({ is_confirm, is_comment, type }: Order) => !!is_confirm && !is_comment && type !== 6

function reviewable(call: Call, order_id: string) {
  const order = ownOrder(call, order_id)
  if (!waits(order)) throw new Refusal(order.is_comment ? '订单已评价' : '确认收货后才能评价')
  return order
}
/**
 * Each line carries its id as `order_detail_id`, which the app must send back for `comment` to
 * match reviews to lines.
 */
const preview = ({ order_id }: { order_id: string }, call: Call) => ({
  goods_list: reviewable(call, order_id).lines.map((line) => ({ ...lineOf(line), order_detail_id: line.id })),
})

/** One review for each line; it stands with the goods at once. */
function comment({ order_id, goods_list }: { order_id: string; goods_list: string }, call: Call) {
  const { state } = call.mall
  const order = reviewable(call, order_id)
  // Name and picture are written into the review itself, so the list can show them without looking
  // up the member.
  const { id: member_id, nickname, avatar_url } = call.member
  // Matched by `order_detail_id`, so the order in which reviews are sent doesn't matter. A score
  // other than 1, 2 or 3 is stored as 3: a 5 becomes 3, and so does a missing one.
  const reviews = listOf(goods_list)
  for (const line of order.lines) {
    const review = reviews.find(({ order_detail_id }) => Number(order_detail_id) === line.id)
    if (!review) throw new Refusal('请评价全部商品')
    state.comments.unshift({
      id: state.newId(),
      goods_id: line.goods_id,
      ...{ member_id, nickname, avatar_url },
      attr: line.attr_list[0],
      addtime: timeText(state.now()).slice(0, 10),
      score: [1, 2, 3].includes(Number(review.score)) ? Number(review.score) : 3,
      content: String(review.content ?? ''),
      pic_list: textsOf(review.uploaded_pic_list),
      reply_content: '',
    })
  }
  // From here on `waits` is false for the order, so it leaves the waiting list and a second
  // attempt is refused.
  order.is_comment = 1
  return told('评价成功')
}

export const reviews: Handlers<typeof ApiTable> = {
  order: {
    comment_preview: preview,
    comment,
    evaluate_list({ type, page }, { mall: { state }, member }) {
      // Counted by line, not by order: one order with three lines adds three to
      // `not_evaluate_num`.
      const waiting = state.orders
        .filter((order) => order.member_id === member.id && !order.kind && waits(order))
        .flatMap((order) => order.lines.map((line) => ({ order, line })))
      // Reviews of booking offers are kept out, recognised by a `goods_id` that is also the id of
      // an offer.
      const written = state.comments.filter(
        ({ member_id, goods_id }) =>
          member_id === member.id && !state.booking.offers.some(({ id }) => id === goods_id),
      )
      const row = ({ order, line }: (typeof waiting)[number]): WaitingReview => ({
        ...lineOf(line),
        order_id: order.id,
        mch_name: sellerOf(state, order.mch_id),
      })
      const review = ({ goods_id, ...said }: (typeof written)[number]): WrittenReview => {
        // The goods may be gone from the state, so name, picture and price each have a fallback
        // and the review still shows.
        const goods = state.goods.find(({ id }) => id === goods_id)
        return {
          ...said,
          goods_id,
          goods_pic: goods?.pics[0] ?? '',
          goods_name: goods?.name ?? '商品已下架',
          price: yuan(goods?.price ?? 0),
        }
      }
      // Both totals are sent whichever list is asked for, and they count everything, not just the
      // page.
      return {
        ...(Number(type) === 0 ? pageOf(waiting, page, row) : pageOf(written, page, review)),
        not_evaluate_num: waiting.length,
        all_evaluate_num: written.length,
      }
    },
  },
  group: { order: { comment_preview: preview, comment } },
  miaosha: { comment_preview: preview, comment },
  book: { comment_preview: preview, comment },
}
