import type { Component } from 'vue'
import { createRouter, createWebHashHistory, type RouteMeta } from 'vue-router'
import type { ScreenName } from './screenNames'

declare module 'vue-router' {
  interface RouteMeta {
    /** A screen of the bottom menu: one instance, whichever way one comes to it. */
    menu?: boolean
    /** People sign in here, or on the way from here. */
    login?: boolean
  }
}

/** A screen as its feature's `routes.ts` brings it: its name, its path, and what loads its code. */
export interface ScreenRoute {
  name: ScreenName
  path: string
  meta?: RouteMeta
  component: () => Promise<Component>
}

/** Addresses of the app stand after "#". The features bring their screens; see src/routes.ts. */
export const router = createRouter({
  history: createWebHashHistory(),
  routes: [
    {
      path: '/:missing(.*)*',
      name: 'Missing',
      component: () => import('./components/screen/MissingScreen.vue'),
    },
  ],
})
