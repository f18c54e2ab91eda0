/*
 * Builds a sample page that lines up the kinds of block one after another. Blocks that are the
 * same for everybody are constants made when the module loads; those that show coupons, prices,
 * merchants or countdowns are functions of the call and are made anew for each page. everyBlock
 * joins both in page order and hands the list to diyPage, which derives the countdown table from
 * the positions in it. The constants are shared between pages, so nothing that depends on a call
 * may be written into them.
 */
import type { Block, PageRecord } from '../../../src/shell/api/records/page'
import { yuan } from '../../../src/shell/texts/money'
import { groupBlockRow } from '../../campaigns/group/handlers/rows'
import type { Call } from '../answer'
import { offeredCoupons } from '../handlers/coupons'
import { topics } from '../state/topics'
import { clip } from '../video'
import { campaign, diyPage, navItems, pic, slide, yuanOf } from './build'
import { goodsBlocks } from './everyGoods'
import { tickets } from './ticket'

const detail = (id: number) => `/goods/detail?id=${id}`
/**
 * The topics of all groups in one row, which the first topic block cuts into pairs regardless of
 * their group.
 */
const headlines = topics.flatMap(({ list }) => list)

/** A goods at a share of its price. */
function offer(call: Call, id: number, share = 1) {
  // An original price is given only for a share below 1, so that a goods at full price has no old
  // price beside it. At a share of 0.9 a price of 1000 becomes 900, and the 1000 goes along as the
  // original.
  const { name, pics, price } = call.mall.state.goods.find((each) => each.id === id)!
  return {
    id,
    name,
    pic_url: pics[0]!,
    price: yuanOf(call, id, share),
    original_price: share < 1 ? yuan(price) : undefined,
  }
}

/**
 * Takes the first four merchants and at most six goods of each. goods_num still counts everything
 * the merchant has, so it can be larger than the length of goods_list.
 */
function merchantRows(call: Call) {
  const { merchants, goods } = call.mall.state
  return merchants.slice(0, 4).map(({ id, name, logo }) => {
    const own = goods.filter(({ mch_id }) => mch_id === id)
    // The header is the last picture of the merchant's first goods. For a merchant without goods
    // it stays undefined, and the goods_list is empty.
    return {
      id,
      name,
      pic_url: logo,
      header_bg: own[0]?.pics.at(-1),
      goods_style: 1,
      goods_type: 1,
      goods_num: own.length,
      goods_list: own.slice(0, 6).map((each) => offer(call, each.id)),
    }
  })
}

/** The time block of a campaign that waits and runs by turns. */
function timeBlock(call: Call, text: string, drawing: string, waits: number, runs: number): Block {
  // While a campaign runs, campaign puts the seconds left into time and 0 into time_end, so the
  // two must change places for this block. With waits of 172800 and runs of 3600, 172000 seconds
  // into the turn give a start of 800 and an end of 4400; 174000 seconds give 0 and 2400. A
  // campaign that has no run gives 0 for both.
  const { time, time_end, is_start } = campaign(call, waits, runs)
  return {
    type: 'time',
    param: {
      url: '/goods/list',
      pic_url: pic(drawing, { w: 750, h: 300, text }),
      start_time: is_start ? 0 : time,
      end_time: is_start ? time : time_end,
    },
  }
}

/**
 * The fields of one cell, their names prefixed with it: 'left_1' yields left_1_name, left_1_img_1
 * and so on. The results are spread into a single param, so two cells of the same name would
 * overwrite each other. Both pictures lead to the same url; an icon is not among the fields, which
 * is why right_1_img_1_icon is set by hand.
 */
const promotion = (
  cell: string,
  name: string,
  title: string,
  first: string,
  second: string,
  url: string,
) => ({
  [`${cell}_name`]: name,
  [`${cell}_title`]: title,
  [`${cell}_img_1`]: pic(first, { ground: 'none', w: 200 }),
  [`${cell}_img_2`]: pic(second, { ground: 'none', w: 200 }),
  [`${cell}_img_1_url`]: url,
  [`${cell}_img_2_url`]: url,
  [`${cell}_img_1_open_type`]: 'navigate',
  [`${cell}_img_2_open_type`]: 'navigate',
})

