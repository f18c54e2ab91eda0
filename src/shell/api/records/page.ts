import type { Listed, Numeric } from '../entry'
import type { MenuParam } from '../mch/shop'
import type { AttrCombination, AttrGroup, CouponTemplate, Mch, Shop } from './common'

/**
 * A page that the mall's staff arranged on the server: block by block in `template`, or in the classic layout,
 * where `module_list` gives the order and the page itself the content.
 * Switches and lengths arrive as numbers or texts; a switch is on when it equals 1.
 */
export interface PageRecord extends Partial<ClassicPage> {
  title?: string
  /** "diy" for a page made of blocks. */
  status?: string
  template?: Block[]
  /** What counts down, by type word, "_" and position in `template`. */
  time_all?: Record<string, TimedBlock>
  act_modal_list?: unknown[]
  /** Kept by the app: when the count-downs of the record were last right, in seconds since 1970. */
  counted_at?: number
}

export type BlockType = keyof BlockParams
/** A block of one type, or of any. */
export type Block<Type extends BlockType = BlockType> = {
  [Each in Type]: { type: Each; param: BlockParams[Each] }
}[Type]

/** The settings and the content of each block. */
export interface BlockParams extends Record<GoodsKind, GoodsParam> {
  search: {
    /** Of the bar, and of the field in it. */
    backgroundColorW?: string
    backgroundColor?: string
    textPosition?: string
    radius?: Numeric
    color?: string
    placeholder?: string
  }
  nav: {
    /** The items, page by page. */
    nav_list: NavItem[][]
    bg_color?: string
    /** On: the grid slides sideways. */
    is_slide?: Numeric
    /** Above 1: the items of a page wrap. */
    col?: Numeric
    /** How many items stand side by side. */
    row_num?: Numeric
  }
  banner: {
    bg_color?: string
    /** The text "2" lets the neighbours peek in. */
    style?: Numeric
    /** In half pixels. */
    height?: Numeric
    /** 0: the whole picture; otherwise it fills the slide. */
    fill?: Numeric
    list: BannerSlide[]
  }
  notice: { content?: string; icon?: string; title?: string; color?: string; bg_color?: string }
  coupon: { coupon_list: CouponTemplate[]; bg?: string; bg_1?: string; color?: string }
  topic: {
    /** 0: rotating headlines from `topic_list`; 1: the topics of `list`. */
    style: Numeric
    /** Headlines per slide, and the logo for one and for two of them. */
    count?: Numeric
    logo_1?: string
    logo_2?: string
    icon?: string
    topic_list?: { id: Numeric; title: string }[][]
    /** Tabs over the topics. */
    is_cat?: Numeric
    cat_index?: Numeric
    list?: { cat_name: string; list: TopicRow[] }[]
  }
  link: {
    url: string
    title: string
    color?: string
    backgroundColor?: string
    /** Where the title and the icon begin, in half pixels. */
    left?: Numeric
    is_icon?: Numeric
    icon?: string
    icon_left?: Numeric
    is_arrow?: Numeric
  }
  rubik: {
    /** 0: the first picture alone. */
    style?: Numeric
    /** Lengths are units of a page that is 750 wide. */
    list: (LinkedPicture & { width?: Numeric; height?: Numeric; left?: Numeric; new_top?: Numeric })[]
    new_minHeight?: Numeric
    space?: Numeric
    /** 0: whole pictures; otherwise they fill their cells. */
    fill?: Numeric
  }
  video: { url: string; pic_url?: string }
  line: { height?: Numeric; bg_color?: string }
  /** Group-buy goods in one row. */
  pintuan_row: { list: { goods_list: GroupRow[] }[] }
  shop: {
    list: Shop[]
    /** What is shown of each shop. */
    name?: Numeric
    score?: Numeric
    mobile?: Numeric
  }
  mch: { list: MchRow[]; is_goods?: Numeric }
  time: {
    url?: string
    pic_url?: string
    /** Closes the block. */
    foot_pic_url?: string
    /** Seconds until the campaign begins and ends. */
    start_time?: number
    end_time?: number
  }
  modal: {
    is_show?: Numeric
    /** The text "1": the advertisement comes back with the next page that has one. */
    is_repeat?: Numeric
    list: LinkedPicture[]
  }
  shop_info: {
    bg_color?: string
    font_color?: string
    /** On the home page the logo can take the bar's place. */
    is_show_logo?: Numeric
    logo?: string
  } & { [Key in `btn_${1 | 2}_${'open_type' | 'url' | 'icon' | 'name'}`]?: string }
  plate: { list: LinkedPicture[]; bg_color?: string; padding?: Numeric }
  super_brand: { list: { name: string; goods_list: (PicturedGoods & { tag?: string })[] }[] }
  nearby_mch: {
    /** How many merchants, and goods of each. */
    show_num?: Numeric
    goods_num?: Numeric
  }
  fast_nav: { bg_color?: string; list: { name: string; open_type: string; url: string }[] }
  miaosha_slot: { show_num?: Numeric }
  index_recommend: {
    [
      Key in `${'left' | 'right'}_${1 | 2 | 3}_${
        'name' | 'icon' | 'title' | `img_${1 | 2}${'' | '_url' | '_open_type' | '_icon'}`}`
    ]?: string
  }
  recommend_goods: { list: { name: string; title: string; goods_list: RecommendedGoods[] }[] }
  /** The menu of a merchant's shop, which draws it. */
  waimai: MenuParam
  /** Not drawn: the colour behind the page. */
  page_bg: { bg_color: string }
}

