/*
 * Checks the rules behind the management screens as plain functions, without opening a page:
 * periods, chart labels, badges and the category tree. Most cases are rows of input and expected
 * result, and the tree test carries its open branches from one tap to the next.
 */
import { hasChildren, listedRows, tapped } from '../src/admin/categories/tree'
import { badgeText } from '../src/admin/dashboard/badge'
import { axisLabel, tooltipText } from '../src/admin/dashboard/measures'
import { rangeOf } from '../src/admin/dashboard/periods'
import type { CategoryRow } from '../src/shell/api/admin/cat'
import type { Numeric } from '../src/shell/api/entry'
import { expect, test } from './app'

test('periods end today, but for yesterday; days have no leading 0, months have one', () => {
  // The start is counted back from today, which is included: 5 March less 7 days is 26 February.
  // The times have no zone and are read as local, so the cases near midnight hold anywhere.
  for (const [now, period, date_start, date_end] of [
    ['2026-03-05T23:59', '今日', '2026-03-5', '2026-03-5'],
    ['2026-03-06T00:01', '昨日', '2026-03-5', '2026-03-5'],
    ['2026-03-05T08:00', '7日', '2026-02-26', '2026-03-5'],
    ['2026-01-10T08:00', '30日', '2025-12-11', '2026-01-10'],
    ['2026-10-01T08:00', '汇总', '', '2026-10-1'],
  ] as const)
    expect(rangeOf(period, new Date(now).getTime())).toEqual({ date_start, date_end })
})

test('the chart tells days and hours apart', () => {
  expect(['2026-03-05', '9'].map(axisLabel)).toEqual(['03-05', '9'])
  // The date in the last argument is added only to an hour; a label that is a date already stands
  // alone.
  for (const [label, value, sign, text] of [
    ['2026-03-05', '12.50', 'total_pay_price', '2026-03-05\n支付金额 : ￥12.50'],
    ['9', 3, 'order_num', '2026-03-6 9时\n支付订单 : 3单'],
    ['9', 0, 'user_num', '2026-03-6 9时\n支付人数 : 0人'],
    ['2026-03-05', 7, 'goods_num', '2026-03-05\n支付件数 : 7件'],
  ] as const)
    expect(tooltipText(label, value, sign, '2026-03-6')).toBe(text)
})

test('a badge stands for what is new, and never grows wide', () => {
  expect([undefined, 0, '0', 1, '99', 100].map(badgeText)).toEqual(['', '', '', '1', '99', '99+'])
})

test('a category has children however the mall marks it', () => {
  for (const mark of [1, '1', 'yes', true, [{ id: 2 }]]) expect(hasChildren({ is_parent: mark })).toBe(true)
  // '0' and an empty array are truthy in JavaScript, so a plain test of the value would be wrong
  // for both.
  for (const none of [0, '0', '', null, undefined, false, []])
    expect(hasChildren({ is_parent: none })).toBe(false)
})

test('one branch of the tree is open, and closing it closes all below', () => {
  // A has B and C, B has D; E has F.
  const rows = (
    [
      ['A', 0],
      ['B', 1],
      ['D', 2],
      ['C', 1],
      ['E', 0],
      ['F', 5],
    ] as const
  ).map(([name, parent_id], at) => ({ id: String(at + 1), name, parent_id }) as unknown as CategoryRow)
  // The result of each tap is the input of the next, so the order of the cases matters. After A
  // closes and opens again, B must be closed: ABCE, not ABDCE. Opening E closes A and gives AEF.
  let open: Numeric[] = []
  for (const [name, listed] of [
    ['A', 'ABCE'],
    ['B', 'ABDCE'],
    ['D', 'ABDCE'],
    ['B', 'ABCE'],
    ['B', 'ABDCE'],
    ['A', 'AE'],
    ['A', 'ABCE'],
    ['E', 'AEF'],
  ] as const) {
    open = tapped(
      rows,
      open,
      rows.find((row) => row.name === name)!,
    )
    expect(
      listedRows(rows, open)
        .map((row) => row.name)
        .join(''),
      name,
    ).toBe(listed)
  }
})
