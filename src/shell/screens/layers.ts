import { onDeactivated, onUnmounted, shallowReactive, watch, type Ref } from 'vue'
import { isTyping } from '../chat/isTyping'
import { enterSheet } from './focus'
import { router } from './router'

/** How to close each layer that lies over the screen, the topmost last. */
export const layers = shallowReactive<(() => void)[]>([])
let opened = 0

/** Closes the topmost layer, if there is one. */
export function closeLayer() {
  const close = layers.at(-1)
  close?.()
  return !!close
}

/** How far the browser has just gone in its history; undefined when the app itself opens a screen. */
let gone: number | undefined
router.options.history.listen((_to, _from, { delta }) => (gone = delta))
/** The browser stands on the second step to the first screen; see `keepApp`. */
let again = false
router.beforeEach((to, from) => {
  const closed = gone !== undefined && closeLayer()
  // With nothing left to close, that step would look like a Back that does nothing.
  if (again && gone === 0 && !closed && to.fullPath === from.fullPath) history.back()
  return !closed || gone! >= 0
})
router.afterEach(() => {
  const tookSecond = gone === 0
  gone = undefined
  again = !!history.state.again
  // What lies below what was closed wants a step, too.
  if (tookSecond && layers.length) keepApp()
})

addEventListener('keydown', (event) => event.key === 'Escape' && !isTyping(event) && closeLayer())

/** The second of two quick taps doesn't close what the first one has opened: it was meant for what lies below. */
const quick = 400
addEventListener(
  'click',
  (event) => {
    const onShade = event.target instanceof Element && event.target.matches('.van-overlay')
    if (onShade && event.timeStamp - opened < quick) event.stopPropagation()
  },
  { capture: true },
)

/**
 * Back from the app's first screen would leave the app before anything could be closed. A second step to the same
 * screen is there for Back to take.
 */
export function keepApp() {
  // The step below may show another tab by now.
  if (history.state.back || history.state.again === location.hash) return
  const { state } = history
  history.replaceState({ ...state, below: true }, '')
  history.pushState({ ...state, below: false, again: location.hash }, '')
  again = true
}
/** Back has led to the first screen as it was, though another one has taken its place on the second step. */
export const isBelow = () => !!history.state.below

/**
 * For what lies over every screen: Back and Escape close it and leave the screen alone. What lies "below" is closed last,
 * whatever came first.
 */
export function stackLayer(open: () => boolean, close: () => void, place: 'above' | 'below' = 'above') {
  let leave = () => {}
  const forget = () => {
    const at = layers.indexOf(close)
    if (at < 0) return
    layers.splice(at, 1)
    leave()
  }
  function follow(shown: boolean) {
    if (!shown) return forget()
    if (place === 'below') return void layers.unshift(close)
    layers.push(close)
    opened = performance.now()
    leave = enterSheet()
  }
  watch(open, follow, { immediate: true, flush: 'sync' })
  onUnmounted(forget)
}

/** For what lies over one screen, and goes with it. */
export function useLayer(open: () => boolean, close: () => void) {
  stackLayer(open, close)
  watch(open, (shown) => shown && keepApp(), { immediate: true, flush: 'sync' })
  onDeactivated(() => open() && close())
}

/** A layer that lies over its screen while `shown` is true. Gives what closes it. */
export function useClosable(shown: Ref<boolean>) {
  const close = () => void (shown.value = false)
  useLayer(() => shown.value, close)
  return close
}
