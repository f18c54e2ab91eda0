import type { TimeBefore } from '@/shell/api/weitao/articles'

const units = [
  ['day', '天前'],
  ['hour', '小时前'],
  ['min', '分钟前'],
  ['sec', '秒前'],
] as const

/** How old something is, as the mall counted it: in the largest unit that is full. Without all units above it, nothing. */
export function ageText(age?: TimeBefore | null) {
  for (const [unit, text] of units) {
    const count = age?.[unit] ?? ''
    if (count === '') return ''
    if (Number(count) >= 1 || unit === 'sec') return `${count}${text}`
  }
  return ''
}
