/*
 * Checks the rules behind points, coupons and sign-in days by calling them directly with small
 * made-up records. Most tests run a table in which one row differs from a base record by the
 * fields that matter, so a failing row points to one rule. Flags and amounts appear both as
 * numbers and as texts, because the rules have to treat the two alike. Times and balances are
 * passed in as arguments, which keeps the results independent of the clock and of any signed-in
 * member.
 */
import { exchangeProblem } from '../src/points/coupons/exchangeRules'
import { scopeOf, validityOf } from '../src/points/coupons/scope'
import { chosenRow } from '../src/points/mall/combination'
import { couponStatus, exchangesOf } from '../src/points/mall/exchanges'
import { lineAmount, pointsOrderButtons } from '../src/points/mall/orderRow'
import { calendarDay, sentDay } from '../src/points/signIn/days'
import type { CouponRecord } from '../src/shell/api/coupon'
import type { CouponOffer, PointsOrderRow } from '../src/shell/api/records/points'
import { couponState, thresholdOf } from '../src/shell/mall/couponText'
import { expect, test } from './app'

test('what the chosen combination costs: its own points and money, or those of the goods', () => {
  const groups = [
    {
      attr_group_id: 1,
      attr_group_name: '规格',
      attr_list: [
        { attr_id: 3, attr_name: '小', checked: true },
        { attr_id: 4, attr_name: '大' },
      ],
    },
  ]
  // Values of a combination that are not above zero leave the price to the goods: 0 and 0 as well
  // as -1 and -1 give the 100 points and 5 yuan of the goods. Amounts lose trailing zeros, and
  // money of zero is not mentioned.
  for (const [goods, row, text] of [
    [{ integral: 100, price: 5 }, { integral: 0, price: 0 }, '100积分 ￥5'],
    [{ integral: 100, price: 0 }, { integral: 80, price: '0.00' }, '80积分'],
    [{ integral: 100, price: 5 }, { integral: '120', price: '9.90' }, '120积分 ￥9.9'],
    [{ integral: 100, price: 5 }, { integral: -1, price: -1 }, '100积分 ￥5'],
  ] as const) {
    // The id is a text here and a number in the groups; the two must still match.
    const table = [{ ...row, attr_list: [{ attr_id: '3', attr_name: '小' }], num: 1, pic: 'small.svg' }]
    expect(chosenRow(goods, table, groups)).toEqual({ price: text, pic: 'small.svg' })
  }
  // Without a checked value there is no chosen combination, so the result is undefined.
  const none = [{ ...groups[0]!, attr_list: [{ attr_id: 3, attr_name: '小' }] }]
  expect(chosenRow({ integral: 1, price: 0 }, [], none)).toBeUndefined()
})

test('what can be done with a points order', () => {
  // A paid parcel that has not been sent. The cases below override single fields of it.
  const row = {
    is_pay: 1,
    is_send: 0,
    is_confirm: 0,
    is_comment: 0,
    apply_delete: 0,
    is_cancel: 0,
    offline: 1,
    express: '',
  } as PointsOrderRow
  // The expected order of the buttons counts. Tracking needs the name of a carrier, a pick-up
  // order shows its code once it is sent, and a request to cancel that is under way replaces the
  // button for cancelling.
  for (const [how, buttons] of [
    [{ is_pay: 0 }, ['revoke', 'pay']],
    [{ is_pay: 0, pay_type: 2 }, ['revoke', 'pay']],
    [{ is_pay: 0, is_cancel: 1 }, ['revoke']],
    [{}, ['revoke']],
    [{ apply_delete: 1 }, ['revoking']],
    [{ offline: 2 }, ['revoke']],
    [{ offline: '2', is_send: '1' }, ['qrcode', 'confirm']],
    [{ offline: 2, is_send: 1, is_confirm: 1, is_comment: 1 }, []],
    [{ is_send: 1 }, ['confirm']],
    [{ is_send: 1, express: '速达快递' }, ['express', 'confirm']],
    [{ is_send: 1, is_confirm: 1, express: '速达快递' }, ['comment']],
  ] as const)
    expect(pointsOrderButtons({ ...row, ...how }, true), JSON.stringify(how)).toEqual(buttons)
  // The second argument decides whether reviews are offered; without them a received order has no
  // buttons left.
  expect(pointsOrderButtons({ ...row, is_send: 1, is_confirm: 1 }, false)).toEqual([])
  const goods = { integral: 200 } as PointsOrderRow['goods']
  // The amount comes from pay_price and not from price: 5, not 13.
  expect(lineAmount({ ...row, goods, price: '13.00', pay_price: '5.00' })).toBe('200积分+￥5')
  expect(lineAmount({ ...row, goods, price: 0, pay_price: 0 })).toBe('200积分')
})

