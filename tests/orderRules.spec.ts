/*
 * Checks the rules behind the order pages without a browser: plain records go in, and the buttons,
 * states, price rows, courier details and notes that come out are compared. Nearly every test is a
 * table of cases whose title or input is attached to the failure where that helps. The records
 * hold just the fields that a rule reads and are cast to the full types. Numbers also appear as
 * texts or null, because the rules have to cope with both.
 */
import { expect, test } from '@playwright/test'
import { courierOf } from '../src/order/detail/courier'
import { msPriceRows, orderPriceRows, ptPriceRows } from '../src/order/detail/priceRows'
import { limitTime, ptActions, ptNotes } from '../src/order/detail/ptOrder'
import type { MaybeRow } from '../src/order/detail/rows'
import { orderButtons } from '../src/order/orderButtons'
import { refundState } from '../src/order/refundState'
import type {
  MsOrderDetail,
  OrderDetail,
  OrderRow,
  PtOrderDetail,
  RefundState,
} from '../src/shell/api/records/orders'

/**
 * The states build on one another by spreading: `paid` is `open` with one flag more, `sent` adds
 * to `paid`, and `received` to `sent`. A change here reaches all the later ones.
 */
const open = {
  type: 0,
  pay_type: 0,
  is_pay: 0,
  is_send: 0,
  is_confirm: 0,
  is_comment: 0,
  apply_delete: 0,
  is_cancel: 0,
  is_offline: 0,
  is_order_refund: 0,
}
const paid = { ...open, is_pay: 1 }
const sent = { ...paid, is_send: 1, express: '速达快递' }
const received = { ...sent, is_confirm: 1 }

test('an order offers just the buttons that fit its state', () => {
  // The last column lists the buttons in the order in which they are offered. Cash on delivery
  // (`pay_type` 2) is unpaid and yet shows no 'pay'. The row with texts matters because '0' is
  // truthy in JavaScript: an unconverted `is_send` would make the order look sent.
  const cases: [title: string, row: object, buttons: string][] = [
    ['open', open, 'revoke pay'],
    ['open, a cancellation was asked for', { ...open, apply_delete: 1 }, 'revoking pay'],
    ['paid', paid, 'revoke'],
    ['texts instead of numbers', { ...paid, is_send: '0', is_pay: '1', apply_delete: '0' }, 'revoke'],
    ['cash on delivery', { ...open, pay_type: 2 }, 'revoke'],
    ['to be collected', { ...paid, is_offline: 1 }, 'revoke qrcode'],
    ['to be collected, cash', { ...open, pay_type: 2, is_offline: 1 }, 'revoke qrcode'],
    ['to be collected, not paid', { ...open, is_offline: 1 }, 'revoke pay'],
    ['to be collected, being cancelled', { ...paid, is_offline: 1, apply_delete: 1 }, 'revoking'],
    ['sent', sent, 'express confirm'],
    ['sent without a parcel', { ...sent, express: '' }, 'confirm'],
    ['received', received, 'comment'],
    ['reviewed', { ...received, is_comment: 1 }, ''],
    ['paid at the counter', { ...received, type: '6' }, ''],
    ['with after-sale requests', { ...received, is_comment: 1, is_order_refund: 1 }, 'refunds'],
  ]
  for (const [title, row, buttons] of cases)
    expect(orderButtons(row as OrderRow, true).join(' '), title).toBe(buttons)
  // The same row gives 'comment' when the second argument is true, so it is this switch that
  // removes the button.
  expect(orderButtons(received as unknown as OrderRow, false), 'a mall without reviews').toEqual([])
})

