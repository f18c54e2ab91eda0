/*
 * Flattens years with their months into a single run of months, in the order given, each month
 * carrying the year it belongs to.
 */
import type { Numeric } from '@/shell/api/entry'
import type { AccountYear } from '@/shell/api/user/wallet'
import { isOn, listOf } from '@/shell/utils'

/** A month in the bar to choose from. */
export interface MonthItem {
  year: Numeric
  month: Numeric
  year_active: boolean
  month_active: boolean
  name_cn: string
  name_en: string
}

/**
 * Both levels call their flag `is_active`; the new names keep the month's from overwriting the
 * year's.
 */
export const monthItems = (year_list: AccountYear[]): MonthItem[] =>
  year_list.flatMap(({ year, is_active: year_active, month_list }) =>
    listOf(month_list).map(({ is_active: month_active, ...month }) => ({
      year,
      year_active: isOn(year_active),
      month_active: isOn(month_active),
      ...month,
    })),
  )
