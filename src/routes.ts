import type { Component } from 'vue'
import type { RouteMeta } from 'vue-router'
import { screenCode } from './shell/code'
import { router } from './shell/router'

/** A screen: its name, its path, and what loads its code. */
interface ScreenRoute {
  name: string
  path: string
  alias?: string | string[]
  meta?: RouteMeta
  component: () => Promise<Component>
}
const features = import.meta.glob<ScreenRoute[]>('./*/**/routes.ts', { eager: true, import: 'default' })

/**
 * Screens that menus, links and other screens already lead to, and that are not there yet.
 * They open the page for a missing address; a name leaves this list when its feature brings the screen.
 */
const coming: Record<string, string[]> = {
  BargainGoods: ['/bargain/goods/goods'],
  BookDetails: ['/pages/book/details/details'],
  BookList: [],
  CouponDetail: [],
  CouponList: [],
  DeliveryLog: ['/delivery/delivery_info_log/delivery_info_log'],
  ExchangeGoodsDetail: [],
  Kefu: [],
  LiveCashDetail: ['/lives/admin/cash-detail/cash-detail'],
  LiveContent: ['/lives/live/live-content'],
  LiveGoods: ['/lives/admin/goods-list/goods-list'],
  LiveShares: ['/lives/admin/share-list/share-list'],
  LotteryGoods: [],
  LotteryIndex: ['/lottery/index/index'],
  MchShop: ['/mch/shop/shop'],
  MchShopList: [],
  Member: [],
  MiaoSha: [],
  MiaoShaDetails: ['/pages/miaosha/details/details'],
  MsOrder: [],
  PendingRebateLog: [],
  PtDetail: ['/pages/pt/details/details'],
  PtGroupDetail: ['/pages/pt/group/details'],
  PtIndex: [],
  PtOrder: [],
  RebateLog: [],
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
}

export function addRoutes() {
  for (const [name, alias] of Object.entries(coming)) {
    router.addRoute({
      name,
      path: `/coming/${name}`,
      alias,
      component: () => import('./shell/components/screen/MissingScreen.vue'),
    })
  }
  // Until merchants have their map of a region, people choose among the mall's own pick-up points.
  router.addRoute({ name: 'shopRegion', path: '/coming/shopRegion', redirect: { name: 'SelectShop' } })
  for (const route of Object.values(features).flat())
    router.addRoute({ ...route, component: screenCode(route.component) })
}
