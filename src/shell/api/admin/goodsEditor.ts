/** Saves goods, of the mall itself and of merchants. */
export const goodsEditor = {}
