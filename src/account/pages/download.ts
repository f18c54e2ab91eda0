/** Whether a visitor's browser is that of an iPhone or iPad. */
export const isIosAgent = (userAgent: string) => /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(userAgent)

/** The app comes from the web or from a phone's own store, and from no other kind of address. */
export const downloadAddress = (address = '') =>
  /^(https?|itms-apps|itms-services|market):/i.test(address) ? address : undefined
