import { screenCode } from './shell/code'
import { router, type ScreenRoute } from './shell/router'
import { screenNames, type ScreenName } from './shell/screenNames'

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
