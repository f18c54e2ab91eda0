/*
 * Shows merchants their money: the balance, what is settled or still to come, their withdrawals,
 * and a code by which buyers pay them. The two sums and the settlement list rest on the same pair,
 * `ordersToSettle` for the choice of orders and `merchantsPart` for the amount, so they agree with
 * each other. Amounts are added up as stored and turned into yuan at the very end.
 */
import type { ApiTable } from '../../../src/shell/api'
import { yuan } from '../../../src/shell/texts/money'
import { withdrawalsOf } from '../../distribution/state/withdrawals'
import { Refusal, type Handlers } from '../../mall/answer'
import { pageOf } from '../../mall/paged'
import { drawnAddress, qrCode } from '../../mall/qrcode'
import type { State } from '../../mall/state'
import { timeText } from '../../mall/state/chinaTime'
import { balanceOf } from '../../mall/state/ledger'
import { merchantsPart, ordersToSettle, transferRate } from '../state/settlements'
import { ownMerchant } from './keeper'

/**
 * `received` chooses between orders already settled and those that still wait. Without any orders
 * the sum starts and ends at 0.
 */
const sumOf = (state: State, mch_id: number, received: boolean) =>
  yuan(ordersToSettle(state, mch_id, received).reduce((sum, order) => sum + merchantsPart(state, order), 0))

/** Behind a merchant's balance. */
const purseGround = drawnAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 366 112" preserveAspectRatio="xMidYMid slice"><path fill="#d23a1e" d="M0 0h366v112H0z"/><g fill="#fff" fill-opacity=".08"><circle cx="330" cy="110" r="90"/><circle cx="270" cy="-20" r="70"/></g></svg>',
)

/** A merchant reads that it waits until the money is there. */
const cashStates = [0, 0, 1, 2]

export const money: Handlers<typeof ApiTable> = {
  mch: {
    cash: {
      account(_, call) {
        const { state } = call.mall
        const { id } = ownMerchant(call)
        // Used just for the wording below: a rate of 0 is falsy and picks the text about no fee.
        const rate = transferRate(state, id)
        return {
          money: yuan(balanceOf(state, 'mch', id)),
          pic_url: purseGround,
          unsettled: sumOf(state, id, false),
          settled: sumOf(state, id, true),
          desc: rate
            ? `买家确认收货后，平台从实付金额中扣除${rate}%的交易手续费，其余结算到账户余额。`
            : '您的店铺目前免交易手续费，买家确认收货后，货款全额结算到账户余额。',
        }
      },
      settle_list({ page, settle_type }, call) {
        const { state } = call.mall
        // Type 1 asks for the settled orders; any other value gives those still waiting.
        const received = Number(settle_type) === 1
        return pageOf(ordersToSettle(state, ownMerchant(call).id, received), page, (order) => ({
          id: order.id,
          status_text: received ? '已结算' : '待结算',
          price: yuan(merchantsPart(state, order)),
          order_no: order.order_no,
          goods_name: order.lines.map(({ name }) => name).join('、'),
        }))
      },
      cash_log({ page }, call) {
        const all = withdrawalsOf(call.mall.state, 'mch', ownMerchant(call).id)
        // `reverse` turns the array round in place before it is cut into pages, so the last
        // withdrawal comes first. Through `cashStates` the statuses 0 and 1 both read 0, while 2
        // becomes 1 and 3 becomes 2.
        return pageOf(all.reverse(), page, ({ id, cash, added_at, status }) => ({
          id,
          money: yuan(cash),
          addtime: timeText(added_at),
          status: cashStates[status]!,
        }))
      },
    },
  },

  facepay: {
    qrcode({ price, mch_id }, call) {
      // With an id the code is for that merchant, whoever asks; without one the member has to keep
      // a shop.
      const wanted = mch_id ? Number(mch_id) : ownMerchant(call).id
      if (!call.mall.state.merchants.some(({ id }) => id === wanted)) throw new Refusal('商家不存在')
      // An empty, zero or unreadable price is left out of the address. Merchant 2 and a price of
      // 12.5 give "mch_id=2&price=12.5" at its end.
      const amount = Number(price) ? `&price=${price}` : ''
      const address = `${call.origin}/#/checkout/pay-shop?mch_id=${wanted}${amount}`
      return { qrcode: drawnAddress(qrCode(address)) }
    },
  },
}
