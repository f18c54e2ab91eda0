import type { Locator, Page } from '@playwright/test'

type Point = [x: number, y: number]

/** Draws a finger over the page. It begins when the page has time to draw, as with a person. */
export async function drag(page: Page, [x, y]: Point, [toX, toY]: Point) {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await page.evaluate(() => new Promise((frame) => requestAnimationFrame(frame)))
  await touch('touchStart', { x, y })
  for (let way = 1 / 12; way <= 1; way += 1 / 12) {
    await touch('touchMove', { x: x + (toX - x) * way, y: y + (toY - y) * way })
  }
  await touch('touchEnd')
  await finger.detach()
}

/** Taps a button twice, as a nervous finger does: the first tap has been answered by the second. */
export const tapTwice = (of: Locator) =>
  of.evaluate(async (element: HTMLElement) => {
    const { x, y, width, height } = element.getBoundingClientRect()
    element.click()
    await new Promise((lifted) => setTimeout(lifted, 250))
    const there = document.elementFromPoint(x + width / 2, y + height / 2)
    there?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  })
