import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import { useChanges } from '@/shell/asking/changes'
import { usePagedList } from '@/shell/lists/usePagedList'
import { tappedPieces } from '@/shell/mall/cartTurns'
import { $toast } from '@/shell/screens/feedback'
import { forScreen } from '@/shell/screens/screens'

/** The goods of the category that was chosen last, for the layouts that show them. Nothing is asked before. */
export function useCatGoods() {
  const cat_id = ref<Numeric | null>(null)
  const goods_list = usePagedList(
    ApiTable.default.goods_list,
    () => ({ cat_id: cat_id.value, sort: 0, sort_type: -1, goods_id: '' }),
    { immediate: false, ends: () => false, refused: ({ msg }) => $toast(msg) },
  )

  /** The rows say how many pieces the cart holds, and that is right once the mall has heard of all that were tapped. */
  async function readAgain(): Promise<boolean | undefined> {
    const before = tappedPieces()
    await forScreen(before.sent)
    const came = before === tappedPieces() && (await goods_list.renew())
    return before === tappedPieces() ? came : readAgain()
  }
  useChanges(['cart'], readAgain, { elsewhere: true })

  /** An empty id stands for all goods. Choosing a category again loads it again. */
  function showGoods(id: Numeric) {
    cat_id.value = id
    void goods_list.reload()
    if (tappedPieces().coming) void readAgain()
  }

  return { cat_id, goods_list, showGoods }
}

export type CatGoods = ReturnType<typeof useCatGoods>['goods_list']
