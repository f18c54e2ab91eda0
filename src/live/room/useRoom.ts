import { ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { useRepeated } from '@/shell/asking/useRepeated'
import { useScreen, whileShown } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { listOf } from '@/shell/utils'
import { isReplay } from '../roomStates'
import { useLikes } from './useLikes'
import { useTalk } from './useTalk'

const PERIOD = 5000
/** The room itself is asked for with every so many polls. */
const ROOM_TURNS = 6

/** What happens in a room while somebody watches, asked for every few seconds. */
export function useRoom(room_id: Numeric) {
  const store = useStore()
  const { shown } = useScreen()
  const looked = `live_room_look_${room_id}`
  const {
    record: live,
    lost,
    load,
  } = useRecordFrom(async (options) => {
    const is_look = !!localStorage.getItem(looked)
    const answer = await request(ApiTable.live.room, { room_id, is_look }, options)
    return answer && { ...answer, data: { ...answer.data, goods: listOf(answer.data.goods) } }
  }, 'tell')
  const { likeCount, onClickLike, onFly, ...likes } = useLikes(room_id, live)
  const { getComment, polled, comments, finish } = useTalk(room_id, live, likes)

  /** Whoever comes in is announced once, also where they sign in only inside. */
  let announced = false
  watch(
    () => shown.value && !!live.value && !isReplay(live.value) && store.user?.nickname,
    (nickname) => {
      if (!nickname || announced) return
      announced = true
      const content = `${nickname} 进入了直播间`
      void request(ApiTable.live.enter, { content, room_id, type: 3 }, { loading: false, aside: true })
    },
  )
  watch(live, (room) => room && localStorage.setItem(looked, 'true'))

  /** Goods are added while people watch, and a broadcast begins and ends. */
  async function look() {
    if (isReplay(live.value!)) return
    const answer = await request(
      ApiTable.live.room,
      { room_id, is_look: true },
      { loading: false, aside: true, refused: 'silent' },
    )
    if (!answer || !live.value) return
    const { tips, pre_play_time, end_time, record, stream } = answer.data
    // What plays goes on, though its address may be another one each time.
    const playing = stream?.play_url && live.value.stream?.play_url ? live.value.stream : stream
    const goods = listOf(answer.data.goods)
    Object.assign(live.value, { goods, tips, pre_play_time, end_time, record, stream: playing })
  }

  /** Whoever comes back finds the room as it is by then. */
  let wanted = true
  let turns = 0
  const { again } = useRepeated(async () => {
    if (wanted) {
      wanted = false
      // Its likes include those that are still being told of.
      await polled()
      await load()
    } else if (live.value && ++turns % ROOM_TURNS === 0) await look()
    if (live.value) await getComment()
  }, PERIOD)
  whileShown(() => () => void (wanted = true))
  function getData() {
    wanted = true
    return again()
  }

  return {
    room_id,
    live,
    lost,
    getData,
    getComment: again,
    comments,
    finish,
    likeCount,
    onClickLike,
    onFly,
    /** The tools are shown; otherwise it is the field for a comment. */
    inputFocus: ref(true),
    /** The goods lie over the room. */
    isShowGoods: ref(false),
  }
}
export type RoomControl = ReturnType<typeof useRoom>
