import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../state/menu/entry'

export const liveMenu: MenuEntry[] = [
  entry('live-list', '直播', 'clapperboard', '/live/rooms'),
  { ...entry('live', '主播中心', 'radio', '/live/centre'), name_1: '申请主播' },
]