test('an after-sale request is in one state', () => {
  // While the status is 0, a refund moves on by its two flags: agreed 1 gives 'refundAgreed', and
  // returned 1 on top gives 'refundReturned'. Returned without agreed stays 'refundAsked'. An
  // exchange ignores both flags, and a status without a meaning, such as 7, ends as 'unknown'.
  const cases: [type: number, status: number | string, agreed: number, returned: number, state: string][] = [
    [1, 0, 0, 0, 'refundAsked'],
    [1, 0, 0, 1, 'refundAsked'],
    [1, '0', 1, 0, 'refundAgreed'],
    [1, 0, 1, 1, 'refundReturned'],
    [1, 1, 1, 1, 'refunded'],
    [1, 2, 1, 0, 'refundExchanged'],
    [1, 3, 0, 0, 'refundRefused'],
    [2, 0, 1, 1, 'exchangeAsked'],
    [2, 2, 0, 0, 'exchanged'],
    [2, '3', 0, 0, 'exchangeRefused'],
    [2, 7, 0, 0, 'unknown'],
  ]
  for (const [refund_type, refund_status, is_agree, is_user_send, state] of cases) {
    const refund: RefundState = { refund_type, refund_status, is_agree, is_user_send, refund_price: 1 }
    expect(refundState(refund), JSON.stringify(refund)).toBe(state)
  }
})

/**
 * Rows that do not apply are falsy and vanish here, because `flatMap` dissolves the empty array.
 * The expected lists thus hold just what a buyer would read.
 */
const read = (rows: MaybeRow[]) => rows.flatMap((row) => (row ? `${row.label} ${row.value}` : []))
const plain = { type: 0, goods_price: '80.00', num: 2, express_price: '8.00' }

test('the price of an order is told in rows, each only where it says something', () => {
  const all = {
    ...plain,
    coupon_price: '20.00',
    goods_card_num: 1,
    integral: { forehead_integral: 300, forehead: '3.00' },
    discount: 9.5,
    before_update: '商家改价',
    update_price: '5.00',
    colonel: '2.00',
    extra_price: '1.00',
    content: '放门口',
    words: '送了饼干',
  }
  // Emptiness comes in several forms: '0.00' is a truthy text and must still count as nothing, and
  // a discount of 10 (10折) is the full price.
  const nothing = {
    coupon_price: '0.00',
    goods_card_num: 0,
    integral: { forehead_integral: 0, forehead: 0 },
    discount: 10,
    before_update: '',
    colonel: '0.00',
    extra_price: 0,
    content: '',
    words: '',
  }
  const goods = ['商品总额 ￥80.00', '商品数量 2件']
  // Unknown figures leave a gap and do not print 'null', while an empty total of a flash sale
  // reads 0.00. The flash sale gets the same full record as the first case but leaves out the
  // goods card, the leader's discount and the extra charge. For a group, `is_colonel` decides
  // whether the leader's row appears.
  const cases: [title: string, rows: MaybeRow[], expected: string[]][] = [
    [
      'everything',
      orderPriceRows(all as unknown as OrderDetail),
      [
        ...goods,
        '优惠券优惠 -￥20.00',
        '商品卡抵扣 -1件',
        '积分抵扣 -￥3.00',
        '会员折扣 9.5折',
        '商家改价 ￥5.00',
        '团长优惠 ￥2.00',
        '运费 ￥8.00',
        '附加费 ￥1.00',
        '买家留言 放门口',
        '商家留言 送了饼干',
      ],
    ],
    ['nothing set', orderPriceRows(plain as OrderDetail), [...goods, '运费 ￥8.00']],
    ['all of it empty', orderPriceRows({ ...plain, ...nothing } as OrderDetail), [...goods, '运费 ￥8.00']],
    [
      'figures that nobody knows',
      orderPriceRows({ num: null, discount: null } as unknown as OrderDetail),
      ['商品总额 ￥', '商品数量 件', '运费 ￥'],
    ],
    ['paid at the counter', orderPriceRows({ ...plain, type: 6 } as OrderDetail), ['商品总额 ￥80.00']],
    [
      'a flash sale',
      msPriceRows({ ...all, goods_price: '' } as unknown as MsOrderDetail),
      [
        '商品总额 ￥0.00',
        '商品数量 2件',
        '优惠券优惠 -￥20.00',
        '积分抵扣 -￥3.00',
        '会员折扣 9.5折',
        '商家改价 ￥5.00',
        '运费 ￥8.00',
        '买家留言 放门口',
        '商家留言 送了饼干',
      ],
    ],
    [
      "a group's leader",
      ptPriceRows({ ...plain, colonel: 3, is_colonel: 1 } as unknown as PtOrderDetail),
      [...goods, '团长优惠 ￥3', '运费 ￥8.00'],
    ],
    [
      "a group's member",
      ptPriceRows({ ...plain, colonel: 3, is_colonel: 0 } as unknown as PtOrderDetail),
      [...goods, '运费 ￥8.00'],
    ],
  ]
  for (const [title, rows, expected] of cases) expect(read(rows), title).toEqual(expected)
})

