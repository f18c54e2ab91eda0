/** The board. */
export const posts = {}
