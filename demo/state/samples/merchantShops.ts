import type { State } from '..'

/** Who and what there is to see of merchants' shops. */
export function addMerchantShopsSamples(_state: State) {}
