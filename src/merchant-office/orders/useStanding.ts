import { watch } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'
import { $toast } from '@/shell/screens/feedback'
import { useScreen } from '@/shell/screens/screens'
import type { MchOrderKind } from './mchOrderKinds'

export const SENT_MEANWHILE = '该订单刚刚已发货，请核对快递信息'

/**
 * How an order stands now, where the mall tells: several people of a shop may be at it. Whoever leaves before the answer
 * hears `undone`, and nothing may follow.
 */
export function useStanding({ entries }: MchOrderKind) {
  const { shown } = useScreen()
  return async (id: Numeric, undone: string) => {
    if (!entries.detail) return undefined
    let left = false
    const stop = watch(shown, () => {
      if (!left) $toast(undone)
      left = true
    })
    const answer = await request(entries.detail, { id }, { loading: '正在核对', refused: 'silent', lost: '' })
    stop()
    return left ? 'left' : answer?.data.order
  }
}
