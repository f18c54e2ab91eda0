import type { OrderMade } from '@/shell/api/records/checkout'
import { request } from '@/shell/asking/request'
import { $toast } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { cents, yuan } from '@/shell/texts/money'
import { doubtAbout, idsOf } from './doubt'
import type { PayForm, PayKind, PayOutcome } from './kind'
import { agreesToAmount, agreesToBalance, askBalance, pay, payWords } from './pay'
import { channels, payThrough } from './throughPhone'
import { useOrdersUnderWay } from './underWay'

const stay: PayOutcome = { how: 'stay' }

/** Posts the order, and gives how that ended where nothing is left to be paid here. */
async function make<Form extends PayForm, Made extends OrderMade | null, Extra>(
  kind: PayKind<Form, Made, Extra>,
  form: Form,
  same: unknown,
  checkout: string,
  left: () => boolean,
  refused: () => unknown,
): Promise<PayOutcome | undefined> {
  const noAnswer = kind.lost ?? '出现错误5'
  const underWay = useOrdersUnderWay()
  const store = useStore()
  const { owner } = store
  const { due } = underWay.orders[checkout]!
  underWay.keep(checkout, { sent: 'asked' })
  let refusal = false
  const answer = await request(kind.submit, form, {
    same,
    loading: kind.submitting ?? '正在提交',
    anywhere: true,
    // The mall may take its time, and nobody is invited to order a second time.
    timeout: 60_000,
    mayBeEmpty: true,
    lost: noAnswer,
    async refused({ msg }) {
      refusal = true
      await (kind.tell ?? $toast)(left() ? `刚才的订单没有提交成功：${msg}` : msg)
      return refused()
    },
  })
  // Until its money has come or not, the order is known here alone.
  underWay.keep(checkout, { sent: answer && kind.settle && 'taken' })
  if (refusal || (!answer && (!store.user || store.owner !== owner))) return stay
  if (!answer) return { how: 'unknown', due } as const
  if (kind.settle) return kind.settle(answer, form, left)
  if (!answer.data) $toast(noAnswer)
  const made: OrderMade = answer.data ?? {}
  if (made.p_price === 0) {
    $toast(kind.done)
    await new Promise((seen) => setTimeout(seen, 2000))
    return { how: 'paid', way: 'free', order_id: made.order_id } as const
  }
  if (!made.order_id && !made.order_id_list?.length) return { how: 'unpaid' } as const
  // A text of nothing says nothing: the order is paid in the chosen way.
  const price = cents(made.p_price) || due
  underWay.keep(checkout, { made, due: price })
  const meanwhile = underWay.meanwhile({ list: kind.list, ids: idsOf(made) })
  if (meanwhile) return { ...meanwhile, order_id: made.order_id }
  if (price !== due && !(await agreesToAmount(yuan(price)))) return stay
}

function payMade(
  kind: Pick<PayKind, 'payData' | 'list' | 'lost' | 'waits'>,
  payment: number,
  made: OrderMade,
  left: () => boolean,
  due: number,
): Promise<PayOutcome> | PayOutcome {
  const { order_id = '', order_id_list = '' } = made
  const order = { order_id, order_id_list }
  const orders = { list: kind.list, ids: idsOf(made) }
  if (payment === 0 || payment === 4)
    return payThrough(channels[payment], kind.payData![payment], { ...order, parent_user_id: 0 }, orders, {
      failure: kind.lost ?? channels[payment].submitted,
      waits: kind.waits,
      left,
      due,
    })
  // Nothing more can be done for it here; the order list offers to pay it.
  if (payment !== 2 && payment !== 3) return { how: 'unpaid' }
  return pay(kind.payData![payment], order, payWords[payment], orders, kind.lost).then((end) =>
    end === 'no answer'
      ? stay
      : { how: end === 'paid' ? 'paid' : 'unpaid', way: payment === 2 ? 'cash' : 'balance' },
  )
}

/**
 * Posts the order of a checkout, unless it has been made before, and pays it in the way that the form names. What
 * happens is told wherever the buyer is. `same` is what makes it the same order as one whose answer was lost; `refused`
 * hears that the mall doesn't take the order as it is.
 */
export async function submitOrder<Form extends PayForm, Made extends OrderMade | null, Extra>(
  kind: PayKind<Form, Made, Extra>,
  form: Form,
  same: unknown,
  checkout: string,
  left: () => boolean,
  refused: () => unknown,
): Promise<PayOutcome> {
  const underWay = useOrdersUnderWay()
  const before = underWay.orders[checkout]!.made
  const doubt = before && doubtAbout({ list: kind.list, ids: idsOf(before) })
  // The balance is charged once for an order, however often it is tried.
  if (doubt && (doubt.way === 'phone' || form.payment !== 3))
    return { how: 'unheard', order_id: before?.order_id }
  // A payment without an answer may have taken the whole balance.
  const agrees = doubt ? askBalance : agreesToBalance
  if (form.payment === 3 && kind.balanceQuestion && !(await agrees(kind.balanceQuestion))) return stay
  const end = before ? undefined : await make(kind, form, same, checkout, left, refused)
  if (end) return end

  const { made, due } = underWay.orders[checkout]!
  const { order_id = '' } = made!
  const outcome = await payMade(kind, form.payment, made!, left, due)
  // Who has to sign in first comes back to the order, not to a checkout that knows nothing of it.
  return useStore().user ? { ...outcome, order_id } : { how: 'unpaid', order_id }
}
