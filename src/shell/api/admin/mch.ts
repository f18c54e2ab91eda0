import { get, postDone, type Numeric } from '../entry'
import type { MchApplication } from '../records/application'

/** Who wants to open a shop in the mall; `type` is always 1. */
export const mch = {
  /** Those who wait, the first first. */
  list: get<{ page: number; type: number; keyword: string }, { list: MchApplication[] }>('/admin/mch/list'),
  detail: get<{ id: Numeric }, { detail: MchApplication }>('/admin/mch/detail'),
  /** `status`: 1 lets them in, 2 refuses. */
  review_switch: postDone<{
    type: number
    status: number
    mch: Numeric
    review_remark: string
    /** In percent, as it was typed. */
    transfer_rate: string
  }>('/admin/mch/review-switch', 'application'),
}
