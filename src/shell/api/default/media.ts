/** Videos, articles and posters. */
export const media = {}
