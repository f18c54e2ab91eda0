import { whileShown } from './screens'

/** The rule for the root element's font size: one root unit is 100 px of a design that is as wide as the page. */
const rule = document.createElement('style')

function applyRootFontSize(design: number, cap: number, least: number) {
  const page = document.documentElement.getBoundingClientRect().width
  const width = Math.max(Math.min(page, cap), least)
  rule.textContent = `html { font-size: ${(100 * width) / design}px }`
}

/** For a screen that is sized in root units. Other screens are sized in pixels, and never see it. */
export function useRootFontSize(design = 375, cap = 870, least = 0) {
  whileShown(() => {
    let pending = 0
    const applyLater = () => {
      clearTimeout(pending)
      pending = window.setTimeout(applyRootFontSize, 300, design, cap, least)
    }
    document.head.append(rule)
    applyRootFontSize(design, cap, least)
    addEventListener('resize', applyLater)
    return () => {
      removeEventListener('resize', applyLater)
      clearTimeout(pending)
      rule.remove()
    }
  })
}
