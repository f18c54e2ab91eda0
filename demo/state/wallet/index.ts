/** What the mall remembers of balance, levels and cards. */
export const createWallet = () => ({})
