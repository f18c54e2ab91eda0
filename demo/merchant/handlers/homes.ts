/*
 * Builds the home of a merchant's shop and the bar at its foot. homeOf picks a takeaway menu made
 * from the merchant's categories or, for merchant 2, a page of blocks; for others it gives
 * undefined, and the shop handler falls back on a list of goods. dishes cuts one category into
 * pages, both for the menu and for the handler that fetches a page of a category by itself. Goods
 * are looked up among those on sale at each call, so what is no longer sold drops out.
 */
import type { Dish, MenuCategory } from '../../../src/shell/api/mch/shop'
import type { Block, PageRecord } from '../../../src/shell/api/records/page'
import { yuan } from '../../../src/shell/texts/money'
import type { Call } from '../../mall/answer'
import { pageOf } from '../../mall/paged'
import {
  campaign,
  campaignRow,
  diyPage,
  goodsBlock,
  goodsRow,
  navItems,
  pic,
  slide,
  yuanOf,
} from '../../mall/pages/build'
import { tickets } from '../../mall/pages/ticket'
import { goodsOnSale, type Goods } from '../../mall/state/goods'
import type { Merchant } from '../../mall/state/merchants'
import { idsIn, type ShopCategory } from '../state'

/**
 * The old price is sent only when it is higher than the present one. Monthly sales are an eighth
 * of all sales, rounded: 100 sold give 13.
 */
const dishOf = (goods: Goods): Dish => ({
  id: goods.id,
  goods_id: goods.id,
  name: goods.name,
  pic_url: goods.pics[0]!,
  price: yuan(goods.price),
  original_price: goods.original_price > goods.price ? yuan(goods.original_price) : undefined,
  monthly_sales: Math.round(goods.sales / 8),
})

/** The goods of a category that can be taken from a menu. What is used in the shop is bought on its own screen. */
export function dishes({ mall: { state } }: Call, category: ShopCategory, page: unknown) {
  // Walks the ids, not the goods, so dishes keep the order of the category; an id that is not on
  // sale adds nothing.
  const goods = idsIn(category).flatMap((id) => goodsOnSale(state).find((each) => each.id === id) ?? [])
  // Filters before paging; the other way round, pages would come out short.
  return pageOf(
    goods.filter(({ verify_card_id }) => !verify_card_id),
    page,
    dishOf,
  )
}

function menu(call: Call, { id, name }: Merchant): PageRecord {
  // Only categories at the top become entries of the menu, but idsIn brings in the goods of those
  // below them. Each entry carries its first page; shop_goods_list calls the same dishes for a
  // later one, so both must agree on order and filter.
  const list = call.mall.state.merchant.categories
    .filter(({ mch_id }) => mch_id === id)
    .map((category): MenuCategory => ({
      cat_id: category.id,
      cat_name: category.name,
      goods_list: dishes(call, category, 1).list,
      goods_style: category.by_hand ? 2 : 1,
    }))
  const mark_url = '/pictures/fire.svg?ground=none&w=64'
  const looks = { name: 1, price: 1, old_price: 1, mark: id === 3 ? 1 : 0, mark_url }
  return diyPage(name, [{ type: 'waimai', param: { ...looks, list } }])
}

/**
 * Keeps its # because blocks and the bar use it as a colour. In the address of an icon barOf cuts
 * the # off, since there it would start a fragment and the colour would never be sent.
 */
const wood = '#8a5a33'
const inShop = (path: string) => `/merchant/${path}?mch_id=2`

