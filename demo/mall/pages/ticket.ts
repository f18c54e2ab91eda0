/** A coupon's ground: a ticket with a notch at each side. */
export function ticket(from: string, to: string) {
  const shape =
    'M6 0h112a6 6 0 0 1 6 6v26a6 6 0 0 0 0 12v26a6 6 0 0 1-6 6H6a6 6 0 0 1-6-6V44a6 6 0 0 0 0-12V6a6 6 0 0 1 6-6'
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 124 76" preserveAspectRatio="none"><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><path fill="url(#g)" d="${shape}"/></svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

/** The look of coupons: tickets to be had, and those received. */
export const tickets = {
  bg: ticket('#e5553b', '#d42d17'),
  bg_1: ticket('#cfd2d6', '#b4b8be'),
  color: '#ffffff',
}
