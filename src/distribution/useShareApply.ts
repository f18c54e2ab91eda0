import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { changeUser, updateUserInfo } from '@/shell/member/userInfo'
import { $ask } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { shareStep } from './shareStep'

/** How a member becomes a distributor, in the way that the mall's `share_condition` asks for. */
export function useShareApply() {
  const store = useStore()
  const { run } = useOnce()

  async function applyDirectly(becomes: 1 | 2) {
    if (!(await $ask('是否申请？'))) return
    const access_token = store.user?.access_token
    const answer = await request(
      ApiTable.share.apply,
      {},
      {
        loading: '正在申请',
        refused: 'silent',
        accepted: () => changeUser(access_token, { is_distributor: becomes }),
        // It may have been taken all the same; the next try then knows.
        again: updateUserInfo,
      },
    )
    if (answer) await openScreen({ name: becomes === 1 ? 'ShareCenter' : 'AddShare' })
  }

  const apply = (share_condition?: Numeric) =>
    run(async () => {
      const step = shareStep(share_condition, store.user?.is_distributor)
      if (step === 'form') await openScreen({ name: 'AddShare' })
      else if (step) await applyDirectly(step)
    })
  return { apply }
}
