import { get, getLists, post, type Listed, type Numeric } from '../entry'
import type { PageRecord } from '../records/page'
import type { ShareSetting, ShareWording } from '../share/distribution'
import { account } from './account'
import { districts } from './districts'
import { goods } from './goods'
import { login } from './login'
import { media } from './media'
import { stores } from './stores'

export interface Picture {
  url: string
}
/** The mall's settings; they choose what many screens show. */
export interface ShopSettings {
  /** What the mall is called. */
  name?: string
  store: {
    id: Numeric
    name: string
    logo: string
    contact_tel: string
    copyright_pic_url: string
    /** What stands at the foot of the member centre, with its link. */
    copyright_text?: string
    copyright_url?: string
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
    /** 1: member levels can be bought. */
    is_buy_level?: Numeric
    /** Where the app is to be had. */
    ios_url?: string
    android_url?: string
    /** What the mall calls its distributors, and pictures for those who want to become one. */
    share_custom_data?: ShareWording
    pic_url_1?: string
    pic_url_2?: string
  }
  /** The walking game; what its currency is called. */
  step?: { currency_name?: string }
  share_setting: ShareSetting
  /** True where the member centre offers customer service. */
  show_customer_service?: Numeric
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
  navs: Listed<NavEntry>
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

export const defaults = {
  ...login,
  ...stores,
  ...goods,
  ...account,
  ...districts,
  ...media,

  store: get<object, ShopSettings>('/default/store'),
  navbar: getLists<object, Navbar>('/default/navbar'),
  /** A page made of blocks; -1 is the mall's home. */
  index: get<{ page_id: Numeric }, PageRecord>('/default/index'),
  cat_list: getLists<object, { list: Listed<Category>; cat_style?: Numeric }>('/default/cat-list'),

  article_detail: get<{ id: Numeric }, { title: string; content: string }>('/default/article-detail'),

  upload_image: post<{ image: File }, { url: string }>('/default/upload-image'),
  video_upload: post<{ video: File }, { url: string }>('/default/video-upload'),
}
