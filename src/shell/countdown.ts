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

/** "2026-12-31 09:05:00", as the phone's clock has it. */
export function timeText(date: Date) {
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-')
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`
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

/** "2天03小时04分05秒", for where there is room. */
export function longCountdownText(seconds: number) {
  const { d, h, m, s } = countdown(seconds)
  return `${d === '0' ? '' : `${d}天`}${h}小时${m}分${s}秒`
}
