interface Countdown {
  d: string
  h: string
  m: string
  s: string
}

/** The time in whole seconds. */
export const seconds = () => Math.floor(Date.now() / 1000)

/** 7 is "07". */
export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** "2026-12-31", as the phone's clock has it. */
export const dayText = (date: Date) =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-')

/** "2026-12-31 09:05:00" */
export function timeText(date: Date) {
  return `${dayText(date)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`
}

/** Seconds as days without, and hours, minutes and seconds with a leading zero. */
export function countdown(seconds: number): Countdown {
  const left = Math.max(0, Math.floor(seconds))
  return {
    d: String(Math.floor(left / 86400)),
    h: twoDigits(Math.floor(left / 3600) % 24),
    m: twoDigits(Math.floor(left / 60) % 60),
    s: twoDigits(left % 60),
  }
}

/** "2天03:04:05", and "03:04:05" in the last day. */
export function countdownText(seconds: number) {
  const { d, h, m, s } = countdown(seconds)
  return `${d === '0' ? '' : `${d}天`}${h}:${m}:${s}`
}

/** "27:03:04": hours are not limited to a day. */
export const hoursText = (seconds: number) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => twoDigits(Math.floor(part))).join(':')

/** "1天0小时", and in the last hour "59分5秒". Both times are in seconds. */
export function timeLeftText(now: number, end: number) {
  const left = Math.max(0, Math.floor(end - now))
  return left >= 3600
    ? `${Math.floor(left / 86400)}天${Math.floor(left / 3600) % 24}小时`
    : `${Math.floor(left / 60)}分${left % 60}秒`
}
