import type { MaybeRow } from '@/order/detail/rows'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { MchOrderRow, MchRefundDetail, Shipment } from '@/shell/api/mch/order'
import type { ScreenName } from '@/shell/screens/place'
import { bookingFacts, requestFacts } from './requestFacts'

const { order } = ApiTable.mch

/** How a request of a buyer's stands, by what the mall writes: on its line, and where it was to be decided. */
export interface RequestState {
  line: string
  end: string
  refused?: boolean
}
const requests: RequestState[] = [
  { line: '待处理', end: '' },
  { line: '已同意退货退款', end: '已同意退货退款' },
  { line: '换货完成', end: '换货完成' },
  { line: '已拒绝', end: '已拒绝', refused: true },
]
const bookingRequests: RequestState[] = [
  { line: '待处理', end: '' },
  { line: '已同意，退款完成', end: '已同意' },
  { line: '已拒绝', end: '已拒绝' },
]

/** The orders of all kinds take the same steps; here stands what differs. */
export interface MchOrderKind {
  title: string
  list: ScreenName
  detail: ScreenName
  refund: ScreenName
  entries: Pick<typeof order, 'list' | 'send_info' | 'send' | 'refund_detail' | 'refund'> & {
    detail?: typeof order.detail
  }
  /** How the form for a parcel is told the kind. */
  word?: 'pintuan' | 'miaosha' | 'yuyue' | 'bargain'
  /** How the mall is told it with the answer to a cancellation; buyers of bookings send requests instead. */
  answerWord?: 'order' | 'ptorder' | 'msorder'
  /** What `apply_delete` is while a buyer who wants to cancel waits for the answer. */
  wantsToCancel: (apply_delete: number) => boolean
  /** Anything but 0 there holds up all about the parcel. Otherwise a wish only takes "发货" from the details. */
  holdsParcel?: true
  /** Cancelled orders have a state of their own. */
  cancelled: boolean
  /** The price of an open order can be changed. */
  priced: boolean
  /** The list says how orders get to their buyers; delivery services may bring them. */
  delivered?: boolean
  /** How its list sends an order that needs no logistics. */
  none: Shipment
  /** What a row of its list comes to. */
  amountOf: (row: MchOrderRow) => Numeric | undefined
  requests: RequestState[]
  /** The field of a request that counts these states. */
  standing: 'status' | 'is_refund'
  /** What the details of a buyer's request say. */
  factsOf: (request: MchRefundDetail) => MaybeRow[]
}
const common = {
  wantsToCancel: (apply_delete) => apply_delete === 1,
  cancelled: true,
  none: { send_type: 'none' },
  // A flash sale's `total_price` is that of its goods.
  amountOf: ({ pay_price, total_price }) => pay_price ?? total_price,
  requests,
  standing: 'status',
  factsOf: requestFacts,
} satisfies Partial<MchOrderKind>

const ordinary: MchOrderKind = {
  ...common,
  title: '订单管理',
  list: 'MchOrder',
  detail: 'MchOrderDetail',
  refund: 'MchOrderRefund',
  entries: order,
  answerWord: 'order',
  holdsParcel: true,
  priced: true,
  delivered: true,
  none: { is_express: 0 },
  amountOf: ({ total_price }) => total_price,
}

const mchOrderKinds: MchOrderKind[] = [
  ordinary,
  {
    ...common,
    title: '拼团订单管理',
    list: 'PtMchOrder',
    detail: 'PtMchOrderDetail',
    refund: 'PtMchOrderRefund',
    entries: {
      list: order.ptlist,
      detail: order.ptdetail,
      send_info: order.ptsend_info,
      send: order.ptsend,
      refund_detail: order.ptrefund_detail,
      refund: order.ptrefund,
    },
    word: 'pintuan',
    answerWord: 'ptorder',
    wantsToCancel: (apply_delete) => apply_delete > 0,
    priced: true,
  },
  {
    ...common,
    title: '秒杀订单管理',
    list: 'MsMchOrder',
    detail: 'MsMchOrderDetail',
    refund: 'MsMchOrderRefund',
    entries: {
      list: order.mslist,
      detail: order.msdetail,
      send_info: order.mssend_info,
      send: order.mssend,
      refund_detail: order.msrefund_detail,
      refund: order.msrefund,
    },
    word: 'miaosha',
    answerWord: 'msorder',
    priced: false,
  },
  {
    ...common,
    title: '预约订单管理',
    list: 'YyMchOrder',
    detail: 'YyMchOrderDetail',
    refund: 'YyMchOrderRefund',
    entries: {
      list: order.yylist,
      detail: order.yydetail,
      send_info: order.yysend_info,
      send: order.yysend,
      refund_detail: order.yyrefund_detail,
      refund: order.yyrefund,
    },
    word: 'yuyue',
    cancelled: false,
    priced: true,
    requests: bookingRequests,
    standing: 'is_refund',
    factsOf: bookingFacts,
  },
]

/** The kind that one of its three screens is about. */
export const kindOfScreen = (name: unknown) =>
  mchOrderKinds.find(({ list, detail, refund }) => [list, detail, refund].includes(name as ScreenName))!

/** Orders from bargains are sent through entries of their own. Among the details their ids may be those of others. */
const bargain: MchOrderKind = {
  ...ordinary,
  entries: { ...order, detail: undefined, send_info: order.bargainsend_info, send: order.bargainsend },
  word: 'bargain',
}
/** The kind that a link to the form for a parcel names. */
export const kindToSend = (word?: string) =>
  [...mchOrderKinds, bargain].find((kind) => kind.word === word) ?? ordinary
