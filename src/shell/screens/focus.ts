/** Where the keyboard is, and whoever listens to the screen. Nothing moves, and nothing changes for those who see it. */

const isThere = (element?: Element | null): element is HTMLElement =>
  element instanceof HTMLElement && element.isConnected && element.getClientRects().length > 0

/** True where the element could take it. */
export function focusOn(element?: Element | null) {
  // On an iPhone no tap on a button moves the focus: then it was nowhere, and needs no way back.
  if (!isThere(element) || element === document.body) return false
  if (element.tabIndex < 0) element.tabIndex = -1
  element.focus({ preventScroll: true })
  return true
}

export const isField = (element?: Element | null) => !!element?.matches('input, textarea, [contenteditable]')

/** When the last letter was typed. Enter ends the typing: what comes then was asked for. */
let typed = -Infinity
addEventListener('input', () => (typed = performance.now()), { capture: true })
addEventListener('keydown', ({ key }) => key === 'Enter' && (typed = -Infinity), { capture: true })
/** A page in a frame doesn't tell: whoever is there may be typing. */
const isWriting = () =>
  document.activeElement instanceof HTMLIFrameElement ||
  (isField(document.activeElement) && performance.now() - typed < 2000)

const levelOf = (element: Element) => Number(getComputedStyle(element).zIndex) || 0
const topSheet = () =>
  [...document.querySelectorAll('[role=dialog]:not(.van-toast)')]
    .filter(isThere)
    .reduce<HTMLElement | undefined>(
      (top, each) => (top && levelOf(top) > levelOf(each) ? top : each),
      undefined,
    )

/**
 * A sheet has come up: it takes the focus, unless a field in it has done so, or somebody is typing below it. Gives what
 * hands the focus back.
 */
export function enterSheet() {
  const from = document.activeElement
  let sheet: HTMLElement | undefined
  let isOpen = true
  requestAnimationFrame(() => {
    if (!isOpen || isWriting()) return
    sheet = topSheet()
    if (sheet && !sheet.contains(document.activeElement)) focusOn(sheet)
  })
  return () => {
    isOpen = false
    const { activeElement } = document
    // What has been chosen there may have sent people elsewhere, and a phone's keyboard that was put away stays there.
    const isNowhere = activeElement === document.body && !isField(from)
    if (isNowhere || sheet?.contains(activeElement)) focusOn(from)
  }
}
