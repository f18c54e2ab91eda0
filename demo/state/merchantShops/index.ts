/** What the mall remembers of merchants' shops. */
export const createMerchantShops = () => ({})
