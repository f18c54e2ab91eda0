/** What the mall remembers of the community. */
export const createCommunity = () => ({})
