import { whileShown } from '../screens/screens'

/**
 * Asks at once, and again `ms` after each answer, while the screen is shown; never twice at a time. `again` asks now, or
 * after the answer that is under way.
 */
export function useRepeated(ask: () => Promise<unknown>, ms: number) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let shown = false
  let asking = false
  let wanted = false

  async function again() {
    wanted = true
    if (asking) return
    clearTimeout(timer)
    asking = true
    while (wanted && shown) {
      wanted = false
      await ask().catch(console.error)
    }
    asking = false
    if (shown) timer = setTimeout(again, ms)
  }
  whileShown(() => {
    shown = true
    void again()
    return () => {
      shown = false
      clearTimeout(timer)
    }
  })
  return { again }
}
