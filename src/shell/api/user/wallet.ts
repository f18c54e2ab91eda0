/** A member's money, level and cards. */
export const wallet = {}
