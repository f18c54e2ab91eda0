/*
 * Builds three menu entries, each from a key, a label, a drawing and the page it opens.
 */
import type { MenuEntry } from '../../src/shell/api/user/centre'
import { entry } from '../mall/state/menu/entry'

export const communityMenu: MenuEntry[] = [
  entry('weitao', '微淘', 'sprout', '/weitao/index/index'),
  entry('posts-board', '社群', 'messages-square', '/community/board'),
  entry('posts-feed', '我的帖子', 'notebook-pen', '/community/my-posts'),
]
