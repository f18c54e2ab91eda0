import type { LocationQueryRaw, RouteRecordInfo } from 'vue-router'

/**
 * Every screen by its name, with the older paths that menus, page blocks, share links and articles still use. A feature
 * brings the screen itself in its `routes.ts`; until then the name opens the page for a missing address.
 */
export const screenNames = {
  Home: ['/pages/index/index'],
  DiyPage: [],
  ArticleDetail: [],
  WebFrame: [],

  GoodsDetail: ['/pages/goods/goods'],
  List: [],
  Search: [],
  Cat: [],
  QuickBuy: [],

  CartTab: [],
  OnlineCart: [],
  OfflineCart: [],
  OrderSubmit: [],
  OfflineOrderSubmit: [],
  NewOrderSubmit: [],
  ScanCodePay: [],

  Order: [],
  StoreOrder: [],
  fyorder: [],
  OrderEvaluate: [],
  OrderDetail: [],
  PtOrderDetail: [],
  MsOrderDetail: [],
  OrderRefund: [],
  OrderRefundDetail: [],
  OrderComment: [],
  ExpressDetail: [],

  AuthLogin: [],
  PhoneLogin: [],
  WechatWelcome: [],
  AuthReg: [],
  SetPassword: [],
  BindPhone: [],
  WechatLanding: [],

  AddressList: [],
  AddressEdit: [],
  SelectAddress: [],
  SelectStore: [],
  SelectShop: [],
  ShopList: [],
  ShopDetail: [],

  // The member centre.
  User: [],
  Member: [],
  ScratchRule: [],
  CampaignRule: [],
  TextPage: [],
  AppDownload: [],
  QrcodePoster: [],
  Recharge: [],
  RechargeRecord: [],
  RechargeRecordDetail: [],
  AccountBalance: [],
  AccountLog: [],
  AccountMonthSummary: [],
  PendingRebateLog: [],
  RebateLog: [],
  Favorite: [],
  BrowseHistory: [],
  UserCardList: [],
  UserCardDetail: [],
  UserCardConfirm: [],
  SvCard: [],
  Verify: [],
  VerifyUsed: [],
  VerifyCode: [],
  VerifyLog: [],

  // Couriers, clerks and distributors.
  TaskHall: [],
  DeliveryOrder: [],
  DeliveryList: [],
  DeliveryInfoLog: ['/delivery/delivery_info_log/delivery_info_log'],
  IntegralOrderDetail: [],
  ClerkOrderList: [],
  AddShare: [],
  ShareCenter: [],
  ShareMoney: [],
  ShareTeam: [],
  ShareOrder: [],
  SubsidyAccount: [],
  Cash: [],
  SubsidyCash: [],
  ShopCash: [],
  MchCash: [],
  CashDetail: [],
  SubsidyCashDetail: [],

  // Merchants' shops.
  MchShop: ['/mch/shop/shop'],
  MchShopCat: [],
  shopRegion: [],
  MchShopList: [],
  MchShopSummary: [],

  // Group buying, flash sales and bargains.
  PtIndex: [],
  PtSearch: [],
  PtDetail: ['/pages/pt/details/details'],
  PtComment: [],
  PtGroupDetail: ['/pages/pt/group/details'],
  PtOrderSubmit: [],
  PtOrder: [],
  MiaoSha: [],
  MiaoShaDetails: ['/pages/miaosha/details/details'],
  MsOrderSubmit: [],
  MsOrder: [],
  BargainList: [],
  BargainGoods: ['/bargain/goods/goods'],
  BargainActivity: [],
  BargainOrderList: [],
  BargainRule: [],

  // Points, coupons and games.
  IntegralIndex: [],
  ExchangeGoodsDetail: [],
  IntegralOrderSubmit: [],
  IntegralOrderList: [],
  IntegralDetail: [],
  IntegralExplain: [],
  ExchangeLog: [],
  CouponList: [],
  CouponDetail: [],
  CouponExchange: [],
  UserCouponList: [],
  SignInCalendar: [],
  LotteryIndex: ['/lottery/index/index'],
  LotteryGoods: [],
  LotteryDetail: [],
  LuckyCode: [],
  LotteryPrizeList: ['/lottery/prize/prize'],
  PondGame: [],
  PondRule: [],
  PondPrizeList: [],
  ScratchGame: [],
  ScratchPrizeList: [],
  FxhbIndex: [],
  FxhbDetail: [],

  // Bookings and crowdfunding.
  BookList: [],
  BookDetails: ['/pages/book/details/details'],
  BookSubmit: [],
  BookOrder: [],
  BookOrderDetail: [],
  BookComment: [],
  BookWriteOff: [],
  CrowdfundList: [],
  CrowdfundDetail: [],
  CrowdfundOrderSubmit: [],
  CrowdfundOrderList: [],
  CrowdfundExpressDetail: [],

  // Still to come.
  Admin: [],
  Apply: [],
  Kefu: [],
  LiveCashDetail: ['/lives/admin/cash-detail/cash-detail'],
  LiveContent: ['/lives/live/live-content'],
  LiveGoods: ['/lives/admin/goods-list/goods-list'],
  LiveShares: ['/lives/admin/share-list/share-list'],
  MchCashLog: [],
  ShopApply: [],
  Topic: [],
  TopicList: [],
  VgoodsEdit: ['/vgoods/edit/index'],
  Weitao: ['/weitao/index/index'],
  WeitaoDetails: ['/weitao/details/details'],
  WeitaoFans: ['/weitao/fans/fans'],
  WeitaoPraise: ['/weitao/praise/praise'],
  WeitaoSearchList: ['/weitao/search_list/search_list'],
  WeitaoTopic: ['/weitao/topic/topic'],
  WeitaoUser: ['/weitao/my_conter/my_conter'],
} satisfies Record<string, string[]>

export type ScreenName = keyof typeof screenNames

/** Where a link leads, for props and rules that hand one on. */
export type Place = string | { [Name in ScreenName]: { name: Name; query?: LocationQueryRaw } }[ScreenName]
/** The screen that a record names; the compiler wants to see each name by itself. */
export const screenLink = (name: ScreenName, query?: LocationQueryRaw) => ({ name, query }) as Place

type Names = { [Name in ScreenName | 'Missing']: RouteRecordInfo<Name, string> }
declare module 'vue-router' {
  // A link to a screen that doesn't exist is refused by the compiler.
  interface TypesConfig {
    RouteNamedMap: Names
  }
}
