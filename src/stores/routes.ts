import type { RouteRecordRaw } from 'vue-router'

export default [
  { name: 'AddressList', path: '/stores/addresses', component: () => import('./address/AddressList.vue') },
  {
    name: 'SelectAddress',
    path: '/stores/select-address',
    component: () => import('./address/SelectAddress.vue'),
  },
  { name: 'AddressEdit', path: '/stores/address', component: () => import('./address/AddressEdit.vue') },
] satisfies RouteRecordRaw[]
