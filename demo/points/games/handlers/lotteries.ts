/*
 * Answers the requests about lotteries: the list, one lottery's goods, taking part, lucky codes
 * and the member's own entries. There is no timer here: handlers call drawEnded, directly or
 * through lotteryBy, before they read results, so a lottery whose time is up gets drawn when
 * somebody asks. recordOf describes a lottery, entryView adds what concerns one entry, and both
 * are reused by the handlers. Requests for a single entry go through `mine`, which ties it to the
 * member who asks.
 */
import type { ApiTable } from '../../../../src/shell/api'
import type { LotteryEntry, LotteryRecord } from '../../../../src/shell/api/lottery'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, type Call, type Handlers } from '../../../mall/answer'
import { pageOf } from '../../../mall/paged'
import { slide } from '../../../mall/pages/build'
import { attrsOf } from '../../../mall/state/basket'
import { timeText } from '../../../mall/state/chinaTime'
import { giftOf, isClaimed } from '../../../mall/state/prizes'
import {
  drawEnded,
  entriesIn,
  entryOf,
  friendsOf,
  joinLottery,
  type Entry,
  type Lottery,
} from '../state/lotteries'

/** The mall's lotteries and their draws, as they are at this moment. */
function lotteryBy({ mall: { state } }: Call, wanted: unknown) {
  // Comes before the lookup so that callers see `drawn` and the winning codes as of now. It also
  // means that merely reading a lottery can change the state.
  drawEnded(state)
  const lottery = state.games.lotteries.find(({ id }) => id === Number(wanted))
  if (!lottery) throw new Refusal('抽奖活动不存在')
  return lottery
}

/** 0 before the draw, 1 not won, 2 won, 3 claimed. */
function statusOf({ mall: { state } }: Call, { id, lottery_id, won_code }: Entry) {
  // An entry must belong to a lottery that exists, or this throws.
  if (!state.games.lotteries.find((lottery) => lottery.id === lottery_id)!.drawn) return 0
  // A prize is found by the id of the entry that won it. Without such a prize a won entry counts
  // as 2, not claimed.
  const prize = won_code && state.prizes.find((each) => each.id === id)
  if (!won_code) return 1
  return prize && isClaimed(state, prize) ? 3 : 2
}

function recordOf(call: Call, lottery: Lottery): LotteryRecord {
  const { state } = call.mall
  const { goods } = giftOf(state, lottery)
  return {
    id: lottery.id,
    gift: { name: goods.name, cover_pic: goods.pics[0]!, original_price: yuan(goods.original_price) },
    num: entriesIn(state, lottery.id).length,
    stock: lottery.stock,
    end_time: Math.floor(lottery.end_time / 1000),
    can_join: lottery.end_time > state.now() && !entryOf(state, lottery.id, call.visitor?.id),
  }
}

function entryView(call: Call, entry: Entry): LotteryEntry {
  const { state } = call.mall
  // lotteryBy may carry out the draw, so it has to run before the status and `won_code` are read
  // below.
  const lottery = lotteryBy(call, entry.lottery_id)
  const { gift, num, stock } = recordOf(call, lottery)
  const won = giftOf(state, lottery)
  return {
    id: entry.id,
    lottery_id: lottery.id,
    status: statusOf(call, entry),
    gift,
    lottery: { num, stock },
    lucky_code: entry.won_code || entry.lucky_code,
    wait_text: `${timeText(lottery.end_time).slice(5, 16)} 开奖`,
    invite_num: friendsOf(state, entry).length,
    pe_num: num,
    goods_id: won.goods.id,
    attr: JSON.stringify(attrsOf(won)),
    time: timeText(entry.time),
  }
}

/**
 * Somebody else's entry gets the same refusal as one that doesn't exist.
 */
const mine = ({ mall: { state }, member }: Call, wanted: unknown) => {
  const entry = state.games.entries.find(
    ({ id, member_id }) => id === Number(wanted) && member_id === member.id,
  )
  if (!entry) throw new Refusal('抽奖记录不存在')
  return entry
}

/**
 * toReversed makes a copy, so the latest entries come first without turning the stored order
 * round.
 */
const participants = ({ mall: { state } }: Call, { lottery_id }: Entry, page: unknown) =>
  pageOf(entriesIn(state, lottery_id).toReversed(), page, ({ user, lucky_code }) => ({ user, lucky_code }))
    .list

const rules = ['参与抽奖即可获得一个幸运码。', '邀请好友参与，可以再得幸运码。', '开奖后请在30天内领取奖品。']

