/** Where the keyboard is, and whoever listens to the screen. Nothing moves, and nothing changes for those who see it. */

const isThere = (element?: Element | null): element is HTMLElement =>
  element instanceof HTMLElement && element.isConnected && element.getClientRects().length > 0

export function focusOn(element?: Element | null) {
  if (!isThere(element)) return
  if (element.tabIndex < 0) element.tabIndex = -1
  element.focus({ preventScroll: true })
}

const levelOf = (element: Element) => Number(getComputedStyle(element).zIndex) || 0
const topSheet = () =>
  [...document.querySelectorAll('[role=dialog]:not(.van-toast)')]
    .filter(isThere)
    .reduce<HTMLElement | undefined>(
      (top, each) => (top && levelOf(top) > levelOf(each) ? top : each),
      undefined,
    )

/** A sheet has come up: it takes the focus, unless a field in it has done so. Gives what hands the focus back. */
export function enterSheet() {
  const from = document.activeElement
  let sheet: HTMLElement | undefined
  requestAnimationFrame(() => {
    sheet = topSheet()
    if (sheet && !sheet.contains(document.activeElement)) focusOn(sheet)
  })
  return () => {
    const { activeElement } = document
    // What has been chosen there may have sent people elsewhere.
    if (activeElement === document.body || sheet?.contains(activeElement)) focusOn(from)
  }
}
