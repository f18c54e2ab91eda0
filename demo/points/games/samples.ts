/*
 * Fills a fresh state with members, lotteries, prizes and envelopes for the games, so that
 * running, won, lost and claimed cases can all be seen. Times are reckoned from state.now(), so
 * the samples keep their distance to the present. Order matters throughout: friends join before
 * they take part, and finished lotteries are drawn while just the intended winners are in them.
 * The player must already be among the members.
 */
import type { State } from '../../mall/state'
import { join, type Member } from '../../mall/state/people'
import type { Prize } from '../../mall/state/prizes'
import { received, sampleOrder } from '../../mall/state/samples/orders'
import { crowd, personOf } from './state/crowd'
import { openEnvelope, shareOut } from './state/envelopes'
import { addEntry, drawEnded, type Entry, type Lottery } from './state/lotteries'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

/** 苏晓棠, who plays and collects points. */
const PLAYER = 50

const memberOf = ({ members }: State, id: number) => members.find((member) => member.id === id)!

/** A lottery that ends in so much time, or did before now. */
function addLottery(state: State, id: number, goods: string, ends: number, stock = 1) {
  // Takes the first goods whose name contains the text and their first combination; a text that
  // matches nothing makes this throw.
  const { id: goods_id, combinations } = state.goods.find(({ name }) => name.includes(goods))!
  const { attr_ids } = combinations[0]!
  // `end_time` is cut to whole seconds but stays in milliseconds. A negative `ends` puts it in the
  // past.
  const lottery = {
    id,
    goods_id,
    attr_ids,
    stock,
    end_time: Math.floor((state.now() + ends) / 1000) * 1000,
    drawn: false,
  }
  state.games.lotteries.push(lottery)
  return lottery
}

/** Everybody else in a lottery. Whoever comes after the draw has won nothing. */
function fill(state: State, { id, end_time }: Lottery, people: number) {
  // Entries are seven minutes apart and end before the draw or the present, whichever is earlier:
  // three people come 21, 14 and 7 minutes before it.
  const last = Math.min(end_time, state.now())
  crowd(people, id).forEach((user, at) =>
    addEntry(state, id, user, { time: last - (people - at) * 7 * MINUTE }),
  )
}

/**
 * `more` is spread last, so it can replace the time of 20 minutes ago, as the finished lotteries
 * need.
 */
const take = (state: State, lottery_id: number, member: Member, more: Partial<Entry> = {}) =>
  addEntry(state, lottery_id, personOf(member), {
    member_id: member.id,
    time: state.now() - 20 * MINUTE,
    ...more,
  })

function addLotteries(state: State, player: Member, friends: Member[]) {
  // Drawn while one looks on: whoever takes part wins.
  addLottery(state, 1, '跑鞋', 4 * MINUTE, 5)
  fill(state, addLottery(state, 2, '降噪头戴耳机', 52 * MINUTE), 126)
  fill(state, addLottery(state, 3, '葡萄', 9 * HOUR, 10), 34)
  fill(state, addLottery(state, 4, '帐篷', 3 * DAY + 4 * HOUR, 2), 58)
  fill(state, addLottery(state, 5, '每日坚果', 5 * DAY, 20), 23)
  fill(state, addLottery(state, 6, '麒麟西瓜', 8 * DAY, 6), 12)
  fill(state, addLottery(state, 7, '复古胶片相机', 12 * DAY), 87)
  for (const member of [player, friends[0]!, friends[1]!]) take(state, 1, member)
  take(state, 2, player)
  // Each friend's entry names the player as the one who invited it, which gives the player's entry
  // five friends.
  for (const friend of friends) take(state, 2, friend, { invited_by: player.id })

  // Over: two that the player has won, two of member 1, and one that somebody else has.
  const won = { time: state.now() - 12 * DAY }
  // With the default stock of one each. The entries dated 12 days back lie before the earliest of
  // these ends, 9 days ago.
  const over = [
    addLottery(state, 11, '慢生活杂志', -4 * DAY),
    addLottery(state, 12, '仙人掌', -9 * DAY),
    addLottery(state, 13, 'A5方格笔记本', -3 * DAY),
    addLottery(state, 14, '氨基酸沐浴露', -6 * DAY),
    addLottery(state, 15, '通勤自行车', -2 * DAY),
  ]
  take(state, 11, player, won)
  const claimed = take(state, 12, player, won)
  // Fixed ids, unlike the other entries here, so that these two can be found by number.
  take(state, 13, memberOf(state, 1), { id: 5, ...won })
  take(state, 14, memberOf(state, 1), { id: 6, ...won })
  addEntry(state, 15, crowd(1)[0]!, won)
  // Others have won before what can be won again.
  ;['葡萄', '帐篷', '跑鞋'].forEach((goods, at) =>
    fill(state, addLottery(state, 21 + at, goods, -(20 + at) * DAY, 3), 3),
  )
  // The draw comes while the finished lotteries hold just their winners. The people added next,
  // and the player in lottery 15, are too late to win, though `fill` dates its entries before the
  // end.
  drawEnded(state)
  over.forEach((lottery, at) => fill(state, lottery, 26 + at * 5))
  take(state, 15, player, won)

  // An order at price 0 for the goods won in lottery 12. Linking it to the prize needs the draw
  // above, which creates the prize under the id of the entry.
  const order = sampleOrder(state, {
    id: 5050,
    buyer: player.id,
    goods: ['仙人掌'],
    goods_price: 0,
    pay_price: 0,
    ...received(state, 5),
  })
  state.prizes.find(({ id }) => id === claimed.id)!.order_id = order.id
}

