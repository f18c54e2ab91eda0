import type { GetEntry, Numeric } from '@/shell/api/entry'
import { useReturns, useStepChanges } from '@/shell/asking/changes'
import { useRecord } from '@/shell/asking/useRecord'
import { useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'

/** What the `id` of the screen's query names, loaded again after each step, and when others may have changed it. */
export function useMchRecord<Data>(entry: GetEntry<{ id: Numeric }, Data>) {
  const { id = '' } = useScreen().query.value
  const { leave } = useWayOut()
  const { record, lost, load } = useRecord(entry, { id })
  if (Number(id) > 0) {
    void load()
    useStepChanges(['order'], { record, load })
    useReturns(load)
  } else void leave('数据不存在')
  return { id, record, lost, load }
}
