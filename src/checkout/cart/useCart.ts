import { computed, onActivated, onDeactivated, ref } from 'vue'
import type { Cart, CartGroup, CartItem } from '@/shell/api/cart'
import type { Answer, Numeric } from '@/shell/api/entry'
import { useChanges } from '@/shell/asking/changes'
import { send } from '@/shell/asking/client'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { cartSave, tappedPieces } from '@/shell/mall/cartTurns'
import { askLogin } from '@/shell/member/login'
import { $confirm, $loading, $toast } from '@/shell/screens/feedback'
import { openScreen, useScreen } from '@/shell/screens/screens'
import { useStore } from '@/shell/store'
import { yuan } from '@/shell/texts/money'
import { listOf } from '@/shell/utils'
import type { CartKind } from './carts'
import {
  allChosen,
  chooseEverything,
  chooseGroup,
  chooseNothing,
  chosenLines,
  chosenPrice,
  orderRequest,
} from './choice'

/** Saves on their way. Several screens show the same cart, and none reads it before they have arrived. */
const saving = new Map<CartKind, Promise<unknown>>()

const ownGoods = (list: CartItem[]): CartGroup => ({ id: 0, name: '平台自营', list, checked_all: false })

interface Change {
  from?: number
  to: number
}

/** A cart of the mall. Choices and quantities change on the phone, and are saved together. */
export function useCart(kind: CartKind) {
  const { shown, setPageTitle } = useScreen()
  const store = useStore()
  setPageTitle(kind.title)

  const self = ref(ownGoods([]))
  const mch_list = ref<CartGroup[]>([])
  const groups = computed(() => [self.value, ...mch_list.value].filter(({ list }) => list.length))
  const cart_check_all = ref(false)
  const show_cart_edit = ref(false)
  const clickSubmitButton = ref(false)
  const { state, load, drop } = useLoader()
  /** The lists were read during this visit. */
  let fresh = false
  /**
   * What was changed here and the mall hasn't taken over yet, by line: the quantity, and the mall's own from which it
   * began. After a lost save nobody knows that one.
   */
  const changed = new Map<Numeric, Change>()
  let asked = 0

  const total_price = computed(() => chosenPrice(groups.value))

  const getCartList = () =>
    load(
      async () => {
        const mine = ++asked
        await saving.get(kind)
        // Those who ask in the same moment ask once.
        return mine === asked ? request(kind.list, {}, { loading: false, refused: 'silent' }) : undefined
      },
      ({ data }) => {
        fresh = true
        take(data)
      },
      groups.value.length > 0 && fresh,
    )

  /** Takes over what the mall has, with what was chosen and changed here. */
  function take(cart: Cart) {
    const chosen = new Set(
      chosenLines(groups.value).flatMap(({ list }) => list.map(({ cart_id }) => cart_id)),
    )
    const changes = new Map(changed)
    changed.clear()
    self.value = ownGoods(listOf(cart.list))
    mch_list.value = listOf(cart.mch_list).map((group) => ({ ...group, list: listOf(group.list) }))
    for (const line of groups.value.flatMap(({ list }) => list)) {
      keepChange(line, changes.get(line.cart_id))
      line.checked = chosen.has(line.cart_id)
    }
    checkGroups()
  }

  /** Begins anew, inside or outside the edit mode, with nothing chosen. */
  function choose(editing: boolean) {
    chooseNothing(groups.value)
    cart_check_all.value = false
    show_cart_edit.value = editing
  }
  const cartEdit = () => choose(true)
  const cartDone = () => choose(false)

  function checkAll() {
    cart_check_all.value = groups.value.every(({ list }) => allChosen(list))
  }
  function checkGroups(of = groups.value) {
    for (const group of of) group.checked_all = allChosen(group.list)
    checkAll()
  }
  function cartCheck(group: CartGroup, line: CartItem) {
    line.checked = !line.checked
    checkGroups(group === self.value ? [group] : mch_list.value)
  }
  function checkGroup(group: CartGroup) {
    chooseGroup(group)
    checkAll()
  }
  function cartCheckAll() {
    cart_check_all.value = !cart_check_all.value
    chooseEverything(groups.value, cart_check_all.value)
  }

  function setNum(line: CartItem, num: number) {
    const { from } = changed.get(line.cart_id) ?? { from: Number(line.num) }
    if (num === from) changed.delete(line.cart_id)
    else changed.set(line.cart_id, { from, to: num })
    line.num = num
    line.price = num * line.unitPrice
  }
  /** A line that has just come: pieces that were added elsewhere meanwhile stay. */
  function keepChange(line: CartItem, change?: Change) {
    if (!change) return
    const { from, to } = change
    setNum(line, from === undefined ? to : Math.max(1, Number(line.num) + to - from))
  }
  const cartLess = (line: CartItem) => setNum(line, Number(line.num) - 1)
  const cartAdd = (line: CartItem) => setNum(line, Number(line.num) + 1)

  /** From now until the mall has answered, nobody knows its quantities: these are wanted as they are shown. */
  function forgetOrigins() {
    for (const [line, { to }] of changed) changed.set(line, { to })
  }
  /** A slow save never writes one member's cart, or one store's, over another. */
  const whose = () => `${store.owner} ${store.store_id}`

  /** The mall takes the lists for the whole cart. What came into it on another phone is read first, and goes with them. */
  async function sendChanges(mine: string): Promise<Answer | undefined> {
    if (!changed.size) return
    // With pieces still on their way nobody has seen the whole quantity: then it is the change that is wanted.
    if (!tappedPieces().coming) forgetOrigins()
    const read = await send(kind.list, {}, { mayBeEmpty: false })
    if (read?.code === 401 || whose() !== mine) return read
    if (read?.code === 0) take(read.data)
    if (!changed.size) return read
    forgetOrigins()
    const sent = new Map(changed)
    const answer = await send(kind.edit, { list: self.value.list, mch_list: mch_list.value })
    // What the mall refuses isn't asked for again: the cart that is loaded after this shows what it has.
    const isSettled = answer && answer.code !== 401
    for (const [line, { to }] of sent) {
      const now = changed.get(line)
      if (isSettled && now?.to === to) changed.delete(line)
      else if (now) changed.set(line, { from: answer?.code === 0 ? to : undefined, to: now.to })
    }
    return answer
  }
  function saveCart() {
    const mine = whose()
    const answered = cartSave(() => sendChanges(mine))
    saving.set(kind, answered)
    return answered
  }
  /**
   * The same for a step that waits for it, and for what was tapped into the cart elsewhere, whatever becomes of them. False
   * where the user has left or has to sign in.
   */
  async function saveFirst(text: string) {
    const uncover = $loading.show(text)
    const [answer] = await Promise.all([saveCart(), tappedPieces().sent])
    uncover()
    if (!shown.value) return false
    if (answer?.code !== 401) return true
    await askLogin(true, false)
    return false
  }

  /** The chosen lines by group, or a message when there are none. */
  function chosen(purpose: string) {
    const found = chosenLines(groups.value)
    if (!found.length) $toast(groups.value.length ? `请先选择要${purpose}的商品` : '购物车还是空的哦')
    return found
  }

  async function cartDelete() {
    const cart_id_list = chosen('删除').flatMap(({ list }) => list.map(({ cart_id }) => cart_id))
    if (!cart_id_list.length) return
    await $confirm({ title: '提示', content: `确认删除${cart_id_list.length}件商品吗？` })
    if (!(await saveFirst('正在删除'))) return
    const answer = await request(kind.delete, { cart_id_list }, { loading: '正在删除' })
    if (answer) {
      $toast(answer.msg || '删除成功')
      choose(false)
    }
  }

  async function cartSubmit() {
    const found = clickSubmitButton.value ? [] : chosen('结算')
    if (!found.length) return
    const mch_list = JSON.stringify(orderRequest(groups.value))
    clickSubmitButton.value = true
    const opened =
      (await saveFirst('正在结算')) && (await openScreen({ name: kind.checkout, query: { mch_list } }))
    if (!opened) clickSubmitButton.value = false
  }

  // The last "+" of another screen may be answered only here.
  useChanges(['cart', 'away'], getCartList)
  onActivated(() => {
    clickSubmitButton.value = false
    void getCartList()
  })
  onDeactivated(() => {
    if (!clickSubmitButton.value) void saveCart()
    fresh = false
    drop()
  })

  return {
    self,
    groups,
    state,
    cart_check_all,
    show_cart_edit,
    clickSubmitButton,
    total_price: computed(() => (total_price.value > 0 ? yuan(total_price.value) : '')),
    getCartList,
    cartCheck,
    checkGroup,
    cartCheckAll,
    cartEdit,
    cartDone,
    cartLess,
    cartAdd,
    saveFirst,
    cartDelete,
    cartSubmit,
  }
}
