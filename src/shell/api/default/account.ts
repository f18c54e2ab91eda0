/** What members do with their account. */
export const account = {}
