import type { Measure } from '@/shell/api/admin/dashboard'

/** What the chart can show of the sales. */
export const measures: { sign: Measure; text: string; currency?: string; unit?: string }[] = [
  { sign: 'total_pay_price', text: '支付金额', currency: '￥' },
  { sign: 'order_num', text: '支付订单', unit: '单' },
  { sign: 'user_num', text: '支付人数', unit: '人' },
  { sign: 'goods_num', text: '支付件数', unit: '件' },
]

/** Dates have "-" between their parts, hours have none. */
const isDate = (label: string) => label.includes('-')

/** The axis has no room for the year. */
export const axisLabel = (label: string) => (isDate(label) ? label.split('-').slice(1, 3).join('-') : label)

/** What is said of a point; `day` is the one whose hours are shown. */
export function tooltipText(label: string, value: unknown, sign: Measure, day: string) {
  const { text, currency = '', unit = '' } = measures.find((measure) => measure.sign === sign)!
  const when = isDate(label) ? label : `${day} ${label}时`
  return `${when}\n${text} : ${currency}${value as string}${unit}`
}
