/*
 * Holds the app's screens in one table and uses it twice. At compile time its keys become the
 * route names that vue-router's types accept; at run time `addRoutes` walks the same object and
 * registers a route for each entry, so a new line in the table covers both. No screen from the
 * table can be reached before `addRoutes` has run. Several names share one component:
 * CashWithdrawal.vue, for instance, serves `Cash`, `SubsidyCash`, `ShopCash`, `MchCash` and
 * `AnchorCashApply`, so a change to such a component reaches all of its routes.
 */
import type { Component } from 'vue'
import type { RouteMeta, RouteRecordInfo } from 'vue-router'
import { screenCode } from '@/shell/screens/code'
import { router } from '@/shell/screens/router'

/** The path of a screen, what loads its code, and the older paths that menus, page blocks, share links and articles use. */
type Line = [path: string, load: () => Promise<unknown>, more?: RouteMeta & { alias?: string[] }]
/**
 * Returns its argument untouched and is there for type inference alone. `Name` is inferred from
 * the keys, so entries `Order` and `StoreOrder` give the union 'Order' | 'StoreOrder', while each
 * value is still checked as a Line, and one without a loader does not compile. Annotating the
 * table as Record<string, Line> instead would widen the keys to string, and the route map further
 * down would then let any name through.
 */
const table = <Name extends string>(screens: Record<Name, Line>) => screens

