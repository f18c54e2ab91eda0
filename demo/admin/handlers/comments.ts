/*
 * Lets an administrator filter, read, hide and answer reviews. `commentOf` calls `administrator`
 * and finds the review for the handlers that work on a single one, while `list` does both steps
 * itself. Both ways of reading go through `recordOf`, which adds the name and picture of what was
 * reviewed.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { AdminCommentRecord } from '../../../src/shell/api/admin/comment'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import type { Comment } from '../../mall/state/comments'

/** Bookings are reviewed like goods. */
const goodsOf = ({ goods, booking }: State, { goods_id }: Comment) =>
  [...goods, ...booking.offers].find(({ id }) => id === goods_id)

/**
 * A review outlives its goods: when they are not found, a fixed text and an empty picture take
 * their place.
 */
const recordOf = (state: State, comment: Comment): AdminCommentRecord => {
  const goods = goodsOf(state, comment)
  const { id, nickname, score, content, pic_list, reply_content, is_hide = 0 } = comment
  return {
    ...{ id, nickname, score, content, pic_list, reply_content, is_hide },
    is_reply: Number(!!reply_content),
    goods_name: goods?.name ?? '商品已删除',
    goods_pic: goods?.pics[0] ?? '',
  }
}

function commentOf(call: Call, wanted: string) {
  administrator(call)
  const comment = call.mall.state.comments.find(({ id }) => id === Number(wanted))
  if (!comment) throw new Refusal('评价不存在或已删除')
  return comment
}

export const comments: Handlers<typeof ApiTable> = {
  admin: {
    comment: {
      list({ score, is_reply, is_mch, page }, call) {
        administrator(call)
        const { state } = call.mall
        // Flags go through `Number` first, since the text "0" alone would count as true. A review
        // whose goods are gone has no `mch_id` and is listed with the mall's own. Newest come
        // first, and equal times are ordered by the higher id. Sorting touches the filtered copy,
        // not the state.
        const found = state.comments
          .filter((each) => each.score === Number(score) && !!each.reply_content === !!Number(is_reply))
          .filter((each) => !!goodsOf(state, each)?.mch_id === !!Number(is_mch))
          .sort((a, b) => b.addtime.localeCompare(a.addtime) || b.id - a.id)
        return pageOf(found, page, (each) => recordOf(state, each))
      },
      hide({ id, is_hide }, call) {
        commentOf(call, id).is_hide = Number(is_hide) === 1 ? 1 : 0
        return told('已保存')
      },
      detail: ({ id }, call) => ({ list: recordOf(call.mall.state, commentOf(call, id)) }),
      reply({ id, reply_content }, call) {
        const comment = commentOf(call, id)
        // An empty answer would count as none, because `list` and `recordOf` tell an answered
        // review by its text. A second answer replaces the first.
        if (!reply_content) throw new Refusal('请填写回复内容')
        comment.reply_content = reply_content
        return told('回复成功')
      },
    },
  },
}
