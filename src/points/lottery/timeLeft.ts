import { seconds, timeLeftText } from '@/shell/countdown'

/** How many seconds there are until a moment in seconds since 1970. */
export const secondsUntil = (end_time: unknown) => Math.max(0, Number(end_time) - seconds())

/** "3天4小时", and in the last hour "5分7秒". */
export const leftText = (left: number) => timeLeftText(0, left)
/** The same, and nothing once it is over. */
export const leftTextOrNone = (left: number) => (left ? leftText(left) : '')
