/*
 * Checks the rules behind the envelope, lottery, pond and scratch games by calling plain functions
 * with tables of input and expected output, without opening a page. Casts such as `as never` let a
 * case pass values that the declared types exclude, because answers of the mall can hold them. The
 * tests share no state, so they can run in any order.
 */
import { expect, test } from '@playwright/test'
import { restText, stageOf } from '../src/points/envelope/stage'
import { costOf } from '../src/points/games/pond/cost'
import { refusalOf } from '../src/points/games/pond/refusal'
import { clearedShare } from '../src/points/games/scratch/cleared'
import { prizeName } from '../src/points/games/scratch/prizeName'
import { leftText, leftTextOrZeros } from '../src/points/lottery/timeLeft'
import type { Numeric } from '../src/shell/api/entry'

test('the time that is left of a lottery and of an envelope', () => {
  // Seconds are dropped once days and hours are shown: 3 × 86400 + 4 × 3600 + 5 loses its 5. Below
  // that, 307 becomes 5 minutes and 7 seconds.
  const lottery: [number, string][] = [
    [3 * 86400 + 4 * 3600 + 5, '3天4小时'],
    [3 * 3600, '0天3小时'],
    [307, '5分7秒'],
    [1, '0分1秒'],
  ]
  for (const [left, text] of lottery) expect([leftText(left), leftTextOrZeros(left)]).toEqual([text, text])
  expect([leftText(0), leftTextOrZeros(0)]).toEqual(['', '00分00秒'])
  // 90061 is 25 × 3600 + 61, so the hours run past 24 instead of turning into days. Zero already
  // counts as expired.
  expect([90061, 59, 0, -5].map(restText)).toEqual([
    '25:01:01 后红包失效',
    '00:00:59 后红包失效',
    '已过期',
    '已过期',
  ])
})

test('of several reasons against a draw the last one counts, and its button says what it costs', () => {
  const cases: [oppty: number, has_integral: boolean, time: boolean, why: string][] = [
    [3, true, true, ''],
    [0, true, true, '抽奖机会不足'],
    [0, false, true, '积分不足'],
    [0, false, false, '活动暂未开放'],
  ]
  for (const [oppty, has_integral, time, why] of cases)
    expect(refusalOf({ oppty, has_integral, time })).toBe(why)
  // What the mall doesn't say forbids nothing.
  for (const oppty of [undefined, null, '']) expect(refusalOf({ oppty: oppty as never })).toBe('')
  for (const told of [undefined, null, 1, '1', 'true', 1_800_000_000, '2027-03-18 00:00:00', 120])
    expect(refusalOf({ time: told as never, has_integral: told as never }), String(told)).toBe('')
  // Each field is told alone here. An empty string refuses, unlike the empty `oppty` above, which
  // forbids nothing.
  for (const told of [false, 0, '0', '']) {
    expect(refusalOf({ time: told as never })).toBe('活动暂未开放')
    expect(refusalOf({ has_integral: told as never })).toBe('积分不足')
  }

  // `deplete_register` decides whether anything is shown: without it the text stays empty even
  // when `register` is 10.
  const costs: [register: number, deplete_register: unknown, text: string][] = [
    [10, '10', '-10积分'],
    [0, 10, '积分抽奖'],
    [0, '0', '免费'],
    [0, undefined, ''],
    [10, undefined, ''],
  ]
  for (const [register, deplete_register, text] of costs)
    expect(costOf({ register, deplete_register: deplete_register as number })).toBe(text)
})

test('what lies under a cover, and how much of it is gone', () => {
  // The type may come as a number or as text, and the unknown type 9 reads like type 5.
  const named = [
    { type: 1, price: '1.5' },
    { type: '2', coupon: '立减券' },
    { type: 3, integral: 66 },
    { type: 4, gift: '椰青' },
    { type: 5 },
    { type: 9 },
  ]
  expect(named.map((prize) => prizeName({ id: 1, ...prize }))).toEqual([
    '1.5元红包',
    '立减券',
    '66积分',
    '椰青',
    '谢谢参与',
    '谢谢参与',
  ])
  const cover = [185, 189, 196, 255]
  const clear = [0, 0, 0, 0]
  // The first three bytes don't count, so half of the pixels are less than half of the share.
  expect(clearedShare([...clear, ...clear, ...cover, ...cover])).toBe(5 / 16)
  // The three uncounted bytes now belong to the covered pixel, so the twelve zero bytes of the
  // clear pixels count in full.
  expect(clearedShare([...cover, ...clear, ...clear, ...clear])).toBe(12 / 16)
})

test('an envelope is running, over, or complete with or without a coupon', () => {
  const coupon = { money: 5, min_price: 39 }
  type Case = [is_finish: unknown, is_expire: number, rest: Numeric, coupon: unknown, stage: string]
  // Completeness goes before expiry, so a complete envelope with a coupon is won even when
  // `is_expire` is 1. An empty array counts as no coupon.
  const cases: Case[] = [
    [0, 0, 2, null, 'running'],
    [0, 1, 2, null, 'expired'],
    [1, 0, 0, null, 'missed'],
    [1, 0, 0, [], 'missed'],
    [1, 0, 0, coupon, 'won'],
    [1, 1, 0, coupon, 'won'],
    [true, 0, 0, coupon, 'won'],
    // What it says of that counts before the number.
    [0, 0, 0, null, 'running'],
    // Not every mall says that it is complete, nor how many are missing.
    [undefined, 0, '2', null, 'running'],
    [undefined, 0, '', null, 'running'],
    [undefined, 0, 0, null, 'missed'],
    [undefined, 1, '0', coupon, 'won'],
  ]
  for (const [is_finish, is_expire, rest_user_num, my_coupon, stage] of cases)
    expect(
      stageOf({
        hongbao: { id: 1, is_finish: is_finish as Numeric, is_expire },
        rest_user_num,
        my_coupon: my_coupon as typeof coupon,
      }),
    ).toBe(stage)
})
