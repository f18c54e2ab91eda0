import { createRouter, createWebHashHistory } from 'vue-router'

declare module 'vue-router' {
  interface RouteMeta {
    /** A screen of the bottom menu: one instance, whichever way one comes to it. */
    menu?: boolean
    /** People sign in here, or on the way from here. */
    login?: boolean
  }
}

/** Addresses of the app stand after "#". The screens come from src/routes.ts. */
export const router = createRouter({
  history: createWebHashHistory(),
  routes: [
    {
      path: '/:missing(.*)*',
      name: 'Missing',
      component: () => import('./MissingScreen.vue'),
    },
  ],
})
