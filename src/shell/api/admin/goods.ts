/** The mall's own goods, as those who manage them see them. */
export const goods = {}