test('a courier is shown by the service that delivers', () => {
  // The two services name their fields differently, `statusMsg` against `stateMsg`, and both
  // records are passed in together, so a wrong choice would show in the result.
  const dada = { statusMsg: '配送中', transporterName: '陈师傅', distance: 900 }
  const uu = { stateMsg: '已送达', driver_photo: '13900000022' }
  const rows = (order: object) => {
    const courier = courierOf(order as OrderDetail)
    return courier && [courier.state, ...read(courier.rows)]
  }
  expect(rows({ is_dada: 1, dada, uu })).toEqual(['配送中', '配送骑手： 陈师傅', '配送距离： 900米'])
  expect(rows({ is_dada: '2', dada, uu })).toEqual(['已送达', '骑手电话： 13900000022'])
  // Nothing is shown when no service is set, when the number is unknown, or when the chosen
  // service has no record: `is_dada` 1 does not fall back to `uu`.
  for (const order of [
    { is_dada: 0, dada, uu },
    { is_dada: 1, uu },
    { is_dada: 3, dada },
  ])
    expect(rows(order)).toBeUndefined()
})

test("a group's count-down leaves the days out and ends at nothing", () => {
  // The deadline counts months from 1 and `Date` from 0, so 12 here and 11 below both mean
  // December.
  const deadline = [2026, 12, 31, 18, 0, 0]
  const end = new Date(2026, 11, 31, 18).getTime()
  // 30 × 3600 + 62 seconds are one day, 6 hours, 1 minute and 2 seconds; the day is dropped.
  // Values from 1 to 9 become padded texts, while 0 and those from 10 on stay numbers, and
  // `toEqual` tells '06' from 6. A deadline already past gives zeros, not negative values.
  const cases: [seconds: number, left: [unknown, unknown, unknown]][] = [
    [30 * 3600 + 62, ['06', '01', '02']],
    [12 * 3600 + 34 * 60 + 56, [12, 34, 56]],
    [5 * 60 + 3, [0, '05', '03']],
    [0, [0, 0, 0]],
    [-3, [0, 0, 0]],
  ]
  for (const [seconds, [hours, mins, secs]] of cases)
    expect(limitTime(deadline, end - seconds * 1000)).toEqual({ hours, mins, secs })
})

test('a group-buy order tells and offers what fits its state', () => {
  const line = { order_refund_enable: 1, is_order_refund: 0 }
  const complete = { status: 3, cancel_status: 0, apply_delete: 0, offline: 0, is_send: 0, is_confirm: 0 }
  // A pending cancellation (`cancel_status` 1) withdraws every action, even once the goods are
  // sent, when both notes appear. With `cancel_status` 2 the note says that the order is
  // cancelled, although `apply_delete` is still 1.
  const cases: [order: object, notes: string, actions: string][] = [
    [{ ...complete, status: 2 }, '', 'group'],
    [{ ...complete, status: 1, cancel_status: 1 }, '取消申请中', ''],
    [complete, '请等待发货', 'revoke'],
    [{ ...complete, offline: 2 }, '请等待发货', 'qrcode revoke'],
    [{ ...complete, cancel_status: 1, apply_delete: 1 }, '取消申请正在处理', ''],
    [{ ...complete, cancel_status: 2, apply_delete: 1 }, '订单已取消', ''],
    [{ ...complete, is_send: 1 }, '商品正在路上，请留意查收', 'confirm refund'],
    [{ ...complete, is_send: 1, cancel_status: 1 }, '商品正在路上，请留意查收 取消申请正在处理', ''],
    [{ ...complete, is_send: 1, is_confirm: 1 }, '订单已完成', 'refund'],
  ]
  for (const [order, notes, actions] of cases) {
    // The line allows a refund in every case, so it is the order's state that holds 'refund' back
    // until the goods are sent.
    const whole = { ...order, goods_list: [line] } as PtOrderDetail
    expect([ptNotes(whole).join(' '), ptActions(whole).join(' ')]).toEqual([notes, actions])
  }
})
