/*
 * Builds the payment description of a group-buy order for the way it is bought, since `type`
 * decides both the tab for a paid order and the screen after the checkout.
 */
import { askPayment } from '@/pay/askPayment'
import { through, type PayKind } from '@/pay/kind'
import { inDetails } from '@/pay/standing'
import { ApiTable } from '@/shell/api'
import type { GroupBuyType, GroupOrderForm } from '@/shell/api/records/groups'
import { landing, paidTabOf } from './landing'

const { submit, app_pay_data, order } = ApiTable.group

/** What is bought in groups, or alone from a group-buy goods. */
export const groupBuying = (type?: GroupBuyType): PayKind<GroupOrderForm> => ({
  submit,
  payData: through(app_pay_data, app_pay_data),
  list: 'group',
  done: '提交成功',
  lost: '出现错误',
  look: inDetails(order.detail),
  paidTab: paidTabOf(type),
  // Bound to `type`: a paid 'ONLY_BUY' lands in the order list, never on a group's screen.
  landing: (outcome) => landing(outcome, type),
  open: { payData: through(app_pay_data, app_pay_data), choose: askPayment },
})
