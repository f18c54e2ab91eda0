/*
 * Makes the home page of a shop, chosen by the store_id of the call. A page is a list of blocks in
 * the order they appear, given to diyPage, which adds the countdown table for those that need one.
 * The goods rows are made from the mall's state while the page is built, so prices and countdowns
 * are those of the moment. The three shops share the helpers for links, icons and slides but have
 * their own colours and goods layouts.
 */
import type { Block, PageRecord } from '../../../src/shell/api/records/page'
import type { Call } from '../answer'
import { offeredCoupons } from '../handlers/coupons'
import { diyPage, goodsBlock, goodsRow, navItems, pic, saleRow, slide } from './build'
import { tickets } from './ticket'

/**
 * The number is that of a page made of blocks, not of a shop: the links below use 2 to 5.
 */
const page = (id: number) => `/home/page?page_id=${id}`
const goods = (id: number) => `/goods/detail?id=${id}`

/** The merchants whom everybody knows. */
const goodShops = ({ mall }: Call) =>
  mall.state.merchants.slice(0, 4).map(({ id, name, logo }) => ({
    id,
    name,
    pic_url: logo,
    header_bg: logo.replace(/\?/, '?w=264&h=132&'),
  }))

/** A shop for everything. */
function general(call: Call): PageRecord {
  // Rows come in the order of the ids given. An id that the state does not have makes goodsRow
  // throw, and with it the whole page fails, so goods named here must stay in the state.
  const rows = (...ids: number[]) => ids.map((id) => goodsRow(call, id))
  // The login button loses only its open_type once there is a visitor; its name, icon and url stay
  // in the record. The first two pages of the icon grid fill the 5 by 2 places with ten entries,
  // the third has seven. In the rubik, the cells start at 24 and end at 742, which without the
  // spacing of 16 is 726, so 24 remain of 750 on the right as well. The sale block stands at index
  // 8 and is therefore filed as miaosha_8 in the countdown table.
  return diyPage('拾光生活', [
    {
      type: 'shop_info',
      param: {
        bg_color: '#d42d17',
        font_color: '#ffffff',
        btn_1_open_type: call.visitor ? '' : 'navigate',
        btn_1_url: '/account/login',
        btn_1_icon: '/pictures/icons/user-round.svg?color=fff',
        btn_1_name: '登录',
      },
    },
    {
      type: 'search',
      param: {
        backgroundColorW: '#d42d17',
        backgroundColor: '#ffffff',
        radius: 18,
        placeholder: '搜索商品',
      },
    },
    {
      type: 'banner',
      param: {
        bg_color: '#d42d17',
        height: 300,
        list: [
          slide('夏日鲜果节|清晨采摘 次日到家', 'peach+grapes', 'peach', goods(3)),
          slide('山野茶舍|明前龙井 限量开售', 'teapot', 'mint', goods(18)),
          slide('声色生活周|降噪耳机立减400元', 'headphone', 'sky', goods(34)),
        ],
      },
    },
    {
      type: 'nav',
      param: {
        row_num: 5,
        col: 2,
        is_slide: 1,
        nav_list: [
          navItems([
            ['时令鲜果', 'red-apple', '/goods/list?cat_id=1', 'rose'],
            ['茶饮咖啡', 'teapot', '/goods/list?cat_id=10', 'mint'],
            ['烘焙零食', 'croissant', '/goods/list?cat_id=21', 'lemon'],
            ['家居生活', 'potted-plant', '/goods/list?cat_id=34', 'sand'],
            ['全部分类', 'shopping-bags', '/goods/cat', 'peach'],
            ['领券中心', 'ticket', page(4), 'rose'],
            ['附近门店', 'convenience-store', '/stores/shops', 'sky'],
            ['收货地址', 'house-with-garden', '/stores/addresses', 'mint'],
            ['我的订单', 'package', '/order/list', 'lemon'],
            ['会员日', 'party-popper', page(5), 'lilac'],
          ]),
          navItems([
            ['预约服务', 'tear-off-calendar', '/book/list', 'mint'],
            ['预约订单', 'bellhop-bell', '/book/orders', 'lemon'],
            ['众筹项目', 'light-bulb', '/crowdfund/list', 'peach'],
            ['众筹订单', 'rocket', '/crowdfund/orders', 'sky'],
            ['限时秒杀', 'alarm-clock', '/miaosha/slots', 'rose'],
            ['拼团特惠', 'handshake', '/pt/home', 'sand'],
            ['好友砍价', 'kitchen-knife', '/bargain/list', 'lilac'],
            ['积分商城', 'coin', '/points/mall', 'lemon'],
            ['每日签到', 'sun', '/points/sign-in', 'mint'],
            ['抽奖', 'wrapped-gift', '/points/lottery', 'rose'],
          ]),
          navItems([
            ['登录注册', 'key', '/account/login', 'lemon'],
            ['切换商城', 'department-store', '/stores/switch', 'lilac'],
            ['我的评价', 'star', '/order/evaluate', 'lemon'],
            ['返券订单', 'admission-tickets', '/order/rebate?status=0', 'rose'],
            ['店铺订单', 'receipt', '/order/store', 'mint'],
            ['附近商家', 'round-pushpin', '/merchant/nearby', 'peach'],
            ['全部商家', 'department-store', '/merchant/list', 'sky'],
          ]),
        ],
      },
    },
    {
      type: 'notice',
      param: {
        title: '公告',
        content: '全场满99元包邮，生鲜当日达。每天上午十点，鲜果准时开抢，先到先得。',
        color: '#985a00',
        bg_color: '#fff8ea',
      },
    },
    { type: 'coupon', param: { coupon_list: offeredCoupons(call), ...tickets } },
    { type: 'miaosha_slot', param: { show_num: 6 } },
    {
      type: 'rubik',
      param: {
        style: 1,
        new_minHeight: 380,
        space: 16,
        fill: 1,
        list: [
          {
            left: 24,
            new_top: 20,
            width: 355,
            height: 360,
            url: goods(11),
            pic_url: pic('strawberry', { w: 340, h: 340, ground: 'rose' }),
          },
          {
            left: 379,
            new_top: 20,
            width: 363,
            height: 180,
            url: goods(21),
            pic_url: pic('hot-beverage', { w: 700, h: 328, ground: 'sand', text: '手冲时光' }),
          },
          {
            left: 379,
            new_top: 200,
            width: 363,
            height: 180,
            url: goods(45),
            pic_url: pic('tent', { w: 700, h: 328, ground: 'mint', text: '一起露营' }),
          },
        ],
      },
    },
    goodsBlock('miaosha', {
      list_style: 1,
      count_down: 1,
      list: [
        {
          name: '今日秒杀',
          goods_list: [10, 26, 31].map((id) => saleRow(call, id)),
        },
      ],
    }),
    goodsBlock('goods', {
      is_cat: 1,
      cat_style: 1,
      old_price: 1,
      buy_list: 2,
      buy_content: '加购',
      list: [
        { name: '猜你喜欢', goods_list: rows(3, 28, 21, 6, 24, 38) },
        { name: '尝个鲜', goods_list: rows(1, 4, 11, 12, 13, 50) },
        { name: '好好生活', goods_list: rows(39, 40, 42, 48, 49, 41) },
        { name: '穿得舒服', goods_list: rows(28, 29, 30, 31, 32, 33) },
        { name: '玩点新的', goods_list: rows(34, 36, 37, 45, 46, 47) },
      ],
    }),
    { type: 'mch', param: { is_goods: 0, list: goodShops(call) } },
    // For whoever builds a mall.
    { type: 'link', param: { url: '', title: '商城装修示例', left: 24, backgroundColor: 'transparent' } },
    {
      type: 'nav',
      param: {
        row_num: 3,
        nav_list: [
          navItems([
            ['积木乐园', 'puzzle-piece', page(2), 'sky'],
            ['怀旧首页', 'framed-picture', page(3), 'sand'],
            ['分类样式', 'artist-palette', `${call.origin}/tools/cat-layouts`, 'lemon'],
          ]),
        ],
      },
    },
    { type: 'page_bg', param: { bg_color: '#f5f5f6' } },
  ])
}

