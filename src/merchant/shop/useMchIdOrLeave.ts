import { watch } from 'vue'
import { remakeScreen, useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { idIn } from '@/shell/utils'

/** The merchant that the address names. Without one the screen says so and goes back; for another it begins anew. */
export function useMchIdOrLeave() {
  const { query } = useScreen()
  const { leave } = useWayOut()
  const mch_id = idIn(query.value.mch_id)
  if (!mch_id) void leave('店铺不存在！店铺id为空')
  watch(() => query.value.mch_id, remakeScreen)
  return mch_id
}
