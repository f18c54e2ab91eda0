/** What distributors earn. */
export const distribution = {}