/** The home that 木作日常 made of blocks, and a second page behind it. */
function woodwork(call: Call, page_id: number): PageRecord {
  const own = goodsOnSale(call.mall.state).filter(({ mch_id }) => mch_id === 2)
  // Goods are chosen by position among those on sale; a slice that reaches past the end is merely
  // shorter.
  const rows = (from: number, to: number) => own.slice(from, to).map(({ id }) => goodsRow(call, id))
  // Unlike rows, this needs goods at the position asked for: the page below uses 0 and 3, so
  // merchant 2 must have at least four on sale.
  const sale = (at: number, share: number, waits: number, runs: number) =>
    campaignRow(call, own[at]!.id, yuanOf(call, own[at]!.id, share), campaign(call, waits, runs))
  const care: Block[] = [
    {
      type: 'rubik',
      param: {
        style: 0,
        list: [
          {
            url: inShop('info'),
            pic_url: pic('wood', { w: 750, h: 360, ground: 'sand', text: '木器保养|每月上一次油，越用越润' }),
          },
        ],
      },
    },
    goodsBlock('goods', { list_style: 1, list: [{ name: '', goods_list: rows(2, 8) }] }),
  ]
  // Any other page_id gets the first page, also NaN, which is what a request without one turns
  // into.
  if (page_id === 2) return diyPage('木器保养', care)
  return diyPage('木作日常', [
    { type: 'search', param: { backgroundColor: '#ffffff', radius: 18, placeholder: '找一件木头做的' } },
    {
      type: 'banner',
      param: {
        height: 300,
        list: [
          slide('一把好勺子|从一块胡桃木开始', 'spoon', 'sand', '/mch/shop/shop?mch_id=2&tab=2', 300),
          slide('木器要养|每月上一次油', 'wood', 'peach', '/mch/shop/shop?mch_id=2&page_id=2', 300),
        ],
      },
    },
    {
      type: 'nav',
      param: {
        row_num: 4,
        nav_list: [
          navItems([
            ['餐厨', 'spoon', '/mch/shop/shop?mch_id=2&tab=2', 'sand'],
            ['全部分类', 'card-index-dividers', inShop('categories'), 'peach'],
            ['木器保养', 'wood', '/mch/shop/shop?mch_id=2&page_id=2', 'lemon'],
            ['来店里', 'house-with-garden', inShop('info'), 'mint'],
          ]),
        ],
      },
    },
    { type: 'coupon', param: { coupon_list: [], ...tickets } },
    goodsBlock('miaosha', {
      list_style: 1,
      count_down: 1,
      list: [{ name: '木作秒杀', goods_list: [sale(0, 0.7, 3600, 7200), sale(3, 0.8, 5400, 3600)] }],
    }),
    { type: 'line', param: { height: 10 } },
    goodsBlock('goods', {
      is_cat: 1,
      old_price: 1,
      buy_text: '看看',
      list: [
        { name: '主理人在用', goods_list: rows(0, 6) },
        { name: '新上架', goods_list: rows(6, 12) },
      ],
    }),
    {
      type: 'link',
      param: {
        url: inShop('info'),
        title: '工坊每天开门，欢迎来摸一摸木头',
        color: wood,
        left: 24,
        is_arrow: 1,
      },
    },
  ])
}

/** The page that a merchant made, if there is one: the menu of takeaway, or blocks. */
export function homeOf(call: Call, merchant: Merchant, page_id: number) {
  // Asked first, so a takeaway merchant gets the menu whatever its id or page_id.
  if (merchant.is_waimai) return menu(call, merchant)
  return merchant.id === 2 ? woodwork(call, page_id) : undefined
}

/** 木作日常 has a bar of its own at the foot. */
export const barOf = ({ id }: Merchant) =>
  id !== 2
    ? undefined
    : {
        navs: [
          ['工坊', '/mch/shop/shop?mch_id=2&tab=1', 'house'],
          ['全部', '/mch/shop/shop?mch_id=2&tab=2', 'shopping-bag'],
          ['分类', inShop('categories'), 'layout-list'],
          ['上新', '/mch/shop/shop?mch_id=2&tab=3', 'sparkles'],
          ['来店', inShop('info'), 'map-pin'],
        ].map(([text, url, drawing]) => ({
          text: text!,
          url: url!,
          new_url: url!,
          icon: `/pictures/icons/${drawing}.svg?color=6b6f76`,
          active_icon: `/pictures/icons/${drawing}.svg?color=${wood.slice(1)}`,
          active_color: wood,
        })),
      }
