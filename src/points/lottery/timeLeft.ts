import { seconds, timeLeftText } from '@/shell/texts/countdown'

/** How many seconds there are until a moment in seconds since 1970. */
export const secondsUntil = (end_time: unknown) => Math.max(0, Number(end_time) - seconds())

/** "3天4小时", in the last hour "5分7秒", and nothing once it is over. */
export const leftText = (left: number) => (left ? timeLeftText(0, left) : '')
/** The same, but for zeros once it is over. */
export const leftTextOrZeros = (left: number) => leftText(left) || '00分00秒'
