import { computed, onActivated, onDeactivated, ref } from 'vue'
import type { CartGroup, CartItem } from '@/shell/api/cart'
import type { Answer, Numeric } from '@/shell/api/entry'
import { useChanges } from '@/shell/asking/changes'
import { $http } from '@/shell/asking/client'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { askLogin } from '@/shell/member/login'
import { $confirm, $loading, $toast, noAnswer } from '@/shell/screens/feedback'
import { openScreen, useScreen } from '@/shell/screens/screens'
import { yuan } from '@/shell/texts/money'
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

const ownGoods = (list: CartItem[] = []): CartGroup => ({ id: 0, name: '平台自营', list, checked_all: false })

/** A cart of the mall. Choices and quantities change on the phone, and are saved together. */
export function useCart(kind: CartKind) {
  const { shown, setPageTitle } = useScreen()
  setPageTitle(kind.title)

  const self = ref(ownGoods())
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
  const changed = new Map<Numeric, { from?: number; to: number }>()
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
        const chosen = new Set(
          chosenLines(groups.value).flatMap(({ list }) => list.map(({ cart_id }) => cart_id)),
        )
        fresh = true
        self.value = ownGoods(data.list)
        mch_list.value = data.mch_list ?? []
        for (const line of groups.value.flatMap(({ list }) => list)) {
          keepChange(line)
          line.checked = chosen.has(line.cart_id)
        }
        checkGroups()
      },
      groups.value.length > 0 && fresh,
    )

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
    const { from } = changed.get(line.cart_id) ?? { from: line.num }
    if (num === from) changed.delete(line.cart_id)
    else changed.set(line.cart_id, { from, to: num })
    line.num = num
    line.price = num * line.unitPrice
  }
  /** A line that has just come: pieces that were added elsewhere meanwhile stay. */
  function keepChange(line: CartItem) {
    const change = changed.get(line.cart_id)
    if (!change) return
    changed.delete(line.cart_id)
    const { from, to } = change
    setNum(line, from === undefined ? to : Math.max(1, line.num + to - from))
  }
  const cartLess = (line: CartItem) => setNum(line, line.num - 1)
  const cartAdd = (line: CartItem) => setNum(line, line.num + 1)

  async function sendChanges(): Promise<Answer | undefined> {
    if (!changed.size) return { code: 0, msg: '', data: null }
    const sent = new Map(changed)
    // Until the answer is there, nobody knows what the mall has.
    for (const [line, { to }] of sent) changed.set(line, { to })
    const mine = (list: CartItem[]) => list.filter(({ cart_id }) => sent.has(cart_id))
    const body = {
      list: mine(self.value.list),
      mch_list: mch_list.value.map((group) => ({ ...group, list: mine(group.list) })),
    }
    const answer = await $http.post(kind.edit, body).then(
      ({ data }) => data,
      () => undefined,
    )
    // What the mall refuses isn't asked for again: the cart that is loaded after this shows what it has.
    const isSettled = answer && answer.code !== 401
    for (const [line, { to }] of sent) {
      const now = changed.get(line)
      if (isSettled && now?.to === to) changed.delete(line)
      else if (now) changed.set(line, { from: answer?.code === 0 ? to : undefined, to: now.to })
    }
    return answer
  }
  /**
   * Sends the quantities that were changed here; all others are the mall's own to know. One save waits for the other: on a
   * slow line the older one could arrive last.
   */
  function saveCart() {
    const answered = (saving.get(kind) ?? Promise.resolve()).then(sendChanges)
    saving.set(kind, answered)
    return answered
  }
  /** The same for a step that waits for it; false also where the user has left. */
  async function saveFirst(text: string) {
    const uncover = $loading.show(text)
    const answer = await saveCart()
    uncover()
    if (!shown.value) return false
    if (answer?.code === 401) await askLogin(true, false)
    else if (answer?.code !== 0) $toast(answer?.msg || noAnswer)
    return answer?.code === 0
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
    const tooMany = found.flatMap(({ list }) => list).find(({ num, max_num }) => num > max_num)
    if (tooMany) return $toast(`${tooMany.goods_name} 库存不足`)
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
