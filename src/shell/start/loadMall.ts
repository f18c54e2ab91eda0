import { ApiTable } from '../api'
import type { Numeric } from '../api/entry'
import type { User } from '../api/user'
import { $http, send } from '../asking/client'
import { keptLogin } from '../member/keptLogin'
import { askingUser, askUserInfo, updateUserInfo } from '../member/userInfo'
import { findPhone, phone } from '../phone'
import { $toast } from '../screens/feedback'
import { router } from '../screens/router'
import { useStore } from '../store'
import { listOf, sameId } from '../utils'

/** The mall doesn't open, and says why. */
export class Refused extends Error {}

/** What the app can do without for a while. It is asked for again whenever a screen opens, until it comes. */
const wanted = new Set<() => Promise<boolean>>()
router.afterEach(() => {
  for (const load of wanted) {
    wanted.delete(load)
    void load().then((came) => came || wanted.add(load))
  }
})

/**
 * Waits for what the app can do without until some seconds after the settings, as all is late on a slow line. What takes
 * longer gives undefined.
 */
export function orLater<Result>(asked: Promise<Result>, settings: Promise<unknown>) {
  const wait = () => new Promise<undefined>((over) => setTimeout(over, 3000))
  return Promise.race([asked, settings.then(wait, wait)])
}
/** The last request for the settings. */
let settings: Promise<unknown> = Promise.resolve()

/** A login that browser storage kept is completed by the server, or forgotten when it has expired. */
async function restoreLogin() {
  const kept = keptLogin()
  if (!kept) return
  const store = useStore()
  const asked = askUserInfo(kept.access_token).catch(() => undefined)
  const told = await orLater(asked, settings)
  if (told?.user) return store.login(told.user)
  if (told?.code === 401) return store.expireLogin(kept.access_token)
  // The mall won't say now whose it is, and knows it all the same.
  store.login({ ...kept, nickname: '', binding: '' } as User)
  wanted.add(updateUserInfo)
  const take = askingUser()
  void asked.then((late) => late?.user && take(late.user))
}

async function loadSettings() {
  const asked = $http.get(ApiTable.default.store)
  settings = asked
  const { data: answer } = await asked
  if (answer.code !== 0) throw new Refused(answer.msg)
  useStore().setConfig(answer.data)
}
async function askMenu() {
  const store = useStore()
  const { store_id } = store
  const answer = await send(ApiTable.default.navbar)
  // Another mall store may have been chosen meanwhile.
  if (answer?.code === 0 && store.store_id === store_id) store.setNavbar({ navs: listOf(answer.data.navs) })
  return answer?.code === 0
}
export const wantMenu = () => void wanted.add(askMenu)
const loadMenu = () =>
  orLater(
    askMenu().then((came) => came || wantMenu()),
    settings,
  )
async function askCategories() {
  const store = useStore()
  const { store_id } = store
  const answer = await send(ApiTable.default.cat_list)
  if (answer?.code === 0 && store.store_id === store_id) store.setCatList(listOf(answer.data.list))
}
const loadCategories = () => orLater(askCategories(), settings)
async function preparePhone() {
  await findPhone()
  useStore().setStatusHeight(phone.statusHeight)
}

const ofStore = [loadSettings, loadMenu, loadCategories]
const missing = new Set<() => Promise<unknown>>([...ofStore, restoreLogin, preparePhone])

async function loadMissing() {
  const load = async (part: () => Promise<unknown>) => {
    await part()
    missing.delete(part)
  }
  const ended = await Promise.allSettled([...missing].map(load))
  const failures = ended.flatMap((end) => (end.status === 'rejected' ? [end.reason as Error] : []))
  const refused = failures.find((failure) => failure instanceof Refused)
  if (failures.length) throw refused ?? failures[0]
}

function visit(store_id: Numeric) {
  useStore().visitStore(store_id)
  for (const part of ofStore) missing.add(part)
}

/**
 * What every screen relies on, whatever address the app was opened with. Where the connection keeps breaking, the
 * next try asks only for what has not arrived yet.
 */
export async function loadMall() {
  const store = useStore()
  const { store_id } = store
  try {
    await loadMissing()
  } catch (failure) {
    // The chosen mall store may be busy, or closed for good: the first one is always there.
    if (!(failure instanceof Refused) || sameId(store_id, 1)) throw failure
    visit(1)
    try {
      await loadMissing()
    } catch (second) {
      visit(store_id)
      throw second
    }
    $toast(`您选择的商城暂时打不开，当前为${store.baseData.store.name}`, { duration: 4000 })
  }
}