export const lotteries: Handlers<typeof ApiTable> = {
  lottery: {
    setting: () => ({
      title: '抽奖会场',
      rule: rules.map((line, at) => `${at + 1}. ${line}`).join('\n'),
    }),

    /** What can still be won, the nearest draw first. */
    list({ page }, call) {
      const { state } = call.mall
      drawEnded(state)
      const running = state.games.lotteries
        .filter(({ drawn }) => !drawn)
        .toSorted((a, b) => a.end_time - b.end_time)
      return {
        banner_list: [
          slide('0元赢好礼|邀请好友，幸运码翻倍', 'wrapped-gift', 'coral', '', 280),
          slide('转一转奖池|每天五次好运气', 'slot-machine', 'lemon', '/points/pond', 280),
        ],
        ...pageOf(running, page, (lottery) => recordOf(call, lottery)),
      }
    },

    goods({ id }, call) {
      const { state } = call.mall
      const lottery = lotteryBy(call, id)
      const won = giftOf(state, lottery)
      const { goods } = won
      const { num, can_join, stock, end_time } = recordOf(call, lottery)
      // Winners are gathered from all lotteries for the same goods, so a lottery that still runs
      // can show who won them earlier.
      const winners = state.games.entries.filter(
        ({ lottery_id, won_code }) =>
          won_code &&
          state.games.lotteries.some((each) => each.id === lottery_id && each.goods_id === goods.id),
      )
      return {
        goods: {
          id: goods.id,
          name: goods.name,
          pic_list: goods.pics.map((pic_url) => ({ pic_url })),
          original_price: yuan(goods.original_price),
          detail: goods.detail,
          num,
          can_join,
        },
        lottery: { id: lottery.id, end_time, stock, attr: attrsOf(won) },
        lucky_list: winners.map((entry) => ({ user: entry.user, num: 1 + friendsOf(state, entry).length })),
      }
    },

    detail({ id, lottery_id, share_user_id }, call) {
      const { state } = call.mall
      // With an id this shows the member's own entry; without one, or with 0, it takes part in
      // `lottery_id`, so the request then changes the state. A missing id gives NaN, which counts
      // as false here.
      const entry = Number(id)
        ? mine(call, id)
        : joinLottery(state, lotteryBy(call, lottery_id), call.member, Number(share_user_id))
      // Read after a possible joinLottery, so that a new entry is counted.
      const all = entriesIn(state, entry.lottery_id)
      // `code_num` counts one code per entry and one more for whoever invited it: 132 entries, 5
      // of them invited, make 137.
      return {
        list: entryView(call, entry),
        num: all.length,
        code_num: all.length + all.filter(({ invited_by }) => invited_by).length,
        user_list: participants(call, entry, 1),
      }
    },
    user: {
      detail: ({ id, page_num }, call) => ({ user_list: participants(call, mine(call, id), page_num) }),
    },

    lucky_code({ id, page }, call) {
      const { state } = call.mall
      const entry = mine(call, id)
      const { drawn } = lotteryBy(call, entry.lottery_id)
      const friends = friendsOf(state, entry)
      // The member's own entry if it has won, else the first winning one, else the own entry
      // again, as before a draw there is no winner to show.
      const winner = entry.won_code
        ? entry
        : (entriesIn(state, entry.lottery_id).find(({ won_code }) => won_code) ?? entry)
      const holder = (of: Entry) => ({
        user: of.user,
        status: statusOf(call, of),
        lucky_code: of.won_code || of.lucky_code,
      })
      // `num` adds the member's own code to those from friends, except once the entry has won:
      // with 5 friends it is 6 before the draw and 5 after a win.
      return {
        award: holder(winner),
        own: holder(entry),
        parent: pageOf(friends, page, ({ user, gift_code }) => ({ ...user, lucky_code: gift_code })).list,
        num: friends.length + (drawn && entry.won_code ? 0 : 1),
      }
    },

    entry_list({ status, page }, call) {
      const { state } = call.mall
      drawEnded(state)
      // Math.min folds claimed (3) into won (2), so both appear under status 2. A status of 3 in
      // the request would match nothing.
      const wanted = state.games.entries
        .filter((entry) => entry.member_id === call.member.id)
        .filter((entry) => Math.min(2, statusOf(call, entry)) === Number(status))
      return pageOf(
        wanted.toSorted((a, b) => b.time - a.time),
        page,
        (entry) => entryView(call, entry),
      )
    },
  },
}
