/*
 * Ties addresses to the screens for signing in, setting a password, binding a phone and framing a
 * web page. Most entries carry `login: true` in their meta, readable from the matched route;
 * BindPhone and WebFrame carry none.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * A name must stay unique across the whole router: vue-router drops the earlier route when another
 * is added under its name.
 */
export default [
  {
    name: 'AuthLogin',
    path: '/account/login',
    meta: { login: true },
    component: () => import('./login/AuthLogin.vue'),
  },
  {
    name: 'PhoneLogin',
    path: '/account/phone-login',
    meta: { login: true },
    component: () => import('./login/PhoneLogin.vue'),
  },
  {
    name: 'WechatWelcome',
    path: '/account/wechat',
    meta: { login: true },
    component: () => import('./login/WechatWelcome.vue'),
  },
  {
    name: 'AuthReg',
    path: '/account/code',
    meta: { login: true },
    component: () => import('./login/AuthReg.vue'),
  },
  {
    name: 'SetPassword',
    path: '/account/password',
    meta: { login: true },
    component: () => import('./login/SetPassword.vue'),
  },
  { name: 'BindPhone', path: '/account/phone', component: () => import('./login/BindPhone.vue') },
  {
    name: 'WechatLanding',
    path: '/account/wechat-landing',
    meta: { login: true },
    component: () => import('./login/WechatLanding.vue'),
  },
  { name: 'WebFrame', path: '/account/web', component: () => import('./WebFrame.vue') },
] satisfies ScreenRoute[]
