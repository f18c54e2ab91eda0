import { ApiTable } from '@/shell/api'
import type { GetEntry } from '@/shell/api/entry'
import type { WonPrize } from '@/shell/api/records/prizes'

/** How the lists of won prizes differ. */
export interface PrizeGame {
  title: string
  entry: GetEntry<{ page: number }, WonPrize[]>
  /** By this query key the checkout knows the prize. */
  key: 'pond_id' | 'scratch_id'
  /** The status of a prize that can be claimed; the next one is done. */
  open: number
  /** What a done prize says: one that was credited, and a goods. */
  credited: string
  claimed: string
  emptyText: string
}

export const pondPrizes: PrizeGame = {
  title: '我的奖品',
  entry: ApiTable.pond.prize,
  key: 'pond_id',
  open: 0,
  credited: '已发放',
  claimed: '已兑换',
  emptyText: '-- 暂无相关记录 --',
}
export const scratchPrizes: PrizeGame = {
  title: '我的中奖记录',
  entry: ApiTable.scratch.prize,
  key: 'scratch_id',
  open: 1,
  credited: '已到账',
  claimed: '已兑换',
  emptyText: '还没有刮中奖品',
}
