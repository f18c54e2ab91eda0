import type { MemberCentre } from '../../../src/shell/api/user/centre'
import { icon } from '../../mall/state/icons/icon'
import { memberMenu, shortMenu } from '../../mall/state/menu'

type Layout = Pick<
  MemberCentre,
  'wallet' | 'setting' | 'styles' | 'menus' | 'user_center_bg' | 'copyright' | 'wallets'
>

/** What the staff of each mall store chose for its member centre. */
export const centreLayouts = (): Record<number, Layout> => ({
  1: {
    wallet: { is_wallet: 1, is_menu: 1 },
    setting: { is_order: 1 },
    styles: { menu: 1 },
    menus: memberMenu(),
    user_center_bg: '',
    copyright: {
      icon: '/pictures/shopping-bags.svg?ground=none',
      text: '拾光生活 · 认真挑选每一件',
      type: 'link',
      url: '/account/about',
      text_url: '/account/about',
    },
  },
  2: {
    wallet: { is_wallet: 1, is_menu: 1 },
    setting: { is_order: 1 },
    styles: { menu: 0 },
    menus: shortMenu(),
    wallets: { status_0: { text: '青豆' }, status_1: { text: '菜金' } },
    user_center_bg: '',
    copyright: { text: '青禾生鲜客服 每天 8:00-22:00', is_phone: 1, phone: '400-800-0202' },
  },
  // Its footer is the mall's own.
  3: {
    wallet: { is_wallet: 0, is_menu: 1 },
    setting: { is_order: 1 },
    styles: { menu: 1 },
    menus: memberMenu(),
    user_center_bg: '/pictures/tent.svg?ground=sand',
  },
})

/** The shortcuts to orders. Their names are those of the order list's tabs where the mall gives none. */
export const orderShortcuts: MemberCentre['orders'] = {
  status_0: { icon: icon('wallet', '55585e'), text: '' },
  status_1: { icon: icon('package', '55585e'), text: '' },
  status_2: { icon: icon('truck', '55585e'), text: '' },
  status_3: { icon: icon('circle-check-big', '55585e'), text: '' },
  status_4: { icon: icon('undo-2', '55585e'), text: '' },
}
