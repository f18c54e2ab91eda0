/** Putting money into the balance, and every movement of it. */
export const recharge = {}
