const duration = 350
const moving = new WeakMap<Element, number>()

export const isGliding = (part: Element) => moving.has(part)
export function stopGliding(part: Element) {
  cancelAnimationFrame(moving.get(part) ?? 0)
  moving.delete(part)
}

/** Scrolls a part of the page, or the page itself, slowly at both ends of the way. */
export function glide(part: Element, axis: 'scrollLeft' | 'scrollTop', to: number) {
  const from = part[axis]
  let began: number | undefined
  function step(now: number) {
    began ??= now
    const share = Math.min((now - began) / duration, 1)
    part[axis] = from + (to - from) * 0.5 * (1 - Math.cos(Math.PI * share))
    if (share < 1) moving.set(part, requestAnimationFrame(step))
    else moving.delete(part)
  }
  stopGliding(part)
  moving.set(part, requestAnimationFrame(step))
}
