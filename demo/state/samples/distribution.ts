import type { State } from '..'

/** Who and what there is to see of distributors. */
export function addDistributionSamples(_state: State) {}
