import type { GoodsRow, PageRecord, TimedBlock } from '@/shell/api/records/page'
import { seconds } from '@/shell/texts/countdown'
import { isOn } from '@/shell/utils'

export const ended = '已结束'

/**
 * A campaign goods waits, runs and has ended. The sale begins with the second that leaves one second of waiting,
 * and the goods still counts as running in the second after its last.
 */
function passRow(row: GoodsRow, passed: number, running: string) {
  const { time = 0, time_end = 0 } = row
  if (time_end > 0) {
    const wait = Math.max(time - 1, 1)
    if (passed < wait) {
      Object.assign(row, { time: time - passed, time_end: time_end - passed })
      return
    }
    const time_left = Math.max(time_end - wait, 0)
    Object.assign(row, { is_start: 1, time: time_left, time_end: 0, time_content: running })
    passed -= wait
  }
  const left = (row.time ?? 0) - passed
  if (left >= 0) row.time = left
  else Object.assign(row, { is_start: 1, time: 0, time_end: 0, time_content: ended })
}

function passBlock({ type, param }: TimedBlock, passed: number) {
  if (type === 'time') {
    param.start_time = Math.max((param.start_time ?? 0) - passed, 0)
    param.end_time = Math.max((param.end_time ?? 0) - passed, 0)
    return
  }
  const running = isOn(param.list_style) ? '仅剩' : '距结束仅剩'
  for (const row of (param.list ?? []).flatMap(({ goods_list }) => goods_list ?? [])) {
    passRow(row, passed, running)
  }
}

/** Moves all count-downs of a page on, with the result that as many single seconds would have. */
export function passTime({ time_all, miaosha }: PageRecord, passed: number) {
  for (const block of Object.values(time_all ?? {})) passBlock(block, passed)
  if (miaosha && !isOn(miaosha.ms_next)) miaosha.rest_time = Math.max(miaosha.rest_time - passed, 0)
}

/** Brings a page up to now, however long nobody looked at it. */
export function catchUp(page: PageRecord) {
  const now = seconds()
  const passed = now - (page.counted_at ?? now)
  page.counted_at = now
  if (passed > 0) passTime(page, passed)
}
