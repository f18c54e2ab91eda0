import { defineStore } from 'pinia'
import type { Category, Navbar, ShopSettings } from './api/default'
import type { Region } from './api/default/districts'
import type { Numeric } from './api/entry'
import type { MchListRow } from './api/mch/shop'
import type { MenuLine } from './api/quick'
import type { UserCoupon } from './api/records/checkout'
import type { Address, GeoPoint, Shop } from './api/records/common'
import type { SearchCats } from './api/records/goods'
import type { PageRecord } from './api/records/page'
import type { ShareWording } from './api/share/distribution'
import type { User } from './api/user'
import { forgetLogin, keptLogin } from './member/keptLogin'
import { seconds } from './texts/countdown'
import { sameId } from './utils'

export interface ChatMessage {
  id: Numeric
  type: string
  content: string
  identity: string
  sex: Numeric
  time: Numeric
  /** Counted by customer service, which may send a message twice. */
  no?: Numeric
}
interface ChatUser {
  id: Numeric
  name: string
  avatar: string
  sex?: Numeric
}
/** What members have said to a mall store's customer service, and heard, by their id. */
const noChats = () => ({ chats: {} as Record<string, ChatUser & { message: ChatMessage[] }> })

/**
 * The home page as last loaded, and other pages by their id. They hold the very records that are shown, so that
 * count-downs, received coupons and chosen values are right wherever a page is shown again.
 */
const pagesSeen = () => ({
  indexData: null as PageRecord | null,
  pages: {} as Record<string, PageRecord>,
})

/** A list of merchants as it was left: its rows and the next page, the word they were found by, and the place in it. */
interface MchShopList {
  page: number
  list: MchListRow[]
  cat_list: { id: Numeric; name: string }[]
  keyword: string
  top: number
}

/** What belongs to one mall store and goes when another one is chosen. */
const ofStore = () => ({
  ...pagesSeen(),
  ...noChats(),
  catList: [] as Category[],
  searchCats: {} as SearchCats | Record<string, never>,
  /** The chosen pick-up shop. */
  shop_info: null as Shop | null,
  /** The quick-buy cart, kept while its screen is not shown. */
  quickCart: null as { carGoods: MenuLine[] } | null,
  /** By category, 0 for all merchants. */
  mch_shop_list_cache: {} as Record<string, MchShopList>,
  catStyle: 1,
  catStyle4Current: 0,
  /** What it calls everything about distribution. */
  custom: {} as ShareWording,
})

/** What belongs to one member. */
const ofMember = () => ({
  ...pagesSeen(),
  ...noChats(),
  /** The address chosen for the next order, `{}` when none. */
  address: {} as Address | Record<string, never>,
  pay_type: -1,
  /** The member's own coupons, as the mall told them last. */
  couponList: [] as UserCoupon[],
})

/** Screens read the settings without asking what a mall has left out. */
const completeSettings = ({ store, share_setting, wxapp_img, ...more }: ShopSettings): ShopSettings => ({
  ...more,
  share_setting: { ...share_setting, level: share_setting?.level ?? 0 },
  wxapp_img: wxapp_img ?? {},
  store: {
    ...store,
    option: store?.option ?? { client_service_id: 0, client_privacy_id: 0 },
    kefu_setting: store?.kefu_setting ?? { is_open: 0 },
  },
})

/** What a visitor takes along when they sign in, and what another member doesn't find. */
const ofVisitor = () => ({
  historyList: [] as string[],
  /** The quick-buy cart, kept while its screen is not shown. */
  quickCart: null as { carGoods: MenuLine[] } | null,
})