export interface LinkedPicture {
  pic_url: string
  url: string
}
export interface NavItem extends LinkedPicture {
  name: string
  /** Only "navigate" leads to a screen of the app. */
  open_type: string
}
export interface BannerSlide {
  pic_url: string
  open_type?: string
  page_url: string
}
export interface TopicRow {
  id: Numeric
  title: string
  cover_pic: string
  read_count: Numeric
  /** 1: a wide picture under the title; 0: a small one beside it. */
  layout: Numeric
}

export interface PicturedGoods {
  id: Numeric
  pic_url: string
  price: Numeric
  original_price?: Numeric
}
interface GroupRow {
  id: Numeric
  cover_pic: string
  name: string
  price: Numeric
  price_content?: string
  original_price?: Numeric
  /** Pieces left. */
  residue?: Numeric
}
export interface MchRow {
  id: Numeric
  name: string
  pic_url: string
  header_bg?: string
  /** 2: the goods were chosen by hand. */
  goods_style?: Numeric
  /** Below 2: the goods are shown only when `goods_num` counts some. */
  goods_type?: Numeric
  goods_num?: Numeric
  goods_list?: PicturedGoods[]
}
interface RecommendedGoods extends PicturedGoods {
  name: string
  introduce?: string
  is_negotiable?: Numeric
  goods_member_price?: Numeric
}

export type GoodsKind = 'goods' | 'miaosha' | 'bargain' | 'pintuan' | 'book' | 'integral' | 'lottery'

/** The goods block of every kind. */
export interface GoodsParam {
  /** The categories. */
  list: { name: string; goods_list: GoodsRow[] }[]
  /** Tabs over the goods; for ordinary goods the categories can stand at the left instead. */
  is_cat?: Numeric
  is_cat_left?: Numeric
  /** The chosen tab: 0 underlined, 1 on a pill. */
  cat_style?: Numeric
  /** 0 one large card, 1 rows, 2 two and 3 three cards side by side, 4 one line that scrolls sideways. */
  list_style?: Numeric
  /** 0 plain, 1 framed, 2 plain and centred, 3 framed and centred. */
  style?: Numeric
  /** 0: whole pictures; 1: they fill their frames. */
  fill?: Numeric
  /** Large cards: 0 square pictures, 1 a third lower. */
  per?: Numeric
  /** What is shown: a badge, names, prices, old prices, count-downs, buy buttons. */
  mark?: Numeric
  mark_url?: string
  name?: Numeric
  price?: Numeric
  old_price?: Numeric
  count_down?: Numeric
  buy?: Numeric
  /** 0 and 1: the picture `buy_content`; 2 filled pill, 3 outlined, 4 outlined pill, 5 filled. */
  buy_list?: Numeric
  buy_content?: string
  /** The button's text where `buy_content` is empty. */
  buy_text?: string
}
export interface GoodsRow {
  id: Numeric
  name: string
  pic_url: string
  price: Numeric
  original_price?: Numeric
  /** 0: the price is fixed. */
  is_negotiable?: Numeric
  price_content?: string
  original_price_content?: string
  integral_content?: string

  /** Campaign goods: seconds until their next change, and until the end while the sale has not begun. */
  time?: number
  time_end?: number
  /** 1 once the sale has begun or ended. */
  is_start?: Numeric
  /** Stands before the count-down. */
  time_content?: string

  /** What the quick dialog needs of ordinary goods. */
  mch?: Mch | null
  use_attr?: Numeric
  attr_group_list?: AttrGroup[]
  /** The combination table, as a list or as its JSON text. */
  attr?: AttrCombination[] | string
  /** Set: bought at once, not through the cart. */
  verify_card_id?: Numeric
}

/** A block's entry in `time_all`: the block itself, with the times that the page counts down. */
export type TimedBlock = Block<'time' | 'miaosha' | 'bargain' | 'lottery'>

/** An element of the classic layout; a name that is none of these draws the picture blocks of its `block_id`. */
export interface ClassicElement {
  name: string
  block_id?: Numeric
  /** For "single_cat". */
  cat_id?: Numeric
  /** For "video": the name of the video. */
  video_name?: string
}
interface ClassicPage {
  module_list: ClassicElement[]
  /** The look of some elements. */
  update_list: {
    notice?: { color?: string; bg_color?: string; icon?: string; name?: string }
    topic?: { count?: Numeric; logo_1?: string; logo_2?: string; heated?: string }
    coupon?: { bg?: string; bg_1?: string }
    video?: Listed<{ name: string; url: string; pic_url: string }>
  }
  notice: string
  banner_list: BannerSlide[]
  nav_icon_list: NavItem[]
  topic_list: { title: string }[][]
  coupon_list: CouponTemplate[]
  miaosha: {
    /** Set: the next sale has not begun, nothing counts down. */
    ms_next?: Numeric | boolean
    /** Seconds. */
    rest_time: number
    goods_list?: { id: Numeric; pic_url: string; name: string; price: Numeric; sales: Numeric }[]
  }
  pintuan: { goods_list: { id: Numeric; pic: string; name: string; price: Numeric; sales: Numeric }[] }
  yuyue: Listed<{ id: Numeric; cover_pic: string; name: string; price: Numeric }>
  cat_list: ClassicCategory[]
  cat_goods_cols: Numeric
  block_list: PictureBlock[]
}
interface ClassicCategory {
  id: Numeric
  name: string
  pic_url?: string
  goods_list: {
    id: Numeric
    name: string
    pic_url: string
    price: Numeric
    sales: Numeric
    is_negotiable?: Numeric
  }[]
}
export interface PictureBlock {
  id: Numeric
  style: Numeric
  data: { pic_list: LinkedPicture[] }
}
