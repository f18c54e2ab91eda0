/*
 * Lists what merchants have asked to be paid out and records the administrator's decision on it.
 * Both handlers read through merchantWithdrawals, which keeps other purses out; the dashboard
 * counts its waiting items with the same function. The decision itself is carried out by
 * decideWithdrawal.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { decideWithdrawal, wayOf } from '../../distribution/state/withdrawals'
import { Refusal, type Handlers } from '../../mall/answer'
import { administrator } from '../../mall/handlers/administrator'
import { told } from '../../mall/handlers/orders'
import { pageOf } from '../../mall/paged'
import type { State } from '../../mall/state'

/** What merchants want to have paid out (0), or got (2). */
export const merchantWithdrawals = ({ distribution }: State, status: 0 | 2) =>
  distribution.withdrawals.filter((each) => each.purse === 'mch' && each.status === status)

export const withdrawals: Handlers<typeof ApiTable> = {
  admin: {
    cash: {
      /** Who has waited the longest is paid first; of what was paid the newest stands first. */
      list({ status, page }, call) {
        administrator(call)
        const { state } = call.mall
        // Any status other than 0 shows the paid ones. The filtered array is a new one, so sorting
        // and reversing it in place doesn't disturb the state.
        const rows = merchantWithdrawals(state, Number(status) ? 2 : 0).sort(
          (a, b) => a.added_at - b.added_at,
        )
        return pageOf(Number(status) ? rows.reverse() : rows, page, (each) => {
          // If no merchant has the owner's id, the row still appears, with a general name and no
          // logo.
          const merchant = state.merchants.find(({ id }) => id === each.owner)
          return {
            id: each.id,
            logo: merchant?.logo ?? '',
            name: `${merchant?.name ?? '商家'}（${wayOf(each)}）`,
            money: yuan(each.cash),
            cash_price: yuan(each.cash),
          }
        })
      },
      review({ id, status }, call) {
        administrator(call)
        const { state } = call.mall
        // Looks only among those still waiting, so one that has been decided isn't found and can't
        // be paid twice.
        const withdrawal = merchantWithdrawals(state, 0).find((each) => each.id === Number(id))
        if (!withdrawal) throw new Refusal('该提现申请已处理')
        // The sent status is a verdict and not the stored status: 1 pays and 2 refuses, whereas a
        // stored 2 means paid. Anything else stops before the state changes.
        if (!['1', '2'].includes(status)) throw new Refusal('请选择审核结果')
        decideWithdrawal(state, withdrawal, status === '1')
        return told(status === '1' ? '打款成功' : '已拒绝')
      },
    },
  },
}
