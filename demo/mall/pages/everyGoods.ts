/*
 * Shows the goods blocks in their variants: each section is a heading link followed by one or more
 * blocks that differ in layout, button and countdown. The rows of the sale, the bargains and the
 * lotteries are made first and shared by the blocks of their section. What a block leaves out
 * comes from the defaults of goodsBlock, and everyBlock puts the whole list into its page.
 */
import type { Block, GoodsParam, GoodsRow } from '../../../src/shell/api/records/page'
import { groupBlockRow } from '../../campaigns/group/handlers/rows'
import type { Call } from '../answer'
import { bargainRow, bookingRow, campaignRow, goodsBlock, goodsRow, pic, saleRow } from './build'

/**
 * The list of a block with a single group, to be spread among its other params.
 */
const one = (name: string, goods_list: GoodsRow[]): Pick<GoodsParam, 'list'> => ({
  list: [{ name, goods_list }],
})

/** Every kind of goods, and every way to list them. */
export function goodsBlocks(call: Call): Block[] {
  const rows = (...ids: number[]) => ids.map((id) => goodsRow(call, id))
  const title = (text: string): Block => ({
    type: 'link',
    param: { url: '/goods/cat', title: text, left: 24, is_arrow: 1, backgroundColor: '#f5f5f6' },
  })
  // The order matters here and in the two lists below, since the large cards pick their rows by
  // place: slice(1, 2) is goods 10, and the lottery's slice(2, 3) comes from goods 26. The four
  // ids must also have a bargain offer and a lottery, or building the page throws.
  const sales = [34, 10, 26, 4].map((id) => saleRow(call, id))
  /** Long before the time for it, within it, changing while one watches, and over. */
  const bargains = [34, 10, 26, 4].map((id) => bargainRow(call, id))
  /** Lotteries are opened by an id of their own. */
  const lotteries = bargains.map((row) => ({
    ...row,
    price: '0.00',
    id: call.mall.state.games.lotteries.find(({ goods_id }) => goods_id === row.id)!.id,
  }))
  // Spread into two of the blocks below, so that marked and unmarked goods can be compared.
  const mark = { mark: 1, mark_url: pic('fire', { ground: 'none', w: 64 }) }

  // A param given here wins over the default. The third sale block, for one, names no list_style
  // and so gets the two columns of style 2.
  return [
    title('商品 · 左侧分类'),
    goodsBlock('goods', {
      is_cat: 1,
      is_cat_left: 1,
      old_price: 1,
      list: [
        { name: '水果', goods_list: rows(1, 3, 4, 6, 10) },
        { name: '蔬菜', goods_list: rows(13, 14, 15, 16, 17) },
        { name: '茶饮', goods_list: rows(18, 20, 21, 22, 23) },
        { name: '零食', goods_list: rows(24, 25, 26, 27) },
      ],
    }),
    title('商品 · 大图'),
    goodsBlock('goods', { ...mark, ...one('大图', rows(25)), list_style: 0, per: 1, style: 1, old_price: 1 }),
    title('商品 · 列表'),
    goodsBlock('goods', { ...one('列表', rows(28, 37, 20, 7)), list_style: 1, old_price: 1, buy_list: 3 }),
    title('商品 · 两列'),
    goodsBlock('goods', {
      ...mark,
      is_cat: 1,
      cat_style: 0,
      style: 1,
      old_price: 1,
      buy_list: 0,
      buy_content: '/pictures/icons/circle-plus.svg?color=d42d17',
      list: [
        { name: '家居', goods_list: rows(38, 39, 40, 42) },
        { name: '数码', goods_list: rows(34, 35) },
      ],
    }),
    title('商品 · 三列'),
    goodsBlock('goods', { ...one('三列', rows(11, 12, 5)), list_style: 3, style: 2, fill: 0 }),
    title('商品 · 横滑'),
    goodsBlock('goods', { ...one('横滑', rows(28, 29, 30, 31, 32, 33)), list_style: 4, style: 3 }),

    title('秒杀'),
    goodsBlock('miaosha', { ...one('秒杀', sales.slice(1, 2)), list_style: 0, per: 1, count_down: 1 }),
    goodsBlock('miaosha', {
      ...one('秒杀', sales),
      list_style: 1,
      count_down: 1,
      buy_content: '马上抢',
    }),
    goodsBlock('miaosha', { ...one('秒杀', sales), count_down: 1 }),
    title('砍价'),
    goodsBlock('bargain', { ...one('砍价', bargains.slice(1, 3)), count_down: 1, buy_content: '去砍价' }),
    goodsBlock('bargain', {
      ...one('砍价', bargains),
      list_style: 1,
      count_down: 1,
      buy_content: '去砍价',
    }),
    title('抽奖'),
    goodsBlock('lottery', {
      ...one('抽奖', lotteries.slice(2, 3)),
      list_style: 0,
      per: 1,
      count_down: 1,
    }),
    goodsBlock('lottery', {
      ...one('抽奖', lotteries),
      list_style: 1,
      count_down: 1,
      buy_content: '去抽奖',
    }),
    title('拼团'),
    goodsBlock('pintuan', {
      ...one('拼团', [
        ...[1, 21].map((id) => {
          // The group price takes the place of the ordinary one, as text because campaignRow wants
          // a string. campaignRow empties price_content but spreads the extra fields last, so the
          // label given here survives, with a colon to lead over to the price.
          const { price, price_content } = groupBlockRow(call.mall.state, id)
          return campaignRow(call, id, String(price), { price_content: `${price_content}:` })
        }),
      ]),
      list_style: 1,
      buy_list: 5,
      buy_content: '去拼团',
    }),
    title('预约'),
    goodsBlock('book', one('预约', [bookingRow(call, 1003), bookingRow(call, 1001)])),
    title('积分'),
    goodsBlock('integral', {
      ...one('积分', [
        campaignRow(call, 39, '0.00', { integral_content: '800积分' }),
        campaignRow(call, 41, '5.00', { integral_content: '200积分+￥5.00' }),
      ]),
      list_style: 1,
      buy_content: '去兑换',
    }),
  ]
}
