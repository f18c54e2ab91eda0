import type { State } from '..'

/** Who and what there is to see of balance, levels and cards. */
export function addWalletSamples(_state: State) {}
