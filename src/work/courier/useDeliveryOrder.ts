/*
 * Loads one delivery, named by order_id and order_type in the screen's query, and loads it again
 * on step changes. With either of them missing nothing is asked, and the screen is left with a
 * message.
 */
import { ApiTable } from '@/shell/api'
import { useStepChanges } from '@/shell/asking/changes'
import { useRecord } from '@/shell/asking/useRecord'
import { getLocation } from '@/shell/phone/location'
import { useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { useCourierScreen } from './useCourierScreen'

/** The delivery that the screen's query names. */
export function useDeliveryOrder(title: string) {
  const { order_id = '', order_type = '' } = useScreen().query.value
  const { leave } = useWayOut()
  useCourierScreen(title)

  // The request's parameters are built by a function that spreads this variable when called, so
  // replacing the object is enough for later loads. Until the phone is found, or if it never is,
  // empty texts are sent.
  let place = { latitude: '', longitude: '' } as { latitude: number | string; longitude: number | string }
  const {
    record: order_info,
    lost,
    load: loadData,
  } = useRecord(ApiTable.user.delivery_detail, () => ({ order_id, delivery_type: order_type, ...place }))

  /** For later requests: the first one doesn't wait for it. */
  async function getLocations() {
    const found = await getLocation()
    if (found) place = { latitude: found.latitude, longitude: found.longitude }
  }

  if (order_id && order_type) {
    useStepChanges(['delivery', 'away'], { record: order_info, load: loadData })
    void getLocations()
    void loadData()
  } else void leave('订单参数异常')

  return { order_id, order_type, order_info, lost, loadData }
}
