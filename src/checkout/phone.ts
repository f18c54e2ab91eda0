/** A phone number as people write it, with country code, blanks or hyphens. Only its start is looked at. */
export const very_mobile = (text = '') => /^\+?\d[\d -]{8,12}\d/.test(text)
