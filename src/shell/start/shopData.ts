import { ApiTable } from '../api'
import type { Numeric } from '../api/entry'
import type { PageRecord } from '../api/records/page'
import { $http, send } from '../asking/client'
import { useStore } from '../store'
import { listOf } from '../utils'
import { orLater, wantMenu } from './loadMall'

/** Asks for everything that a mall store shows on many screens. Only without its settings all is lost. */
export async function askShopData(page_id: Numeric, store_id = useStore().store_id) {
  const settings = $http.get(ApiTable.default.store, { store_id })
  const [store, navbar, index, cats] = await Promise.all([
    settings,
    orLater(send(ApiTable.default.navbar, {}, { store_id }), settings),
    send(ApiTable.default.index, { page_id }, { store_id }),
    orLater(send(ApiTable.default.cat_list, {}, { store_id }), settings),
  ])
  return { store: store.data, navbar, index, cats }
}

type ShopData = Awaited<ReturnType<typeof askShopData>>
type Keep = (page: PageRecord) => void

/** Each accepted answer counts by itself. The page is taken to be the mall's home where `keep` says nothing else. */
export function commitShopData({ store, navbar, index, cats }: ShopData, keep?: Keep) {
  const mall = useStore()
  if (store.code === 0) mall.setConfig(store.data)
  if (navbar?.code === 0) mall.setNavbar({ navs: listOf(navbar.data.navs) })
  else wantMenu()
  if (index?.code === 0) (keep ?? mall.setIndexData)(index.data)
  if (cats?.code === 0) mall.setCatList(listOf(cats.data.list))
}

/** Loads the shop data anew, together with a page, without which it fails. */
export async function reloadShopData(page_id: Numeric, keep?: Keep) {
  const { store_id } = useStore()
  const answers = await askShopData(page_id)
  // Another mall store may have been chosen meanwhile.
  if (useStore().store_id === store_id) commitShopData(answers, keep)
  if (!answers.index) throw new Error('No page')
}
