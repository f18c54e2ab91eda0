import type { Numeric } from '@/shell/api/entry'
import type { GoodsKind, GoodsParam, GoodsRow } from '@/shell/api/records/page'
import { screenLink, type ScreenName } from '@/shell/screens/place'
import { isOn, textOf } from '@/shell/utils'

/** How the kinds of goods differ on a page. */
interface Kind {
  /** The goods' own screen, and the query key for its id. */
  screen: ScreenName
  key: string
  /** What a campaign that counts down is called. */
  campaign?: string
  /** The price does not hang on the switch for prices. */
  always?: boolean
  /** What stands in place of the amount. */
  words?: (row: GoodsRow) => string | undefined
  /** The labels of the price, and of the earlier price where that has a line of its own. */
  label?: string
  before?: string
}

const isFixed = ({ is_negotiable }: GoodsRow) => (is_negotiable ?? '') !== '' && Number(is_negotiable) === 0

const kinds: Record<GoodsKind, Kind> = {
  goods: {
    screen: 'GoodsDetail',
    key: 'id',
    words: (row) => (isFixed(row) ? undefined : '价格面议'),
  },
  book: {
    screen: 'BookDetails',
    key: 'id',
    words: ({ price }) => (Number(price) === 0 ? '免费' : undefined),
  },
  miaosha: {
    screen: 'MiaoShaDetails',
    key: 'id',
    campaign: '限时秒杀',
    label: '秒杀价:',
    before: '售价:',
  },
  pintuan: {
    screen: 'PtDetail',
    key: 'gid',
    label: '2人团:',
    before: '单买价:',
  },
  bargain: {
    screen: 'BargainGoods',
    key: 'goods_id',
    campaign: '砍价特惠',
    always: true,
    label: '最低价:',
    before: '售价:',
  },
  lottery: {
    screen: 'LotteryGoods',
    key: 'id',
    campaign: '幸运抽奖',
    always: true,
    words: () => '免费',
    before: '价值:',
  },
  integral: {
    screen: 'ExchangeGoodsDetail',
    key: 'id',
    always: true,
    words: ({ integral_content }) => integral_content ?? '',
    before: '原价:',
  },
}

export const goodsLink = (type: GoodsKind, { id }: GoodsRow) =>
  screenLink(kinds[type].screen, { [kinds[type].key]: id })

export const campaignOf = (type: GoodsKind) => kinds[type].campaign

/** Whether money alone is its price. */
export const hasAmount = (type: GoodsKind, row: GoodsRow) => kinds[type].words?.(row) === undefined

type Looks = Pick<GoodsParam, 'list_style' | 'style' | 'price' | 'old_price' | 'buy'>
const listStyle = ({ list_style }: Looks) => Number(list_style ?? 0)
/** Neither of the looks with centred text, which have no room beside the price. */
const hasRoom = ({ style }: Looks) => Number(style ?? 0) < 2

export interface PriceLines {
  label: string
  /** An amount, or words in its place. */
  price: Numeric
  inWords: boolean
  /** The earlier price: struck through beside the price, or on a line of its own. */
  struck?: Numeric
  before?: { label: string; price: Numeric }
}

/** What a card says about the price. */
export function priceLines(type: GoodsKind, row: GoodsRow, looks: Looks): PriceLines | undefined {
  const { always, words, label = '', before } = kinds[type]
  const list_style = listStyle(looks)
  if (!always && !isOn(looks.price)) return undefined
  const instead = words?.(row)
  const price: PriceLines = {
    label: label && (row.price_content || label),
    price: instead ?? row.price,
    inWords: instead !== undefined,
  }
  if (!before) return price
  // Narrow cards have no room for what a campaign has to say.
  if (list_style > 2) return undefined
  const original_price = textOf(row.original_price)
  if (!original_price) return price
  if (list_style > 0)
    return { ...price, before: { label: row.original_price_content || before, price: original_price } }
  return hasRoom(looks) && type !== 'integral' ? { ...price, struck: original_price } : price
}

/** The earlier price of ordinary goods, which has a switch of its own. */
export function oldPrice(type: GoodsKind, { original_price }: GoodsRow, looks: Looks) {
  const list_style = listStyle(looks)
  if (type !== 'goods' || !textOf(original_price) || !isOn(looks.old_price)) return undefined
  if (list_style === 0 && !hasRoom(looks)) return undefined
  return `${list_style === 0 || list_style === 2 ? '原价：' : ''}￥${original_price}`
}

/** Prices on request can't be bought with a tap, and not every card has room for a button. */
export function hasBuyButton(type: GoodsKind, row: GoodsRow, looks: Looks) {
  if (!isOn(looks.buy) || !isFixed(row)) return false
  const list_style = listStyle(looks)
  if (list_style === 1) return true
  if (list_style === 2 && type !== 'goods' && type !== 'book') return false
  return list_style <= 2 && hasRoom(looks)
}
