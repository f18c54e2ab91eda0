/** What the mall remembers of bookings and crowdfunding. */
export const createBooking = () => ({})
