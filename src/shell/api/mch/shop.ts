/** A merchant's shop, and the lists in which people find it. */
export const shop = {}
