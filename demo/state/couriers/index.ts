/** What the mall remembers of couriers and clerks. */
export const createCouriers = () => ({})
