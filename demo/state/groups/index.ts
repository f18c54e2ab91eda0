/** What the mall remembers of group buying. */
export const createGroups = () => ({})
