/** Deliveries, as the courier sees them. */
export const courier = {}
