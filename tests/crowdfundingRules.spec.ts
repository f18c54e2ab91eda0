/*
 * Checks the rules behind the crowdfunding screens by calling their functions directly, without
 * opening a page. Apart from the test on chosen values, the tests keep a table of inputs and
 * results and run through its rows, so another case is another row. Numbers appear as texts in
 * several rows, because the functions have to read both alike.
 */
import { expect, test } from '@playwright/test'
import { choose, timeLeft } from '../src/booking/crowdfund/detail/project'
import { firstLine } from '../src/booking/crowdfund/firstLine'
import { landing } from '../src/booking/crowdfund/landing'
import { buttonsOf, payTypeFilter } from '../src/booking/crowdfund/orders/orderRow'
import type { PayOutcome } from '../src/pay/kind'
import type { CrowdfundOrderRow } from '../src/shell/api/crowdfunding'

/** How long projects run, what is chosen and ordered, and what can be done with an order. */

test('a project runs until its end, by the mall’s clock alone', () => {
  // From 999 to 1306 are 307 seconds, 5 minutes and 7. At the very end a project still has 0分0秒,
  // and one second later it is over. A time of 0 counts as missing on either side: even 0 against
  // an end of 1000 is over.
  const cases: [crowdfund: Parameters<typeof timeLeft>[0]['crowdfund'], text: string][] = [
    [{ now_time: 1000, end_time: 1000 + 3 * 86_400 + 4 * 3600 }, '3天4小时'],
    [{ now_time: '999', end_time: '1306' }, '5分7秒'],
    [{ now_time: 1000, end_time: 1000 }, '0分0秒'],
    [{ now_time: 1001, end_time: 1000 }, '已结束'],
    [{ now_time: 0, end_time: 1000 }, '已结束'],
    [{ now_time: 1000, end_time: 0 }, '已结束'],
    [undefined, '已结束'],
  ]
  for (const [crowdfund, text] of cases) expect(timeLeft({ crowdfund })).toBe(text)
})

test('each group has the value chosen last, in the order of the first choices', () => {
  const value = (attr_group_id: number | string, attr_id: number) => ({
    attr_group_id,
    attr_group_name: `组${attr_group_id}`,
    attr_id,
    attr_name: `值${attr_id}`,
  })
  // Group 2 comes back as the text '2' and must be found as the same group. Its new value 22 takes
  // the place of 21 at the front, which gives 22, 11 and not 11, 22.
  const chosen = [value(2, 21), value(1, 11), value('2', 22)].reduce(choose, [])
  expect(chosen.map(({ attr_id }) => attr_id)).toEqual([22, 11])
})

test('a checkout takes the first goods of its request, or none', () => {
  const line = { goods_id: 7 }
  // A row without a second entry expects undefined: text that is cut off, empty lists and null
  // must give nothing, and must not throw.
  const cases: [request: unknown, line?: object][] = [
    [JSON.stringify([{ goods_list: [line, { goods_id: 8 }] }, { goods_list: [{ goods_id: 9 }] }]), line],
    [undefined],
    ['[{"goods'],
    ['[]'],
    ['[null]'],
    ['[{"mch_id":0}]'],
    ['[{"goods_list":[]}]'],
  ]
  for (const [request, found] of cases) expect(firstLine(request as string)).toEqual(found)
})

test('every payment ends in the list of orders', () => {
  // An unknown outcome is treated like an unpaid one, so the member lands where the order can be
  // paid.
  const cases: [how: PayOutcome['how'], status: number][] = [
    ['paid', 1],
    ['unpaid', 0],
    ['unknown', 0],
  ]
  for (const [how, status] of cases)
    expect(landing({ how })).toEqual({ name: 'CrowdfundOrderList', query: { status } })
})

test('an order offers just what fits its state', () => {
  const paid = { pay_type: 0, is_pay: 1, is_send: 0, is_confirm: 0 }
  // An order that was sent and has an `express` can be followed; the rows that empty it stand for
  // goods that are collected.
  const sent = { ...paid, is_send: '1', express: '速达快递' }
  const cases: [title: string, row: object, buttons: string][] = [
    ['open', { ...paid, is_pay: 0, pay_type: -1 }, 'pay'],
    ['open, in texts', { ...paid, is_pay: '0', pay_type: '0' }, 'pay'],
    ['cancelled', { ...paid, is_pay: 0, is_cancel: '1' }, ''],
    ['cash on delivery', { ...paid, is_pay: 0, pay_type: '2' }, ''],
    ['silent about its payment', { is_send: 0, is_confirm: 0 }, ''],
    ['paid', paid, ''],
    ['sent', sent, 'express confirm'],
    ['ready to be collected', { ...sent, express: '' }, 'confirm'],
    ['received', { ...sent, is_confirm: '1' }, 'done express'],
    ['collected', { ...sent, is_confirm: 1, express: '' }, 'done'],
  ]
  for (const [title, row, buttons] of cases)
    expect(buttonsOf(row as CrowdfundOrderRow).join(' '), title).toBe(buttons)
  // The text '0' is read like the number, while a missing value and numbers without a name give an
  // empty text.
  expect([undefined, -1, '0', 2, 3, 4].map(payTypeFilter)).toEqual([
    '',
    '',
    '微信支付',
    '货到付款',
    '余额支付',
    '',
  ])
})
