import { ref, shallowRef, watch, type Ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { LiveComment, LiveRoom } from '@/shell/api/live/rooms'
import { request } from '@/shell/asking/request'
import { useTries } from '@/shell/asking/submissions'
import { $toast } from '@/shell/screens/feedback'
import { useScreen, whileShown } from '@/shell/screens/screens'
import { flyingLikes, othersLikes, tappedLikes } from './likes'

/** So many comments stay. */
const KEPT = 500
/** Nobody who leaves waits longer for the last likes to be sent. */
const PATIENCE = 1000

/** What people say and like in a room. Each poll tells the mall of the user's likes, and hears what is new. */
export function useTalk(room_id: Numeric, live: Ref<LiveRoom | undefined>) {
  const { shown } = useScreen()
  const taps = tappedLikes(room_id)
  taps.set(0)

  const comments = shallowRef<LiveComment[]>([])
  /** Likes tapped here since the room was loaded. */
  const likeCount = ref(0)
  /** Every like that flies: the user's own, and those of other people. */
  const flown = ref(0)

  /** The user's own likes that the mall has taken since the room was loaded. */
  let taken = 0
  /** Taps that were sent without an answer. They go again as they were, and count once. */
  let unsure = 0
  const tried = useTries()
  const replays = flyingLikes(() => {
    live.value!.good_num = Number(live.value!.good_num) + 1
    flown.value++
  })
  watch(live, () => {
    replays.stop()
    taken = 0
    likeCount.value = taps.count()
  })

  const getCommentLastId = () => comments.value.at(-1)?.id ?? 0
  /** What comes after the user has left still counts. */
  async function poll() {
    const like_count = unsure || taps.count()
    const answer = await request(
      ApiTable.live.comment_list,
      { room_id, last_id: getCommentLastId(), like_count },
      {
        loading: false,
        aside: true,
        anywhere: true,
        same: like_count > 0 && tried([room_id, like_count]),
        refused: ({ msg }) => shown.value && $toast(msg),
      },
    )
    unsure = answer ? 0 : like_count
    if (!answer || !live.value) return
    taps.add(-like_count)
    taken += like_count
    const { look_num, list, like_count: total } = answer.data
    live.value.look_num = look_num
    const known = new Set(comments.value.map(({ id }) => id))
    const fresh = list.filter(({ id }) => !known.has(id))
    if (fresh.length) comments.value = [...comments.value, ...fresh].slice(-KEPT)
    const counted = { good_num: live.value.good_num, taken, waiting: replays.waiting() }
    if (shown.value) replays.add(othersLikes(total, counted))
  }
  let turn = Promise.resolve()
  /** One poll at a time: another waits for the one that is under way. */
  const getComment = () => (turn = turn.then(poll).catch(console.error))
  /** For whoever leaves: what the mall hasn't got by then. */
  const sendTaps = () => (turn = turn.then(() => (taps.count() ? poll() : undefined)).catch(console.error))
  whileShown(() => () => {
    replays.stop()
    void sendTaps()
  })

  function onClickLike() {
    taps.add(1)
    likeCount.value++
    flown.value++
  }
  /** Fulfilled when the last taps have been sent, or when that takes too long. */
  async function finish() {
    if (taps.count()) await Promise.race([sendTaps(), new Promise((late) => setTimeout(late, PATIENCE))])
  }

  /** Fulfilled when no poll is under way. */
  const polled = () => turn
  return { comments, likeCount, flown, getComment, polled, onClickLike, finish }
}
