import type { OAuthLoginForm } from '../auth'
import { get, getDone, post, postDone, type Numeric, type PageParams, type Rows } from '../entry'
import type { NearbyMch } from '../mch'
import type { GoodsComment, Shop } from '../records/common'
import type {
  AttrInfo,
  AttrInfoQuery,
  Brand,
  FoundGoods,
  GoodsDetail,
  GoodsFilters,
  GoodsSummary,
  SearchCats,
  SearchChannel,
} from '../records/goods'
import type { PageRecord } from '../records/page'
import type { User } from '../user'

export interface Picture {
  url: string
}
/** The mall's settings; they choose what many screens show. */
export interface ShopSettings {
  store: {
    id: Numeric
    name: string
    logo: string
    contact_tel: string
    copyright_pic_url: string
    /** The ids of the articles that a user agrees to, 0 when the mall has none. */
    option: { client_service_id: Numeric; client_privacy_id: Numeric }
    /** What the mall says above its question for agreement. */
    agreement_text?: string
    /** How people choose where they buy. */
    client_shop_select_module: 'all' | 'shop' | 'city'
    /** 0: the picture blocks of classic pages reach to the edges. */
    cut_thread?: Numeric
    /** Show how much was sold. */
    is_sales: Numeric
    is_comment: Numeric
    is_member_price: Numeric
    /** Show distributors what they earn. */
    is_share_price: Numeric
    /** 1: members need a bound mobile number. */
    is_bind_mobile: Numeric
    /** 1: the community feed is the mall's front page. */
    is_weitao_index: Numeric
    kefu_setting: { is_open: Numeric }
  }
  /** The walking game; what its currency is called. */
  step?: { currency_name?: string }
  share_setting: { level: Numeric }
  /** Icons by group and name. */
  wxapp_img: Record<string, Record<string, Picture>>
}

export interface NavEntry {
  /** A screen path, or a kind word such as "web". */
  url: string
  /** The path it opens in the app. */
  new_url: string
  params?: { web?: string }
  icon: string
  active_icon: string
  color?: string
  active_color?: string
  text: string
}
export interface Navbar {
  navs: NavEntry[]
}

export interface Category {
  id: Numeric
  name: string
  pic_url: string
  /** A picture that bears the category's name. */
  big_pic_url: string
  advert_pic?: string
  advert_url?: string
  list?: Category[]
}

/** Empty texts stand for a position that is not known. */
interface Position {
  longitude: Numeric
  latitude: Numeric
}
/** A mall store, as people choose one. */
export interface StoreRecord {
  id: Numeric
  name: string
}
export interface ShopPage extends Shop {
  pic_list: string[]
  /** HTML. */
  content: string
}

export const defaults = {
  store: get<object, ShopSettings>('/default/store'),
  navbar: get<object, Navbar>('/default/navbar'),
  /** A page made of blocks; -1 is the mall's home. */
  index: get<{ page_id: Numeric }, PageRecord>('/default/index'),
  cat_list: get<object, { list: Category[]; cat_style?: Numeric }>('/default/cat-list'),

  /** On: people may sign in by password and through Apple. */
  current_status: get<object, { status: Numeric }>('/default/current-status'),
  oauth_login: post<OAuthLoginForm, User>('/default/oauth-login'),
  phone_code: postDone<{ content: string }>('/default/phone-code'),
  /** `phone_code` holds the code, or the password while people may sign in by it. */
  phone_login: post<{ phone: string; phone_code: string; os: string; appcid: string }, User>(
    '/default/phone-login',
  ),

  /** The parts of a position's address stand beside `code`, in the order in which they are read. */
  get_location: getDone<Position, null, { province: string; city: string; district: string; street: string }>(
    '/default/get-location',
  ),

  /** The mall store nearest to a position; without one the mall's first. */
  shortest_store: get<Position, { store: StoreRecord }>('/default/shortest-store'),
  store_list: get<Position & { keyword: string }, { list: StoreRecord[] }>('/default/store-list'),
  pickup_list: get<Position & PageParams & { keyword: string }, Rows<Shop>>('/default/pickup-list'),
  shop_list: get<Position & PageParams & { keyword?: string }, { list: Shop[] }>('/default/shop-list'),
  shop_detail: get<{ shop_id: Numeric }, { shop: ShopPage }>('/default/shop-detail'),

  article_detail: get<{ id: Numeric }, { title: string; content: string }>('/default/article-detail'),

  goods_detail: get<{ id: Numeric }, GoodsDetail>('/default/goods-detail'),
  /** Price, stock and picture of a goods' chosen combination. */
  goods_attr_info: get<AttrInfoQuery, AttrInfo>('/default/goods-attr-info'),
  goods_recommend: get<{ goods_id: Numeric }, { list: GoodsSummary[] }>('/default/goods-recommend'),
  /** A picture with the goods and a code that leads to it. */
  goods_poster: get<{ goods_id: Numeric }, { pic_url: string }>('/default/goods-poster'),
  /** Without a page: the newest few. */
  comment_list: get<{ goods_id: Numeric; page?: number }, Rows<GoodsComment>>('/default/comment-list'),

  goods_list: get<GoodsFilters & PageParams, Rows<GoodsSummary>>('/default/goods-list'),
  brand_list: get<object, { list: Brand[] }>('/default/brand-list'),
  search_cats: get<object, SearchCats>('/default/search-cats'),
  search: get<
    PageParams & { defaultCat: Partial<SearchChannel>; keyword: string; latitude: number; longitude: number },
    Rows<FoundGoods | NearbyMch>
  >('/default/search'),

  upload_image: post<{ image: File }, { url: string }>('/default/upload-image'),
  video_upload: post<{ image: File }, { url: string }>('/default/video-upload'),
}
