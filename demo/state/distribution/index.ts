/** What the mall remembers of distributors. */
export const createDistribution = () => ({})
