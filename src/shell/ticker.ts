import { onActivated, onDeactivated, onMounted, onUnmounted, ref } from 'vue'

/** Runs while the component's screen is shown, and at once when it is. Gives what has to be undone. */
export function whileShown(begin: () => () => void) {
  let end: (() => void) | undefined
  const start = () => (end ??= begin())
  const stop = () => {
    end?.()
    end = undefined
  }
  onMounted(start)
  onActivated(start)
  onDeactivated(stop)
  onUnmounted(stop)
}

const listeners = new Set<() => void>()
let interval = 0

/** One interval serves every count-down. */
function everySecond(listener: () => void) {
  listeners.add(listener)
  interval ||= window.setInterval(() => listeners.forEach((tick) => tick()), 1000)
  return () => {
    listeners.delete(listener)
    if (listeners.size) return
    clearInterval(interval)
    interval = 0
  }
}

/**
 * Tells how many whole seconds have passed since it last told, once a second while the screen is shown.
 * A screen that returns hears at once of the time that passed without it.
 */
export function useSeconds(pass: (seconds: number) => void) {
  let last = Date.now()
  function tick() {
    const seconds = Math.round((Date.now() - last) / 1000)
    if (seconds <= 0) return
    last += seconds * 1000
    pass(seconds)
  }
  whileShown(() => {
    tick()
    return everySecond(tick)
  })
}

/** The time in seconds, kept current while the screen is shown. */
export function useNow() {
  const now = ref(Math.floor(Date.now() / 1000))
  useSeconds(() => (now.value = Math.floor(Date.now() / 1000)))
  return now
}
