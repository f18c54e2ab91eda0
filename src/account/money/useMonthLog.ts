import { computed, ref, shallowRef } from 'vue'
import type { GetEntry } from '@/shell/api/entry'
import type { MonthLog } from '@/shell/api/recharge'
import { useChanges } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { useOnce } from '@/shell/buttons/once'
import { askingUser } from '@/shell/member/userInfo'
import { listOf } from '@/shell/utils'
import { monthText, stepMonth } from './months'
import { useTopUp } from './topUp'

type Rows<Row> = Pick<MonthLog<Row>, 'list'>

/**
 * A log that is read month by month. Its first answer brings the rows of the current month, and what stands above them;
 * the balance in it is the user's.
 */
export function useMonthLog<Row, First extends MonthLog<Row>>(
  first: GetEntry<object, First>,
  monthly: GetEntry<{ date?: string }, Rows<Row>>,
) {
  /** What the first answer says beside the rows. */
  const start = shallowRef<First>()
  /** The month that is shown, empty until the mall has said which one it is. */
  const date_1 = ref('')
  let outdated = true

  const {
    record,
    lost,
    load: getData,
  } = useRecordFrom<Rows<Row>>(async (options) => {
    if (outdated) {
      const told = askingUser()
      const answer = await request(first, {}, options)
      if (!answer) return
      outdated = false
      start.value = answer.data
      told({ money: answer.data.money })
      date_1.value ||= answer.data.date
      if (date_1.value === answer.data.date) return answer
    }
    // A month may have no rows.
    return request(monthly, { date: date_1.value }, { ...options, mayBeEmpty: true })
  }, 'tell')
  void getData()
  function renew() {
    outdated = true
    return getData()
  }
  useChanges(['money', 'order'], renew)
  useTopUp(renew)

  const { busy: is_loading, run } = useOnce()
  /** Until a month is there, no other one can be chosen. */
  const step = (by: 1 | -1) =>
    run(async () => {
      if (!date_1.value) return
      date_1.value = stepMonth(date_1.value, by)
      record.value = undefined
      await getData()
    })

  return {
    start,
    date: computed(() => monthText(date_1.value)),
    list: computed(() => record.value && listOf(record.value.list)),
    lost,
    is_loading,
    getData,
    dateUp: () => step(1),
    dateDown: () => step(-1),
  }
}
