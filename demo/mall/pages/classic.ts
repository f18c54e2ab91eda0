/*
 * Builds the record of the classic home page. Its module_list sets the order of the elements by
 * name, while what they show stands in other fields of the record, such as update_list,
 * banner_list and cat_list; block_id and video_name tie an element to its entry there. The picture
 * blocks are made once, when the module loads, whereas goods, coupons and prices are read from the
 * call's state whenever classic runs.
 */
import type { PageRecord, PictureBlock } from '../../../src/shell/api/records/page'
import { yuan } from '../../../src/shell/texts/money'
import { offerRow } from '../../booking/handlers/offers'
import { groupBlockRow } from '../../campaigns/group/handlers/rows'
import type { Call } from '../answer'
import { offeredCoupons } from '../handlers/coupons'
import { everyCategory, shownCategories } from '../state/categories'
import { topics } from '../state/topics'
import { clip } from '../video'
import { navItems, pic, saleRow, slide } from './build'
import { ticket } from './ticket'

/** A goods behind each picture, by its id. */
const pictures: [drawing: string, ground: string, goods_id: number][] = [
  ['peach', 'peach', 3],
  ['teapot', 'mint', 19],
  ['croissant', 'lemon', 24],
  ['t-shirt', 'sky', 28],
  ['headphone', 'lilac', 34],
  ['cactus', 'sand', 39],
  ['lipstick', 'rose', 43],
]
/**
 * The place of a pair gives its block the id, counted from 1, and classic names the modules
 * block_1 to block_8 from the same ids. A pair put in the middle renumbers those after it.
 */
const arrangements: [count: number, style: number][] = [
  [1, 0],
  [2, 0],
  [2, 1],
  [3, 0],
  [3, 1],
  [4, 0],
  [4, 1],
  [4, 2],
]
/** One picture block in each arrangement. */
const blocks = arrangements.map(([count, style], index): PictureBlock => ({
  id: index + 1,
  style,
  data: {
    pic_list: Array.from({ length: count }, (_, place) => {
      // The next block starts three pictures further on, and the count wraps after the seventh:
      // the block at index 2 takes places 6 and 0, lipstick and peach. With at most four pictures
      // to a block, none repeats inside it.
      const [drawing, ground, id] = pictures[(index * 3 + place) % pictures.length]!
      const wide = count === 1 || (count === 4 && style === 1 && place === 0)
      return {
        pic_url: pic(drawing, { ground, w: 750, h: wide ? 260 : 500 }),
        url: `/goods/detail?id=${id}`,
      }
    }),
  },
}))

/**
 * The id must be that of an ordinary goods in the state, or taking the fields apart throws. The
 * hourly sale below keeps this row but replaces its price with that of saleRow.
 */
function row({ mall }: Call, id: number) {
  const { name, pics, price, sales, is_negotiable } = mall.state.goods.find((goods) => goods.id === id)!
  return {
    id,
    name,
    pic_url: pics[0]!,
    price: is_negotiable ? '面议' : yuan(price),
    sales,
    is_negotiable: Number(is_negotiable),
  }
}

function categoryRows(call: Call) {
  const { categories, goods } = call.mall.state
  return shownCategories(categories).map((category) => {
    // Goods count as inside when their cat_id is among the ids everyCategory gives for this one
    // category. A category without such goods still gets its row, with an empty goods_list.
    const inside = everyCategory([category]).map(({ id }) => id)
    return {
      id: category.id,
      name: category.name,
      pic_url: category.pic_url,
      goods_list: goods
        .filter(({ cat_id }) => inside.includes(cat_id))
        .slice(0, 4)
        .map(({ id }) => row(call, id)),
    }
  })
}

/** A page in the classic layout, with all its elements. */
export function classic(call: Call): PageRecord {
  const { state } = call.mall
  // Whole seconds, since rest_time counts down to the next full hour: 7230 leaves 30 after the
  // division by 3600, so 3570 remain. On the hour itself it is 3600, not 0.
  const now = Math.floor(state.now() / 1000)
  return {
    title: '怀旧首页',
    module_list: [
      { name: 'search' },
      { name: 'banner' },
      { name: 'nav' },
      { name: 'notice' },
      { name: 'topic' },
      { name: 'coupon' },
      { name: 'miaosha' },
      { name: 'pintuan' },
      ...blocks.map(({ id }) => ({ name: `block_${id}`, block_id: id })),
      { name: 'video', video_name: 'orchard' },
      { name: 'yuyue' },
      { name: 'video', video_name: 'teahouse' },
      { name: 'single_cat', cat_id: call.mall.state.categories[3]!.id },
      { name: 'cat' },
    ],
    update_list: {
      notice: { name: '公告', color: '#985a00', bg_color: '#fff8ea' },
      topic: { count: 1, logo_1: '/pictures/icons/newspaper.svg?color=d42d17' },
      coupon: { bg: ticket('#ffe8e3', '#ffcabf'), bg_1: ticket('#f2f3f5', '#e4e6e9') },
      video: [
        {
          name: 'orchard',
          url: clip('fruit'),
          pic_url: pic('peach+deciduous-tree', { w: 750, h: 422, ground: 'mint' }),
        },
        { name: 'teahouse', url: clip('tea'), pic_url: pic('teapot', { w: 750, h: 422, ground: 'night' }) },
      ],
    },
    notice: '怀念从前的首页？它一直在这里。\n每周三更新一次经典好物。',
    banner_list: [
      slide('老朋友，好久不见|经典好物 原味回归', 'radio', 'sand', '/home/page?page_id=2'),
      slide('每日坚果|两袋立减10元', 'peanuts', 'lemon', '/goods/detail?id=26'),
    ],
    nav_icon_list: navItems([
      ['鲜果', 'red-apple', '/goods/list?cat_id=1', 'rose'],
      ['时蔬', 'leafy-green', '/goods/list?cat_id=16', 'mint'],
      ['茶饮', 'teapot', '/goods/list?cat_id=10', 'sand'],
      ['新首页', 'sparkles', '/', 'lemon'],
      ['积木乐园', 'puzzle-piece', '/home/page?page_id=2', 'sky'],
    ]),
    topic_list: topics.map(({ list }) => list.slice(0, 1)),
    coupon_list: offeredCoupons(call),
    miaosha: {
      rest_time: 3600 - (now % 3600),
      goods_list: [10, 26, 31, 34, 44].map((id) => ({ ...row(call, id), price: saleRow(call, id).price })),
    },
    pintuan: {
      goods_list: [3, 24, 1, 50].map((id) => {
        // Two fields change their names here and the rest pass through. Inside this callback pic
        // is the cover picture, not the imported function.
        const { cover_pic: pic, virtual_sales: sales, ...goods } = groupBlockRow(state, id)
        return { ...goods, pic, sales }
      }),
    },
    yuyue: state.booking.offers.slice(2, 4).map(offerRow),
    cat_list: categoryRows(call),
    cat_goods_cols: 2,
    block_list: blocks,
  }
}
