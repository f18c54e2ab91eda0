/** What a merchant earned, and has paid out. */
export const cash = {}
