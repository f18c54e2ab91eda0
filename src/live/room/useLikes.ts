import { ref, watch, type Ref } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { LiveRoom } from '@/shell/api/live/rooms'
import { useTries } from '@/shell/asking/submissions'
import { useScreen, whileShown } from '@/shell/screens/screens'
import { flyingLikes, othersLikes, tappedLikes } from './likes'

/** A room's likes. Those tapped here go to the mall with the next poll, which tells how many there are by then. */
export function useLikes(room_id: Numeric, live: Ref<LiveRoom | undefined>) {
  const { shown } = useScreen()
  /** Tapped here since the room was loaded. The mall has taken all but those in `taps`. */
  const likeCount = ref(0)
  const taps = tappedLikes(room_id)
  taps.set(0)

  let fly = () => {}
  /** Every like flies: the user's own, and those of other people. */
  const onFly = (launch: () => void) => void (fly = launch)
  const others = flyingLikes(() => {
    live.value!.good_num = Number(live.value!.good_num) + 1
    fly()
  })
  watch(live, () => {
    others.stop()
    likeCount.value = taps.count()
  })
  whileShown(() => others.stop)

  function onClickLike() {
    taps.add(1)
    likeCount.value++
    fly()
  }

  /** What was sent without an answer goes again as it was, and counts once. */
  let sent = 0
  const tried = useTries()
  function send() {
    const like_count = (sent ||= taps.count())
    return { like_count, same: like_count > 0 && tried([room_id, like_count]) }
  }
  /** The mall has taken them, and has `total` by now. */
  function taken(total: Numeric) {
    taps.add(-sent)
    sent = 0
    if (!shown.value || !live.value) return
    const known = { taken: likeCount.value - taps.count(), waiting: others.waiting() }
    others.add(othersLikes(total, { good_num: live.value.good_num, ...known }))
  }
  return { likeCount, onClickLike, onFly, send, taken, unsent: taps.count }
}
export type Likes = ReturnType<typeof useLikes>
