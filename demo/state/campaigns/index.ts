/** What the mall remembers of group buying, flash sales and bargains. */
export const createCampaigns = () => ({})
