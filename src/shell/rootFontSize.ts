/** The rule for the root element's font size: one root unit is 100 px of a design that is as wide as the page. */
const rule = document.createElement('style')

function applyRootFontSize(design: number, cap: number) {
  const width = Math.min(document.documentElement.getBoundingClientRect().width, cap)
  rule.textContent = `html { font-size: ${(100 * width) / design}px }`
}

function RootFontSize(design: number, cap = 540) {
  let pending = 0
  const applyLater = () => {
    clearTimeout(pending)
    pending = window.setTimeout(applyRootFontSize, 300, design, cap)
  }
  document.head.append(rule)
  applyRootFontSize(design, cap)
  addEventListener('resize', applyLater)
  addEventListener('pageshow', ({ persisted }) => persisted && applyLater())
}

// Runs by itself when the first screen that is sized in root units brings this file along. Everything else is sized
// in pixels, the body's text among it, and does not notice.
RootFontSize(375, 870)
