/** What the mall remembers of flash sales and bargains. */
export const createFlashSales = () => ({})
