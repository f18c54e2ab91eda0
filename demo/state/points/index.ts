/** What the mall remembers of points, coupons and games. */
export const createPoints = () => ({})