/** The state that screens share; it changes only through the actions below. */
export const useStore = defineStore('mall', {
  state: () => ({
    baseData: completeSettings({ store: {} } as ShopSettings),
    navbar: { navs: [] } as Navbar,
    user: null as User | null,
    /** Whose screens are kept. An expired login leaves them to whom they belong, a visitor's to whoever signs in. */
    owner: undefined as Numeric | undefined,
    store_id: (localStorage.getItem('store_id') || 1) as Numeric,
    store_history: [] as { id: Numeric; name: string }[],
    /** The height in px of the phone's status bar, which pages run under. */
    status_height: 0,
    verified_mobile: null as string | null,
    weitaoIndex: { is_first: 1, region: '' },
    kefuBack: '',
    /** The pop-up advertisement of a page has been closed. */
    showModal: false,
    agreed: false,
    pageColor: '#f0f0f0',
    /** The name of the video that plays on a classic page, -1 when none does. */
    playing: -1 as Numeric,
    user_location: null as GeoPoint | null,
    /** Provinces, cities and districts, once a form has asked for them. */
    districts: null as Region[] | null,
    ...ofStore(),
    ...ofMember(),
    ...ofVisitor(),
  }),

  actions: {
    login(user: User) {
      const owner = user.id || undefined
      if (owner !== this.owner && !sameId(owner, this.owner))
        Object.assign(this, ofMember(), this.owner && ofVisitor(), { owner })
      this.user = user
      localStorage.setItem('user', JSON.stringify({ access_token: user.access_token, id: user.id }))
      // The shop whose orders this user hands out, where there is one.
      const { clerk_shop_id: shop_id } = user
      if (Number(shop_id)) localStorage.setItem('clerk', JSON.stringify({ shop_id }))
      else localStorage.removeItem('clerk')
    },
    logout() {
      this.user = null
      forgetLogin()
      Object.assign(this, ofMember(), ofVisitor(), { owner: undefined, verified_mobile: null })
    },
    /**
     * The mall no longer knows the login. Who signs in again finds everything as it was; who has signed in on another tab
     * stays so.
     */
    expireLogin(access_token?: string) {
      const expired = access_token ?? this.user?.access_token
      this.user = null
      if (keptLogin()?.access_token === expired) forgetLogin()
    },
    /** Serves a mall store for this visit; the chosen one is another matter. */
    visitStore(id: Numeric) {
      this.store_id = id
    },
    setStoreId(id: Numeric) {
      this.store_id = id
      localStorage.setItem('store_id', String(id))
    },
    /** After another mall store was chosen: nothing of the old one stays. */
    resetStoreData() {
      Object.assign(this, ofStore(), { quickCart: null })
    },
    setStoreHistory(stores: { id: Numeric; name: string }[]) {
      this.store_history = stores.slice(0, 2)
    },

    setStatusHeight(height: number) {
      this.status_height = height
      localStorage.setItem('status_height', String(height))
    },
    setConfig(settings: ShopSettings) {
      this.baseData = completeSettings(settings)
    },
    setNavbar(navbar: Navbar) {
      this.navbar = navbar
    },
    setCatList(list: Category[]) {
      this.catList = list
    },
    setIndexData(page: PageRecord) {
      page.counted_at ??= seconds()
      this.indexData = page
    },
    setPage(page_id: Numeric, page: PageRecord) {
      page.counted_at ??= seconds()
      this.pages[page_id] = page
    },
    /** Pages are asked for anew where they are shown next. */
    clearPages() {
      Object.assign(this, pagesSeen())
    },
    setCouponList(list: UserCoupon[]) {
      this.couponList = list
    },
    setPageColor(color: string) {
      this.pageColor = color
    },
    setPlaying(name: Numeric) {
      this.playing = name
    },
    setShowModal(closed: boolean) {
      this.showModal = closed
    },
    agree() {
      this.agreed = true
    },

    /** A keyword goes to the top, once; an empty list forgets them all. */
    setHistoryList(keyword: string | []) {
      this.historyList = Array.isArray(keyword)
        ? []
        : [keyword, ...this.historyList.filter((earlier) => earlier !== keyword)]
    },
    setSearchCats(cats: SearchCats) {
      this.searchCats = cats
    },
    setQuickCart(cart: { carGoods: MenuLine[] } | null) {
      this.quickCart = cart
    },
    setCategoryLayout(style: number) {
      this.catStyle = style
    },
    setCatStyle4Current(index: number) {
      this.catStyle4Current = index
    },

    setAddress(address: Address | Record<string, never>) {
      this.address = address
    },
    setMchShopListCache({ cat_id, ...list }: MchShopList & { cat_id: Numeric }) {
      this.mch_shop_list_cache[cat_id] = list
    },
    setUserLocation(place: GeoPoint) {
      this.user_location = place
    },
    setDistricts(districts: Region[]) {
      this.districts = districts
    },
    setShopInfo(shop: Shop | null) {
      this.shop_info = shop
    },
    setVerifiedMobile(mobile: string | null) {
      this.verified_mobile = mobile
    },
    setPayType(payment: number) {
      this.pay_type = payment
    },

    /** 1 until the feed has been shown, then 2. */
    setWeitaoIndexFirst(is_first: 1 | 2) {
      this.weitaoIndex.is_first = is_first
    },
    setWeitaoIndexRegion({ name }: { name: string }) {
      this.weitaoIndex.region = name
    },
    setKefuBack(path: string) {
      this.kefuBack = path
    },
    setCustom(texts: ShareWording) {
      this.custom = texts
    },
    /** Customer service knows who talks to it. */
    addUser(user: ChatUser) {
      this.chats[user.id] = { message: [], ...this.chats[user.id], ...user }
    },
    addMessage(message: ChatMessage) {
      const said = this.chats[message.id]?.message
      if (message.no === undefined || !said?.some(({ no }) => no === message.no)) said?.push(message)
    },
  },
})
