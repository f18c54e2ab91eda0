import type { Numeric } from '@/shell/api/entry'

/**
 * The next step to becoming a distributor: the screen with the form, which also says how an application stands; or an
 * application by one tap, and the `is_distributor` that it brings, 2 while the mall decides.
 */
export function shareStep(share_condition?: Numeric | null, is_distributor: Numeric = 0) {
  const condition = Number(share_condition ?? -1)
  if (condition === 1) return 'form'
  if (condition !== 0 && condition !== 2) return
  if (Number(is_distributor) !== 0) return 'form'
  return condition === 0 ? 2 : 1
}
