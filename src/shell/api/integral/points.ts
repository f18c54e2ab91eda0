/** The points mall, and what points are earned with and spent on. */
export const points = {}
