/*
 * Offers amounts for topping up the balance and starts the payment for one. The rules that `list`
 * shows for a store are checked again in `submit`, so the two must change together.
 */
import type { ApiTable } from '../../../../src/shell/api'
import { yuan } from '../../../../src/shell/texts/money'
import { Refusal, type Handlers } from '../../../mall/answer'
import { preparePayment } from '../../../mall/state/payments'
import { amountOf, credit, offers } from '../state/recharge'

/** This mall store takes no money for the balance, and this one only the amounts that it offers. */
const CLOSED = 3
const OFFERS_ONLY = 2

export const recharge: Handlers<typeof ApiTable> = {
  recharge: {
    list: (_, { store_id }) => ({
      balance: {
        is_open: Number(store_id !== CLOSED),
        is_custom: Number(store_id !== OFFERS_ONLY),
        explain: '充值金额到账后可在所有商城中使用，不可提现。\n赠送金额与充值金额同时到账。',
      },
      list: offers.map(({ pay, gift }) => ({ pay_price: pay / 100, send_price: gift / 100 })),
    }),
    submit({ pay_price }, { mall: { state }, member, store_id }) {
      if (store_id === CLOSED) throw new Refusal('暂未开放充值')
      // From here on the amount is in hundredths, like `pay` in the offers: an offer of 10000 is
      // listed as 100.
      const amount = amountOf(pay_price)
      if (!amount) throw new Refusal('请输入正确的充值金额')
      if (store_id === OFFERS_ONLY && !offers.some(({ pay }) => pay === amount))
        throw new Refusal('请选择充值金额')
      // The balance grows only when the callback runs, not when the payment is prepared.
      return preparePayment(state, yuan(amount), () => credit(state, member.id, amount))
    },
  },
}
