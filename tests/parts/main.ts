/*
 * Runs the real shell over small test screens that are loaded when first visited: `start` creates
 * the app and its store, waits for `loadMall`, then for the first route, and mounts last.
 */
import '@/shell/look.css'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from '@/App.vue'
import { loadMall } from '@/shell/start/start'
import { router } from '../../src/shell/screens/router'

// The shell with a few screens that show its page parts, in place of the mall's own.
router.addRoute({ name: 'Home', path: '/', component: () => import('./Start.vue') })
router.addRoute({ name: 'Goods', path: '/goods', component: () => import('./Goods.vue') })
router.addRoute({ name: 'Form', path: '/form', component: () => import('./Form.vue') })
router.addRoute({ name: 'Picker', path: '/picker', component: () => import('./Picker.vue') })
router.addRoute({ name: 'Pay', path: '/pay', component: () => import('./Pay.vue') })
router.addRoute({ name: 'Member', path: '/pieces', component: () => import('./Pieces.vue') })
router.addRoute({ name: 'GoodsPicker', path: '/repeated', component: () => import('./Repeated.vue') })
router.addRoute({ name: 'Sized', path: '/sized', component: () => import('./Sized.vue') })

async function start() {
  const app = createApp(App).use(createPinia())
  await loadMall()
  // Installing the router starts the first navigation, so the routes above have to be there
  // already. `isReady` then waits for that screen's lazy import, so the mount finds it loaded.
  app.use(router)
  await router.isReady()
  document.querySelector('#index-loading-div')!.remove()
  app.mount('#app')
}
void start()
