import { ref, shallowRef, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { LiveComment } from '@/shell/api/live/rooms'
import { $toast } from '@/shell/feedback'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useRepeated } from '@/shell/repeated'
import { useScreen, whileShown } from '@/shell/screens'
import { useStore } from '@/shell/store'
import { isReplay } from '../roomStates'
import { flyingLikes, othersLikes, tappedLikes } from './likes'

const PERIOD = 5000
/** The room itself is asked for with every so many polls. */
const ROOM_TURNS = 6
/** So many comments stay. */
const KEPT = 500
/** Nobody who leaves waits longer for the last likes to be sent. */
const PATIENCE = 1000

/** What happens in a room while somebody watches: comments, viewers and likes, asked for every few seconds. */
export function useRoom(room_id: Numeric) {
  const store = useStore()
  const { shown } = useScreen()
  const taps = tappedLikes(room_id)
  const looked = `live_room_look_${room_id}`

  const {
    record: live,
    lost,
    load,
  } = useRecord(
    (options) => request(ApiTable.live.room, { room_id, is_look: !!localStorage.getItem(looked) }, options),
    'tell',
  )
  const comments = shallowRef<LiveComment[]>([])
  /** Likes tapped here since the room was loaded. */
  const likeCount = ref(0)
  /** Every like that flies: the user's own, and those of other people. */
  const flown = ref(0)

  /** The user's own likes that the mall has taken since the room was loaded. */
  let taken = 0
  const replays = flyingLikes(() => {
    live.value!.good_num = Number(live.value!.good_num) + 1
    flown.value++
  })

  const getCommentLastId = () => comments.value.at(-1)?.id ?? 0
  /** Taps that were sent without an answer. They go again as they were, and count once. */
  let unsure = 0
  /** Sends the taps and hears what is new. What comes after the user has left still counts. */
  async function poll() {
    const like_count = unsure || taps.count()
    const answer = await request(
      ApiTable.live.comment_list,
      { room_id, last_id: getCommentLastId(), like_count },
      {
        loading: false,
        aside: true,
        anywhere: true,
        same: like_count > 0 && [room_id, like_count],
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

  /** Goods are added while people watch, and a broadcast begins and ends. */
  async function look() {
    if (isReplay(live.value!)) return
    const answer = await request(
      ApiTable.live.room,
      { room_id, is_look: true },
      { loading: false, aside: true, refused: 'silent' },
    )
    if (!answer || !live.value) return
    const { goods, tips, pre_play_time, end_time, record, stream } = answer.data
    // What plays goes on, though its address may be another one each time.
    const playing = stream && (live.value.stream ?? stream)
    Object.assign(live.value, { goods, tips, pre_play_time, end_time, record, stream: playing })
  }

  async function announce() {
    if (!store.user?.nickname || isReplay(live.value!)) return
    const content = `${store.user.nickname} 进入了直播间`
    await request(ApiTable.live.enter, { content, room_id, type: 3 }, { loading: false, aside: true })
  }
  watch(live, () => void announce(), { once: true })
  watch(live, (room) => {
    replays.stop()
    taken = 0
    likeCount.value = taps.count()
    if (room) localStorage.setItem(looked, 'true')
  })

  /** Whoever comes back finds the room as it is by then. */
  let wanted = true
  let turns = 0
  const { again } = useRepeated(async () => {
    if (wanted) {
      wanted = false
      // Its likes include those that are still being told of.
      await turn
      await load()
    } else if (live.value && ++turns % ROOM_TURNS === 0) await look()
    if (live.value) await getComment()
  }, PERIOD)
  function getData() {
    wanted = true
    return again()
  }
  taps.set(0)
  whileShown(() => () => {
    wanted = true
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

  return { room_id, live, lost, comments, likeCount, flown, getData, getComment: again, onClickLike, finish }
}
export type RoomControl = ReturnType<typeof useRoom>
