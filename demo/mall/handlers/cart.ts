/*
 * Answers for two carts, the normal one and the offline one, with the same functions; `which`
 * names the list in the state that they work on. `linesOf` picks the member's lines that can be
 * sold now, and `list`, `edit` and `sub_cart` see only those. Other lines stay stored but hidden.
 * Stored lines hold ids and a number, so names and prices are worked out anew for each answer.
 */
import type { ApiTable } from '../../../src/shell/api'
import type { Cart, CartItem } from '../../../src/shell/api/cart'
import { Refusal, Reply, type Call, type Handlers } from '../answer'
import { idsOf, listOf } from '../json'
import { attrIds, mostOf, putInCart, type CartLine } from '../state/cart'
import { combinationOf, goodsOnSale } from '../state/goods'
import { unitPrice } from '../state/prices'

type Which = 'cart' | 'offlineCart'
/** What is no longer sold, or not in that way, waits until it is on sale again. */
function linesOf({ mall: { state }, member }: Call, which: Which) {
  // A map by id, so that goods are not searched again for every line.
  const sold = new Map(goodsOnSale(state).map((goods) => [goods.id, goods]))
  return state[which].filter(({ member_id, goods_id, attr_ids }) => {
    const goods = member_id === member.id && sold.get(goods_id)
    return goods && combinationOf(goods, attr_ids)
  })
}

/**
 * Expects a line from `linesOf`: the goods and the combination are taken as found, without a
 * check.
 */
function itemOf({ mall }: Call, line: CartLine): CartItem & { mch_id: number } {
  const goods = mall.state.goods.find(({ id }) => id === line.goods_id)!
  const combination = combinationOf(goods, line.attr_ids)!
  // The price may depend on the number, so it is asked for with it. It is in hundredths: three at
  // 1250 give a unit price of 12.5 and a total of 37.5.
  const price = unitPrice(goods, combination, line.num)
  return {
    cart_id: line.id,
    goods_id: goods.id,
    goods_name: goods.name,
    goods_pic: combination.pic ?? goods.pics[0]!,
    // Goods without specifications have nothing to tell.
    attr_list: goods.groups
      .filter(({ id }) => id !== 1)
      .map(({ name, values }) => ({
        attr_group_name: name,
        attr_name: values.find(({ id }) => line.attr_ids.includes(id))!.name,
      })),
    unitPrice: price / 100,
    price: (price * line.num) / 100,
    num: line.num,
    max_num: mostOf(goods, combination.num),
    disabled: combination.num ? 0 : 1,
    mch_id: goods.mch_id,
  }
}

function list(call: Call, which: Which): Cart {
  const items = linesOf(call, which).map((line) => itemOf(call, line))
  // Goods with `mch_id` 0 are the mall's own and go into the main list. Merchants with nothing in
  // the cart are left out.
  const of = (wanted: number) => items.filter(({ mch_id }) => mch_id === wanted)
  return {
    list: of(0),
    mch_list: call.mall.state.merchants
      .map(({ id, name }) => ({ id, name, list: of(id) }))
      .filter((group) => group.list.length),
  }
}

/** The lists are the whole cart: what they leave out is gone. Prices are the mall's own. */
function edit(call: Call, which: Which, sent: { list: string; mch_list: string }) {
  // Each merchant's group holds a list of its own, so these are flattened into one with the mall's
  // lines.
  const wanted = [...listOf(sent.list), ...listOf(sent.mch_list).flatMap((group) => listOf(group.list))]
  const nums = new Map(wanted.map(({ cart_id, num }) => [Number(cart_id), Number(num)]))
  const shown = linesOf(call, which)
  const { state } = call.mall
  // Lines that were not shown stay, whether they are another member's or not on sale now. The app
  // could not send them, so their absence doesn't mean that they were removed.
  state[which] = state[which].filter((line) => nums.has(line.id) || !shown.includes(line))
  for (const line of shown) {
    const num = nums.get(line.id)
    // A missing, broken or zero number leaves the line as it was. Removing is done by leaving it
    // out.
    if (Number.isInteger(num) && num! > 0) line.num = num!
  }
  return null
}

function remove(call: Call, which: Which, cart_id_list: string) {
  const gone = idsOf(cart_id_list)
  const { state } = call.mall
  // Works on the whole list, so hidden lines can be removed too, but only the member's own.
  state[which] = state[which].filter(
    ({ id, member_id }) => member_id !== call.member.id || !gone.includes(id),
  )
  return new Reply(null, { msg: '删除成功' })
}

function add(
  { mall: { state }, member }: Call,
  which: Which,
  sent: { goods_id: string; attr: string; num: string },
) {
  putInCart(state[which], goodsOnSale(state), {
    id: state.newId(),
    member_id: member.id,
    goods_id: Number(sent.goods_id),
    attr_ids: attrIds(sent.attr),
    num: Number(sent.num),
  })
  return new Reply(null, { msg: '已加入购物车' })
}

export const cart: Handlers<typeof ApiTable> = {
  cart: {
    list: (_, call) => list(call, 'cart'),
    edit: (sent, call) => edit(call, 'cart', sent),
    delete: ({ cart_id_list }, call) => remove(call, 'cart', cart_id_list),
    add_cart: (sent, call) => add(call, 'cart', sent),
    sub_cart({ goods_id }, call) {
      // Only the goods are named, not the specification, so the last matching line in the cart
      // loses one.
      const line = linesOf(call, 'cart').findLast((each) => each.goods_id === Number(goods_id))
      if (!line) throw new Refusal('购物车里没有这件商品')
      line.num -= 1
      // `linesOf` returns a new array with the same line objects, so the line has to be found in
      // the stored cart before it can be cut out.
      if (!line.num) call.mall.state.cart.splice(call.mall.state.cart.indexOf(line), 1)
      return null
    },

    offline_list: (_, call) => list(call, 'offlineCart'),
    cart_offline_edit: (sent, call) => edit(call, 'offlineCart', sent),
    offline_delete: ({ cart_id_list }, call) => remove(call, 'offlineCart', cart_id_list),
    goods_by_no({ no }, { mall }) {
      for (const goods of goodsOnSale(mall.state)) {
        // An empty number matches nothing.
        const found = no && goods.combinations.find((combination) => combination.no === no)
        if (!found) continue
        // Turns the combination's ids into pairs of group and value, one for each group.
        const attr = goods.groups.map((group) => ({
          attr_group_id: group.id,
          attr_id: group.values.find(({ id }) => found.attr_ids.includes(id))!.id,
        }))
        return { id: goods.id, return_str: JSON.stringify(attr) }
      }
      throw new Refusal('没有找到这件商品')
    },
    add_cart_offline: (sent, call) => add(call, 'offlineCart', sent),
  },
}
