import type { LocationQueryRaw, RouteMap } from 'vue-router'

/** The screens of the app; src/routes.ts has their table. */
export type ScreenName = keyof RouteMap

/** Where a link leads, for props and rules that hand one on. */
export type Place = string | { [Name in ScreenName]: { name: Name; query?: LocationQueryRaw } }[ScreenName]
/** The screen that a record names; the compiler wants to see each name by itself. */
export const screenLink = (name: ScreenName, query?: LocationQueryRaw) => ({ name, query }) as Place
