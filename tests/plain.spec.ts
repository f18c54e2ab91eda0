/*
 * Feeds tables of inputs to the shell's plain helpers and compares what comes back, without
 * opening a browser page. The values may be numbers, texts, empty or missing, so the tables mix
 * these forms and fix what each one becomes. The tests share no state and can run in any order.
 */
import { expect, test } from '@playwright/test'
import { countdownText, hoursText, timeLeftText } from '../src/shell/texts/countdown'
import { listFrom } from '../src/shell/texts/jsonText'
import { atLeastOneCent, cents, pointsPrice, yuan } from '../src/shell/texts/money'
import { getDaysInOneMonth, initYearValue, isMobile, isOn, mobileDigits, sameId } from '../src/shell/utils'

test('amounts are read as numbers and texts, and computed without rounding errors', () => {
  // A comma counts only before groups of three digits: '1,280.00' gives 128000 cents, while
  // '12,50' gives 0 like an empty value. 1.005 must give 101, although 1.005 * 100 is just below
  // 100.5 in binary and plain rounding would end at 100.
  const read: [unknown, number][] = [
    ['12.50', 1250],
    [19.9, 1990],
    [1.005, 101],
    ['0.1', 10],
    ['', 0],
    [undefined, 0],
    ['面议', 0],
    ['1,280.00', 128000],
    ['1,234,567.80', 123456780],
    ['12,50', 0],
  ]
  for (const [amount, expected] of read) expect(cents(amount), String(amount)).toBe(expected)
  expect(yuan(cents(0.1) + cents(0.2))).toBe('0.30')
  expect(atLeastOneCent(cents(5) - cents(8))).toBe(1)
})

test('a count-down shows days only when there are some and never less than nothing', () => {
  const texts: [number, string][] = [
    [0, '00:00:00'],
    [-5, '00:00:00'],
    [59.9, '00:00:59'],
    [3661, '01:01:01'],
    [86400 * 2 + 3 * 3600, '2天03:00:00'],
  ]
  for (const [seconds, text] of texts) expect(countdownText(seconds)).toBe(text)
  expect(hoursText(27 * 3600 + 184)).toBe('27:03:04')
  const left: [number, string][] = [
    [86400 + 300, '1天0小时'],
    [3 * 3600, '0天3小时'],
    [59 * 60 + 5, '59分5秒'],
    [-1, '0分0秒'],
  ]
  // From one hour up the text has days and whole hours, so 86400 + 300 seconds drop their five
  // minutes. Below an hour it changes to minutes and seconds.
  for (const [seconds, text] of left) expect(timeLeftText(1000, 1000 + seconds)).toBe(text)
})

test('prices in points, with money where some is due', () => {
  expect([pointsPrice(300, 9.9), pointsPrice('300', '0.00'), pointsPrice(300, '9.90', '+￥')]).toEqual([
    '300积分 ￥9.9',
    '300积分',
    '300积分+￥9.9',
  ])
})

test('lists are read as they came, or from JSON text, with gaps or without', () => {
  const rows = [{ attr_id: 1 }, { attr_id: 2 }]
  const gaps = { 0: rows[0], 4: rows[1] } as unknown as object[]
  for (const list of [rows, gaps, JSON.stringify(rows), JSON.stringify(gaps)])
    expect(listFrom(list)).toEqual(rows)
  // 'null' and '3' are valid JSON but no lists. The answer is undefined, not an empty list, so
  // callers can tell the two apart.
  for (const none of [undefined, '', 'x', 'null', '3']) expect(listFrom(none)).toBeUndefined()
})

test('ids are the same in whatever form they came', () => {
  // The 19-digit ids differ only in the last digit and lie beyond 2^53, where both become the same
  // number; they have to be compared as texts. Two missing ids are not the same.
  const cases: [a: number | string | undefined, b: number | string | undefined, same: boolean][] = [
    [7, '7', true],
    ['07', '7', true],
    ['u-7', 'u-7', true],
    ['u-7', 'u-8', false],
    ['1234567890123456781', '1234567890123456782', false],
    ['1234567890123456781', '1234567890123456781', true],
    ['', 0, true],
    [undefined, undefined, false],
  ]
  for (const [a, b, same] of cases) expect(sameId(a, b), `${a} ${b}`).toBe(same)
})

test('dates, numbers and switches', () => {
  expect(initYearValue(1970, 2100)).toHaveLength(131)
  expect([getDaysInOneMonth(2024, 2), getDaysInOneMonth(2100, 2), getDaysInOneMonth(2026, 12)]).toEqual([
    29, 28, 31,
  ])
  expect(['13800000001', '19912345678', '12012345678', '138000000011', ' 1380000000'].map(isMobile)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
  // Separators, the country code and full-width digits are removed, and the twelfth digit of
  // '138000000019' is cut off. A lone '86' stays as typed.
  for (const typed of [
    '138 0000 0001',
    '+86 138-0000-0001',
    '008613800000001',
    '１３８００００００01',
    '138000000019',
  ])
    expect(mobileDigits(typed)).toBe('13800000001')
  expect(mobileDigits('86')).toBe('86')
  // The text '0' is truthy in JavaScript, so a plain truth test would take it for on.
  expect([1, '1', '1.0', 0, '0', '', undefined, null, true].map(isOn)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
    false,
    false,
    true,
  ])
})
