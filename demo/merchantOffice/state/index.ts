/** What the mall remembers of merchants' offices. */
export const createMerchantOffice = () => ({})
