/** Shared red envelopes. */
export const fxhb = {}
