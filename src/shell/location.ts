import { effectScope, inject, watchEffect } from 'vue'
import type { Numeric } from './api/entry'
import type { GeoPoint } from './api/records'
import { config } from './config'
import { $toast } from './feedback'
import { phone } from './phone'
import { screenKey, shownScreen } from './screens'
import { useStore } from './store'

/** Where the user is. Undefined when that can't be found out; screens then keep the position they had. */
export function getLocation(): Promise<GeoPoint | undefined> {
  const found = phone.position().catch((error: Error) => {
    console.error('No position', error.message)
    return undefined
  })
  // A question for permission may stay open for ever, and the screen has more to show.
  const givenUp = new Promise<undefined>((giveUp) => setTimeout(giveUp, 10_000))
  return Promise.race([found, givenUp])
}

/** True where the phone itself tells the position, and not the browser's service for pages. */
export const locatedByPhone = () => phone.kind !== 'browser'

/** Shows a place on a map. */
export async function openLocation(latitude: Numeric, longitude: Numeric, name: string, address: string) {
  if (!phone.showPlace) return $toast('请在手机 App 或微信里查看地图')
  await phone
    .showPlace({ latitude: Number(latitude), longitude: Number(longitude), name, address })
    .catch((error: Error) => console.error('No map', error.message))
}

let followed = false
/** Keeps what WeChat's own menu shares in step with the shown screen. */
function followScreens() {
  if (followed || !phone.sharePage) return
  followed = true
  const store = useStore()
  effectScope(true).run(() =>
    watchEffect(() => {
      const screen = shownScreen.value
      if (!screen) return
      const { name, logo } = store.baseData.store
      const share = screen.share ?? { title: screen.title }
      phone
        .sharePage?.({
          title: share.title || name,
          desc: share.description || name,
          link: `${config.host}/webpage/#${screen.route.fullPath}`,
          imgUrl: new URL(share.logo || logo, location.href).href,
        })
        .catch((error: Error) => console.error('Nothing to share', error.message))
    }),
  )
}

/** Lets a screen, or a part of it, say what WeChat's browser shares for it. */
export function useShareParams() {
  const screen = inject(screenKey)!
  return {
    setShareParams(title: string, description?: string, logo?: string) {
      screen.share = { title, description, logo }
      followScreens()
    },
  }
}
