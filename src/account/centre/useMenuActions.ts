/*
 * Turns the action names that `centreEntries` puts into `run` into functions to call on a tap. The
 * `Record` over `MenuAction` makes the type check fail when an action has no function here.
 */
import { scanGoods } from '@/checkout/scanGoods'
import { useShareApply } from '@/distribution/useShareApply'
import type { Numeric } from '@/shell/api/entry'
import { useOnce } from '@/shell/buttons/once'
import { $loading, $toast } from '@/shell/screens/feedback'
import { openScreen } from '@/shell/screens/screens'
import { reloadShopData } from '@/shell/start/shopData'
import { useStore } from '@/shell/store'
import type { MenuAction } from './centreEntries'

/** What the entries of the member centre's menu do by themselves. */
export function useMenuActions(
  share_condition: () => Numeric | undefined,
): Record<MenuAction, () => unknown> {
  const store = useStore()
  const { apply } = useShareApply()
  const { run } = useOnce()

  return {
    // The getter is called at the tap, so a condition that arrives after setup still counts.
    apply: () => apply(share_condition()),
    onAddCart: () =>
      run(async () => {
        $toast('操作中', { duration: 1000 })
        if (await scanGoods()) await openScreen({ name: 'OfflineCart' })
      }),
    clearCache: () =>
      run(async () => {
        const uncover = $loading.show('正在清除')
        store.clearPages()
        // A failed reload is swallowed, or `uncover` would be skipped and the overlay would stay.
        await reloadShopData(-1).catch(() => undefined)
        uncover()
        $toast('缓存已清除')
      }),
    onKefu: () => openScreen({ name: 'Kefu', query: { is_user_list: 1 } }),
  }
}
