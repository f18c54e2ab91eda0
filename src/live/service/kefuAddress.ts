import type { Numeric } from '@/shell/api/entry'
import { screenLink } from '@/shell/screens/place'
import { getKefuId, getKefuUserId } from '@/shell/utils'

type Query = Readonly<Record<string, string | undefined>>
interface Visitor {
  id: Numeric
  avatar_url?: string | null
  nickname?: string | null
}

/** What the customer-service page is told of the other side, and of the goods that it is about. */
const told = {
  to_user_id: '',
  to_user_nickname: '',
  to_user_img: '',
  goods_id: '0',
  goods_name: '',
  goods_img: '',
  goods_price: '',
  goods_type: 'STORE',
}

/** The page below `kefu_host`: a desk's conversations, the member's own, or a single one. */
export function kefuAddress(query: Query, { id, avatar_url, nickname }: Visitor, store_id: Numeric) {
  if (query.mch_id) return `/list?${new URLSearchParams({ user_id: getKefuId(query.mch_id, store_id) })}`
  const user_id = getKefuUserId(id, store_id)
  const me = { user_id, user_img: avatar_url ?? '', nickname: nickname ?? '' }
  if (query.is_user_list) return `/list?${new URLSearchParams(me)}`
  const asked = Object.entries(told).map(([key, otherwise]) => [key, query[key] || otherwise])
  return `/chat?${new URLSearchParams({ ...me, ...Object.fromEntries(asked) })}`
}

/** Where the goods of a conversation are shown, by their kind. Some take the place of the conversation. */
export function goodsPlace(type: string | undefined, id: Numeric) {
  if (type === 'BOOK') return { to: screenLink('BookDetails', { id }) }
  if (type === 'PINTUAN') return { to: screenLink('PtDetail', { gid: id }) }
  if (type === 'MIAOSHA') return { to: screenLink('MiaoShaDetails', { id }), how: 'replace' as const }
  if (type === 'BARGAIN') return { to: screenLink('BargainGoods', { goods_id: id }), how: 'replace' as const }
  return { to: screenLink('GoodsDetail', { id }) }
}