/**
 * These blocks need nothing from the call. The last banner slide replaces the 'navigate' that
 * slide sets with an empty open_type, to show a slide that leads nowhere. The icon grid has two
 * pages: the first fills its 4 by 2 places with eight entries, the second holds just two.
 */
const ways: Block[] = [
  {
    type: 'shop_info',
    param: {
      bg_color: '#ffffff',
      font_color: '#222426',
      btn_1_open_type: 'navigate',
      btn_1_url: '/checkout/cart',
      btn_1_icon: '/pictures/icons/shopping-cart.svg?color=222426',
      btn_1_name: '购物车',
      btn_2_open_type: 'navigate',
      btn_2_url: '/order/list',
      btn_2_icon: '/pictures/icons/clipboard-list.svg?color=222426',
      btn_2_name: '订单',
    },
  },
  {
    type: 'search',
    param: { backgroundColorW: '#ffffff', backgroundColor: '#f2f3f5', textPosition: 'left', radius: 8 },
  },
  {
    type: 'fast_nav',
    param: {
      bg_color: '#ffffff',
      list: [
        { name: '鲜果', open_type: 'navigate', url: '/goods/list?cat_id=1' },
        { name: '茶饮', open_type: 'navigate', url: '/goods/list?cat_id=10' },
        { name: '怀旧首页', open_type: 'navigate', url: '/home/page?page_id=3' },
        { name: '领券', open_type: 'navigate', url: '/home/page?page_id=4' },
        { name: '会员日', open_type: 'navigate', url: '/home/page?page_id=5' },
        { name: '小程序', open_type: 'wxapp', url: '' },
      ],
    },
  },
  {
    type: 'banner',
    param: {
      style: '2',
      height: 260,
      list: [
        slide('周末市集|一百种小确幸', 'circus-tent', 'lilac', '/home/page?page_id=4'),
        slide('茶香四月|春茶上新', 'teapot', 'mint', detail(18)),
        { ...slide('公益日|每单捐一元', 'red-heart', 'rose', ''), open_type: '' },
      ],
    },
  },
  {
    type: 'notice',
    param: {
      title: '通知',
      content: '这里集中展示了商城能用的全部积木。页面由店铺员工在后台搭建，随时可以换个样子。',
    },
  },
  {
    type: 'nav',
    param: {
      row_num: 4,
      col: 2,
      is_slide: 1,
      nav_list: [
        navItems([
          ['鲜果', 'red-apple', '/goods/list?cat_id=1', 'rose'],
          ['时蔬', 'leafy-green', '/goods/list?cat_id=16', 'mint'],
          ['茶饮', 'teapot', '/goods/list?cat_id=10', 'sand'],
          ['烘焙', 'croissant', '/goods/list?cat_id=21', 'lemon'],
          ['服饰', 't-shirt', '/goods/list?cat_id=25', 'sky'],
          ['数码', 'headphone', '/goods/list?cat_id=30', 'lilac'],
          ['家居', 'potted-plant', '/goods/list?cat_id=34', 'mint'],
          ['美妆', 'lipstick', '/goods/list?cat_id=38', 'rose'],
        ]),
        navItems([
          ['户外', 'tent', '/goods/list?cat_id=41', 'sand'],
          ['图书', 'books', '/goods/list?cat_id=45', 'sky'],
        ]),
      ],
    },
  },
]

/**
 * The three time blocks show the three states: one waits two days and runs an hour, one has no
 * wait and starts its day over as soon as it ends, and one has no run and is over. They follow six
 * blocks of ways and two of this list, so diyPage files them as time_8, time_9 and time_10; a
 * block put before them shifts these keys. Among the goods of a brand, the first alone carries the
 * tag.
 */
