/*
 * Serves three kinds of cards: member cards that are used once, sold cards with a number of uses,
 * and stored value cards that turn into balance or points. A member's own cards are reached
 * through lookups that check the owner first. A member card ends when shop staff confirm it, while
 * a sold card's condition is worked out by `cardState` on request.
 */
import type { ApiTable } from '../../../../src/shell/api'
import { Refusal, Reply, type Call, type Handlers } from '../../../mall/answer'
import { pageOf } from '../../../mall/paged'
import { drawnAddress, qrCode } from '../../../mall/qrcode'
import { timeText } from '../../../mall/state/chinaTime'
import { move } from '../../../mall/state/ledger'
import { cardState, showCard } from '../state/cards'

/**
 * A missing card and one of another member get the same refusal, as `member_id` of a missing card
 * is undefined and equals no id.
 */
function ownCard({ mall, member }: Call, id: string) {
  const card = mall.state.money.memberCards.find((each) => each.id === Number(id))
  if (card?.member_id !== member.id) throw new Refusal('会员卡不存在')
  return card
}
function ownSale({ mall, member }: Call, id: string) {
  const card = mall.state.money.saleCards.find((each) => each.id === Number(id))
  if (card?.member_id !== member.id) throw new Refusal('核销卡不存在')
  return card
}

/** What a shop scans to use a card that was sold; soon after, it has. */
export function saleCardCode(call: Call, sale_id: string) {
  const card = ownSale(call, sale_id)
  // State 0 means that the card can still be used. The check stands before `showCard`, so a
  // refused request leaves the card as it was.
  if (cardState(call.mall.state, card)) throw new Refusal('该卡已不能使用')
  showCard(call.mall.state, card)
  return { url: drawnAddress(qrCode(`card ${card.id}`)) }
}

export const cards: Handlers<typeof ApiTable> = {
  user: {
    card_list({ status, page }, { mall: { state }, member }) {
      // Status 1 asks for unused cards and 2 for used ones: 2 - 1 is 1, which equals
      // `Number(!!used_at)` of a used card. The latest use comes first, and equal times fall back
      // to the higher id.
      const own = state.money.memberCards
        .filter((card) => card.member_id === member.id && Number(!!card.used_at) === Number(status) - 1)
        .sort((a, b) => b.used_at - a.used_at || b.id - a.id)
      return pageOf(own, page, ({ id, name, pic_url, used_at }) => ({
        id,
        name,
        pic_url,
        is_use: Number(!!used_at),
        clerk_time: used_at ? timeText(used_at) : '',
      }))
    },
    card_qrcode({ user_card_id }, call) {
      const { id, used_at } = ownCard(call, user_card_id)
      if (used_at) throw new Refusal('该卡已使用')
      // The code holds the address of the confirm page with the card's id, so scanning alone uses
      // nothing up.
      const address = `${call.origin}/webpage/#/account/card-confirm?user_card_id=${id}`
      return { url: drawnAddress(qrCode(address)) }
    },
    card_detail({ user_card_id }, call) {
      const { name, pic_url, content, used_at } = ownCard(call, user_card_id)
      return { card_name: name, pic_url, content, is_use: Number(!!used_at) }
    },
    /** The shop's keeper has scanned the code on the member's phone. */
    card_use({ user_card_id }, { mall: { state }, member }) {
      if (!member.keeps_mch && !Number(member.clerk_shop_id)) throw new Refusal('只有门店人员可以核销')
      // The lookup skips `ownCard` on purpose of the rule above: the caller is the shop's keeper,
      // and the card belongs to somebody else.
      const card = state.money.memberCards.find(({ id }) => id === Number(user_card_id))
      if (!card) throw new Refusal('会员卡不存在')
      if (card.used_at) throw new Refusal('该卡已使用')
      // `used_at` is both the time and the mark of use; once it is set, `card_use` and
      // `card_qrcode` refuse the card.
      card.used_at = state.now()
      card.clerk_id = member.id
      return new Reply(null, { msg: '核销成功' })
    },
  },

  verify_card: {
    list({ status }, { mall: { state }, member }) {
      // Status 0 lists the usable cards and 1 the rest, whether used up or expired.
      const list = state.money.saleCards
        .filter((card) => card.member_id === member.id)
        .filter((card) => (cardState(state, card) ? 1 : 0) === Number(status))
        .map((card) => {
          const { id, name, pic_url, num, uses, valid_until } = card
          const state_now = cardState(state, card)
          // With `num` 5 and two uses, 3 are left. A card in state 1 ended with its last use, so
          // it needs at least one entry in `uses`; one in another ended state takes the end of its
          // validity.
          return {
            id,
            name,
            pic_url,
            left_num: num - uses.length,
            valid_time: timeText(valid_until).slice(0, 10),
            status: state_now,
            end_time: state_now ? timeText(state_now === 1 ? uses.at(-1)! : valid_until) : '',
          }
        })
      // `reverse` works in place, but on the new array from `map`, so the order in the state
      // stays.
      return { num: list.length, list: list.reverse() }
    },
    card({ sale_id }, call) {
      const { id, name, pic_url } = ownSale(call, sale_id)
      return { id, name, pic_url }
    },
    log({ sale_id }, call) {
      const { name, num, sold_at, valid_until, uses, shop } = ownSale(call, sale_id)
      return {
        sale_info: {
          name,
          num,
          sale_time: timeText(sold_at),
          valid_time: timeText(valid_until),
        },
        log_list: uses.map((time) => ({ addtime: timeText(time), shop_name: shop })).reverse(),
      }
    },
  },

  svcard: {
    redeem({ code, pwd }, { mall: { state }, member }) {
      // Spaces around the code are forgiven; the password must match exactly.
      const card = state.money.storedValue.find((each) => each.code === code.trim() && each.pwd === pwd)
      if (!card) throw new Refusal('卡号或密码不正确')
      if (card.used) throw new Refusal('该卡已被使用')
      const { purse, amount } = card
      // The mark makes a card pay out once: a second call with the same code is refused above.
      card.used = true
      move(state, { purse, owner: member.id, amount, kind: 'card', text: '储值卡充值' })
      const msg = '兑换成功'
      // Money is kept in hundredths, so 5000 is answered as 50 with type 1. Points go out as they
      // are, with type 2.
      return purse === 'money'
        ? new Reply(null, { msg, type: 1, num: amount / 100 })
        : new Reply(null, { msg, type: 2, integral: amount })
    },
  },
}
