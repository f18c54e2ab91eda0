import type { Pond } from '@/shell/api/pond'

/** Why nobody can draw now, if so. Of several reasons the last one counts. */
export const refusalOf = ({ oppty, has_integral, time }: Pick<Pond, 'oppty' | 'has_integral' | 'time'>) =>
  (!time && '活动暂未开放') ||
  (!has_integral && '积分不足') ||
  (parseInt(String(oppty)) === 0 && '抽奖机会不足') ||
  ''
