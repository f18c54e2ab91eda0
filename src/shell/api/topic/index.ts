/** Topics, which lead to goods. */
export const topic = {}
