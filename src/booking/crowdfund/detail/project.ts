import type { CrowdfundProject } from '@/shell/api/crowdfunding'
import type { Attr } from '@/shell/api/records/common'
import { timeLeftText } from '@/shell/texts/countdown'
import { sameId } from '@/shell/utils'

/** How long a project still runs by the mall's clock, as it was when the mall answered. */
export function timeLeft({ crowdfund }: Pick<CrowdfundProject, 'crowdfund'>) {
  const now = Number(crowdfund?.now_time ?? 0)
  const end = Number(crowdfund?.end_time ?? 0)
  return now && end && end >= now ? timeLeftText(now, end) : '已结束'
}

/** A value takes the place of the one chosen before in its group; groups stand in the order of their first choice. */
export function choose(chosen: Attr[], value: Attr) {
  const isSameGroup = ({ attr_group_id }: Attr) => sameId(attr_group_id, value.attr_group_id)
  return chosen.some(isSameGroup)
    ? chosen.map((each) => (isSameGroup(each) ? value : each))
    : [...chosen, value]
}