const offers = (call: Call): Block[] => [
  {
    type: 'coupon',
    param: {
      coupon_list: offeredCoupons(call),
      ...tickets,
    },
  },
  {
    type: 'index_recommend',
    param: {
      ...promotion(
        'left_1',
        '限时秒杀',
        '每天十点开抢',
        'grapes',
        'headphone',
        '/pages/miaosha/details/details?id=10',
      ),
      ...promotion(
        'right_1',
        '超值拼团',
        '和朋友一起省',
        'peach',
        'peanuts',
        '/pages/pt/details/details?gid=3',
      ),
      right_1_img_1_icon: '/pictures/icons/badge-percent.svg?color=d42d17',
      ...promotion('left_2', '新鲜到家', '清晨采摘 次日达', 'leafy-green', 'carrot', '/goods/list?cat_id=16'),
      ...promotion('right_2', '好好穿衣', '换季第一件', 't-shirt', 'dress', '/goods/list?cat_id=25'),
      ...promotion('left_3', '慢下来', '一杯茶的时间', 'teapot', 'candle', '/goods/list?cat_id=10'),
      ...promotion('right_3', '去户外', '装备立减240', 'tent', 'bicycle', '/goods/list?cat_id=41'),
    },
  },
  timeBlock(call, '中秋礼遇|提前预约 到点开抢', 'moon-cake', 86_400 * 2, 3600),
  timeBlock(call, '夏日清凉节|冰饮第二件半价', 'tropical-drink', 0, 86_400),
  timeBlock(call, '春茶预售|感谢参与', 'teacup-without-handle', 0, 0),
  { type: 'miaosha_slot', param: { show_num: 5 } },
  {
    type: 'pintuan_row',
    param: {
      list: [
        {
          goods_list: [3, 26, 44, 10, 24].map((id) => groupBlockRow(call.mall.state, id)),
        },
      ],
    },
  },
  {
    type: 'super_brand',
    param: {
      list: call.mall.state.brands.map(({ id, name }) => ({
        name,
        goods_list: call.mall.state.goods
          .filter(({ brand_id }) => brand_id === id)
          .slice(0, 3)
          .map((goods, index) => ({ ...offer(call, goods.id, 0.9), tag: index ? undefined : '品牌直降' })),
      })),
    },
  },
]

/**
 * The cells of the first rubik must fill its canvas exactly. Across, 379 + 379 and 379 + 190 + 189
 * both make 758, which is 750 and the spacing of 8; down, 194 + 194 makes the new_minHeight of
 * 388. The picture heights are twice those of the cells without the spacing, as (194 - 8) * 2 =
 * 372, so a cell and its picture should change together.
 */
const pictures: Block[] = [
  {
    type: 'link',
    param: {
      url: '/goods/list?cat_id=34',
      title: '把家布置得舒服一点',
      left: 80,
      is_icon: 1,
      icon: '/pictures/icons/sofa.svg?color=d42d17',
      icon_left: 28,
      is_arrow: 1,
    },
  },
  {
    type: 'rubik',
    param: {
      style: 1,
      // Each cell ends with the spacing, so that the canvas is wider than the page by one.
      space: 8,
      new_minHeight: 388,
      list: [
        {
          left: 0,
          new_top: 0,
          width: 379,
          height: 388,
          url: detail(38),
          pic_url: pic('candle', { w: 740, h: 760, ground: 'sand' }),
        },
        {
          left: 379,
          new_top: 0,
          width: 379,
          height: 194,
          url: detail(39),
          pic_url: pic('cactus', { w: 740, h: 372, ground: 'mint', text: '桌面绿意' }),
        },
        {
          left: 379,
          new_top: 194,
          width: 190,
          height: 194,
          url: detail(42),
          pic_url: pic('basket', { w: 364, h: 372, ground: 'lemon' }),
        },
        {
          left: 569,
          new_top: 194,
          width: 189,
          height: 194,
          url: detail(41),
          pic_url: pic('spoon', { w: 362, h: 372, ground: 'rose' }),
        },
      ],
    },
  },
  { type: 'line', param: { height: 8, bg_color: '#f5f5f6' } },
  {
    type: 'rubik',
    param: {
      style: 0,
      list: [
        {
          url: detail(45),
          pic_url: pic('mountain+tent', { w: 750, h: 240, ground: 'sky', text: '周末进山|装备立减240' }),
        },
      ],
    },
  },
  {
    type: 'plate',
    param: {
      bg_color: '#ffffff',
      padding: 12,
      list: [
        { url: detail(21), pic_url: pic('hot-beverage', { w: 240, h: 300, ground: 'sand' }) },
        { url: detail(24), pic_url: pic('croissant', { w: 240, h: 300, ground: 'lemon' }) },
        { url: detail(27), pic_url: pic('chocolate-bar', { w: 240, h: 300, ground: 'rose' }) },
      ],
    },
  },
  {
    type: 'video',
    param: {
      url: clip('travel'),
      pic_url: pic('peach+movie-camera', { w: 750, h: 422, ground: 'night' }),
    },
  },
]

