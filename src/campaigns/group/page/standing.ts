import type { GroupInfo } from '@/shell/api/records/groups'
import { listOf } from '@/shell/utils'

export const isTaken = ({ avatar_url }: { avatar_url: string | 0 }) => Number(avatar_url ?? 0) !== 0

/** How a group stands: 0 open, 1 failed, 2 complete. One without a free seat is complete, whatever the mall calls it. */
export const standingOf = ({
  groupFail,
  surplus,
  groupList,
}: Pick<GroupInfo, 'groupFail' | 'surplus' | 'groupList'>) =>
  parseInt(String(surplus)) === 0 && listOf(groupList).every(isTaken) ? 2 : Number(groupFail)
