import { ApiTable } from '@/shell/api'
import type { GetEntry, Numeric } from '@/shell/api/entry'
import type { AttrInfo, AttrInfoQuery, GoodsDetail } from '@/shell/api/records/goods'

/** The most pieces of one purchase, 0 for any number, and what is said when somebody wants more. */
type Limit = [most: Numeric | undefined, text: string]

/** How the specification picker works for one kind of goods. */
interface PickerKind {
  /** Tells price, stock and picture of a complete choice. */
  entry?: GetEntry<AttrInfoQuery, AttrInfo>
  asked: (goods: GoodsDetail) => Pick<AttrInfoQuery, 'goods_id' | 'type'> & Partial<AttrInfoQuery>
  limits: (goods: GoodsDetail) => Limit[]
  /** Whether the shopper says how many. */
  quantity: boolean
  /** The quantity counts before every group has a value. */
  early?: boolean
  /** The price is the same for any quantity, and a smaller stock is told with the purchase. */
  steady?: boolean
  /** What is sold has a stock apart from that of the goods. */
  apart?: boolean
}

const ofPurchase = (goods: GoodsDetail): Limit => [goods.one_buy_limit, '数量超过最大限购数']

const ordinary: PickerKind = {
  entry: ApiTable.default.goods_attr_info,
  asked: ({ id }) => ({ goods_id: id, type: '' }),
  limits: (goods) => [ofPurchase(goods)],
  quantity: true,
}

/** By the page type that a goods screen passes. */
export const pickers: Record<string, PickerKind> = {
  STORE: ordinary,
  BOOK: { ...ordinary, entry: ApiTable.book.goods_attr_info, quantity: false, steady: true },
  MIAOSHA: {
    ...ordinary,
    apart: true,
    asked: ({ id, miaosha }) => ({ goods_id: miaosha?.id ?? id, type: 'ms' }),
    limits: (goods) => {
      const most = goods.miaosha?.buy_max
      return [ofPurchase(goods), [most, `一单限购${most}`]]
    },
  },
  INTEGRAL: { ...ordinary, entry: undefined, early: true, steady: true, apart: true },
  PINTUAN: {
    ...ordinary,
    entry: ApiTable.group.goods_attr_info,
    asked: ({ id, group_checked = 0 }) => ({
      goods_id: id,
      type: '',
      group_id: group_checked,
      group_checked,
      number: undefined,
    }),
    limits: () => [],
    steady: true,
    apart: true,
  },
}

/** The quantity that can be had where `wanted` was asked for, and what to say where a limit lowered it. */
export function limitedNum(wanted: number, stock: number, limits: Limit[]) {
  let num = Math.min(wanted, stock)
  let text = ''
  for (const [limit, reason] of limits) {
    const most = Number(limit ?? 0)
    if (!most || num <= most) continue
    num = most
    text = reason
  }
  return { num, text }
}
