/*
 * Checks the rules of group buying as plain functions, without opening a page. Tables of cases go
 * through functions that turn amounts, times and order fields into cents, texts, seconds, routes
 * or button names. Many values appear both as numbers and as strings, since the functions have to
 * read either. The tests share no state.
 */
import { expect, test } from '@playwright/test'
import { momentOf, withUnits } from '../src/campaigns/group/deadline'
import { landing } from '../src/campaigns/group/landing'
import { standingOf } from '../src/campaigns/group/page/standing'
import { duePrice, savingOf, subsidyOf } from '../src/campaigns/group/prices'
import { hasDeadline, ptButtons } from '../src/campaigns/group/ptButtons'
import type { PayOutcome } from '../src/pay/kind'
import type { GroupPreview, PtOrderRow } from '../src/shell/api/records/groups'

/** What groups cost, how long they last, and what can be done with their orders. */

test('each part of the time that is left has two digits at least', () => {
  const day = 86_400
  // Days may grow past two digits, and a time below zero reads as zero. The first case is 443,229
  // seconds in all.
  const cases: [seconds: number, text: string][] = [
    [5 * day + 3 * 3600 + 7 * 60 + 9, '05天03时07分09秒'],
    [123 * day, '123天00时00分00秒'],
    [0, '00天00时00分00秒'],
    [-5, '00天00时00分00秒'],
  ]
  for (const [seconds, text] of cases) expect(withUnits(['天', '时', '分', '秒'])(seconds)).toBe(text)
})

test('a deadline is a moment of the phone’s own time, its months counted from 1', () => {
  // A date text without a zone is read as local time, which makes the two sides comparable;
  // dividing by 1000 turns milliseconds into seconds. Null and an empty list both give 0.
  expect(momentOf([2026, 12, 31, 9, 5, 7])).toBe(new Date('2026-12-31T09:05:07').getTime() / 1000)
  expect([momentOf(null), momentOf([])]).toEqual([0, 0])
})

test('a subsidy keeps its decimals, and one of a cent is not worth a word', () => {
  // 79.90 at 3 percent is 2.397 and stays unrounded, while 0.5 at 2 percent is 0.01 and becomes 0.
  const cases: [price: number | string, percent: number | string, subsidy: number][] = [
    [20, 10, 2],
    ['79.90', '3', 2.397],
    [0.5, 2, 0],
    [99, 0, 0],
  ]
  for (const [price, subsidy_num, subsidy] of cases) expect(subsidyOf({ price, subsidy_num })).toBe(subsidy)
  // 88.50 less 79.90 is 8.60, with two decimals. Where the group costs more than the original
  // price, the saving is a bare '0' and not negative.
  expect(savingOf({ price: 79.9, original_price: '88.5' })).toBe('8.60')
  expect(savingOf({ price: 90, original_price: 88.5 })).toBe('0')
})

test('the goods cost what their last line says; less for the leader, and more for a parcel', () => {
  const lines = (...amounts: (number | string | undefined)[]) =>
    amounts.map((level_price) => ({ level_price })) as GroupPreview['list']
  // Results are in cents. The last line's level_price goes first, then the one beside the lines,
  // then total_price, and a zero counts as no price. 99 less 10 for the leader is 89, or 97 with
  // the parcel. The floor of one cent applies before the parcel is added: 10 less 10 gives 1, and
  // 801 when sent.
  const cases: [
    title: string,
    preview: Partial<Parameters<typeof duePrice>[0]>,
    sent: number,
    collected: number,
  ][] = [
    ['of its line', { list: lines(20, '99.00') }, 9700, 8900],
    ['whatever stands beside', { list: lines(99), level_price: 110, total_price: 120 }, 9700, 8900],
    [
      'said beside the lines alone',
      { list: lines(undefined), level_price: '99.00', total_price: 120 },
      9700,
      8900,
    ],
    ['without a price for members', { list: lines(undefined), total_price: '1,099.00' }, 109_700, 108_900],
    ['a line whose price for members is none', { list: lines('0.00'), total_price: 99 }, 9700, 8900],
    ['nor beside it', { list: lines('0'), level_price: '0.00', total_price: '99.00' }, 9700, 8900],
    ['more off than it costs', { list: lines(10) }, 801, 1],
    ['of no line', { list: [] }, 801, 1],
  ]
  for (const [title, preview, sent, collected] of cases) {
    const order = { list: null, colonel: '10', express_price: '8.00', ...preview }
    expect([duePrice(order, 0), duePrice(order, 1)], title).toEqual([sent, collected])
  }
})

