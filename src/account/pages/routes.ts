/*
 * Ties further addresses under /account to screens for rules, texts, the app download and a
 * poster. The code of each one is imported when its route is first opened.
 */
import type { ScreenRoute } from '@/shell/router'

export default [
  { name: 'ScratchRule', path: '/account/scratch-rule', component: () => import('./ScratchRule.vue') },
  { name: 'CampaignRule', path: '/account/campaign-rule', component: () => import('./CampaignRule.vue') },
  { name: 'TextPage', path: '/account/about', component: () => import('./TextPage.vue') },
  { name: 'AppDownload', path: '/account/download', component: () => import('./AppDownload.vue') },
  { name: 'QrcodePoster', path: '/account/poster', component: () => import('./QrcodePoster.vue') },
] satisfies ScreenRoute[]