function addPrizes(state: State, player: Member) {
  // `hours` is how long ago the prize was won. The default goods_id of 0 marks prizes without
  // goods, which therefore need their name.
  const prize = (game: Prize['game'], hours: number, type: number, name: string, goods_id = 0) =>
    state.prizes.push({
      id: state.newId(),
      game,
      member_id: player.id,
      type,
      name,
      goods_id,
      attr_ids: [1],
      coins: 0,
      time: state.now() - hours * HOUR,
    })
  prize('pond', 20, 4, '海南椰青', 8)
  prize('pond', 26, 3, '50积分')
  prize('pond', 49, 1, '2元红包')
  prize('scratch', 18, 4, '海南椰青', 8)
  prize('scratch', 30, 2, '无门槛立减券')

  const names = ['66积分', '海南椰青', '1.5元红包', '无门槛立减券', '66积分', '1.5元红包', '海南椰青']
  // Replaces the list, the latest first: the seven wins lie 4, 17, 30 and so on up to 82 minutes
  // back.
  state.games.winners = crowd(names.length, 5).map(({ nickname }, at) => ({
    time: state.now() - (at * 13 + 4) * MINUTE,
    user: nickname,
    name: names[at]!,
  }))
}

function addEnvelopes(state: State, player: Member, friends: Member[]) {
  const share = (member: Member) => ({ member_id: member.id, ...personOf(member) })
  // The player's own: expired, and complete. Another one can be opened.
  openEnvelope(state, player, { id: 1, end_time: state.now() - DAY })
  // The player and three friends take the four shares, so the envelope is complete and shareOut
  // can follow.
  const users = [player, ...friends.slice(0, 3)].map(share)
  shareOut(state, openEnvelope(state, player, { id: 2, users, end_time: state.now() - 2 * DAY }))
  // Friends collect for these: two shares are free, and the last one.
  openEnvelope(state, friends[0]!, { id: 3, users: [friends[0]!, friends[1]!].map(share) })
  openEnvelope(state, friends[2]!, { id: 4, users: [friends[2]!, friends[3]!, friends[4]!].map(share) })
}

/** Who and what there is to see of lotteries, pond, scratch cards and envelopes. */
export function addGamesSamples(state: State) {
  const player = memberOf(state, PLAYER)
  // The order counts: the samples pick friends by position, as in friends[0] for the first
  // envelope still collecting.
  const friends = [
    join(state, 55, '江予安', 'penguin', { integral: 300 }),
    join(state, 56, '许栀', 'ewe', { integral: 120 }),
    join(state, 57, '顾北辰', 'eagle', { integral: 60 }),
    join(state, 58, '温言', 'deer', { integral: 0 }),
    join(state, 59, '宋时雨', 'dolphin', { integral: 800, money: 60 }),
  ]
  addLotteries(state, player, friends)
  addPrizes(state, player)
  addEnvelopes(state, player, friends)
}
