import type { GetEntry, Numeric } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'

/**
 * The order that was made just now, where the answer to its submission names none: the newest that is to be paid. Without
 * its name nobody could tell later whether it was, so it is paid from its list where this gives nothing.
 */
export async function newestOpen(
  list: GetEntry<{ status: Numeric; page: number }, { list: { id: Numeric }[] }>,
) {
  const answer = await request(list, { status: 0, page: 1 }, { loading: '正在提交', lost: '订单尚未支付' })
  const ids = answer?.data.list.map(({ id }) => Number(id)) ?? []
  return ids.length ? [Math.max(...ids)] : undefined
}
