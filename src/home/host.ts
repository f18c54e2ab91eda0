import { inject, provide, type InjectionKey, type Ref } from 'vue'
import type { BlockType, GoodsRow, PageRecord } from '@/shell/api/records/page'

/** What a block knows of the page that it stands in. A page offers only the operations that it has a use for. */
interface PageHost {
  /** The mall's home page, any other page by its id, or a merchant's shop. */
  kind: 'home' | 'page' | 'shop'
  page: Readonly<Ref<PageRecord>>
  /** The only types of blocks that it draws, where it doesn't draw all. */
  types?: readonly BlockType[]
  /** Counts the times that the page was loaded anew; blocks with a request of their own repeat it then. */
  reloads: Readonly<Ref<number>>
  /** Opens the quick dialog on a goods. */
  onCurrentGoods?: (goods: GoodsRow) => void
  /** A finger on a column that scrolls by itself, and how far that has scrolled. */
  onTouchstart?: (scrollTop: number) => void
  onTouchend?: () => void
}

const hostKey: InjectionKey<PageHost> = Symbol('page host')
export const providePageHost = (host: PageHost) => provide(hostKey, host)
export const usePageHost = () => inject(hostKey)!
