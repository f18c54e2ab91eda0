const duration = 350
const moving = new WeakMap<HTMLElement, number>()

/** Scrolls a bar so that one of its entries stands in the middle. */
export function bringToMiddle(bar: HTMLElement, entry: HTMLElement) {
  const from = bar.scrollLeft
  const way = entry.offsetLeft + entry.offsetWidth / 2 - bar.clientWidth / 2 - from
  let began: number | undefined
  function step(now: number) {
    began ??= now
    const share = Math.min((now - began) / duration, 1)
    bar.scrollLeft = from + way * 0.5 * (1 - Math.cos(Math.PI * share))
    if (share < 1) moving.set(bar, requestAnimationFrame(step))
  }
  cancelAnimationFrame(moving.get(bar) ?? 0)
  moving.set(bar, requestAnimationFrame(step))
}
