/** Stored-value cards. */
export const svcard = {}