test('a group without a free seat is complete, whatever number the mall gives it', () => {
  const taken = { avatar_url: '/a.svg' }
  const free = { avatar_url: 0 as const }
  // It takes both a surplus of 0 and no free seat to give 2. Otherwise the group's own number
  // stands, as a number even where it came as text.
  const cases: [
    groupFail: number | string,
    surplus: unknown,
    seats: (typeof taken | typeof free)[],
    standing: number,
  ][] = [
    [0, 1, [taken, free], 0],
    ['1', '1', [taken, free], 1],
    [1, 0, [taken, taken], 2],
    ['2', '0', [taken, taken], 2],
    [1, 0, [taken, free], 1],
    [1, undefined, [taken, taken], 1],
  ]
  for (const [groupFail, surplus, groupList, standing] of cases)
    expect(standingOf({ groupFail, surplus: surplus as number, groupList })).toBe(standing)
})

test('a payment leads to the group only where the mall itself has settled it', () => {
  // Balance, cash and a payment without a way open the group by the order's id, while wechat and
  // free lead to the order list. Buying alone ends on the list at status 2 once paid, and what is
  // not known to be paid at status 0.
  const cases: [PayOutcome, type: 'GROUP_BUY' | 'GROUP_BUY_C' | 'ONLY_BUY', landing: object][] = [
    [{ how: 'paid', way: 'balance' }, 'GROUP_BUY', { name: 'PtGroupDetail', query: { oid: 7 } }],
    [{ how: 'paid', way: 'cash' }, 'GROUP_BUY_C', { name: 'PtGroupDetail', query: { oid: 7 } }],
    [{ how: 'paid', way: 'balance' }, 'ONLY_BUY', { name: 'PtOrder', query: { status: 2 } }],
    [{ how: 'paid', way: 'wechat' }, 'GROUP_BUY', { name: 'PtOrder', query: { status: 1 } }],
    // Its last seat may have been taken, and the group be complete.
    [{ how: 'paid', way: 'wechat' }, 'GROUP_BUY_C', { name: 'PtOrder', query: { status: -1 } }],
    [{ how: 'paid', way: 'free' }, 'GROUP_BUY', { name: 'PtOrder', query: { status: 1 } }],
    [{ how: 'paid', way: 'wechat' }, 'ONLY_BUY', { name: 'PtOrder', query: { status: 2 } }],
    // Paid elsewhere, on another phone for instance.
    [{ how: 'paid' }, 'GROUP_BUY', { name: 'PtGroupDetail', query: { oid: 7 } }],
    [{ how: 'paid' }, 'ONLY_BUY', { name: 'PtOrder', query: { status: 2 } }],
    [{ how: 'unpaid', way: 'balance' }, 'GROUP_BUY', { name: 'PtOrder', query: { status: 0 } }],
    [{ how: 'unknown' }, 'GROUP_BUY', { name: 'PtOrder', query: { status: 0 } }],
  ]
  for (const [outcome, type, place] of cases)
    expect(landing({ ...outcome, order_id: 7 }, type)).toEqual(place)
})

test('the buttons of a row', () => {
  const row = { status: 1, is_group: 1, offline: 1, count_down: 1 } as PtOrderRow
  const done = { status: 3, is_send: 1, is_confirm: 1 }
  // The row is unpaid unless a case changes it. Here revoke shows under tab 0 and not under -1; a
  // pending apply_delete turns it into revoking, and takes the qrcode away from a row with status
  // 3.
  const cases: [Partial<PtOrderRow>, tab: number, buttons: string][] = [
    [{}, 0, 'revoke pay'],
    [{}, -1, 'pay'],
    [{ apply_delete: 1 }, 0, 'revoking pay'],
    [{ is_cancel: 1 }, 0, ''],
    [{ status: '2' }, 1, 'detail group'],
    [{ status: 3, is_group: 0 }, 2, 'detail'],
    [{ status: 3, offline: '2' }, 2, 'qrcode detail group'],
    [{ status: 3, offline: 2, apply_delete: 1 }, 2, 'detail group'],
    [{ ...done, offline: 2 }, 2, 'detail group comment'],
    [{ ...done, is_comment: 1 }, -1, 'detail group'],
    [{ status: 4, is_cancel: 1 }, 3, 'detail group'],
  ]
  for (const [more, tab, buttons] of cases)
    expect(ptButtons({ ...row, ...more }, tab).join(' '), JSON.stringify(more)).toBe(buttons)

  const timed = { ...row, limit_time_ms: [2026, 12, 31, 9, 5, 7] }
  // An unpaid row and a running group have a deadline; count_down 0, a status 2 outside a group,
  // and status 3 rule it out.
  const deadlines = [{}, { count_down: 0 }, { status: 2 }, { status: 2, is_group: 0 }, { status: 3 }]
  expect(deadlines.map((more) => hasDeadline({ ...timed, ...more }))).toEqual([
    true,
    false,
    true,
    false,
    false,
  ])
  // The same six numbers as an object with the keys 0 to 5 still make a deadline.
  const gaps = { ...timed.limit_time_ms } as unknown as number[]
  expect(hasDeadline({ ...row, limit_time_ms: gaps })).toBe(true)
  for (const limit_time_ms of [undefined, []]) expect(hasDeadline({ ...row, limit_time_ms })).toBe(false)
})
