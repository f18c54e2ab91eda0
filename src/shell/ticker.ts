import { ref } from 'vue'
import { seconds } from './countdown'
import { whileShown } from './screens'

const listeners = new Set<() => void>()
let timer = 0

/** Just after each full second of the clock, so that all count-downs change together and none skips one. */
function schedule() {
  timer = window.setTimeout(
    () => {
      schedule()
      listeners.forEach((tick) => tick())
    },
    1020 - (Date.now() % 1000),
  )
}

function everySecond(listener: () => void) {
  listeners.add(listener)
  if (!timer) schedule()
  return () => {
    listeners.delete(listener)
    if (listeners.size) return
    clearTimeout(timer)
    timer = 0
  }
}

/**
 * Tells how many whole seconds have passed since it last told, once a second while the screen is shown.
 * A screen that returns hears at once of the time that passed without it.
 */
export function useSeconds(pass: (seconds: number) => void) {
  let last = seconds()
  function tick() {
    const passed = seconds() - last
    if (passed <= 0) return
    last += passed
    pass(passed)
  }
  whileShown(() => {
    tick()
    return everySecond(tick)
  })
}

/** The time in seconds, kept current while the screen is shown. */
export function useNow() {
  const now = ref(seconds())
  useSeconds(() => (now.value = seconds()))
  return now
}
