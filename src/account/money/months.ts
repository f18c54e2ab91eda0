/** Months as the mall writes them: 2026-03. */

export function stepMonth(month: string, by: 1 | -1) {
  const [year, number] = month.split('-').map(Number) as [number, number]
  const months = year * 12 + number - 1 + by
  return `${Math.floor(months / 12)}-${String((months % 12) + 1).padStart(2, '0')}`
}

/** As people read them: 2026年03月. */
export const monthText = (month: string) => month && `${month.replace('-', '年')}月`
