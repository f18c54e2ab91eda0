/** Short videos that sell goods. */
export const vgoods = {}
