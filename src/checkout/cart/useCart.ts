import { computed, onActivated, onDeactivated, ref } from 'vue'
import type { CartGroup, CartItem } from '@/shell/api/cart'
import { $confirm, $loading, $toast } from '@/shell/feedback'
import { $http, request } from '@/shell/http'
import { yuan } from '@/shell/money'
import { router } from '@/shell/router'
import { useScreen } from '@/shell/screens'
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
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
  /** The lists were read during this visit, and may be saved. */
  let fresh = false
  let round = 0

  const total_price = computed(() => chosenPrice(groups.value))

  async function getCartList() {
    const asked = ++round
    $loading.show()
    await saving.get(kind)
    const answer = await request(kind.list, {}, { refused: 'silent' })
    if (asked !== round) return
    state.value = answer || fresh ? 'loaded' : 'failed'
    if (!answer) return
    fresh = true
    self.value = ownGoods(answer.data.list)
    mch_list.value = answer.data.mch_list
    choose(false)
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
  function cartCheck(group: CartGroup, line: CartItem) {
    line.checked = !line.checked
    for (const each of group === self.value ? [group] : mch_list.value)
      each.checked_all = allChosen(each.list)
    checkAll()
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
    line.num = num
    line.price = num * line.unitPrice
  }
  const cartLess = (line: CartItem) => setNum(line, line.num - 1)
  const cartAdd = (line: CartItem) => setNum(line, line.num + 1)

  /** Settled when the mall has answered, whatever it said. */
  async function saveCart() {
    if (!fresh) return
    const sent = $http
      .post(kind.edit, { list: self.value.list, mch_list: mch_list.value }, { quiet: true })
      .catch(() => undefined)
    saving.set(kind, sent)
    await sent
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
    $loading.show('正在删除')
    await saveCart()
    const answer = await request(kind.delete, { cart_id_list }, { loading: '正在删除' })
    if (!answer) return
    $toast(answer.msg || '删除成功')
    await getCartList()
  }

  async function cartSubmit() {
    if (clickSubmitButton.value || !chosen('结算').length) return
    const mch_list = JSON.stringify(orderRequest(groups.value))
    clickSubmitButton.value = true
    $loading.show('正在结算')
    await saveCart()
    $loading.hide()
    if (shown.value) await router.push({ name: kind.checkout, query: { mch_list } })
    else clickSubmitButton.value = false
  }

  onActivated(() => {
    clickSubmitButton.value = false
    void getCartList()
  })
  onDeactivated(() => {
    if (!clickSubmitButton.value) void saveCart()
    fresh = false
    round++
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
    saveCart,
    cartDelete,
    cartSubmit,
  }
}
