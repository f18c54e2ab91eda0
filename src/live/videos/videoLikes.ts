import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useLikeMemory } from '@/shell/member/useLikeMemory'
import { noAnswer } from '@/shell/screens/feedback'

interface Liked {
  id: Numeric
  good_num: Numeric
  good?: 0 | 1
}
const memory = useLikeMemory('vgoods_good_id', [])
const underWay = new Set<Numeric>()
/** How many likes a video has had with one's own: a row may have come before that was counted. */
const counted = new Map<Numeric, number>()

/** Marks what was liked on this phone. Before the first like the rows stay as they came. */
export function setDateGood<Row extends Liked>(rows: Row[]) {
  for (const row of rows) {
    const count = counted.get(row.id)
    if (count && count > Number(row.good_num)) row.good_num = count
    const liked = memory.isLiked(row.id)
    if (liked !== undefined) row.good = liked ? 1 : 0
  }
  return rows
}

/** Likes a video, once and for good. */
export async function like(video: Liked) {
  if (video.good || underWay.has(video.id)) return
  underWay.add(video.id)
  await request(
    ApiTable.vgoods.good,
    { id: video.id },
    {
      loading: false,
      lost: noAnswer,
      // The mall may refuse what was liked on another phone: it is liked all the same. A tap in the list has opened the
      // feed meanwhile, which is to know.
      heard: ({ code }) => {
        memory.remember(video.id)
        if (code === 0) counted.set(video.id, Number(video.good_num) + 1)
        setDateGood([video])
        changed('video')
      },
    },
  ).finally(() => underWay.delete(video.id))
}