/** Every screen by its name, below the folder of its feature. */
// prettier-ignore
const screens = table({
  // order
  Order: ['/order/list', () => import('./order/Order.vue')],
  StoreOrder: ['/order/store', () => import('./order/StoreOrder.vue')],
  fyorder: ['/order/rebate', () => import('./order/fyorder.vue')],
  OrderEvaluate: ['/order/evaluate', () => import('./order/OrderEvaluate.vue')],
  ExpressDetail: ['/order/express', () => import('./order/ExpressDetail.vue')],
  OrderDetail: ['/order/detail', () => import('./order/detail/OrderDetail.vue')],
  MsOrderDetail: ['/order/ms-detail', () => import('./order/detail/MsOrderDetail.vue')],
  PtOrderDetail: ['/order/pt-detail', () => import('./order/detail/PtOrderDetail.vue')],
  OrderRefund: ['/order/refund', () => import('./order/after-sale/OrderRefund.vue')],
  OrderRefundDetail: ['/order/refund-detail', () => import('./order/after-sale/OrderRefundDetail.vue')],
  OrderComment: ['/order/comment', () => import('./order/after-sale/OrderComment.vue')],

  // goods
  GoodsDetail: ['/goods/detail', () => import('./goods/GoodsDetail.vue'), { alias: ['/pages/goods/goods'] }],
  List: ['/goods/list', () => import('./goods/List.vue')],
  Search: ['/goods/search', () => import('./goods/search/Search.vue')],
  Cat: ['/goods/cat', () => import('./goods/cat/Cat.vue'), { menu: true }],
  QuickBuy: ['/goods/quick-buy', () => import('./goods/quick/QuickBuy.vue'), { menu: true }],

  // checkout
  CartTab: ['/checkout/cart', () => import('./checkout/CartTab.vue'), { menu: true }],
  OnlineCart: ['/checkout/online-cart', () => import('./checkout/OnlineCart.vue')],
  OfflineCart: ['/checkout/offline-cart', () => import('./checkout/OfflineCart.vue')],
  OrderSubmit: ['/checkout/submit', () => import('./checkout/OrderSubmit.vue')],
  OfflineOrderSubmit: ['/checkout/offline-submit', () => import('./checkout/OfflineOrderSubmit.vue')],
  NewOrderSubmit: ['/checkout/new-submit', () => import('./checkout/NewOrderSubmit.vue')],
  ScanCodePay: ['/checkout/pay-shop', () => import('./checkout/ScanCodePay.vue')],

  // distribution
  AddShare: ['/distribution/apply', () => import('./distribution/AddShare.vue')],
  ShareCenter: ['/distribution/center', () => import('./distribution/ShareCenter.vue')],
  ShareMoney: ['/distribution/money', () => import('./distribution/ShareMoney.vue')],
  ShareTeam: ['/distribution/team', () => import('./distribution/ShareTeam.vue')],
  ShareOrder: ['/distribution/orders', () => import('./distribution/ShareOrder.vue')],
  SubsidyAccount: ['/distribution/subsidy', () => import('./distribution/SubsidyAccount.vue')],
  Cash: ['/distribution/cash', () => import('./distribution/cash/CashWithdrawal.vue')],
  SubsidyCash: ['/distribution/subsidy-cash', () => import('./distribution/cash/CashWithdrawal.vue')],
  ShopCash: ['/distribution/shop-cash', () => import('./distribution/cash/CashWithdrawal.vue')],
  MchCash: ['/distribution/mch-cash', () => import('./distribution/cash/CashWithdrawal.vue')],
  CashDetail: ['/distribution/cash-records', () => import('./distribution/cash/CashRecords.vue')],
  SubsidyCashDetail: ['/distribution/subsidy-records', () => import('./distribution/cash/CashRecords.vue')],

  // account
  UserCardList: ['/account/cards', () => import('./account/cards/UserCardList.vue')],
  UserCardDetail: ['/account/card', () => import('./account/cards/UserCardDetail.vue')],
  UserCardConfirm: ['/account/card-confirm', () => import('./account/cards/UserCardConfirm.vue')],
  SvCard: ['/account/sv-card', () => import('./account/cards/SvCard.vue')],
  Verify: ['/account/verify', () => import('./account/cards/Verify.vue')],
  VerifyUsed: ['/account/verify-used', () => import('./account/cards/VerifyUsed.vue')],
  VerifyCode: ['/account/verify-code', () => import('./account/cards/VerifyCode.vue')],
  VerifyLog: ['/account/verify-log', () => import('./account/cards/VerifyLog.vue')],
  User: ['/account/centre', () => import('./account/centre/User.vue'), { menu: true }],
  Favorite: ['/account/favorites', () => import('./account/favorites/Favorite.vue')],
  BrowseHistory: ['/account/history', () => import('./account/favorites/BrowseHistory.vue')],
  Recharge: ['/account/recharge', () => import('./account/money/Recharge.vue')],
  RechargeRecord: ['/account/records', () => import('./account/money/RechargeRecord.vue')],
  RechargeRecordDetail: ['/account/record', () => import('./account/money/RechargeRecordDetail.vue')],
  AccountBalance: ['/account/balance', () => import('./account/money/AccountBalance.vue')],
  AccountLog: ['/account/log', () => import('./account/money/AccountLog.vue')],
  AccountMonthSummary: ['/account/months', () => import('./account/money/AccountMonthSummary.vue')],
  PendingRebateLog: ['/account/pending-rebates', () => import('./account/money/PendingRebateLog.vue')],
  RebateLog: ['/account/rebates', () => import('./account/money/RebateLog.vue')],
  Member: ['/account/member', () => import('./account/money/level/Member.vue')],
  ScratchRule: ['/account/scratch-rule', () => import('./account/pages/ScratchRule.vue')],
  CampaignRule: ['/account/campaign-rule', () => import('./account/pages/CampaignRule.vue')],
  TextPage: ['/account/about', () => import('./account/pages/TextPage.vue')],
  AppDownload: ['/account/download', () => import('./account/pages/AppDownload.vue')],
  QrcodePoster: ['/account/poster', () => import('./account/pages/QrcodePoster.vue')],
  AuthLogin: ['/account/login', () => import('./account/login/AuthLogin.vue'), { login: true }],
  PhoneLogin: ['/account/phone-login', () => import('./account/login/PhoneLogin.vue'), { login: true }],
  WechatWelcome: ['/account/wechat', () => import('./account/login/WechatWelcome.vue'), { login: true }],
  AuthReg: ['/account/code', () => import('./account/login/AuthReg.vue'), { login: true }],
  SetPassword: ['/account/password', () => import('./account/login/SetPassword.vue'), { login: true }],
  BindPhone: ['/account/phone', () => import('./account/login/BindPhone.vue')],
  WechatLanding: ['/account/wechat-landing', () => import('./account/login/WechatLanding.vue'), { login: true }],
  WebFrame: ['/account/web', () => import('./account/WebFrame.vue')],

  // home
  Home: ['/', () => import('./home/Home.vue'), { menu: true, alias: ['/pages/index/index'] }],
  DiyPage: ['/home/page', () => import('./home/DiyPage.vue')],

  // merchant
  MchShop: ['/mch/shop/shop', () => import('./merchant/shop/MchShop.vue')],
  MchShopCat: ['/merchant/categories', () => import('./merchant/shop/MchShopCat.vue')],
  MchShopSummary: ['/merchant/info', () => import('./merchant/shop/MchShopSummary.vue')],
  shopRegion: ['/merchant/nearby', () => import('./merchant/region/shopRegion.vue')],
  MchShopList: ['/merchant/list', () => import('./merchant/MchShopList.vue')],

  // stores
  AddressList: ['/stores/addresses', () => import('./stores/address/AddressList.vue')],
  SelectAddress: ['/stores/select-address', () => import('./stores/address/SelectAddress.vue')],
  AddressEdit: ['/stores/address', () => import('./stores/address/AddressEdit.vue')],
  SelectStore: ['/stores/switch', () => import('./stores/store/SelectStore.vue')],
  SelectShop: ['/stores/pickup', () => import('./stores/store/SelectShop.vue')],
  ShopList: ['/stores/shops', () => import('./stores/store/ShopList.vue')],
  ShopDetail: ['/stores/shop', () => import('./stores/store/ShopDetail.vue')],

  // work
  IntegralOrderDetail: ['/stores/points-order', () => import('./work/clerk/IntegralOrderDetail.vue')],
  ClerkOrderList: ['/stores/clerk-orders', () => import('./work/clerk/ClerkOrderList.vue')],
  TaskHall: ['/stores/tasks', () => import('./work/courier/TaskHall.vue')],
  DeliveryOrder: ['/stores/delivery', () => import('./work/courier/DeliveryOrder.vue')],
  DeliveryList: ['/stores/deliveries', () => import('./work/courier/DeliveryList.vue')],
  DeliveryInfoLog: ['/delivery/delivery_info_log/delivery_info_log', () => import('./work/courier/DeliveryInfoLog.vue')],

  // campaigns
  BargainList: ['/bargain/list', () => import('./campaigns/bargain/BargainList.vue')],
  BargainGoods: ['/bargain/goods', () => import('./campaigns/bargain/goods/BargainGoods.vue'), { alias: ['/bargain/goods/goods'] }],
  BargainActivity: ['/bargain/activity', () => import('./campaigns/bargain/activity/BargainActivity.vue')],
  BargainOrderList: ['/bargain/mine', () => import('./campaigns/bargain/BargainOrderList.vue')],
  BargainRule: ['/bargain/rule', () => import('./campaigns/bargain/BargainRule.vue')],
  MiaoSha: ['/miaosha/slots', () => import('./campaigns/flash/slots/MiaoSha.vue')],
  MiaoShaDetails: ['/miaosha/goods', () => import('./campaigns/flash/goods/MiaoShaDetails.vue'), { alias: ['/pages/miaosha/details/details'] }],
  MsOrderSubmit: ['/miaosha/submit', () => import('./campaigns/flash/MsOrderSubmit.vue')],
  MsOrder: ['/miaosha/orders', () => import('./campaigns/flash/MsOrder.vue')],
  PtIndex: ['/pt/home', () => import('./campaigns/group/PtIndex.vue')],
  PtSearch: ['/pt/search', () => import('./campaigns/group/PtSearch.vue')],
  PtDetail: ['/pt/goods', () => import('./campaigns/group/goods/PtDetail.vue'), { alias: ['/pages/pt/details/details'] }],
  PtComment: ['/pt/comments', () => import('./campaigns/group/PtComment.vue')],
  PtGroupDetail: ['/pt/group', () => import('./campaigns/group/page/PtGroupDetail.vue'), { alias: ['/pages/pt/group/details'] }],
  PtOrderSubmit: ['/pt/submit', () => import('./campaigns/group/PtOrderSubmit.vue')],
  PtOrder: ['/pt/orders', () => import('./campaigns/group/PtOrder.vue')],

  // points
  CouponList: ['/points/coupons', () => import('./points/coupons/CouponList.vue')],
  CouponDetail: ['/points/coupon', () => import('./points/coupons/CouponDetail.vue')],
  CouponExchange: ['/points/coupon-exchange', () => import('./points/coupons/CouponExchange.vue')],
  UserCouponList: ['/points/my-coupons', () => import('./points/coupons/UserCouponList.vue')],
  FxhbIndex: ['/points/envelope', () => import('./points/envelope/FxhbIndex.vue')],
  FxhbDetail: ['/points/envelope-detail', () => import('./points/envelope/FxhbDetail.vue')],
  PondGame: ['/points/pond', () => import('./points/games/pond/PondGame.vue')],
  PondRule: ['/points/pond-rule', () => import('./points/games/pond/PondRule.vue')],
  PondPrizeList: ['/points/pond-prizes', () => import('./points/games/pond/PondPrizeList.vue')],
  ScratchGame: ['/points/scratch', () => import('./points/games/scratch/ScratchGame.vue')],
  ScratchPrizeList: ['/points/scratch-prizes', () => import('./points/games/scratch/ScratchPrizeList.vue')],
  LotteryIndex: ['/points/lottery', () => import('./points/lottery/LotteryIndex.vue'), { alias: ['/lottery/index/index'] }],
  LotteryGoods: ['/points/lottery-goods', () => import('./points/lottery/LotteryGoods.vue')],
  LotteryDetail: ['/points/lottery-entry', () => import('./points/lottery/LotteryDetail.vue')],
  LuckyCode: ['/points/lucky-codes', () => import('./points/lottery/LuckyCode.vue')],
  LotteryPrizeList: ['/points/lottery-entries', () => import('./points/lottery/LotteryPrizeList.vue'), { alias: ['/lottery/prize/prize'] }],
  IntegralIndex: ['/points/mall', () => import('./points/mall/IntegralIndex.vue')],
  ExchangeGoodsDetail: ['/points/goods', () => import('./points/mall/ExchangeGoodsDetail.vue')],
  IntegralOrderSubmit: ['/points/submit', () => import('./points/mall/IntegralOrderSubmit.vue')],
  IntegralOrderList: ['/points/orders', () => import('./points/mall/IntegralOrderList.vue')],
  IntegralDetail: ['/points/records', () => import('./points/mall/IntegralDetail.vue')],
  IntegralExplain: ['/points/explain', () => import('./points/mall/IntegralExplain.vue')],
  ExchangeLog: ['/points/exchanges', () => import('./points/mall/ExchangeLog.vue')],
  SignInCalendar: ['/points/sign-in', () => import('./points/signIn/SignInCalendar.vue')],

  // booking
  CrowdfundList: ['/crowdfund/list', () => import('./booking/crowdfund/list/CrowdfundList.vue')],
  CrowdfundDetail: ['/crowdfund/project', () => import('./booking/crowdfund/detail/CrowdfundDetail.vue')],
  CrowdfundOrderSubmit: ['/crowdfund/submit', () => import('./booking/crowdfund/CrowdfundOrderSubmit.vue')],
  CrowdfundOrderList: ['/crowdfund/orders', () => import('./booking/crowdfund/orders/CrowdfundOrderList.vue')],
  CrowdfundExpressDetail: ['/crowdfund/express', () => import('./booking/crowdfund/orders/CrowdfundExpressDetail.vue')],
  BookList: ['/book/list', () => import('./booking/BookList.vue')],
  BookDetails: ['/book/goods', () => import('./booking/BookDetails.vue'), { alias: ['/pages/book/details/details'] }],
  BookSubmit: ['/book/submit', () => import('./booking/BookSubmit.vue')],
  BookOrder: ['/book/orders', () => import('./booking/order/BookOrder.vue')],
  BookOrderDetail: ['/book/order', () => import('./booking/order/BookOrderDetail.vue')],
  BookComment: ['/book/comment', () => import('./order/after-sale/OrderComment.vue')],
  BookWriteOff: ['/book/write-off', () => import('./booking/order/BookWriteOff.vue')],

  // live
  Apply: ['/live/apply', () => import('./live/anchor/Apply.vue')],
  RealNameVerify: ['/live/real-name', () => import('./live/anchor/RealNameVerify.vue')],
  AnchorCenter: ['/live/centre', () => import('./live/anchor/AnchorCenter.vue')],
  AnchorRoomList: ['/live/anchor-rooms', () => import('./live/anchor/AnchorRoomList.vue')],
  AnchorGoods: ['/lives/admin/goods-list/goods-list', () => import('./live/anchor/AnchorGoods.vue')],
  AnchorShareList: ['/lives/admin/share-list/share-list', () => import('./live/anchor/AnchorShareList.vue')],
  AnchorOrderList: ['/live/anchor-orders', () => import('./live/anchor/AnchorOrderList.vue')],
  AnchorCashApply: ['/live/cash', () => import('./distribution/cash/CashWithdrawal.vue')],
  LiveCashDetail: ['/lives/admin/cash-detail/cash-detail', () => import('./distribution/cash/CashRecords.vue')],
  Live: ['/live/room', () => import('./live/room/Live.vue')],
  LiveContent: ['/lives/live/live-content', () => import('./live/room/LiveContent.vue')],
  LiveList: ['/live/rooms', () => import('./live/rooms/LiveList.vue')],
  ArticleDetail: ['/live/article', () => import('./live/ArticleDetail.vue')],
  ServiceChat: ['/live/chat', () => import('./live/service/ServiceChat.vue')],
  Kefu: ['/live/service', () => import('./live/service/Kefu.vue')],
  TopicList: ['/live/topics', () => import('./live/topics/TopicList.vue')],
  Topic: ['/live/topic', () => import('./live/topics/Topic.vue')],
  ArticleList: ['/live/articles', () => import('./live/topics/ArticleList.vue')],
  VgoodsList: ['/live/video-goods', () => import('./live/videos/VgoodsList.vue')],
  VgoodsFeed: ['/live/feed', () => import('./live/videos/VgoodsFeed.vue'), { alias: ['/vgoods/edit/index'] }],
  VideoList: ['/live/videos', () => import('./live/videos/VideoList.vue')],

  // merchant-office
  MchGoods: ['/merchant-office/goods', () => import('./merchant-office/goods/MchGoods.vue')],
  AdminAddGoods: ['/merchant-office/goods-editor', () => import('./merchant-office/goods/editor/AdminAddGoods.vue')],
  MchAccount: ['/merchant-office/assets', () => import('./merchant-office/money/MchAccount.vue')],
  MchSettleDetail: ['/merchant-office/settlements', () => import('./merchant-office/money/MchSettleDetail.vue')],
  MchCashLog: ['/merchant-office/cash-log', () => import('./merchant-office/money/MchCashLog.vue')],
  MchPayCode: ['/merchant-office/pay-code', () => import('./merchant-office/money/MchPayCode.vue')],
  MchOrder: ['/merchant-office/orders', () => import('./merchant-office/orders/MchOrder.vue')],
  MchOrderDetail: ['/merchant-office/order', () => import('./merchant-office/orders/MchOrderDetail.vue')],
  MchOrderRefund: ['/merchant-office/refund', () => import('./merchant-office/orders/MchOrderRefund.vue')],
  PtMchOrder: ['/merchant-office/pt-orders', () => import('./merchant-office/orders/MchOrder.vue')],
  PtMchOrderDetail: ['/merchant-office/pt-order', () => import('./merchant-office/orders/MchOrderDetail.vue')],
  PtMchOrderRefund: ['/merchant-office/pt-refund', () => import('./merchant-office/orders/MchOrderRefund.vue')],
  MsMchOrder: ['/merchant-office/ms-orders', () => import('./merchant-office/orders/MchOrder.vue')],
  MsMchOrderDetail: ['/merchant-office/ms-order', () => import('./merchant-office/orders/MchOrderDetail.vue')],
  MsMchOrderRefund: ['/merchant-office/ms-refund', () => import('./merchant-office/orders/MchOrderRefund.vue')],
  YyMchOrder: ['/merchant-office/yy-orders', () => import('./merchant-office/orders/MchOrder.vue')],
  YyMchOrderDetail: ['/merchant-office/yy-order', () => import('./merchant-office/orders/MchOrderDetail.vue')],
  YyMchOrderRefund: ['/merchant-office/yy-refund', () => import('./merchant-office/orders/MchOrderRefund.vue')],
  MchOrderSend: ['/merchant-office/send', () => import('./merchant-office/orders/MchOrderSend.vue')],
  MchApply: ['/merchant-office/apply', () => import('./merchant-office/shop/MchApply.vue')],
  SupplierApply: ['/merchant-office/supplier', () => import('./merchant-office/shop/SupplierApply.vue')],
  ShopApply: ['/merchant-office/pickup-point', () => import('./merchant-office/shop/ShopApply.vue')],
  MchShopSetting: ['/merchant-office/settings', () => import('./merchant-office/shop/MchShopSetting.vue')],
  MchOwnShop: ['/merchant-office/shop', () => import('./merchant-office/shop/MchOwnShop.vue')],

  // admin
  Admin: ['/admin', () => import('./admin/dashboard/Admin.vue'), { menu: true }],
  AdminOrder: ['/admin/orders', () => import('./admin/orders/AdminOrder.vue')],
  AdminGoods: ['/admin/goods', () => import('./admin/goods/AdminGoods.vue'), { menu: true }],
  AdminCat: ['/admin/categories', () => import('./admin/categories/AdminCat.vue')],
  AdminAddCat: ['/admin/category', () => import('./admin/categories/AdminAddCat.vue')],
  AdminComment: ['/admin/comments', () => import('./admin/reviews/CommentList.vue')],
  AdminMchComment: ['/admin/merchant-comments', () => import('./admin/reviews/CommentList.vue')],
  AdminCommentDetail: ['/admin/comment', () => import('./admin/reviews/AdminCommentDetail.vue')],
  AdminUser: ['/admin/users', () => import('./admin/users/AdminUser.vue')],
  AuditMessages: ['/admin/applications', () => import('./admin/merchants/AuditMessages.vue')],
  AdminMchDetail: ['/admin/application', () => import('./admin/merchants/AdminMchDetail.vue')],
  AdminCash: ['/admin/withdrawals', () => import('./admin/merchants/AdminCash.vue')],

  // community
  Weitao: ['/weitao/index/index', () => import('./community/feed/Weitao.vue'), { menu: true }],
  WeitaoDetails: ['/weitao/details/details', () => import('./community/feed/WeitaoDetails.vue')],
  weitaoSearchList: ['/weitao/search_list/search_list', () => import('./community/feed/weitaoSearchList.vue'), { alias: ['/weitao/topic/topic'] }],
  WeitaoUser: ['/weitao/my_conter/my_conter', () => import('./community/feed/WeitaoUser.vue')],
  WeitaoFans: ['/weitao/fans/fans', () => import('./community/people/WeitaoFans.vue')],
  WeitaoProfileEdit: ['/community/profile', () => import('./community/people/profile/WeitaoProfileEdit.vue')],
  WeitaoSignatureEdit: ['/community/signature', () => import('./community/people/profile/WeitaoSignatureEdit.vue')],
  WeitaoNicknameEdit: ['/community/nickname', () => import('./community/people/profile/WeitaoNicknameEdit.vue')],
  CommunityMessages: ['/community/messages', () => import('./community/people/CommunityMessages.vue')],
  ReceivedComments: ['/community/comments', () => import('./community/people/notices/ReceivedComments.vue')],
  FollowNotices: ['/community/followers', () => import('./community/people/notices/FollowNotices.vue')],
  PraiseNotices: ['/weitao/praise/praise', () => import('./community/people/notices/PraiseNotices.vue')],
  WeitaoChat: ['/community/chat', () => import('./community/people/WeitaoChat.vue')],
  PostsBoard: ['/community/board', () => import('./community/posts/PostsBoard.vue'), { menu: true }],
  PostsFeed: ['/community/my-posts', () => import('./community/posts/PostsFeed.vue')],
  Posts: ['/community/write', () => import('./community/posts/Posts.vue')],
  PostsReport: ['/community/report', () => import('./community/posts/PostsReport.vue')],
  WeitaoPublish: ['/community/publish', () => import('./community/publish/WeitaoPublish.vue')],
  GoodsPicker: ['/community/goods', () => import('./community/publish/GoodsPicker.vue')],
  TopicPicker: ['/community/topics', () => import('./community/publish/TopicPicker.vue')],
})

