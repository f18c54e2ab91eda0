import type { Numeric } from '@/shell/api/entry'
import { $toast } from '@/shell/feedback'
import { getLocation } from '@/shell/location'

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
