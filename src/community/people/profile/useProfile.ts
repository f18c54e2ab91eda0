import { ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { WeitaoUserCenter } from '@/shell/api/weitao/profiles'
import { request } from '@/shell/asking/request'
import { useRecord } from '@/shell/asking/useRecord'
import { updateUserInfo } from '@/shell/member/userInfo'

/** The member's own profile, as an editor changes it; what is saved is the whole of it. */
export function useProfile(params: { page?: number } = {}) {
  const user_info = ref<WeitaoUserCenter>()
  const { record, lost, load } = useRecord(ApiTable.weitao.user_center, params, 'tell')
  watch(record, (data) => (user_info.value = data && { ...((data.user ?? data) as WeitaoUserCenter) }), {
    flush: 'sync',
  })
  void load()

  /** The member centre shows name and picture, too. */
  const accepted = () => void updateUserInfo().catch(console.error)
  function save() {
    // What is null wouldn't be sent.
    const fields = Object.entries(user_info.value!).map(([name, value]) => [name, value ?? ''])
    const whole = Object.fromEntries(fields) as WeitaoUserCenter
    return request(ApiTable.weitao.edit_user_center, whole, { loading: '正在保存', accepted })
  }

  return { user_info, lost, load, save }
}
