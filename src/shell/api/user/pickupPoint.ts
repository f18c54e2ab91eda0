/** Becoming a pick-up point. */
export const pickupPoint = {}
