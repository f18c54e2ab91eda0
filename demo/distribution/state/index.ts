import type { Withdrawal } from './withdrawals'

export const createDistribution = () => ({
  /** What people asked to have paid out, oldest first. */
  withdrawals: [] as Withdrawal[],
})
