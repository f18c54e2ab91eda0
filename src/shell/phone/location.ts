import { phone } from '.'
import type { Numeric } from '../api/entry'
import type { GeoPoint } from '../api/records/common'
import { $toast } from '../screens/feedback'
import { forScreen } from '../screens/screens'

/** Where the user is. Undefined when that can't be found out; screens then keep the position they had. */
export function getLocation(): Promise<GeoPoint | undefined> {
  const found = phone.position().catch((error: Error) => {
    console.error('No position', error.message)
    return undefined
  })
  // A question for permission may stay open for ever, and the screen has more to show.
  const givenUp = new Promise<undefined>((giveUp) => setTimeout(giveUp, 10_000))
  return forScreen(Promise.race([found, givenUp]))
}

/** True where the phone itself tells the position, and not the browser's service for pages. */
export const locatedByPhone = () => phone.kind !== 'browser'

/** Who is at 0 has no place on the map. */
export const hasPlace = ({
  longitude,
  latitude,
}: {
  longitude?: Numeric | null
  latitude?: Numeric | null
}) => !!Number(longitude) && !!Number(latitude)

/** Shows a place on a map. */
export async function openLocation(latitude: Numeric, longitude: Numeric, name: string, address: string) {
  if (!phone.showPlace) return $toast('请在手机 App 或微信里查看地图')
  await phone
    .showPlace({ latitude: Number(latitude), longitude: Number(longitude), name, address })
    .catch((error: Error) => console.error('No map', error.message))
}
