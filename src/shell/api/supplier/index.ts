/** Becoming a supplier. */
export const supplier = {}
