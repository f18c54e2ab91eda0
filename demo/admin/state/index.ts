/** What the mall remembers of the administration. */
export const createAdmin = () => ({})
