import type {
  BannerSlide,
  Block,
  GoodsKind,
  GoodsParam,
  GoodsRow,
  NavItem,
  PageRecord,
  TimedBlock,
} from '../../../src/shell/api/records/page'
import { yuan } from '../../../src/shell/texts/money'
import { saleOf, salePrice } from '../../campaigns/state/slots'
import type { Call } from '../answer'
import { groupsOf, merchantOf, tableOf, useAttr } from '../handlers/goods'
import type { Goods } from '../state/goods'

const timed = ['time', 'miaosha', 'bargain', 'lottery']

/** A page made of blocks. Its count-down table repeats the blocks that have something to count. */
export function diyPage(title: string, template: Block[]): PageRecord {
  const time_all = template.flatMap((block, index) =>
    timed.includes(block.type) ? [[`${block.type}_${index}`, block as TimedBlock] as const] : [],
  )
  return { title, status: 'diy', template, time_all: Object.fromEntries(time_all) }
}

/** A goods as a block has it, with all that the quick dialog needs. */
function rowOf(call: Call, goods: Goods): GoodsRow {
  return {
    id: goods.id,
    name: goods.name,
    pic_url: goods.pics[0]!,
    price: yuan(goods.price),
    original_price: goods.original_price > goods.price ? yuan(goods.original_price) : undefined,
    is_negotiable: Number(goods.is_negotiable),
    price_content: goods.is_negotiable ? '价格面议' : `￥${yuan(goods.price)}`,
    mch: merchantOf(call, goods),
    use_attr: useAttr(goods),
    attr_group_list: groupsOf(goods),
    attr: JSON.stringify(tableOf(goods, ({ price }) => price)),
    verify_card_id: goods.verify_card_id,
  }
}
/** An ordinary goods of the mall. */
export const goodsRow = (call: Call, id: number) =>
  rowOf(
    call,
    call.mall.state.goods.find((each) => each.id === id)!,
  )
/** Something that can be booked. */
export const bookingRow = (call: Call, id: number): GoodsRow => ({
  ...rowOf(
    call,
    call.mall.state.booking.offers.find((each) => each.id === id)!,
  ),
  price_content: '',
})

/**
 * Where a campaign stands that waits and runs by turns, for so many seconds each, since the clock began.
 * One that never runs has ended.
 */
export function campaign({ mall }: Call, waits: number, runs: number) {
  if (!runs) return { time: 0, time_end: 0, is_start: 1, time_content: '已结束' }
  const passed = Math.floor(mall.state.now() / 1000) % (waits + runs)
  const time_end = waits + runs - passed
  return passed < waits
    ? { time: waits - passed, time_end, is_start: 0, time_content: '距开始' }
    : { time: time_end, time_end: 0, is_start: 1, time_content: '仅剩' }
}

/** A campaign's goods: an ordinary one at the campaign's price. */
export const campaignRow = (
  call: Call,
  id: number,
  price: string,
  more: Partial<GoodsRow> = {},
): GoodsRow => ({
  ...goodsRow(call, id),
  price,
  price_content: '',
  ...more,
})

/** A goods of the hourly sale: what it costs there, and how long it runs or when it begins. */
export function saleRow(call: Call, id: number): GoodsRow {
  const { state } = call.mall
  const goods = state.goods.find((each) => each.id === id)!
  const { running, begins, ends } = saleOf(state, goods)
  const until = (time: number) => Math.ceil((time - state.now()) / 1000)
  return campaignRow(call, id, yuan(salePrice(goods)), {
    original_price: yuan(goods.price),
    ...(running
      ? { time: until(ends), time_end: 0, is_start: 1, time_content: '仅剩' }
      : { time: until(begins), time_end: until(ends), is_start: 0, time_content: '距开始' }),
  })
}

/** A goods whose price can be cut. */
export function bargainRow(call: Call, id: number): GoodsRow {
  const { waits, runs } = call.mall.state.campaigns.offers.find(({ goods_id }) => goods_id === id)!
  return campaignRow(call, id, yuanOf(call, id, 0.3), {
    original_price: yuanOf(call, id, 1),
    ...campaign(call, waits, runs),
  })
}

/** A goods block; where it says nothing else, two cards side by side with names, prices and a button. */
export const goodsBlock = (type: GoodsKind, param: GoodsParam): Block => ({
  type,
  param: {
    list_style: 2,
    style: 0,
    fill: 1,
    name: 1,
    price: 1,
    buy: 1,
    buy_list: 2,
    buy_text: '购买',
    ...param,
  },
})

/** A drawing as a picture; the options are those of the demo mall's pictures. */
export const pic = (drawing: string, options: Record<string, string | number> = {}) =>
  `/pictures/${drawing}.svg?${new URLSearchParams(Object.entries(options).map(([key, value]) => [key, String(value)]))}`

type Entry = [name: string, drawing: string, url: string, ground?: string]
/** Entries of an icon grid. */
export const navItems = (entries: Entry[]): NavItem[] =>
  entries.map(([name, drawing, url, ground = '']) => ({
    name,
    pic_url: pic(drawing, { ground, w: 120 }),
    url,
    open_type: 'navigate',
  }))

/** A banner slide: its text in two lines, divided by "|". */
export const slide = (
  text: string,
  drawing: string,
  ground: string,
  page_url: string,
  h = 320,
): BannerSlide => ({
  pic_url: pic(drawing, { w: 750, h, ground, text }),
  page_url,
  open_type: 'navigate',
})

/** A share of a goods' price, as a campaign asks it. */
export const yuanOf = ({ mall }: Call, id: number, share: number) =>
  yuan(Math.round(mall.state.goods.find((goods) => goods.id === id)!.price * share))
