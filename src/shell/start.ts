import { ApiTable } from './api'
import { $http } from './http'
import { findPhone, phone } from './phone'
import { useStore } from './store'

/** A login that browser storage kept is completed by the server, or forgotten when it has expired. */
async function restoreLogin() {
  const kept = localStorage.getItem('user')
  if (!kept) return
  const store = useStore()
  const { access_token } = JSON.parse(kept) as { access_token: string }
  const { data: answer } = await $http.post(ApiTable.user.userinfo, { access_token }, { quiet: true })
  if (answer.code === 0) store.login({ ...answer.data, access_token })
  else store.logout()
}

/** What every screen relies on, whatever address the app was opened with. */
export async function loadMall() {
  const store = useStore()
  const [settings, navbar, cats] = await Promise.all([
    $http.get(ApiTable.default.store),
    $http.get(ApiTable.default.navbar),
    $http.get(ApiTable.default.cat_list),
    restoreLogin(),
    findPhone(),
  ])
  store.setStatusHeight(phone.statusHeight)
  if (settings.data.code !== 0) throw new Error(settings.data.msg)
  store.setConfig(settings.data.data)
  if (navbar.data.code === 0) store.setNavbar(navbar.data.data)
  if (cats.data.code === 0) store.setCatList(cats.data.data.list)
}
