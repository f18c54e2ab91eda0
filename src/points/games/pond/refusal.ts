import type { Pond } from '@/shell/api/pond'
import { inArray } from '@/shell/utils'

/** A mall may write a date or an amount for yes. */
const saysNo = (told: unknown) => inArray(told, [false, 0, '0', ''])

/** Why nobody can draw now, if so. Of several reasons the last one counts; what isn't told is for the mall to judge. */
export const refusalOf = ({ oppty, has_integral, time }: Partial<Pond>) =>
  (saysNo(time) && '活动暂未开放') ||
  (saysNo(has_integral) && '积分不足') ||
  (parseInt(String(oppty)) === 0 && '抽奖机会不足') ||
  ''