/**
 * Merges into vue-router's own types, which works because the imports above make this file a
 * module; in a file without imports or exports the same block would declare the module instead of
 * extending it. It leaves nothing behind at run time, so a name that is only known then, such as
 * one taken from a server's answer and cast, is not checked by it.
 */
declare module 'vue-router' {
  // A link to a screen that doesn't exist is refused by the compiler.
  interface TypesConfig {
    /**
     * Maps every key of the table to a route record type, so `{ name: 'Order' }` compiles and `{
     * name: 'Orders' }` does not. Renaming a key therefore turns up the typed links that still use
     * the old name. Paths get no such help: they are typed as plain string, so after changing one,
     * look for places that spell it out. No path in the table has a `:param` part, so what a
     * screen needs to know has to travel another way, such as in the query.
     */
    RouteNamedMap: { [Name in keyof typeof screens]: RouteRecordInfo<Name, string> }
  }
}

/**
 * The third element of a line is split here: `alias` goes to the route itself, where the router
 * looks for it, and the rest becomes `meta`. `Home` thus gets the alias '/pages/index/index' and
 * the meta { menu: true }, while `Order`, which has no third element, falls back to an empty alias
 * list and an empty meta. An alias shows the same screen without redirecting, so the old address
 * stays in the address bar. Call this before the first navigation, since the router does not match
 * again by itself when routes are added later.
 */
export function addRoutes() {
  for (const [name, [path, load, { alias = [], ...meta } = {}]] of Object.entries<Line>(screens))
    router.addRoute({ name, path, alias, meta, component: screenCode(load as () => Promise<Component>) })
}
