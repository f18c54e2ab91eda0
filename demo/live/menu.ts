/*
 * Lists the live subject's entries for the user centre's menu, built by entry from a key, a label,
 * an icon name and a path.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

export const liveMenu: MenuEntry[] = [
  entry('live-list', '直播', 'clapperboard', '/live/rooms'),
  entry('vgoods-list', '视频好物', 'square-play', '/live/video-goods'),
  entry('video-list', '视频', 'film', '/live/videos'),
  entry('topic-list', '专题', 'book-open', '/live/topics'),
  entry('article-list', '商城动态', 'newspaper', '/live/articles?id=1'),
  entry('service-chat', '客服聊天', 'message-circle', '/live/chat'),
]
