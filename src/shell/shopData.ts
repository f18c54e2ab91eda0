import { ApiTable } from './api'
import type { Numeric } from './api/entry'
import { $http } from './http'
import { useStore } from './store'

/** Asks for everything that a mall store shows on many screens; one lost answer loses them all. */
export async function askShopData(page_id: Numeric) {
  const [store, navbar, index, cats] = await Promise.all([
    $http.get(ApiTable.default.store),
    $http.get(ApiTable.default.navbar),
    $http.get(ApiTable.default.index, { params: { page_id } }),
    $http.get(ApiTable.default.cat_list),
  ])
  return { page_id, store: store.data, navbar: navbar.data, index: index.data, cats: cats.data }
}

/** Each accepted answer counts by itself. */
export function commitShopData({
  page_id,
  store,
  navbar,
  index,
  cats,
}: Awaited<ReturnType<typeof askShopData>>) {
  const mall = useStore()
  if (store.code === 0) mall.setConfig(store.data)
  if (navbar.code === 0) mall.setNavbar(navbar.data)
  if (index.code === 0 && Number(page_id) === -1) mall.setIndexData(index.data)
  if (cats.code === 0) mall.setCatList(cats.data.list)
}

/** Loads the shop data anew and gives the page's answer, which the page's own screen draws. */
export async function reloadShopData(page_id: Numeric) {
  const answers = await askShopData(page_id)
  commitShopData(answers)
  return answers.index
}
