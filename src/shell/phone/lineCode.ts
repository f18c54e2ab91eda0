/**
 * Screens take the number of a goods from the second field of a scanned text. A bar code holds the number
 * alone, so its kind goes before it, as WeChat's scanner does.
 */
export const lineCode = (number: string) => `BARCODE,${number}`
