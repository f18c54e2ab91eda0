import { very_mobile } from '@/checkout/phone'

/** Digits alone, or an area code before a dash. */
const patterns = [/^([0-9]{6,12})$/, /^(\d{3,4}-\d{6,9})$/]

/** A number as people write it, also that of a telephone at home. */
export const isContactPhone = (text: string) =>
  very_mobile(text) || patterns.some((pattern) => pattern.test(text))
