/** What the mall remembers of the member centre. */
export const createAccount = () => ({})
