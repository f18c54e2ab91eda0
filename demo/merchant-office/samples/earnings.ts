import { earnFrom } from '../../distribution/state/earnings'
import type { State } from '../../mall/state'
import { move } from '../../mall/state/ledger'
import type { Merchant } from '../../mall/state/merchants'
import { received, sampleOrder } from '../../mall/state/samples/orders'

const DAY = 86_400_000
const sold = ['野生香菇×2', '土蜂蜜×3', '竹编果篮', '带壳核桃 1kg×4', '粗陶花器×2', '土蜂蜜']

/** What a shop has sold in its first weeks, and what its keeper has taken out since. */
export function addEarnings(state: State, { id: owner }: Merchant, member_id: number) {
  const from = state.goods.filter(({ mch_id }) => mch_id === owner)
  for (let at = 0; at < 14; at++) {
    const more = {
      buyer: 84 + (at % 3),
      goods: [sold[at % sold.length]!],
      from,
      ...received(state, 36 - at * 2),
    }
    const order = sampleOrder(state, { id: state.newId(), ...more })
    earnFrom(state, order, order.confirmed_at)
  }

  const requests: [cash: number, status: number, daysAgo: number][] = [
    [30_000, 2, 20],
    [80_000, 3, 12],
    [50_000, 2, 11],
  ]
  for (const [cash, status, daysAgo] of requests) {
    const time = state.now() - daysAgo * DAY
    const purse = { purse: 'mch', owner } as const
    if (status !== 3) move(state, { ...purse, amount: -cash, kind: 'cash', text: '提现', time })
    state.distribution.withdrawals.push({
      ...purse,
      id: state.newId(),
      member_id,
      ...{ cash, status, added_at: time },
      ...{ name: '程远山', mobile: '13800000080', bank_name: '', pay_type: 1 },
    })
  }
}
