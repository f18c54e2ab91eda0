/** How members bring each other, and become distributors. */
export const apply = {}
