import { mallOrder } from '@/order/mallOrder'
import { through, type PayKind } from '@/pay/kind'
import { ApiTable } from '@/shell/api'

const { order, pond, scratch, lottery, step } = ApiTable
const prize = { ...mallOrder, payData: through(order.pay_data, order.pay_data) }

/** Claimed prizes are orders of the mall, by the game they were won in. */
export const prizes = {
  pond: { ...prize, submit: pond.submit },
  scratch: { ...prize, submit: scratch.submit },
  lottery: { ...prize, submit: lottery.submit },
  step: { ...prize, submit: step.submit, done: '兑换成功' },
} satisfies Record<string, PayKind>
