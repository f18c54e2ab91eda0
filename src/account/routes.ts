import type { RouteRecordRaw } from 'vue-router'

export default [
  { name: 'AuthLogin', path: '/account/login', component: () => import('./login/AuthLogin.vue') },
  { name: 'PhoneLogin', path: '/account/phone-login', component: () => import('./login/PhoneLogin.vue') },
  { name: 'WechatWelcome', path: '/account/wechat', component: () => import('./login/WechatWelcome.vue') },
  { name: 'AuthReg', path: '/account/code', component: () => import('./login/AuthReg.vue') },
  { name: 'SetPassword', path: '/account/password', component: () => import('./login/SetPassword.vue') },
  { name: 'BindPhone', path: '/account/phone', component: () => import('./login/BindPhone.vue') },
  {
    name: 'WechatLanding',
    path: '/account/wechat-landing',
    component: () => import('./login/WechatLanding.vue'),
  },
  { name: 'WebFrame', path: '/account/web', component: () => import('./WebFrame.vue') },
] satisfies RouteRecordRaw[]
