import type { Component } from 'vue'
import ColumnPanel from './ColumnPanel.vue'
import GoodsBesideNames from './GoodsBesideNames.vue'
import GoodsUnderNames from './GoodsUnderNames.vue'
import GoodsUnderPictures from './GoodsUnderPictures.vue'
import TileList from './TileList.vue'

interface Layout {
  view: Component
  /** What sets it apart from the other layouts of the same view. */
  look?: Record<string, unknown>
}

/** By the number that the mall chooses. */
export const layouts: Record<number, Layout> = {
  1: { view: TileList, look: { named: false } },
  2: { view: ColumnPanel, look: { panel: 'pictures' } },
  3: { view: TileList, look: { named: true } },
  4: { view: ColumnPanel, look: { panel: 'tiles', remembers: true } },
  5: { view: GoodsUnderNames },
  6: { view: GoodsBesideNames },
  7: { view: ColumnPanel, look: { panel: 'groups' } },
  8: { view: GoodsUnderPictures },
}