/** A greengrocer. */
function greengrocer(call: Call): PageRecord {
  // The same helper as in the general shop, bound to this call. Both shops draw on one stock of
  // goods, so a changed price shows in either.
  const rows = (...ids: number[]) => ids.map((id) => goodsRow(call, id))
  // Three columns without a buy button, in place of the two columns and the button that goodsBlock
  // would give. The fruit further down does not take this look: it is a list and keeps the default
  // buy of 1, with a button text of its own.
  const look = { list_style: 3, buy: 0 }
  // The green is written out in the head, the search, the banner and the link, and has to be
  // changed in all four to keep them alike. No block here counts down, so the countdown table
  // comes out empty.
  return diyPage('青禾生鲜', [
    { type: 'shop_info', param: { bg_color: '#21a365', font_color: '#ffffff' } },
    {
      type: 'search',
      param: {
        backgroundColorW: '#21a365',
        backgroundColor: '#ffffff',
        radius: 18,
        placeholder: '今天想吃什么',
      },
    },
    {
      type: 'banner',
      param: {
        bg_color: '#21a365',
        height: 280,
        list: [
          slide('今日新鲜到店|早上采的 晚上就吃上', 'leafy-green+carrot', 'mint', '/goods/cat'),
          slide('海鲜码头|凌晨到港 活鲜直送', 'lobster', 'sky', goods(50)),
        ],
      },
    },
    goodsBlock('goods', { ...look, list: [{ name: '时蔬', goods_list: rows(13, 14, 15, 16, 17, 50) }] }),
    {
      type: 'link',
      param: { url: '/goods/cat', title: '当季水果，一口好甜', color: '#21a365', left: 24, is_arrow: 1 },
    },
    goodsBlock('goods', {
      list_style: 1,
      buy_list: 4,
      buy_content: '加入菜篮',
      list: [{ name: '水果', goods_list: rows(1, 3, 6, 8, 10, 12) }],
    }),
    { type: 'page_bg', param: { bg_color: '#eef7f1' } },
  ])
}

