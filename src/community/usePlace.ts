/*
 * Keeps one reactive place, filled from the phone's position or from a pick on the map. Both ways
 * go through the same loader and write into the same object, so whoever holds `place` sees either
 * result.
 */
import { reactive } from 'vue'
import { ApiTable } from '@/shell/api'
import type { GeoPoint } from '@/shell/api/records/common'
import { send } from '@/shell/asking/client'
import { useLoader } from '@/shell/asking/useLoader'
import { getLocation } from '@/shell/phone/location'
import { $toast } from '@/shell/screens/feedback'
import { forScreen } from '@/shell/screens/screens'
import type { PickedPlace } from '@/shell/sheets/LocationPicker.vue'

/** Where a post was written: where the phone is, until its writer picks a place on the map. */
export function usePlace() {
  const place = reactive({ address: '', longitude: 0, latitude: 0, isPicked: false })
  const loader = useLoader()

  async function lookUp({ longitude, latitude }: GeoPoint) {
    const answer = await forScreen(send(ApiTable.weitao.place_of_position, { longitude, latitude }))
    // Without a province there is no address: the user is told, and the caller gets undefined.
    if (!answer?.province) return void $toast('没能识别当前位置')
    const { province, city, district, street } = answer
    // Missing parts join as nothing, so a province alone still makes an address.
    return { longitude, latitude, address: [province, city, district, street].join('') }
  }

  async function getLocations() {
    const ask = async () => {
      const point = await getLocation()
      return point && lookUp(point)
    }
    await loader.load(ask, (found) => Object.assign(place, found))
  }
  /** A position that is still on its way counts no more. */
  function pick({ longitude, latitude, poiaddress, poiname }: PickedPlace) {
    const named = { longitude, latitude, address: poiname }
    // For the phone's own position the address is looked up and replaces `poiname`; any other pick
    // is taken as it is, without a request.
    const ask = async () => (poiaddress === '我的位置' ? lookUp(named) : named)
    return loader.load(ask, (found) => Object.assign(place, found, { isPicked: true }))
  }

  return { place, getLocations, pick }
}
