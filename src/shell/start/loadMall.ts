import { ApiTable } from '../api'
import type { User } from '../api/user'
import { $http } from '../asking/client'
import { keptLogin } from '../member/keptLogin'
import { askUserInfo } from '../member/userInfo'
import { findPhone, phone } from '../phone'
import { useStore } from '../store'
import { listOf } from '../utils'

/** The mall doesn't open, and says why. */
export class Refused extends Error {}

/** A login that browser storage kept is completed by the server, or forgotten when it has expired. */
async function restoreLogin() {
  const kept = keptLogin()
  if (!kept) return
  const { access_token } = kept
  const store = useStore()
  const { code, user } = await askUserInfo(access_token)
  if (user) store.login(user)
  else if (code === 401) store.expireLogin(access_token)
  // The mall won't say now whose it is, and knows it all the same.
  else store.login({ ...kept, nickname: '', binding: '', level: -1 } as User)
}

async function loadSettings() {
  const { data: answer } = await $http.get(ApiTable.default.store)
  if (answer.code !== 0) throw new Refused(answer.msg)
  useStore().setConfig(answer.data)
}
async function loadMenu() {
  const { data: answer } = await $http.get(ApiTable.default.navbar, { mayBeEmpty: true })
  if (answer.code === 0) useStore().setNavbar({ navs: listOf(answer.data?.navs) })
}
async function loadCategories() {
  const { data: answer } = await $http.get(ApiTable.default.cat_list, { mayBeEmpty: true })
  if (answer.code === 0) useStore().setCatList(listOf(answer.data?.list))
}
async function preparePhone() {
  await findPhone()
  useStore().setStatusHeight(phone.statusHeight)
}

const ofStore = [loadSettings, loadMenu, loadCategories]
const missing = new Set([...ofStore, restoreLogin, preparePhone])

async function loadMissing() {
  const load = async (part: () => Promise<void>) => {
    await part()
    missing.delete(part)
  }
  const ended = await Promise.allSettled([...missing].map(load))
  const failures = ended.flatMap((end) => (end.status === 'rejected' ? [end.reason as Error] : []))
  const refused = failures.find((failure) => failure instanceof Refused)
  if (failures.length) throw refused ?? failures[0]
}

/**
 * What every screen relies on, whatever address the app was opened with. Where the connection keeps breaking, the
 * next try asks only for what has not arrived yet.
 */
export async function loadMall() {
  const store = useStore()
  try {
    await loadMissing()
  } catch (failure) {
    // The mall store of the last visit may have closed: the first one is always there.
    if (!(failure instanceof Refused) || String(store.store_id) === '1') throw failure
    store.setStoreId(1)
    for (const part of ofStore) missing.add(part)
    await loadMissing()
  }
}
