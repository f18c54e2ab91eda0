import './shell/look.css'
import '@/shell/screens/keys'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { keptLogin } from '@/shell/member/keptLogin'
import { router } from '@/shell/screens/router'
import { watchOwner } from '@/shell/screens/screens'
import App from './App.vue'
import { addRoutes } from './routes'
import { isSettled } from './shell/errors'
import { loadMall, Refused } from './shell/start/loadMall'
import { useStore } from './shell/store'
import { sameId } from './shell/utils'

const app = createApp(App).use(createPinia())
app.config.errorHandler = (error) => {
  if (!isSettled(error)) console.error(error)
}
addEventListener('unhandledrejection', (event) => isSettled(event.reason) && event.preventDefault())

// Carousels and pull-downs follow a finger; on a computer the mouse is one.
if (!('ontouchstart' in window)) void import('@vant/touch-emulator')

// Only with a listener do buttons on iPhones answer the finger.
addEventListener('touchstart', () => {}, { passive: true })

/** Somebody else has signed in on another tab: what this one shows and does is no longer theirs who read it. */
function lookWhoIsHere() {
  const { owner } = useStore()
  const id = keptLogin()?.id
  if (owner !== undefined && id !== undefined && !sameId(owner, id)) location.reload()
}
addEventListener('storage', lookWhoIsHere)
// Phones let tabs sleep, and these miss what happens meanwhile.
document.addEventListener('visibilitychange', lookWhoIsHere)

addRoutes()
watchOwner()

const frame = document.querySelector<HTMLElement>('#index-loading-div')!
const problem = frame.querySelector('[role=alert] b')!
const disconnected = problem.textContent

/** The router hears of an address that changes only once its first screen is there. */
async function openFirstScreen() {
  let changed = ''
  const stop = router.options.history.listen((address) => (changed = address))
  app.use(router)
  await router.isReady()
  stop()
  if (changed) await router.replace(changed)
}

/** The code of the screens that people open next comes while nobody waits for anything, unless the phone saves data. */
function fetchNextScreens() {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  if (connection?.saveData) return
  setTimeout(() => {
    for (const { name, components } of router.getRoutes()) {
      // Once a screen has been opened, it stands here itself.
      const screen = components?.default as (() => Promise<unknown>) | Record<string, unknown>
      const next = name === 'GoodsDetail' || name === 'Cat' || name === 'OnlineCart'
      if (next && typeof screen === 'function') screen().catch(() => undefined)
    }
  }, 2000)
}

async function start() {
  try {
    await loadMall()
    await openFirstScreen()
    frame.remove()
    app.mount('#app')
    fetchNextScreens()
  } catch (error) {
    console.error(error)
    problem.textContent = error instanceof Refused ? error.message : disconnected
    frame.classList.add('failed')
    frame.onclick = () => {
      frame.classList.remove('failed')
      frame.onclick = null
      void start()
    }
  }
}
void start()
