/** Bargains: friends cut a price. */
export const bargain = {}
