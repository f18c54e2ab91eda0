import type { MenuEntry } from '../../../../src/shell/api/user/centre'
import { icon } from '../icons/icon'
import { entry } from './entry'

/** What closes the menu, after the entries of all features. */
export const mallMenu: MenuEntry[] = [
  entry('about', '关于我们', 'info', '/account/about'),
  entry('download', '下载App', 'smartphone', '/account/download'),
  // The walking game, which other apps of the mall have.
  entry('step', '步数挑战', 'footprints', '/step/index/index'),
  { id: 'wxapp', open_type: 'wxapp', icon: icon('badge-check'), name: '正品保障' },
  { id: 'tel', open_type: 'tel', icon: icon('phone'), name: '联系电话', tel: '400-800-0001' },
  { id: 'show_customer_service', open_type: 'contact', icon: icon('headset'), name: '在线客服' },
  { id: 'clear_cache', open_type: 'clear_cache', icon: icon('brush-cleaning'), name: '清除缓存' },
]
