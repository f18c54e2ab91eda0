/*
 * Shows flash sales by the hour: the current slot, the list of slots, the goods of one slot, and a
 * goods with its sale and comments. Nothing is stored for a sale; the slot functions derive goods,
 * stock and status from the hour number, the clock and the orders. Hours serve as the key of a
 * slot, and times leave here in seconds, prices in yuan.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { SaleGoods, SaleGoodsDetail, Slot } from '../../../src/shell/api/miaosha'
import { yuan } from '../../../src/shell/texts/money'
import type { Call, Handlers } from '../../mall/answer'
import { detailOf, goodsOf, tableOf } from '../../mall/handlers/goods'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'
import { commentsOf } from '../../mall/state/comments'
import type { Goods } from '../../mall/state/goods'
import {
  beginOf,
  goodsIn,
  hourOf,
  saleOf,
  salePrice,
  salesIn,
  slotsOf,
  slotStatus,
  titleOf,
} from '../state/slots'

const seconds = (time: number) => Math.floor(time / 1000)

/**
 * slotStatus gives 0, 1 or 2, which is also the place of its text in the list. A slot ends where
 * the next hour begins, so there is no gap between two slots.
 */
const slotOf = (state: State, hour: number): Slot => {
  const status = slotStatus(state, hour)
  return {
    time: hour,
    title: titleOf(hour),
    status,
    status_text: ['已结束', '抢购中', '即将开始'][status]!,
    begin_time: seconds(beginOf(hour)),
    end_time: seconds(beginOf(hour + 1)),
    now_time: seconds(state.now()),
    active: status === 1,
  }
}

/**
 * Takes the hour first and returns the function for one goods, so that it fits both map and
 * pageOf.
 */
const rowOf =
  (state: State, hour: number) =>
  (goods: Goods): SaleGoods => {
    const { total, sold } = salesIn(state, hour, goods)
    return {
      id: goods.id,
      name: goods.name,
      cover_pic: goods.pics[0]!,
      price: yuan(salePrice(goods)),
      original_price: yuan(goods.price),
      sell_num: sold,
      total_num: total,
      status: slotStatus(state, hour),
    }
  }

/** An ordinary goods with the stock of its sale, whose price stands apart. */
function saleDetail(goods: Goods, call: Call): SaleGoodsDetail {
  const { state } = call.mall
  // Falls back on the next sale if none is running, and refuses a goods that has none within 48
  // hours, counting the current one.
  const { begins, ends, left, sold, buy_max } = saleOf(state, goods)
  // No combination may show more than the sale has left: with 50 on the shelf and 8 left, it shows
  // 8. The rows are copies, so the real stock stays as it is.
  const combinations = goods.combinations.map((row) => ({ ...row, num: Math.min(row.num, left) }))
  // detailOf comes first, so that the fields of the sale replace the ordinary ones. The top-level
  // price remains the ordinary one, while attr and miaosha carry the sale price.
  return {
    ...detailOf(goods, call),
    original_price: yuan(goods.price),
    num: left,
    attr: JSON.stringify(tableOf({ ...goods, combinations }, salePrice)),
    one_buy_limit: 0,
    full_minus: [],
    batch_price_tips: '',
    miaosha: {
      id: goods.id,
      price: yuan(salePrice(goods)),
      begin_time: seconds(begins),
      end_time: seconds(ends),
      now_time: seconds(state.now()),
      sell_num: sold,
      buy_max,
      miaosha_data: { buy_max },
    },
  }
}

const scores = { score_3: 3, score_2: 2, score_1: 1 }

export const sales: Handlers<typeof ApiTable> = {
  miaosha: {
    current_slot({ num }, { mall: { state } }) {
      const hour = hourOf(state.now())
      // num has to be a number: slice treats NaN as 0 and would give an empty list.
      const goods_list = goodsIn(state, hour).slice(0, Number(num)).map(rowOf(state, hour))
      return { goods_list, next: seconds(beginOf(hour + 1)) }
    },
    slot_list({ mch_id }, { mall: { state } }) {
      const { listed, next } = slotsOf(state, Number(mch_id))
      return {
        list: listed.map((hour) => slotOf(state, hour)),
        next_list: next
          ? { list: goodsIn(state, next, Number(mch_id)).map(rowOf(state, next)), time: titleOf(next) }
          : '',
      }
    },
    slot_goods: ({ time, mch_id, page }, { mall: { state } }) =>
      pageOf(goodsIn(state, Number(time), Number(mch_id)), page, rowOf(state, Number(time))),

    details: ({ id }, call) => saleDetail(goodsOf(call, id), call),
    comment_list({ goods_id, page }, { mall: { state } }) {
      // The counts are taken from all comments, not from the page. In the rows, attr is wrapped
      // into a list, and an empty one passes through as it is.
      const said = commentsOf(state, Number(goods_id))
      const count = (wanted: number) => said.filter(({ score }) => score === wanted).length
      return {
        ...pageOf(said, page, ({ attr, ...comment }) => ({ ...comment, attr_list: attr && [attr] })),
        comment_count: {
          score_all: said.length,
          score_3: count(scores.score_3),
          score_2: count(scores.score_2),
          score_1: count(scores.score_1),
        },
      }
    },
  },
}
