/** What the mall remembers of lotteries, pond, scratch cards and envelopes. */
export const createGames = () => ({})
