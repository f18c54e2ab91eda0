import { glide } from '../screens/glide'

/** Scrolls a bar so that one of its entries stands in the middle. */
export const bringToMiddle = (bar: HTMLElement, entry: HTMLElement) =>
  glide(bar, 'scrollLeft', entry.offsetLeft + entry.offsetWidth / 2 - bar.clientWidth / 2)
