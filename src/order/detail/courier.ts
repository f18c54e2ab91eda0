/*
 * Turns the delivery record of an order into a title, a state and labelled rows. `courierOf` picks
 * the service by `is_dada`, and one builder per service maps its own field names onto shared
 * labels. A detail that is absent leaves a false entry, so the rows keep their order.
 */
import type { Numeric } from '@/shell/api/entry'
import type { DadaDelivery, OrderDetail, UuDelivery } from '@/shell/api/records/orders'
import { row, said } from './rows'

const metres = (distance?: Numeric) => !!distance && row('配送距离：', `${distance}米`)

const dadaRows = (dada: DadaDelivery) => [
  said('配送骑手：', dada.transporterName),
  said('骑手电话：', dada.transporterPhone),
  metres(dada.distance),
  said('接单时间：', dada.acceptTime),
  said('取货时间：', dada.fetchTime),
  said('送达时间：', dada.finishTime),
]
const uuRows = (uu: UuDelivery) => [
  said('配送骑手：', uu.driver_name),
  said('骑手电话：', uu.driver_photo),
  metres(uu.distance),
  said('接单时间：', uu.add_time),
  said('送达时间：', uu.finish_time),
]

/**
 * An empty object or array counts as no delivery, just like null.
 */
const isThere = (delivery?: object | null) => Object.keys(delivery ?? {}).length > 0

/** The same-city delivery of an order, whichever service does it. */
export function courierOf({ is_dada, dada, uu }: OrderDetail) {
  if (Number(is_dada) === 1 && dada && isThere(dada))
    return { title: '同城配送：', state: dada.statusMsg, rows: dadaRows(dada) }
  if (Number(is_dada) === 2 && uu && isThere(uu))
    return { title: 'UU配送：', state: uu.stateMsg, rows: uuRows(uu) }
}
