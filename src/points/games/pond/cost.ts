import type { Pond } from '@/shell/api/pond'

/** What a draw costs, as its button says it; nothing where the mall doesn't tell. */
export function costOf({ register, deplete_register }: Pick<Pond, 'register' | 'deplete_register'>) {
  const points = parseFloat(String(deplete_register))
  if (Number.isNaN(points)) return ''
  if (Number(register) > 0) return `-${deplete_register}积分`
  return points > 0 ? '积分抽奖' : '免费'
}