test('how an exchanged coupon stands, and exchanges that come as records', () => {
  // The time now is 100. Being used comes before being expired, and a coupon that ends at exactly
  // 100 has not expired yet.
  for (const [is_use, end_time, status] of [
    [1, 99, 1],
    [0, '99', 2],
    [0, 100, ''],
    ['0', 101, ''],
    ['1', 101, 1],
  ] as const)
    expect(couponStatus({ is_use, end_time }, 100)).toBe(status)
  const goods = { goods_pic: '', name: '茶杯', integral: 1, price: 0, order: { id: 1 } }
  // An object with ids as keys becomes a plain list, and null or missing parts become empty lists.
  expect(exchangesOf({ goods: { 7: goods } })).toEqual({ coupon: [], goods: [goods] })
  expect(exchangesOf({ coupon: null, goods: null })).toEqual({ coupon: [], goods: [] })
  expect(exchangesOf()).toEqual({ coupon: [], goods: [] })
})

test('what the phone knows against an exchange', () => {
  const coupon = { integral: '100', total_num: 1, user_num: 2, exchange_num: 1 } as CouponOffer
  // The balance is checked first: with 99 points and nothing in stock, the missing points are
  // named. The limit is reached once exchange_num equals user_num, here 2 of 2.
  for (const [points, more, problem] of [
    [100, {}, ''],
    [99, { total_num: 0 }, '您的积分不足'],
    [undefined, {}, ''],
    [100, { total_num: '0' }, '优惠券已兑完'],
    [100, { exchange_num: '2' }, '兑换次数已达上限'],
    // What nobody tells the mall decides.
    [100, { total_num: null }, ''],
    [100, { user_num: null }, ''],
    [100, { integral: '' }, ''],
  ] as const)
    expect(exchangeProblem({ ...coupon, ...more } as CouponOffer, points)).toBe(problem)
})

test('where a coupon counts, and how long', () => {
  const goods = [{ id: 3 }]
  // The blanks in the expected texts are part of the result. toEqual ignores keys that are
  // undefined, so a scope without goods_id passes either way. An empty goods list gives the
  // general text but still keeps the ids.
  for (const [coupon, scope] of [
    [{ appoint_type: 1, cat: [] }, { text: '全场通用' }],
    [{ appoint_type: '1', cat: [{ name: '茶' }, { name: '酒' }] }, { text: '仅限茶、酒、 产品使用 ' }],
    [
      { appoint_type: 2, goods, goods_id_list: [3, 8, 21] },
      { text: '', goods_id: '3,8,21' },
    ],
    [
      { appoint_type: 2, goods: [], goods_id_list: [3] },
      { text: '全场通用', goods_id: '3' },
    ],
    [{ appoint_type: 0 }, { text: '全场通用' }],
    [{ appoint_type: 1, cat: '' }, { text: '全场通用' }],
    [
      { appoint_type: 2, goods: false, goods_id_list: { 1: 3, 4: 8 } },
      { text: '全场通用', goods_id: '3,8' },
    ],
  ] as const)
    expect(scopeOf(coupon as unknown as CouponRecord)).toEqual(scope)
  expect(validityOf({ expire_type: '1', expire_day: 30 } as CouponRecord)).toBe('领取30天内有效')
})

test('what a coupon says of itself', () => {
  for (const [min_price, text] of [
    ['0.00', '无门槛'],
    [0, '无门槛'],
    ['50', '满50元可用'],
  ] as const)
    expect(thresholdOf({ min_price }, '元')).toBe(text)
  // Being expired comes before being received, and the mall's own wording is shown when it sends
  // one.
  for (const [coupon, state] of [
    [{ status: '0' }, ''],
    [{ status: '2', is_receive: 1 }, '已过期'],
    [{ is_receive: 0, receive_content: '已领1张' }, '已领1张'],
    [{ is_receive: '1' }, '已领取'],
  ] as const)
    expect(couponState(coupon)).toBe(state)
})

test('days travel without leading zeros', () => {
  // Months count from zero in Date, so 2 is March.
  expect(sentDay(new Date(2021, 2, 5))).toBe('2021/3/5')
  // Only the form without leading zeros is read. A day that is padded already gives an empty text.
  for (const [sent, day] of [
    ['2021/3/5', '2021-03-05'],
    ['2021/12/31', '2021-12-31'],
    ['2021/03/05', ''],
  ] as const)
    expect(calendarDay(sent)).toBe(day)
})
