/*
 * Answers the requests about the two games of chance, the prize pond and scratch cards. Both take
 * a chance and its cost with takeChance, pick an award and give it with handOver, and both list
 * prizes through prizesOf. The pond does this in one request. A scratch card is drawn when shown,
 * kept in the state and paid for when received, so its award is settled before the member
 * scratches.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { WonPrize } from '../../../../src/shell/api/records/prizes'
import type { ScratchPrize } from '../../../../src/shell/api/scratch'
import { Refusal, Reply, type Call, type Handlers } from '../../../mall/answer'
import { pageOf } from '../../../mall/paged'
import { attrsOf } from '../../../mall/state/basket'
import { timeText } from '../../../mall/state/chinaTime'
import { giftOf, isClaimed, type Prize } from '../../../mall/state/prizes'
import {
  cardAwards,
  chancesLeft,
  handOver,
  pickAward,
  pondAwards,
  takeChance,
  type Card,
  type Game,
} from '../state/play'

const POND_COST = 10
/** Cards are free but in the second mall store. */
const cardCost = ({ store_id }: Call) => (store_id === 2 ? 20 : 0)

const rule = (...lines: string[]) => lines.map((line, at) => `${at + 1}. ${line}`).join('\n')

function prizeView({ mall: { state } }: Call, prize: Prize, open: number): WonPrize {
  const { id, type, goods_id, time } = prize
  // goods_id 0 means that no goods belong to the prize. Such a prize needs a name of its own, as
  // the name below would otherwise be read from a missing gift.
  const gift = goods_id ? giftOf(state, prize) : undefined
  // Claiming raises the status by one: pond prizes go from 0 to 1, scratch prizes from 1 to 2.
  return {
    id,
    name: prize.name ?? gift!.goods.name,
    create_time: timeText(time),
    status: open + Number(isClaimed(state, prize)),
    type,
    ...(gift && { goods_id, attr: JSON.stringify(attrsOf(gift)) }),
  }
}
/** `open` is the status of what isn't claimed yet; the next number says that it is. */
const prizesOf = (call: Call, game: Game, page: unknown, open: number) =>
  pageOf(
    call.mall.state.prizes
      .filter((prize) => prize.game === game && prize.member_id === call.member.id)
      .toSorted((a, b) => b.time - a.time),
    page,
    (prize) => prizeView(call, prize, open),
  ).list

/** The member's card, drawn when it is first asked for. */
function cardOf({ mall: { state }, member }: Call): Card {
  // A waiting card is returned as it is, so asking again can't draw a better award. `receive`
  // takes it out of this list.
  const { cards } = state.games
  const before = cards.find(({ member_id }) => member_id === member.id)
  if (before) return before
  const card = { id: state.newId(), member_id: member.id, award: pickAward(state, cardAwards) }
  cards.push(card)
  return card
}
/**
 * Fills just the field that belongs to the type, as spreading false adds nothing. The worth of
 * type 1 is divided by 100, so 150 becomes 1.5; that of type 3 goes out unchanged.
 */
const cardView = ({ id, award: { type, worth, name } }: Card): ScratchPrize => ({
  id,
  type,
  ...(type === 1 && { price: worth / 100 }),
  ...(type === 2 && { coupon: name }),
  ...(type === 3 && { integral: worth }),
  ...(type === 4 && { gift: name }),
})

/** Why there is no card for the member, if there is none. */
function noCard(call: Call) {
  // Chances are checked before points, so a member short of both reads about the chances. An empty
  // text means that a card can be had.
  if (chancesLeft(call.mall.state, 'scratch', call.member) <= 0) return '今天的刮奖机会已用完，明天再来吧'
  if (Number(call.member.integral) < cardCost(call)) return '积分不足，签到可以得积分'
  return ''
}

export const play: Handlers<typeof ApiTable> = {
  pond: {
    setting: () => ({
      title: '幸运奖池',
      rule: rule(
        '每人每天可以抽奖五次。',
        `每次抽奖消耗${POND_COST}积分。`,
        '实物奖品请在“我的奖品”里兑换。',
      ),
    }),
    index: (_, { mall: { state }, member }) => ({
      oppty: chancesLeft(state, 'pond', member),
      has_integral: Number(member.integral) >= POND_COST,
      time: true,
      register: 1,
      deplete_register: POND_COST,
      list: pondAwards.map(({ id, name, image_url = '', type }) => ({ id, name, image_url, type })),
    }),
    lottery(_, { mall: { state }, member }) {
      // Pays first: if takeChance throws, no award has been picked or handed over.
      takeChance(state, 'pond', member, POND_COST)
      const award = pickAward(state, pondAwards)
      handOver(state, 'pond', member, award)
      return { id: award.id, oppty: chancesLeft(state, 'pond', member) }
    },
    prize: ({ page }, call) => prizesOf(call, 'pond', page, 0),
  },

  scratch: {
    setting: (_, call) => ({
      setting: {
        title: '刮刮乐',
        deplete_register: cardCost(call),
        rule: rule('刮开涂层即可查看奖品。', '每人每天可以刮五张。', '实物奖品请填写收货地址后领取。'),
      },
    }),
    index(_, call) {
      const why = noCard(call)
      // Thrown before cardOf is called, so no card is stored for a member who can't have one.
      if (why) throw new Refusal(why)
      return {
        award: cardView(cardOf(call)),
        oppty: chancesLeft(call.mall.state, 'scratch', call.member),
      }
    },
    receive({ id }, call) {
      const { member, mall } = call
      const { state } = mall
      // Card and member must both match. After `receive` the card is gone, so sending the same id
      // again finds nothing.
      const card = state.games.cards.find((each) => each.member_id === member.id && each.id === Number(id))
      if (!card) throw new Refusal(noCard(call) || '这张卡已经刮过了')
      takeChance(state, 'scratch', member, cardCost(call))
      // The old card must leave the list before cardOf runs below, or that would return it again
      // instead of drawing the next one.
      state.games.cards.splice(state.games.cards.indexOf(card), 1)
      handOver(state, 'scratch', member, card.award)
      // Asked anew after paying and handing over, so it tells whether another card can follow. If
      // not, `award` is empty and `msg` says why.
      const msg = noCard(call)
      const oppty = chancesLeft(state, 'scratch', member)
      return new Reply({ award: msg ? '' : cardView(cardOf(call)), oppty }, { msg })
    },
    // Shows the first 20 winners in stored order, with names cut to one character: 江予安 becomes
    // 江**.
    log: (_, { mall }) =>
      mall.state.games.winners.slice(0, 20).map(({ time, user, name }) => ({
        time: timeText(time).slice(11, 16),
        user: `${user.slice(0, 1)}**`,
        name: `刮中${name}`,
      })),
    prize: ({ page }, call) => prizesOf(call, 'scratch', page, 1),
  },
}
