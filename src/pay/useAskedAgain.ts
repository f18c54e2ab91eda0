import { watch, type Ref } from 'vue'
import { whileShown } from '@/shell/screens/screens'

/** The first and the longest time between two questions, in seconds. */
const FIRST = 1
const MOST = 30

/**
 * Asks again and again while the screen is shown and something is `awaited`: after 1, 2, 4 … seconds, and from the first when
 * that changes. `asked` runs after each answer, unless nobody waits for it any more.
 */
export function useAskedAgain(awaited: Ref<string>, ask: () => unknown, asked: () => unknown = () => {}) {
  whileShown(() => {
    let timer = 0
    let round = 0
    function wait(seconds: number, mine: number) {
      timer = window.setTimeout(async () => {
        await ask()
        if (mine === round) await asked()
        if (mine === round) wait(Math.min(2 * seconds, MOST), mine)
      }, seconds * 1000)
    }
    function stop() {
      clearTimeout(timer)
      round++
    }
    function begin() {
      stop()
      if (awaited.value) wait(FIRST, round)
    }
    const unwatch = watch(awaited, begin, { immediate: true })
    return () => {
      unwatch()
      stop()
    }
  })
}
