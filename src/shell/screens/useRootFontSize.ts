import grows from './grows.css?inline'
import { whileShown } from './screens'

/**
 * For a screen that grows with the page. One root unit is 100 px of a design that is as wide as the page; a pixel is what it
 * is on other screens where the page is 375 wide.
 */
export function useRootFontSize(design = 375, cap = 870, least = 0) {
  const rule = document.createElement('style')
  function applyRootFontSize() {
    const page = document.documentElement.getBoundingClientRect().width
    const width = Math.max(Math.min(page, cap), least)
    // Where people want less motion, a change takes 1 ms, and places and heights would be measured before its end.
    rule.textContent = `html {
      font-size: ${(100 * width) / design}px;
      transition: none;
      --pixel: ${design / 37500}rem;
      --growth: ${width / 375};
    } ${grows}`
  }
  applyRootFontSize()

  whileShown(() => {
    let pending = 0
    const applyLater = () => {
      clearTimeout(pending)
      pending = window.setTimeout(applyRootFontSize, 300)
    }
    document.head.append(rule)
    applyRootFontSize()
    addEventListener('resize', applyLater)
    return () => {
      removeEventListener('resize', applyLater)
      clearTimeout(pending)
      rule.remove()
    }
  })
}
