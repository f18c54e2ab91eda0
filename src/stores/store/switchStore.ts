import type { StoreRecord } from '@/shell/api/default/stores'
import { $loading, $toast } from '@/shell/screens/feedback'
import { screenLink } from '@/shell/screens/place'
import { router } from '@/shell/screens/router'
import { shownScreen } from '@/shell/screens/screens'
import { askShopData, commitShopData } from '@/shell/start/shopData'
import { useStore } from '@/shell/store'

/**
 * Turns the whole app over to another mall store. Nothing of the old one goes before the new one's
 * settings are there: false, and all as it was, when they don't come.
 */
export async function switchStore({ id }: StoreRecord) {
  const uncover = $loading.show('切换中')
  const asker = shownScreen.value
  const answers = await askShopData(-1, id).catch(() => undefined)
  uncover()
  // Who has left stays in the old one.
  if (shownScreen.value !== asker) return false
  if (answers?.store.code !== 0) {
    $toast(answers?.store.msg || '切换失败，请检查网络后重试')
    return false
  }
  const mall = useStore()
  mall.setStoreId(id)
  mall.resetStoreData()
  commitShopData(answers)
  return true
}

/** In a mall whose pick-up points are chosen among all, that choice comes first. */
export const startOfStore = () =>
  screenLink(useStore().baseData.store.client_shop_select_module === 'all' ? 'SelectShop' : 'Home')
export const openStore = () => router.push(startOfStore())
