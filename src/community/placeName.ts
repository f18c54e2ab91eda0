import { ApiTable } from '@/shell/api'
import { send } from '@/shell/client'
import type { PickedPlace } from '@/shell/components/sheet/LocationPicker.vue'
import { forScreen } from '@/shell/screens'

/** What a post calls a place that was picked on the map. Where the phone is, the map has no name for it. */
export async function placeName({ poiname, poiaddress, longitude, latitude }: PickedPlace) {
  if (poiaddress !== '我的位置') return poiname
  const place = await forScreen(send(ApiTable.weitao.place_of_position, { longitude, latitude }))
  if (!place?.province) return poiname
  const { province, city, district, street } = place
  return [province, city, district, street].join('')
}
