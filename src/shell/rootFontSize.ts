import { whileShown } from './screens'

/** The rule for the root element's font size: one root unit is 100 px of a design that is as wide as the page. */
const rule = document.createElement('style')

function applyRootFontSize(design: number, cap: number) {
  const width = Math.min(document.documentElement.getBoundingClientRect().width, cap)
  rule.textContent = `html { font-size: ${(100 * width) / design}px }`
}

/** For a screen that is sized in root units. Other screens are sized in pixels, and never see it. */
export function useRootFontSize(design = 375, cap = 870) {
  whileShown(() => {
    let pending = 0
    const applyLater = () => {
      clearTimeout(pending)
      pending = window.setTimeout(applyRootFontSize, 300, design, cap)
    }
    document.head.append(rule)
    applyRootFontSize(design, cap)
    addEventListener('resize', applyLater)
    return () => {
      removeEventListener('resize', applyLater)
      clearTimeout(pending)
      rule.remove()
    }
  })
}
