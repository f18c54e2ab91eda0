/*
 * Records what a member has looked at and shows it by day. Visits to goods (type 0) and shops
 * (type 1) share one list in the mall state, newest first, and both kinds of deletion go through
 * `forget`. Days are compared as text, so the day asked for must first take the form that `dayOf`
 * gives.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../mall/answer'
import { merchantOf } from '../../mall/handlers/goods'
import { told } from '../../mall/handlers/orders'
import { timeText } from '../../mall/state/chinaTime'
import { goodsOnSale } from '../../mall/state/goods'

const dayOf = (time: number) => timeText(time).slice(0, 10)

/** "2026-1-5" is "2026-01-05". */
const readDay = (day: string) =>
  day
    .split('-')
    .map((part) => part.padStart(2, '0'))
    .join('-')

/**
 * Matches owner and type as well as the log id, so ids of other members or of the other type are
 * passed over. If only some of the ids match, those go; the refusal comes when none does.
 */
function forget({ mall: { state }, member }: Call, type: number, log_ids: string[]) {
  const gone = state.visits.filter(
    (visit) => visit.member_id === member.id && visit.type === type && log_ids.includes(String(visit.log_id)),
  )
  if (!gone.length) throw new Refusal('请选择要删除的记录')
  state.visits = state.visits.filter((visit) => !gone.includes(visit))
}

export const history: Handlers<typeof ApiTable> = {
  user: {
    /** Whoever comes again on the same day counts once. */
    browse({ id, type }, { mall: { state }, member }) {
      // Ids and types arrive as text and are stored as numbers, which the strict comparisons here
      // and in `browse_list` need.
      const visit = { member_id: member.id, type: Number(type), id: Number(id), time: state.now() }
      const earlier = state.visits.find(
        (each) =>
          each.member_id === visit.member_id &&
          each.type === visit.type &&
          each.id === visit.id &&
          dayOf(each.time) === dayOf(visit.time),
      )
      // A repeated visit keeps its log id but moves to the front with the new time. Without an
      // earlier one the filter below removes nothing.
      const log_id = earlier?.log_id ?? state.newId()
      state.visits = [{ log_id, ...visit }, ...state.visits.filter((each) => each !== earlier)]
      return null
    },

    browse_list({ day }, call) {
      const { mall, member } = call
      const { state } = mall
      const wanted = day ? readDay(day) : dayOf(state.now())
      const visits = state.visits.filter(
        ({ member_id, time }) => member_id === member.id && dayOf(time) === wanted,
      )
      const of = (type: number) => visits.filter((visit) => visit.type === type)
      return {
        list: of(0).flatMap(({ id, log_id }) => {
          // Goods that have left the sale are skipped in the answer; their visit stays in the
          // state.
          const goods = goodsOnSale(state).find((each) => each.id === id)
          return goods
            ? { id, log_id, name: goods.name, pic_url: goods.pics[0]!, price: yuan(goods.price) }
            : []
        }),
        re_shop_arr: of(1).flatMap(({ id, log_id }) => {
          const shop = merchantOf(call, { mch_id: id })
          return shop ? { id, log_id, name: shop.name, logo: shop.logo, sale_num: shop.sale_num ?? 0 } : []
        }),
      }
    },
    del_browse_goods({ list }, call) {
      // `list` holds log ids joined by commas: "3,5" removes the visits 3 and 5.
      forget(call, 0, list.split(','))
      return told('删除成功')
    },
    del_browse_shop({ id }, call) {
      forget(call, 1, [id])
      return told('删除成功')
    },
  },
  default: {
    del_browse({ id }, call) {
      forget(call, 0, [id])
      return told('删除成功')
    },
  },
}
