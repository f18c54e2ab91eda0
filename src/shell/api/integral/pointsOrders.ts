/** What was bought with points. */
export const pointsOrders = {}
