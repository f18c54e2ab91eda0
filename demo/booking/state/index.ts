import { createBookings } from './offers'

/** What the mall remembers of bookings. */
export const createBooking = () => ({
  offers: createBookings(),
  /** The orders whose money the provider keeps. */
  refused: new Set<number>(),
})
