import {
  computed,
  inject,
  onActivated,
  onDeactivated,
  onMounted,
  onUnmounted,
  ref,
  shallowReactive,
  shallowRef,
  watch,
  type InjectionKey,
} from 'vue'
import type { RouteLocationNormalizedLoaded } from 'vue-router'
import { useStore } from '../store'
import type { Place } from './place'
import { router } from './router'

/**
 * A screen belongs to its history entry: a push opens a new one, Back finds the old one as it was left,
 * and a replace that changes only the query keeps it. A screen of the bottom menu exists once.
 */
export interface Screen {
  key: string
  /** Its own route, which holds still while another screen is shown. */
  route: RouteLocationNormalizedLoaded
  title: string
  scrollTop: number
  /** How often a link led to it, and from where; Back doesn't count. */
  opened: number
  from: string
  /** The texts of the covers that lie over it while something is under way; see `$loading`. */
  covers: string[]
  /** The mall has answered something that it asked for. */
  answered: boolean
  /** The mall shows it to members only: without a login it was refused. */
  needsLogin: boolean
  /** Something of what it shows has changed, and the new answer has not come yet. */
  outdated: boolean
  /** What WeChat's browser shares for it, where that isn't its title and address; see share.ts. */
  share?: { title: string; description?: string; logo?: string; path?: string }
}

export const shownScreen = shallowRef<Screen>()
/** Changes when every kept screen has to go: another user, another mall store. */
export const keptSince = ref(0)
export const screenKey: InjectionKey<Screen> = Symbol('screen')

const screens = new Map<number, Screen>()
const menuScreens = new Map<string, Screen>()
let made = 0
let position = -1
let returning = false
let outdated = false

/** What goes on when a hidden screen is shown again; it goes with the screen. */
const waiting = new WeakMap<Screen, (() => void)[]>()

function show(screen: Screen) {
  shownScreen.value = screen
  const goOn = waiting.get(screen) ?? []
  waiting.delete(screen)
  for (const next of goOn) next()
}

/** Fulfilled while the screen is shown: at once, when it returns, or never. Without a screen it is the app that waits. */
export function untilShown(screen?: Screen) {
  if (!screen || shownScreen.value === screen) return Promise.resolve()
  return new Promise<void>((goOn) => waiting.set(screen, [...(waiting.get(screen) ?? []), goOn]))
}

/** What comes late comes when the screen that waits for it is shown, so that what follows happens on no other. */
export async function forScreen<Result>(work: Promise<Result>) {
  const screen = shownScreen.value
  try {
    return await work
  } finally {
    await untilShown(screen)
  }
}

function makeScreen(route: RouteLocationNormalizedLoaded): Screen {
  return shallowReactive({
    key: `${String(route.name)} ${++made}`,
    route,
    title: '',
    scrollTop: 0,
    opened: 0,
    from: '',
    covers: shallowReactive([]),
    answered: false,
    needsLogin: false,
    outdated: false,
  })
}

function screenFor(route: RouteLocationNormalizedLoaded, before: Screen | undefined) {
  const name = String(route.name)
  const kept = route.meta.menu ? menuScreens.get(name) : before
  const screen = kept && kept.route.name === route.name ? kept : makeScreen(route)
  if (route.meta.menu) menuScreens.set(name, screen)
  return screen
}

// The browser would put a screen back to where another one stood at that step.
history.scrollRestoration = 'manual'
router.beforeResolve(() => {
  if (shownScreen.value) shownScreen.value.scrollTop = window.scrollY
})
// An address typed by hand is no step in the history.
router.options.history.listen((_to, _from, { delta }) => (returning = delta !== 0))
router.afterEach((to, from, failure) => {
  const back = returning
  returning = false
  if (failure) return
  const replaced = history.state.position === position
  position = history.state.position
  if (outdated) forgetScreens()
  const screen = screenFor(to, back || replaced ? screens.get(position) : undefined)
  screen.route = to
  if (!back) {
    screen.opened++
    screen.from = from.matched.length ? from.fullPath : ''
  }
  screens.set(position, screen)
  show(screen)
})

/** What Back leads to, step by step. */
export const screensBehind = () => [...screens].flatMap(([at, screen]) => (at < position ? screen : []))

function forgetScreens() {
  outdated = false
  screens.clear()
  menuScreens.clear()
  keptSince.value++
}

/**
 * Kept screens show what another member or another mall store was shown; they go at the next step. A visitor's stay
 * for whoever signs in, and those of an expired login for the same member.
 */
export function watchOwner() {
  const store = useStore()
  const outdate = () => void (outdated = true)
  watch(
    () => store.owner,
    (_owner, before) => before !== undefined && outdate(),
    { flush: 'sync' },
  )
  watch(() => store.store_id, outdate, { flush: 'sync' })
}

/** Makes the shown screen anew, with fresh data. */
export function remakeScreen() {
  const { route } = shownScreen.value!
  menuScreens.delete(String(route.name))
  const screen = makeScreen(route)
  if (route.meta.menu) menuScreens.set(String(route.name), screen)
  screens.set(position, screen)
  show(screen)
}

/** Opens a screen: false where that came to nothing. Whatever is to be closed or cleared then stays. */
export const openScreen = (to: Place, how: 'push' | 'replace' = 'push') =>
  router[how](to).then(
    (failure) => !failure,
    () => false,
  )

/** The second of two quick taps meant the step back that the first has begun, not the one before it. */
let leaving = false
const arrived = () => void (leaving = false)
router.afterEach(arrived)
router.onError(arrived)

/** Steps back; where the app has no such step, to the home screen. */
export function goBack(steps = 1) {
  if (leaving) return
  leaving = true
  // A page in a frame may take the step, and the router hears nothing of that.
  setTimeout(arrived, 1000)
  if (steps === 1 ? history.state.back : screens.has(position - steps)) router.go(-steps)
  else router.replace({ name: 'Home' })
}

/** Opens a path in this screen's place, or by the step back where that leads to the very path. */
export async function returnTo(path: string) {
  if (history.state.back === path) router.back()
  else await router.replace(path)
}

type Query = Readonly<Record<string, string | undefined>>

/** What a screen and its parts know of the screen they stand in. */
export function useScreen() {
  const screen = inject(screenKey)!
  return {
    /** The screen's own query, in texts. */
    query: computed(() => screen.route.query as Query),
    route: computed(() => screen.route),
    shown: computed(() => shownScreen.value === screen),
    opened: computed(() => screen.opened),
    title: computed(() => screen.title),
    needsLogin: computed(() => screen.needsLogin),
    outdated: computed(() => screen.outdated),
    /** Where it was left, and where it opens. */
    scrollTop: computed({
      get: () => screen.scrollTop,
      set: (top: number) => void (screen.scrollTop = top),
    }),
    setPageTitle: (title: string) => void (screen.title = title),
    setOutdated: (outdated: boolean) => void (screen.outdated = outdated),
  }
}

/** Runs while the component's screen is shown, and at once when it is. Gives what has to be undone. */
export function whileShown(begin: () => () => void) {
  const screen = inject(screenKey, undefined)
  let there = false
  let end: (() => void) | undefined
  function look() {
    if (there && (!screen || shownScreen.value === screen)) return void (end ??= begin())
    end?.()
    end = undefined
  }
  onMounted(() => {
    there = true
    look()
  })
  onActivated(look)
  onDeactivated(look)
  onUnmounted(() => {
    there = false
    look()
  })
}
