import { ApiTable } from '../api'
import type { Numeric } from '../api/entry'
import type { PageRecord } from '../api/records/page'
import { $http } from '../asking/client'
import { useStore } from '../store'
import { listOf } from '../utils'

/** Asks for everything that a mall store shows on many screens; one lost answer loses them all. */
export async function askShopData(page_id: Numeric, store_id = useStore().store_id) {
  const [store, navbar, index, cats] = await Promise.all([
    $http.get(ApiTable.default.store, { store_id }),
    $http.get(ApiTable.default.navbar, { store_id }),
    $http.get(ApiTable.default.index, { params: { page_id }, store_id }),
    $http.get(ApiTable.default.cat_list, { store_id }),
  ])
  return { store: store.data, navbar: navbar.data, index: index.data, cats: cats.data }
}

type ShopData = Awaited<ReturnType<typeof askShopData>>
type Keep = (page: PageRecord) => void

/** Each accepted answer counts by itself. The page is taken to be the mall's home where `keep` says nothing else. */
export function commitShopData({ store, navbar, index, cats }: ShopData, keep?: Keep) {
  const mall = useStore()
  if (store.code === 0) mall.setConfig(store.data)
  if (navbar.code === 0) mall.setNavbar({ navs: listOf(navbar.data.navs) })
  if (index.code === 0) (keep ?? mall.setIndexData)(index.data)
  if (cats.code === 0) mall.setCatList(listOf(cats.data.list))
}

/** Loads the shop data anew, together with a page. */
export async function reloadShopData(page_id: Numeric, keep?: Keep) {
  const { store_id } = useStore()
  const answers = await askShopData(page_id)
  // Another mall store may have been chosen meanwhile.
  if (useStore().store_id === store_id) commitShopData(answers, keep)
}
