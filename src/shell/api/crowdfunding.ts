/** Projects that are made if enough people join. */
export const crowdfunding = {}
