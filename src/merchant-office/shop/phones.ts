/** A number as people write it: digits alone, an area code before a dash, or with blanks and a country code. */
const patterns = [/^([0-9]{6,12})$/, /^(\d{3,4}-\d{6,9})$/, /^\+?\d[\d -]{8,12}\d/]

export const isContactPhone = (text: string) => patterns.some((pattern) => pattern.test(text))
