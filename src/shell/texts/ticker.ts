import { onMounted, ref, watch } from 'vue'
import { whileShown } from '../screens/screens'
import { seconds } from './countdown'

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

/** Between two reports the time doubles, up to this. */
const MOST = 60

/**
 * Reports that a moment has passed, also where it had passed before; and again after 2, 4, 8 and at most 60 seconds, as
 * long as no later one takes its place: whole seconds let a screen ask the mall too early. The time runs from when `over`
 * is done. It rests while the screen is not shown.
 */
export function useEnd(until: () => number, over: () => unknown) {
  const now = useNow()
  let wait = 1
  let next = 0
  async function look() {
    if (!(until() <= now.value)) {
      wait = 1
      next = 0
    } else if (now.value >= next) {
      wait = Math.min(2 * wait, MOST)
      next = Infinity
      await over()
      next = seconds() + wait
    }
  }
  onMounted(look)
  watch([now, until], look)
  return now
}
