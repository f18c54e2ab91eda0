import type { State } from '..'

/** Who and what there is to see of flash sales and bargains. */
export function addFlashSalesSamples(_state: State) {}
