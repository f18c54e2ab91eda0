/*
 * Checks the calculations behind flash sales and bargains without a page: clocks, times in words,
 * sold shares, prices, and where a checkout or an order leads next. A slot made by one helper,
 * running by default, is varied case by case. Several inputs come as numbers and as texts, because
 * the rules must treat both alike. Amounts go in as whole currency units and prices come out in
 * cents.
 */
import { expect, test } from '@playwright/test'
import { bargainTimeText, barShare } from '../src/campaigns/bargain/bargains'
import { landing } from '../src/campaigns/flash/landing'
import { msButtons } from '../src/campaigns/flash/msButtons'
import { clockOf, firstSlot, isSoldOut, nextChange, soldShare } from '../src/campaigns/flash/slots/slots'
import { salePrice } from '../src/checkout/single/sale'
import type { PayOutcome } from '../src/pay/kind'
import type { Slot } from '../src/shell/api/miaosha'
import type { UserCoupon } from '../src/shell/api/records/checkout'
import type { OrderRow } from '../src/shell/api/records/orders'
import { hoursText } from '../src/shell/texts/countdown'

/** What flash sales and bargains cost, how long they last, and what can be done with their orders. */

const slot = (more: Partial<Slot>): Slot => ({
  time: 1,
  title: '10:00',
  status: 1,
  status_text: '抢购中',
  begin_time: 1000,
  end_time: 4600,
  now_time: 4000,
  ...more,
})

test('a slot counts down by the mall’s clock, whatever the phone’s says', () => {
  // The moment the answer arrived, in seconds by the phone. What is left comes from the mall's own
  // times: 4600 - 4000 = 600, so the end is at arrived + 600, however far the two clocks are
  // apart.
  const arrived = 9_000_000
  const cases: [title: string, slot: Partial<Slot>, label: string, until?: number][] = [
    ['running', {}, '距结束', arrived + 600],
    ['running, in texts', { status: '1', end_time: '4600', now_time: '4000' }, '距结束', arrived + 600],
    ['to come', { status: 2, begin_time: 4007 }, '距开始', arrived + 7],
    ['over', { status: 0 }, '本场秒杀已结束', undefined],
  ]
  for (const [title, more, label, until] of cases)
    expect(clockOf(slot(more), arrived), title).toEqual(until ? { label, until } : { label })
  // The running slot ends in 600 seconds and the next begins in 100, so the nearer one is the
  // change to wait for. The slot that is over adds none.
  const slots = [slot({ status: 0 }), slot({}), slot({ status: 2, begin_time: 4100 })]
  expect(nextChange(slots, arrived)).toBe(arrived + 100)
  // The begin, 3990, has passed at 4000 although the status still says to come. The next look is
  // then 10 seconds ahead, not in the past.
  const late = slot({ status: 2, begin_time: 3990 })
  expect(nextChange([late], arrived), 'should have begun').toBe(arrived + 10)
  // An active mark wins over the order in the list; without one, the first of these slots is
  // taken.
  expect(firstSlot([slot({ time: 1 }), slot({ time: 2, active: true })])?.time).toBe(2)
  expect(firstSlot([slot({ time: 1 }), slot({ time: 2 })])?.time).toBe(1)
})

test('the times that are left are written in each screen’s own way', () => {
  const day = 86_400
  // Hours don't roll over into days in hoursText: 360,000 seconds are 100 hours. The bargain text
  // splits days off, leaves out a day of 0 unless always is set, and stops at zero for negative
  // times.
  const cases: [text: (seconds: number) => string, seconds: number, written: string][] = [
    [hoursText, 59, '00:00:59'],
    [hoursText, 60, '00:01:00'],
    [hoursText, 3599, '00:59:59'],
    [hoursText, 3600, '01:00:00'],
    [hoursText, 360_000, '100:00:00'],
    [bargainTimeText(), day + 3661, '1天01：01：01'],
    [bargainTimeText(), 3700, '01：01：40'],
    [bargainTimeText(), -5, '00：00：00'],
    [bargainTimeText({ always: true }), 3700, '0天01：01：40'],
    [bargainTimeText({ day: ' 天' }), day + 5, '1 天00：00：05'],
  ]
  for (const [text, seconds, written] of cases) expect(text(seconds)).toBe(written)
})

