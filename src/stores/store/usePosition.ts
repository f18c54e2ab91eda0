import type { Numeric } from '@/shell/api/entry'
import { getLocation } from '@/shell/phone/location'
import { $toast } from '@/shell/screens/feedback'

/** Where the phone was last found, for lists of what is near: empty texts until then. */
export function usePosition() {
  const position: Record<'longitude' | 'latitude', Numeric> = { longitude: '', latitude: '' }

  async function locate() {
    const found = await getLocation()
    if (found) Object.assign(position, found)
    else $toast('获取位置信息失败')
  }
  return { position, locate }
}
