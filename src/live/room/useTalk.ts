import { shallowRef, type Ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { LiveComment, LiveRoom } from '@/shell/api/live/rooms'
import { request } from '@/shell/asking/request'
import { $toast } from '@/shell/screens/feedback'
import { useScreen, whileShown } from '@/shell/screens/screens'
import { listOf } from '@/shell/utils'
import type { Likes } from './useLikes'

/** So many comments stay. */
const KEPT = 500
/** Nobody who leaves waits longer for the last likes to be sent. */
const PATIENCE = 1000

/** What people say in a room. Each poll hears what is new, and takes the user's likes along. */
export function useTalk(
  room_id: Numeric,
  live: Ref<LiveRoom | undefined>,
  likes: Pick<Likes, 'send' | 'taken' | 'unsent'>,
) {
  const { shown } = useScreen()
  const comments = shallowRef<LiveComment[]>([])
  const getCommentLastId = () => comments.value.at(-1)?.id ?? 0

  /** What comes after the user has left still counts. */
  async function poll() {
    const { like_count, same } = likes.send()
    const answer = await request(
      ApiTable.live.comment_list,
      { room_id, last_id: getCommentLastId(), like_count },
      {
        loading: false,
        aside: true,
        anywhere: true,
        same,
        refused: ({ msg }) => shown.value && $toast(msg),
      },
    )
    if (!answer) return
    const { look_num, list, like_count: total } = answer.data
    likes.taken(total)
    if (live.value) live.value.look_num = look_num
    const known = new Set(comments.value.map(({ id }) => id))
    const fresh = listOf(list).filter(({ id }) => !known.has(id))
    if (fresh.length) comments.value = [...comments.value, ...fresh].slice(-KEPT)
  }
  let turn = Promise.resolve()
  /** One poll at a time: another waits for the one that is under way. */
  const getComment = () => (turn = turn.then(poll).catch(console.error))
  /** Fulfilled when no poll is under way. */
  const polled = () => turn

  /** For whoever leaves: what the mall hasn't got by then. */
  const sendLikes = () => (turn = turn.then(() => (likes.unsent() ? poll() : undefined)).catch(console.error))
  whileShown(() => () => void sendLikes())
  /** Fulfilled when the last likes have been sent, or when that takes too long. */
  async function finish() {
    if (likes.unsent()) await Promise.race([sendLikes(), new Promise((late) => setTimeout(late, PATIENCE))])
  }
  return { comments, getComment, polled, finish }
}
