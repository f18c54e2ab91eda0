/*
 * Turns a member's log of money movements into the list of months to choose from and the spending
 * figures of one month. Months travel as text such as 2026-03, which sorts by time when compared
 * as strings. Amounts stay in cents until `yuan` formats them.
 */
import { stepMonth } from '../../../../src/account/money/months'
import type { AccountYear, MonthFigures } from '../../../../src/shell/api/user/wallet'
import { yuan } from '../../../../src/shell/texts/money'
import type { State } from '../../../mall/state'
import { timeParts } from '../../../mall/state/chinaTime'
import { logOf } from '../../../mall/state/ledger'
import { moneyIn, monthLimits, monthOf } from './movements'

const DAY = 86_400_000

/** The months since a member's first movement of money, by year. */
export function monthsOf(state: State, owner: number): AccountYear[] {
  const now = monthOf(state.now())
  // The last entry of the log is taken as the oldest, so the log must run from newest to oldest.
  // An empty log gives just the current month.
  const months = [monthOf(logOf(state, 'money', owner).at(-1)?.time ?? state.now())]
  while (months.at(-1)! < now) months.push(stepMonth(months.at(-1)!, 1))
  // A log from 2025-11 seen in 2026-02 gives 2025 with two months and 2026 with two, the latter
  // active. `new Date(month)` is midnight UTC, so the name is formatted in UTC too; a zone further
  // west would name the month before.
  return [...new Set(months.map((month) => month.slice(0, 4)))].map((year) => ({
    year: Number(year),
    is_active: now.startsWith(year),
    month_list: months
      .filter((month) => month.startsWith(year))
      .map((month) => ({
        month: Number(month.slice(5)),
        is_active: month === now,
        name_cn: `${Number(month.slice(5))}月`,
        name_en: new Date(month).toLocaleString('en', { month: 'short', timeZone: 'UTC' }),
      })),
  }))
}

/**
 * Refunds and recharges are left out, not offset: -4590, -7700 and +2380 give 12290.
 */
const spentIn = (state: State, owner: number, month: string) =>
  moneyIn(state, owner, month)
    .filter(({ amount }) => amount < 0)
    .reduce((sum, { amount }) => sum - amount, 0)

/**
 * With nothing spent before there is no percentage, and the check avoids dividing by zero. 15000
 * after 12000 gives +25.0%.
 */
function change(now: number, before: number) {
  if (!before) return '-'
  const percent = ((now - before) / before) * 100
  return `${percent > 0 ? '+' : ''}${percent.toFixed(1)}%`
}

/** What a member spent in a month. The current one has only the days that have begun. */
export function figuresOf(state: State, owner: number, month: string): MonthFigures {
  const [begin, end] = monthLimits(month)
  // On the 10th of the current month 5000 cents make 500 a day; a past March is divided by 31.
  const days = month === monthOf(state.now()) ? timeParts(state.now())[2]! : (end - begin) / DAY
  const spent = spentIn(state, owner, month)
  return {
    daily_avg: yuan(spent / days),
    month_count: yuan(spent),
    up_rate: change(spent, spentIn(state, owner, stepMonth(month, -1))),
  }
}
