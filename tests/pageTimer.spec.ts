/*
 * Checks the arithmetic of `passTime` on plain page records, without a browser. It changes a
 * record in place, so a test builds a record, lets seconds pass and reads the same record again.
 * The builders describe a campaign row in its three phases: waiting, running and over.
 */
import { expect, test } from '@playwright/test'
import { passTime } from '../src/home/pageTimer'
import type { GoodsRow, PageRecord } from '../src/shell/api/records/page'

type Row = Pick<GoodsRow, 'time' | 'time_end' | 'is_start' | 'time_content'>

/**
 * The rows are cloned because `passTime` writes into them. Without the copy, the second run over a
 * case would start from the result of the first.
 */
const pageOf = (rows: Row[], list_style = 2): PageRecord => ({
  time_all: {
    miaosha_0: {
      type: 'miaosha',
      param: { list_style, list: [{ name: '', goods_list: structuredClone(rows) as GoodsRow[] }] },
    },
  },
})
/**
 * The check of `type` narrows the block for the compiler; the fallback is an empty list.
 */
function rowsOf({ time_all }: PageRecord) {
  const block = time_all!.miaosha_0!
  return block.type === 'miaosha' ? block.param.list[0]!.goods_list : []
}

const waiting = (time: number, time_end: number): Row => ({
  time,
  time_end,
  is_start: 0,
  time_content: '距开始',
})
const running = (time: number): Row => ({ time, time_end: 0, is_start: 1, time_content: '距结束仅剩' })
const over: Row = { time: 0, time_end: 0, is_start: 1, time_content: '已结束' }

test('a campaign goods waits, runs and ends', () => {
  // `time_end` counts from now, not from the beginning of the sale. So waiting(3, 10) after 5
  // seconds is running with 10 - 5 = 5 left.
  const cases: [from: Row, seconds: number, to: Row][] = [
    [waiting(100, 200), 10, waiting(90, 190)],
    // The sale begins with one second of waiting left.
    [waiting(3, 10), 1, waiting(2, 9)],
    [waiting(3, 10), 2, running(8)],
    [waiting(3, 10), 5, running(5)],
    // Sent at the very moment of its beginning, it runs for its whole time.
    [waiting(1, 10), 1, running(9)],
    [waiting(0, 10), 1, running(9)],
    [running(5), 5, running(0)],
    [running(5), 6, over],
    [waiting(3, 10), 86_400, over],
    [{ time: 0 }, 1, over],
    [{}, 1, over],
  ]
  for (const [from, seconds, to] of cases) {
    const name = `${JSON.stringify(from)} after ${seconds} s`
    const page = pageOf([from])
    passTime(page, seconds)
    expect(rowsOf(page)[0], name).toEqual(to)

    const bySeconds = pageOf([from])
    // Many single steps must end like one large step. They are capped at 300, which is enough for
    // the case of 86,400 seconds, as its row is over after 11.
    for (let second = 0; second < Math.min(seconds, 300); second++) passTime(bySeconds, 1)
    expect(rowsOf(bySeconds)[0], `${name}, one by one`).toEqual(to)
  }
})

test('every list of a block counts, and rows name the phase in short', () => {
  // List style 1 gives the short wording. One second takes waiting(2, 9) to its last second of
  // waiting, so it already runs, with 9 - 1 = 8 left.
  const page = pageOf([waiting(2, 9)], 1)
  const block = page.time_all!.miaosha_0!
  if (block.type === 'miaosha') block.param.list.push({ name: '', goods_list: [running(9) as GoodsRow] })
  passTime(page, 1)
  expect(rowsOf(page)[0]).toMatchObject({ time: 8, time_content: '仅剩' })
  expect(block.param).toMatchObject({ list: [{}, { goods_list: [{ time: 8 }] }] })
})

test('a time block counts to its beginning, then to its end', () => {
  const cases: [start: number, end: number, seconds: number, expected: [number, number]][] = [
    [5, 20, 3, [2, 17]],
    [5, 20, 8, [0, 12]],
    [0, 5, 5, [0, 0]],
    [0, 5, 9, [0, 0]],
  ]
  for (const [start_time, end_time, seconds, [start, end]] of cases) {
    // The test keeps this object and reads it after the call, which works because the counting
    // happens in place.
    const param = { start_time, end_time }
    passTime({ time_all: { time_3: { type: 'time', param } } }, seconds)
    expect(param).toEqual({ start_time: start, end_time: end })
  }
})

test('the classic flash sale counts down unless it is the next one', () => {
  // A missing, empty or '0' `ms_next` lets the time run: 10 - 4 = 6, and 40 seconds more stop at
  // 0. With 1, the time stays at 10.
  for (const ms_next of [undefined, '', '0']) {
    const page: PageRecord = { miaosha: { rest_time: 10, ms_next } }
    passTime(page, 4)
    expect(page.miaosha?.rest_time).toBe(6)
    passTime(page, 40)
    expect(page.miaosha?.rest_time).toBe(0)
  }
  const next: PageRecord = { miaosha: { rest_time: 10, ms_next: 1 } }
  passTime(next, 4)
  expect(next.miaosha?.rest_time).toBe(10)
  // A page without any timed block must simply not throw.
  passTime({}, 1)
})
