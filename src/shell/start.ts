import { ApiTable } from './api'
import { $http } from './http'
import { findPhone, phone } from './phone'
import { useStore } from './store'
import { askUserInfo } from './userInfo'

/** A login that browser storage kept is completed by the server, or forgotten when it has expired. */
async function restoreLogin() {
  const kept = localStorage.getItem('user')
  if (!kept) return
  const store = useStore()
  const { access_token } = JSON.parse(kept) as { access_token: string }
  const { user } = await askUserInfo(access_token)
  if (user) store.login(user)
  else store.logout()
}

async function loadSettings() {
  const { data: answer } = await $http.get(ApiTable.default.store)
  if (answer.code !== 0) throw new Error(answer.msg)
  useStore().setConfig(answer.data)
}
async function loadMenu() {
  const { data: answer } = await $http.get(ApiTable.default.navbar)
  if (answer.code === 0) useStore().setNavbar(answer.data)
}
async function loadCategories() {
  const { data: answer } = await $http.get(ApiTable.default.cat_list)
  if (answer.code === 0) useStore().setCatList(answer.data.list)
}
async function preparePhone() {
  await findPhone()
  useStore().setStatusHeight(phone.statusHeight)
}

const missing = new Set([loadSettings, loadMenu, loadCategories, restoreLogin, preparePhone])

/**
 * What every screen relies on, whatever address the app was opened with. Where the connection keeps breaking, the
 * next try asks only for what has not arrived yet.
 */
export async function loadMall() {
  const load = async (part: () => Promise<void>) => {
    await part()
    missing.delete(part)
  }
  await Promise.all([...missing].map(load))
}
