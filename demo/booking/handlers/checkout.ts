/*
 * Turns a filled booking form into an order and, where money is still due, into a payment. Preview
 * and submission both look the choice up with wantedIn and price it with priceFor, so amounts come
 * from the mall's data and not from the request. A submission passes the checks on place, form and
 * balance before an order is made. A free order or one paid from the balance is settled at once;
 * the others wait for the callback handed to preparePayment.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { BookField, BookOption } from '../../../src/shell/api/book'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { listOf } from '../../mall/json'
import { orderedLine } from '../../mall/state/basket'
import { balanceOf } from '../../mall/state/ledger'
import { isOpen, makeOrders, payOrders } from '../../mall/state/orders'
import { preparePayment } from '../../mall/state/payments'
import { checkPlace, priceFor, wantedIn } from '../state/orders'

const optionsOf = (value: unknown) => listOf(value) as unknown as BookOption[]
/**
 * A list of options counts as filled once one is selected; an untouched list is not empty, so its
 * length would say nothing.
 */
const isFilled = (value: BookField['default']) =>
  Array.isArray(value) ? optionsOf(value).some(({ is_selected }) => is_selected) : !!value

/** The provider's form with what the buyer entered. */
function filledForm(form: BookField[], sent: string) {
  const entered = listOf(sent) as unknown as BookField[]
  // Answers are matched to fields by position and only their default is taken over, so name, type
  // and required stay those of the offer. Spreading makes new fields, which leaves the shared form
  // as it was.
  const filled = form.map((field, at) => ({ ...field, default: entered[at]?.default }))
  const missing = filled.find((field) => Number(field.required) && !isFilled(field.default))
  if (missing) throw new Refusal(`请填写${missing.name}`)
  return filled
}

interface Sent {
  gid: string
  attr: string
  form_list: string
  pay_type: string
}

function make(call: Call, sent: Sent) {
  const { state } = call.mall
  const { member, store_id } = call
  const wanted = wantedIn(state, sent.gid, sent.attr)
  // Everything that can refuse the booking runs before makeOrders, so a refusal here leaves no
  // order behind.
  checkPlace(wanted)
  const booked = filledForm(wanted.goods.form, sent.form_list)
  const price = priceFor(wanted, member)
  const byBalance = sent.pay_type === 'BALANCE_PAY'
  if (byBalance && price > balanceOf(state, 'money', member.id)) throw new Refusal('余额不足')
  const [order] = makeOrders(state, [
    {
      kind: 'BOOK',
      member_id: member.id,
      store_id,
      mch_id: wanted.goods.mch_id,
      lines: [orderedLine(state, wanted, price)],
      goods_price: price,
      pay_price: price,
      delivery: 'shop',
      name: member.nickname,
      mobile: member.mobile,
      booked,
    },
  ])
  // A price of 0 leaves nothing to pay, so a free booking is settled here with code 3 like one
  // paid from the balance, whichever pay_type was sent.
  if (!price || byBalance) payOrders(state, [order!], 3)
  return order!
}

/** From the form to the payment. */
export const checkout: Handlers<typeof ApiTable> = {
  book: {
    submit_preview({ gid, attr }, { mall: { state }, member }) {
      const wanted = wantedIn(state, gid, attr)
      checkPlace(wanted)
      const { goods, combination } = wanted
      return {
        goods: {
          id: goods.id,
          name: goods.name,
          cover_pic: combination.pic ?? goods.pics[0]!,
          original_price: yuan(Math.max(goods.original_price, combination.price)),
          price: yuan(combination.price),
        },
        level_price: yuan(priceFor(wanted, member)),
        form_list: goods.form,
        pay_type: { balance: 1, wechat: 1 },
      }
    },
    submit(sent, call) {
      const asked = sent as unknown as Sent
      const { state } = call.mall
      const order = make(call, asked)
      if (!isOpen(order)) return new Reply(null, { type: 1 })
      const byAlipay = asked.pay_type === 'ALIPAY'
      const paid = () => payOrders(state, [order], byAlipay ? 4 : 0)
      // pay_price is in cents and is divided for the payment: 12800 becomes 128. The callback
      // marks the order paid only when it is run.
      return new Reply(preparePayment(state, order.pay_price / 100, paid), { type: byAlipay ? 3 : 2 })
    },
  },
}
