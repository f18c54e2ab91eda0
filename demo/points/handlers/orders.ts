/*
 * Takes orders for goods paid with points, from the preview to the payment, and shows them
 * afterwards. Preview and submit both resolve the sent goods through wantedIn and the shops
 * through shopsFor, so they work from the same offer and list. An order is made first and paid
 * second: if it is still open, the answer carries payment data whose callback settles it. Points
 * orders lie among the mall's other orders and are told apart by the kind IN.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { PointsOrderRow, PointsPreview } from '../../../src/shell/api/records/points'
import { recordFrom } from '../../../src/shell/texts/jsonText'
import { yuan } from '../../../src/shell/texts/money'
import { Refusal, Reply, type Call, type Handlers } from '../../mall/answer'
import { addressFor, chosenAddress, type SentForm } from '../../mall/handlers/checkout'
import { confirm, inStage, ownOrder, pickupCode, revoke } from '../../mall/handlers/orders'
import { lineOf, statusText } from '../../mall/handlers/orderViews'
import { pageOf } from '../../mall/paged'
import { orderedLine } from '../../mall/state/basket'
import { pickupPoints } from '../../mall/state/delivery'
import { here } from '../../mall/state/merchants'
import { isOpen, type Order } from '../../mall/state/orders'
import { preparePayment } from '../../mall/state/payments'
import { recipient } from '../../mall/state/saleOrder'
import { wantedOffer } from '../state/offers'
import { makePointsOrder, payPointsOrder } from '../state/orders'

/**
 * Where recordFrom yields nothing, an empty record goes on, so wantedOffer has to cope with
 * missing fields.
 */
const wantedIn = ({ mall }: Call, goods_info: string) => wantedOffer(mall.state, recordFrom(goods_info) ?? {})

const shopsFor = ({ mall }: Call) => pickupPoints(mall.state, 0, here)

/**
 * The order is settled in the callback, not here; asking for payment data leaves it open.
 */
function payData({ mall: { state } }: Call, order: Order) {
  return preparePayment(state, order.pay_price / 100, () => payPointsOrder(state, order))
}

type Sent = SentForm & Record<'goods_info' | 'offline', string>

/**
 * Points, price and delivery fee come from the offer and never from the sent form, which only
 * chooses the goods, the way of delivery and the recipient.
 */
function make(call: Call, sent: Sent) {
  const { state } = call.mall
  const wanted = wantedIn(call, sent.goods_info)
  const collected = Number(sent.offline) === 2
  const address = chosenAddress(call, sent.address_id)
  // Searching the offered shops means that an unknown shop_id finds nothing, which is refused
  // below when the order is to be collected.
  const shop = shopsFor(call).find(({ id }) => id === Number(sent.shop_id))
  if (collected && !(shop && sent.address_name && sent.address_mobile)) throw new Refusal('请完善自提信息')
  if (!collected && !address) throw new Refusal('请选择收货地址')
  // Collecting is free. With a price of 1000 cents and a fee of 800, delivery makes pay_price 1800
  // and collecting leaves it at 1000.
  const express_price = collected ? 0 : (wanted.offer.fee ?? 0)
  return makePointsOrder(state, {
    member_id: call.member.id,
    store_id: call.store_id,
    mch_id: 0,
    lines: [orderedLine(state, { ...wanted, num: 1 }, wanted.price)],
    goods_price: wanted.price,
    express_price,
    pay_price: wanted.price + express_price,
    points: wanted.integral,
    content: sent.content ?? '',
    ...recipient(sent, address, collected ? shop : undefined),
  })
}

const rowOf = (order: Order): PointsOrderRow => {
  // One line is enough, since make puts exactly one into each order.
  const [line] = order.lines
  const { goods_pic, name, attr_list } = lineOf(line!)
  return {
    id: order.id,
    order_no: order.order_no,
    status_text: statusText(order),
    goods: { goods_pic, name, attr_list, integral: order.points },
    detail: { num: line!.num },
    integral: order.points,
    price: order.pay_price / 100,
    pay_price: order.goods_price / 100,
    is_pay: order.is_pay,
    is_send: order.is_send,
    is_confirm: order.is_confirm,
    is_comment: order.is_comment,
    apply_delete: order.apply_delete,
    is_cancel: order.is_cancel,
    offline: order.delivery === 'shop' ? 2 : 1,
    express: order.parcel?.express ?? '',
    refund_type: 1,
    refund_price: yuan(order.pay_price),
  }
}

/** With what was given back there is nothing left to do. */
const givenBackRow = (order: Order) => ({ ...rowOf(order), is_send: 1, is_confirm: 1, is_comment: 1 })

export const pointsOrders: Handlers<typeof ApiTable> = {
  integral: {
    submit_preview({ goods_info, address_id }, call): PointsPreview {
      const { offer, goods, combination, integral, price } = wantedIn(call, goods_info)
      const address = addressFor(call, address_id)
      const shop_list = shopsFor(call)
      // Lists the chosen value of each group with its group. The value with id 1 is left out, so a
      // combination of that value alone gives an empty attr.
      const values = goods.groups.flatMap((group) =>
        group.values
          .filter(({ id }) => id !== 1 && combination.attr_ids.includes(id))
          .map((value) => ({ group, value })),
      )
      // The fee shows only once there is an address: 800 cents appear as 8 with one and as 0
      // without. With no shops, is_shop is undefined.
      return {
        address,
        shop_list,
        is_shop: shop_list[0],
        total_price: price / 100,
        express_price: address ? (offer.fee ?? 0) / 100 : 0,
        send_type: ['express', 'shop'],
        goods: {
          goods_pic: combination.pic ?? goods.pics[0]!,
          name: goods.name,
          attr: values.map(({ group, value }) => ({
            attr_group_id: group.id,
            attr_group_name: group.name,
            attr_id: value.id,
            attr_name: value.name,
          })),
          attr_price: price / 100,
          attr_integral: integral,
        },
      }
    },
    // The order is stored before this answers. Type 2 comes with payment data for an order that is
    // still open, type 1 with nothing more to pay.
    submit(sent, call) {
      const order = make(call, sent as unknown as Sent)
      return isOpen(order) ? new Reply(payData(call, order), { type: 2 }) : new Reply(null, { type: 1 })
    },

    order: {
      list({ status, order_id, page }, { mall: { state }, member }) {
        const mine = state.orders.filter(({ member_id, kind }) => member_id === member.id && kind === 'IN')
        // An order that is asked for by its id is found in whatever state it is.
        if (Number(status) !== 4) return pageOf(inStage(mine, order_id ? -1 : status, order_id), page, rowOf)
        // Status 4 holds orders cancelled after payment; one cancelled unpaid does not appear
        // here.
        return pageOf(
          mine.filter(({ is_cancel, is_pay }) => is_cancel && is_pay),
          page,
          givenBackRow,
        )
      },
      revoke: ({ order_id }, call) => revoke(call, order_id),
      confirm: ({ order_id }, call) => confirm(call, order_id),
      get_qrcode: ({ order_no }, call) => pickupCode(call, order_no),
      pay_data({ id }, call) {
        const order = ownOrder(call, id)
        // Orders of another kind are refused here, and cancelled ones before the question whether
        // they are open, so each case gets its own message.
        if (order.kind !== 'IN' || order.is_cancel) throw new Refusal('订单不存在或已取消')
        if (!isOpen(order)) throw new Refusal('订单已支付')
        return payData(call, order)
      },
    },
  },
}
