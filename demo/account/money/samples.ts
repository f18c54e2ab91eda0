/*
 * Fills the mall's state with one member's money history, rebate orders and cards.
 * `addMoneySamples` needs that member in `state.members` already, since her balance decides the
 * oldest movement. `addFirstRecharges` compares logs with balances, so it has to run after the
 * other samples have written their movements.
 */
import { cents } from '../../../src/shell/texts/money'
import type { State } from '../../mall/state'
import { logOf, record, type Movement } from '../../mall/state/ledger'
import { received, sampleOrder } from '../../mall/state/samples/orders'
import type { MemberCard, SaleCard } from './state/cards'

/** 何晚晴, who has something of everything. */
const MEMBER = 10
const DAY = 86_400_000

type Line = [daysAgo: number, amount: number, kind: string, text: string]

/** A year of movements, which end with what she has now. */
function movements(state: State) {
  const month = (at: number): Line[] => [
    [at * 30 + 3, -4590 - at * 130, 'order', '购物消费'],
    [at * 30 + 9, -7700, 'order', '购物消费'],
    [at * 30 + 16, -2380 - (at % 4) * 900, 'order', '购物消费'],
    ...(at % 3 === 1 ? [[at * 30 + 14, 2380, 'refund', '订单退款'] satisfies Line] : []),
    [at * 30 + 21, 10_000, 'recharge', '余额充值'],
    [at * 30 + 21, 500, 'gift', '充值赠送'],
  ]
  const lines = Array.from({ length: 12 }, (_, at) => month(at)).flat()
  const sum = lines.reduce((total, [, amount]) => total + amount, 0)
  const has = state.members.find(({ id }) => id === MEMBER)!.money
  // The opening recharge makes up the difference. The twelve months add up to -65300, so a balance
  // of 520.00 needs 52000 + 65300 = 117300 cents. Rounding removes the fractions that multiplying
  // by 100 can leave.
  lines.push([364, Math.round(Number(has) * 100) - sum, 'recharge', '余额充值'])
  // Pushed last, the opening recharge is recorded first. The extra fraction, at most 6/17 of a
  // day, varies the hour: 3 days ago becomes about 3 days and 4 hours.
  for (const [daysAgo, amount, kind, text] of lines.reverse()) {
    // A gift comes with its recharge.
    const time = state.now() - (daysAgo + (daysAgo % 7) / 17) * DAY
    record(state, { purse: 'money', owner: MEMBER, amount, kind, text, time } satisfies Partial<Movement>)
  }
}

/** Whatever else people have, they once put in, so that everybody's log explains their balance. */
export function addFirstRecharges(state: State) {
  const time = state.now() - 12 * DAY
  for (const { id: owner, money } of state.members) {
    const known = logOf(state, 'money', owner).reduce((sum, { amount }) => sum + amount, 0)
    // A balance of 80.00 with 3000 cents logged gives 5000; a log that already explains the
    // balance gives 0 and no entry.
    const amount = cents(money) - known
    if (amount > 0) record(state, { purse: 'money', owner, amount, kind: 'recharge', text: '余额充值', time })
  }
}

/** Received orders, whose rebates are being released. */
function rebates(state: State) {
  // The orders get 6, 30, 54 and 78 days, because `releasedBy` lets the rebate grow with the days
  // since confirmation.
  const goods = ['每日坚果×2', '平底锅', '连衣裙', '胶片相机']
  goods.forEach((piece, at) =>
    sampleOrder(state, {
      id: state.newId(),
      buyer: MEMBER,
      goods: [piece],
      ...received(state, 6 + at * 24),
      is_comment: 1,
    }),
  )
}

function memberCards(state: State) {
  const kinds = [
    ['线下读书会入场卡', 'ticket', '凭此卡可参加任意一场线下读书会。'],
    ['生日蛋糕兑换卡', 'birthday-cake', '可在任意门店兑换六寸蛋糕一个，请提前一天预约。'],
    ['手冲咖啡体验卡', 'hot-beverage', '到店可体验手冲咖啡一杯。'],
  ] as const
  // `at` goes round the three kinds, and a `daysAgo` of 0 leaves `used_at` at 0, which marks the
  // card as unused.
  const card = (at: number, daysAgo: number): MemberCard => {
    const [name, drawing, content] = kinds[at % kinds.length]!
    return {
      id: state.newId(),
      member_id: MEMBER,
      order_id: 0,
      name,
      pic_url: `/pictures/${drawing}.svg`,
      content: `<p>${content}</p><p>使用时请向店员出示二维码，每张卡限用一次。</p>`,
      used_at: daysAgo && state.now() - daysAgo * DAY,
    }
  }
  // More than a page of those that were used.
  const used = Array.from({ length: 13 }, (_, at) => card(at, 5 + at * 17))
  state.money.memberCards.push(...used, card(2, 0), card(1, 0), card(0, 0))
}

function saleCards(state: State) {
  const card = (
    name: string,
    drawing: string,
    num: number,
    soldDaysAgo: number,
    usedDaysAgo: number[],
  ): SaleCard => ({
    id: state.newId(),
    member_id: MEMBER,
    order_id: 0,
    name,
    pic_url: `/pictures/${drawing}.svg`,
    num,
    sold_at: state.now() - soldDaysAgo * DAY,
    valid_until: state.now() + (90 - soldDaysAgo) * DAY,
    shop: '山野茶舍',
    uses: usedDaysAgo.map((days) => state.now() - days * DAY),
  })
  // Between them these reach each result of `cardState`: the first has 3 of 3 uses, the second ran
  // out 40 days ago (90 - 130), and the others can still be used.
  state.money.saleCards.push(
    card('洗剪吹套餐 3次卡', 'scissors', 3, 80, [70, 41, 12]),
    card('瑜伽体验课 5次卡', 'person-in-lotus-position', 5, 130, [120, 101]),
    card('山野茶舍 双人下午茶', 'teapot', 2, 20, [6]),
    card('手冲咖啡 10次卡', 'hot-beverage', 10, 33, [30, 26, 19, 11]),
    card('绿植养护 上门服务', 'potted-plant', 1, 2, []),
  )
}

/** Who and what there is to see of balance, levels and cards. */
export function addMoneySamples(state: State) {
  movements(state)
  rebates(state)
  memberCards(state)
  saleCards(state)
}
