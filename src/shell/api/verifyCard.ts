/** Cards that are used at the counter, a number of times. */
export const verify_card = {}
