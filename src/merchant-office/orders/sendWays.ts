import type { DataOf } from '@/shell/api/entry'
import type { order, Shipment } from '@/shell/api/mch/order'
import type { MchOrderKind } from './mchOrderKinds'

/** A way to send an order. One that says what to send needs no more than a "yes"; for a parcel there is a form. */
export interface SendWay {
  name: string
  sends?: Shipment
  question?: string
  /** False: said twice it does no harm. */
  same?: false
}

const express: SendWay = { name: '快递配送' }
const none = { name: '无需物流', question: '无需物流方式订单将直接标记成已发货，确认操作？' }
/** What was sent may change its way, there and back. */
export const detailWays: SendWay[] = [express, { ...none, sends: { send_type: 'none' }, same: false }]
export const listWays = (kind: MchOrderKind): SendWay[] => [express, { ...none, sends: kind.none }]

const service = (name: string, is_express: number): SendWay => ({
  name,
  sends: { is_express },
  question: `确认使用${name}发货？`,
})
const own = service('商家配送', 4)
const uu = service('UU配送', 3)
const dada = service('达达配送', 2)

/** The offered delivery services, and the one that is suggested. */
export function servicesIn(services: DataOf<typeof order.send_type>) {
  const { is_mch, is_uu, is_dada } = services ?? {}
  const ways = [
    [own, is_mch],
    [uu, is_uu],
    [dada, is_dada],
  ] as const
  const offered = ways.filter(([, flag]) => Number(flag) === 1).map(([way]) => way)
  return { offered, suggested: offered.includes(uu) ? uu : offered[0] }
}
