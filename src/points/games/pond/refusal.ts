import type { Pond } from '@/shell/api/pond'
import { isOn } from '@/shell/utils'

/** Why nobody can draw now, if so. Of several reasons the last one counts; what isn't told is for the mall to judge. */
export const refusalOf = ({ oppty, has_integral, time }: Partial<Pond>) =>
  (!isOn(time ?? true) && '活动暂未开放') ||
  (!isOn(has_integral ?? true) && '积分不足') ||
  (parseInt(String(oppty)) === 0 && '抽奖机会不足') ||
  ''