/**
 * The merchants come twice: up to four with is_goods off, then the last two of the same rows with
 * it on. A shop keeps its own fields and gets its first picture as pic_url besides.
 */
const shops = (call: Call): Block[] => [
  { type: 'mch', param: { is_goods: 0, list: merchantRows(call) } },
  { type: 'mch', param: { is_goods: 1, list: merchantRows(call).slice(-2) } },
  {
    type: 'shop',
    param: {
      name: 1,
      score: 1,
      mobile: 1,
      list: call.mall.state.shops.slice(0, 3).map((shop) => ({ ...shop, pic_url: shop.pics[0]! })),
    },
  },
  { type: 'nearby_mch', param: { show_num: 3, goods_num: 4 } },
]

/**
 * The first block takes three pairs out of headlines; with fewer than six topics the later pairs
 * would be short or empty. The second takes the groups as they are.
 */
const reading: Block[] = [
  {
    type: 'topic',
    param: {
      style: 0,
      count: 2,
      logo_2: '/pictures/icons/newspaper.svg?color=d42d17',
      icon: '/pictures/icons/flame.svg?color=d42d17',
      topic_list: [headlines.slice(0, 2), headlines.slice(2, 4), headlines.slice(4, 6)],
    },
  },
  { type: 'topic', param: { style: 1, is_cat: 1, cat_index: 0, list: topics } },
]

/**
 * The place in a group decides what a goods shows, so that the variants mix: even places cost 0.9
 * of the price, every third has an introduction, every fourth a member price, and the others have
 * 0 there. In the first group, goods 1 at place 0 has all three, 28 at place 1 none, and 34 at
 * place 3 only the introduction. Being negotiable goes by the id 37 instead of the place.
 */
const recommended = (call: Call): Block => ({
  type: 'recommend_goods',
  param: {
    list: [
      { name: '精选', title: '猜你喜欢', ids: [1, 28, 10, 34, 21, 37, 26, 44] },
      { name: '尝鲜', title: '当季好味', ids: [3, 11, 12, 50, 13] },
      { name: '居家', title: '温柔一角', ids: [38, 39, 40, 41, 42] },
      { name: '户外', title: '说走就走', ids: [45, 46, 47] },
      { name: '书房', title: '慢慢读', ids: [48, 49] },
    ].map(({ name, title, ids }) => ({
      name,
      title,
      goods_list: ids.map((id, index) => ({
        ...offer(call, id, index % 2 ? 1 : 0.9),
        introduce: index % 3 ? undefined : '回头客最多的一件',
        is_negotiable: Number(id === 37),
        goods_member_price: index % 4 ? 0 : yuanOf(call, id, 0.85),
      })),
    })),
  },
})

/** A page with every kind of block. */
export const everyBlock = (call: Call): PageRecord =>
  diyPage('积木乐园', [
    ...ways,
    ...offers(call),
    ...pictures,
    ...shops(call),
    ...reading,
    ...goodsBlocks(call),
    recommended(call),
    { type: 'page_bg', param: { bg_color: '#f5f5f6' } },
  ])
