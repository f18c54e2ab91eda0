import type { State } from '..'

/** Who and what there is to see of lotteries, pond, scratch cards and envelopes. */
export function addGamesSamples(_state: State) {}
