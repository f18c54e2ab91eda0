/*
 * Lists the address, store and shop screens as route records. Each component sits behind a
 * function with a dynamic import, so its code is loaded when that function is called, not along
 * with this list. `satisfies` checks the records against ScreenRoute without widening the array to
 * that type.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'AddressList', path: '/stores/addresses', component: () => import('./address/AddressList.vue') },
  {
    name: 'SelectAddress',
    path: '/stores/select-address',
    component: () => import('./address/SelectAddress.vue'),
  },
  { name: 'AddressEdit', path: '/stores/address', component: () => import('./address/AddressEdit.vue') },
  { name: 'SelectStore', path: '/stores/switch', component: () => import('./store/SelectStore.vue') },
  { name: 'SelectShop', path: '/stores/pickup', component: () => import('./store/SelectShop.vue') },
  { name: 'ShopList', path: '/stores/shops', component: () => import('./store/ShopList.vue') },
  { name: 'ShopDetail', path: '/stores/shop', component: () => import('./store/ShopDetail.vue') },
] satisfies ScreenRoute[]
