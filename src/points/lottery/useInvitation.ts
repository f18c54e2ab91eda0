/*
 * Derives one invitation from the current prize and the store's user id, and uses it twice: a
 * watcher passes it to the page's share parameters, and `invite` sends it as a message on demand.
 */
import { computed, watch } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import { shareLink, useShare, useShareParams } from '@/shell/member/share'
import type { ShareMessage } from '@/shell/phone'
import { router } from '@/shell/screens/router'
import { useStore } from '@/shell/store'

const title = '免费抽好礼，和我一起来参与'

interface Prize {
  lottery_id: Numeric
  name: string
  picture?: string
}

/**
 * Inviting friends to a lottery. They come to its prize first, and whoever joins from there brings the sharer another
 * lucky code.
 */
export function useInvitation(prize: () => Prize | undefined) {
  const store = useStore()
  const { setShareParams } = useShareParams()
  const { updateSerivces, share, is_share } = useShare()
  void updateSerivces()

  const invitation = computed(() => {
    const invited = prize()
    if (!invited) return undefined
    const query = { id: invited.lottery_id, share_user_id: store.user?.id }
    return { ...invited, path: router.resolve({ name: 'LotteryGoods', query }).fullPath }
  })
  // Runs again whenever the prize or the user's id changes. While there is no prize, the
  // parameters set earlier stay as they are.
  watch(invitation, (to) => to && setShareParams(title, to.name, to.picture, to.path))

  function invite() {
    // Needs a prize: until there is one the computed is undefined and this line throws, so
    // `invite` may only be offered once the prize has loaded.
    const { name, picture, path } = invitation.value!
    const pictures = picture ? [picture] : []
    const message: ShareMessage = {
      href: shareLink(path),
      title,
      content: name,
      thumbs: pictures,
      pictures,
    }
    share(message)
  }
  return { invite, is_share }
}