/** An outfitter, whose page has few and large pictures. */
function outfitter(call: Call): PageRecord {
  // A block for one goods, so that the page can stack them one below another. The group still has
  // to be a list, even with a single row in it. What is not named here, such as the price and the
  // name being shown, is left to goodsBlock.
  const large = (id: number): Block =>
    goodsBlock('goods', {
      list_style: 0,
      per: 1,
      old_price: 1,
      buy_list: 5,
      buy_content: '带走它',
      list: [{ name: '', goods_list: [goodsRow(call, id)] }],
    })
  // The banner is higher than in the other shops, so slide is given 430 for the drawing instead of
  // its usual 320. The first three icons lead to goods 45, 47 and 33, which are also the large
  // ones below; when one is exchanged, both places need the change.
  return diyPage('山野集', [
    { type: 'shop_info', param: { bg_color: '#f6f0e6', font_color: '#5b3a1e' } },
    {
      type: 'banner',
      param: {
        height: 420,
        bg_color: '#f6f0e6',
        list: [slide('周末进山|装备租售 一站备齐', 'mountain+tent', 'sand', goods(45), 430)],
      },
    },
    {
      type: 'nav',
      param: {
        row_num: 4,
        nav_list: [
          navItems([
            ['露营', 'tent', goods(45), 'mint'],
            ['骑行', 'bicycle', goods(47), 'sky'],
            ['背包', 'backpack', goods(33), 'sand'],
            ['换家店', 'compass', '/stores/switch', 'lemon'],
          ]),
        ],
      },
    },
    large(45),
    large(47),
    large(33),
    { type: 'page_bg', param: { bg_color: '#f1ece2' } },
  ])
}

/**
 * The keys are store ids. The values are functions and not finished pages, because rows, coupons
 * and the login button depend on the call. A further shop needs its entry here.
 */
const homes: Record<number, (call: Call) => PageRecord> = { 1: general, 2: greengrocer, 3: outfitter }
/**
 * The exclamation mark satisfies the type checker but tests nothing at run time: a store_id other
 * than 1, 2 or 3 finds no function, and the call throws. Whoever sets the store_id has to keep to
 * the ids above.
 */
export const home = (call: Call) => homes[call.store_id]!(call)
