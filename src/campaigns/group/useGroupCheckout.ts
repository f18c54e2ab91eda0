/*
 * Turns the goods_info of the screen's query into a checkout for one group-buy order. It is parsed
 * once, at setup; useSingleCheckout then gets callbacks that have the mall price it, reckon the
 * amount due from that answer, and build the order from the answer and the buyer's entries.
 */
import { campaignRules } from '@/checkout/single/campaign'
import { useSingleCheckout, type Entered } from '@/checkout/single/useSingleCheckout'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { GroupBuyType, GroupOrderForm, GroupPreview } from '@/shell/api/records/groups'
import { request } from '@/shell/asking/request'
import { useScreen } from '@/shell/screens/screens'
import { useWayOut } from '@/shell/screens/useWayOut'
import { recordFrom } from '@/shell/texts/jsonText'
import { idOf, isEmpty, listOf } from '@/shell/utils'
import { groupBuying } from './groupBuying'
import { duePrice } from './prices'

interface GoodsInfo {
  type?: GroupBuyType
  /** The goods are sent for 1 and 3. */
  deliver_type?: Numeric
  group_id?: Numeric
  parent_id?: Numeric
}

/**
 * A falsy offline is sent as 1 with the address id, any other as 2 with the contact and the shop:
 * never both sets.
 */
const formOf = (
  { goods_info }: GroupPreview,
  { offline, address, shop, name, mobile, content }: Entered,
): Omit<GroupOrderForm, 'payment'> => ({
  ...(offline
    ? { offline: 2, address_name: name, address_mobile: mobile, shop_id: shop?.id }
    : { offline: 1, address_id: address?.id }),
  goods_info,
  content: content || undefined,
  order_origin: 2,
})

/** Checks out what the screen's query asks for: a new group, a seat in one, or the goods alone. */
export function useGroupCheckout() {
  const { query } = useScreen()
  const { leave } = useWayOut()
  const goods_info = recordFrom(query.value.goods_info)
  // Without goods_info these stay undefined, and group_id 0: setup still completes, and the
  // preview turns the buyer away.
  const { type, deliver_type, group_id = 0, parent_id } = (goods_info ?? {}) as GoodsInfo

  // A deliver_type of "3" counts like 3 and gives offline 0; a missing one becomes NaN, which
  // matches neither, and gives 1.
  const checkout = useSingleCheckout<GroupPreview, GroupOrderForm>({
    kind: groupBuying(type),
    title: '订单提交',
    offline: [1, 3].includes(Number(deliver_type)) ? 0 : 1,
    ...campaignRules,
    async preview(address_id, options) {
      if (!goods_info) return void (await leave('数据不存在'))
      const asked = { goods_info, group_id, address_id, type: type ?? '', longitude: '', latitude: '' }
      const answer = await request(ApiTable.group.submit_preview, asked, options)
      if (!answer) return
      const { data } = answer
      // A single shop is taken without asking; with none or several, the shop that the answer
      // names stands.
      const [only, another] = listOf(data.shop_list)
      const is_shop = only && !another ? only : data.shop
      // Not every mall gives the request back.
      const ordered = isEmpty(data.goods_info) ? goods_info : data.goods_info
      return { ...answer, data: { ...data, is_shop, goods_info: ordered } }
    },
    due: (order, { offline }) => duePrice(order, offline),
    form: (order, entered) => ({
      ...(order && formOf(order, entered)),
      type,
      parent_id: idOf(parent_id) || undefined,
      payment: entered.payment,
    }),
  })
  return { checkout, type }
}
