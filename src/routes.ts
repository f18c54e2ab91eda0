import type { Component } from 'vue'
import type { RouteMeta } from 'vue-router'
import { screenCode } from './shell/code'
import { router } from './shell/router'
import { screenNames, type ScreenName } from './shell/screenNames'

/** A screen as its feature's `routes.ts` brings it: its name, its path, and what loads its code. */
export interface ScreenRoute {
  name: ScreenName
  path: string
  meta?: RouteMeta
  component: () => Promise<Component>
}
const features = import.meta.glob<ScreenRoute[]>('./*/**/routes.ts', { eager: true, import: 'default' })
const missing = () => import('./shell/components/screen/MissingScreen.vue')

/** Every name leads somewhere, by its older paths too: to its screen, or to the page for a missing address. */
export function addRoutes() {
  const brought = new Map(
    Object.values(features)
      .flat()
      .map((route) => [route.name, route]),
  )
  for (const [name, alias] of Object.entries(screenNames) as [ScreenName, string[]][]) {
    const { component, ...route } = brought.get(name) ?? { name, path: `/coming/${name}`, component: missing }
    router.addRoute({
      ...route,
      alias: alias.filter((path) => path !== route.path),
      component: screenCode(component),
    })
  }
}
