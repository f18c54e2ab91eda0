import type { Weather } from '@/shell/api/posts'

/** Where today has no picture, the word of the day before stands in for it. */
export function temperature({ today: { low, high, pic_url }, yesterday }: Weather) {
  const text = low && high ? `${low.replaceAll('低温', '')}~${high.replaceAll('高温', '')}` : ''
  return pic_url ? text : `${yesterday?.type ?? ''}${text}`
}
