import { ref } from 'vue'

/** How far a finger has to go, in px. */
const far = 150

/**
 * A column that leads on when it is pulled up beyond its end. Only a pull that begins with the column at its
 * bottom counts: every other one scrolls.
 */
export function usePullUp(mayLead: () => boolean, lead: () => void) {
  const translateY = ref(0)
  let startY: number | undefined

  function touchstart({ currentTarget, touches }: TouchEvent) {
    const { scrollTop, clientHeight, scrollHeight } = currentTarget as HTMLElement
    const atBottom = scrollTop + clientHeight >= scrollHeight - 2
    startY = atBottom && mayLead() ? touches[0]!.clientY : undefined
  }
  function touchmove({ touches }: TouchEvent) {
    if (startY === undefined) return
    translateY.value = Math.min(Math.max(startY - touches[0]!.clientY, 0), far)
  }
  function touchend() {
    const pulled = translateY.value
    touchcancel()
    if (pulled === far) lead()
  }
  function touchcancel() {
    startY = undefined
    translateY.value = 0
  }

  return { translateY, touchstart, touchmove, touchend, touchcancel }
}
