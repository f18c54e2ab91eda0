/** The subsidy account. */
export const subsidy = {}