test('bars show how much is sold, and how far a price has come', () => {
  // 5 of 20 is 25 percent. Selling more than there is stays at 100, and a total of 0 gives 0
  // instead of a division by zero.
  expect(soldShare({ sell_num: 5, total_num: 20 })).toBe(25)
  expect(soldShare({ sell_num: '30', total_num: '20' })).toBe(100)
  expect(soldShare({ sell_num: 0, total_num: 0 })).toBe(0)
  expect(isSoldOut({ sell_num: '20', total_num: 20 })).toBe(true)
  expect(isSoldOut({ sell_num: 9, total_num: '20' })).toBe(false)
  // The bar is half full at 300 and full from 600 on.
  expect([0, 300, 600, 1000].map(barShare)).toEqual([0, 50, 100, 100])
})

test('coupon and points come off what a member pays; a cent stays, and the fee comes on top', () => {
  const order = { level_price: 50, express_price: '8', integral: { forehead: 5, forehead_integral: 500 } }
  const coupon = (sub_price: number) => ({ sub_price }) as UserCoupon
  // Sent: 50 - 10 - 5 = 35, plus 8 for sending, makes 4300 cents. Collecting drops the fee, giving
  // 3500. With a coupon of 80 the goods still cost 0.01, and the fee on top makes 801.
  const cases: [title: string, inputs: Parameters<typeof salePrice>[1], cents: number][] = [
    ['sent', { picker_coupon: coupon(10), points: true, offline: 0 }, 4300],
    ['collected', { picker_coupon: coupon(10), points: true, offline: 1 }, 3500],
    ['points kept', { picker_coupon: coupon(10), points: false, offline: 0 }, 4800],
    ['no coupon', { points: true, offline: 1 }, 4500],
    ['more off than it costs', { picker_coupon: coupon(80), points: true, offline: 0 }, 801],
  ]
  for (const [title, inputs, cents] of cases) expect(salePrice(order, inputs), title).toBe(cents)
})

test('a checkout leads to the orders that are paid, or to those that are not', () => {
  // An unknown outcome is treated like an unpaid one, so the order is looked for where it could
  // still be paid.
  const cases: [how: PayOutcome['how'], status: number][] = [
    ['paid', 1],
    ['unpaid', 0],
    ['unknown', 0],
  ]
  for (const [how, status] of cases) expect(landing({ how })).toEqual({ name: 'MsOrder', query: { status } })
})

test('a flash-sale order offers just the buttons that fit its state', () => {
  const open = {
    pay_type: 0,
    is_pay: 0,
    is_send: 0,
    is_confirm: 0,
    is_comment: 0,
    apply_delete: 0,
    is_cancel: 0,
    is_offline: 0,
  }
  const paid = { ...open, is_pay: 1 }
  const sent = { ...paid, is_send: 1, express: '速达快递' }
  const ready = { ...paid, is_send: '1', is_offline: '1' }
  // The cases build on each other, each changing a few flags. A finished cancellation wins over
  // one that is asked for. While a ready order is being cancelled its code is gone, but it can
  // still be confirmed. Pay type 2 takes away the pay button, also when given as a text.
  const cases: [title: string, row: object, buttons: string][] = [
    ['open', open, 'revoke pay'],
    ['open and cancelled', { ...open, is_cancel: 1 }, 'revoked'],
    ['cash on delivery', { ...open, pay_type: '2' }, 'revoke'],
    ['paid', paid, 'revoke'],
    ['being cancelled', { ...paid, apply_delete: 1 }, 'revoking'],
    ['cancelled', { ...paid, apply_delete: 1, is_cancel: 1 }, 'revoked'],
    ['to be collected, not ready', { ...paid, is_offline: 1 }, 'revoke'],
    ['ready to be collected', ready, 'qrcode confirm'],
    ['ready, paid in the shop', { ...ready, is_pay: 0, pay_type: 2 }, 'qrcode confirm'],
    ['ready, being cancelled', { ...ready, apply_delete: 1 }, 'confirm'],
    ['sent', sent, 'express confirm'],
    ['received', { ...sent, is_confirm: 1 }, 'comment'],
    ['reviewed', { ...sent, is_confirm: 1, is_comment: 1 }, ''],
  ]
  for (const [title, row, buttons] of cases)
    expect(msButtons(row as OrderRow, true).join(' '), title).toBe(buttons)
  // The same received order offers comment when the second argument is true, and nothing when it
  // is false.
  expect(msButtons({ ...sent, is_confirm: 1 } as unknown as OrderRow, false)).toEqual([])
})
