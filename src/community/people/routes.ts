/*
 * Ties the screens of members, their messages and notices to paths. Each component is a function
 * around an import, so a screen's code is loaded when it is opened and not with this list.
 */
import type { ScreenRoute } from '@/shell/router'

/**
 * A path can't be worked out from its name: `PraiseNotices` lies at /weitao/praise/praise, while
 * `FollowNotices` lies at /community/followers. `satisfies` checks the entries without widening
 * their type.
 */
export default [
  { name: 'WeitaoFans', path: '/weitao/fans/fans', component: () => import('./WeitaoFans.vue') },
  {
    name: 'WeitaoProfileEdit',
    path: '/community/profile',
    component: () => import('./profile/WeitaoProfileEdit.vue'),
  },
  {
    name: 'WeitaoSignatureEdit',
    path: '/community/signature',
    component: () => import('./profile/WeitaoSignatureEdit.vue'),
  },
  {
    name: 'WeitaoNicknameEdit',
    path: '/community/nickname',
    component: () => import('./profile/WeitaoNicknameEdit.vue'),
  },
  {
    name: 'CommunityMessages',
    path: '/community/messages',
    component: () => import('./CommunityMessages.vue'),
  },
  {
    name: 'ReceivedComments',
    path: '/community/comments',
    component: () => import('./notices/ReceivedComments.vue'),
  },
  {
    name: 'FollowNotices',
    path: '/community/followers',
    component: () => import('./notices/FollowNotices.vue'),
  },
  {
    name: 'PraiseNotices',
    path: '/weitao/praise/praise',
    component: () => import('./notices/PraiseNotices.vue'),
  },
  { name: 'WeitaoChat', path: '/community/chat', component: () => import('./WeitaoChat.vue') },
] satisfies ScreenRoute[]
