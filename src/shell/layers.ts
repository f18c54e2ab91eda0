import { onDeactivated, onUnmounted, watch } from 'vue'
import { router } from './router'

/** How to close each layer that lies over the screen, the topmost last. */
const layers: (() => void)[] = []
let back = false

router.options.history.listen((_to, _from, { direction }) => (back = direction === 'back'))
router.beforeEach(() => {
  const close = back ? layers.at(-1) : undefined
  close?.()
  return !close
})
router.afterEach(() => void (back = false))

/** For whatever lies over a screen: Back closes it and leaves the screen alone, and it goes with the screen. */
export function useLayer(open: () => boolean, close: () => void) {
  const forget = () => {
    const place = layers.indexOf(close)
    if (place >= 0) layers.splice(place, 1)
  }
  watch(open, (shown) => (shown ? layers.push(close) : forget()), { immediate: true, flush: 'sync' })
  onDeactivated(() => open() && close())
  onUnmounted(forget)
}
