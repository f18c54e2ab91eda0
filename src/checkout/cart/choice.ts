import type { CartGroup, CartItem } from '@/shell/api/cart'
import { cents } from '@/shell/texts/money'
import { isOn } from '@/shell/utils'

/** Which lines of a cart are chosen. Sold-out lines count too where all of a group have to be. */

export const allChosen = (list: CartItem[]) => list.every(({ checked }) => checked)

export function chooseGroup(group: CartGroup) {
  const chosen = !group.checked_all
  for (const line of group.list) line.checked = chosen && !isOn(line.disabled)
  group.checked_all = chosen
}

/** Lines that can't be settled keep their state, and the boxes above them show the choice all the same. */
export function chooseEverything(groups: CartGroup[], chosen: boolean) {
  for (const group of groups) {
    group.checked_all = chosen
    for (const line of group.list) if (!isOn(line.disabled)) line.checked = chosen
  }
}

export function chooseNothing(groups: CartGroup[]) {
  for (const group of groups) {
    group.checked_all = false
    for (const line of group.list) line.checked = false
  }
}

/** The chosen lines of each group that has some. */
export const chosenLines = (groups: CartGroup[]) =>
  groups
    .map(({ id, list }) => ({ id, list: list.filter(({ checked }) => checked) }))
    .filter(({ list }) => list.length)

export const chosenPrice = (groups: CartGroup[]) =>
  groups.reduce(
    (sum, { list }) => list.reduce((total, line) => (line.checked ? total + cents(line.price) : total), sum),
    0,
  )

/** What a checkout is asked to settle. */
export const orderRequest = (groups: CartGroup[]) =>
  chosenLines(groups).map(({ id, list }) => ({
    mch_id: id,
    goods_list: list.map(({ cart_id }) => ({ cart_id })),
  }))

/** The most that can be bought now; NaN, which nothing is above or below, where the mall names none. */
const mostOf = ({ max_num }: CartItem) => parseFloat(String(max_num))
export const isShort = (line: CartItem) => Number(line.num) > mostOf(line)

/** A merchant's line above its stock has no "+" at all. */
export function plusOf(line: CartItem, own: boolean): 'active' | 'resting' | 'none' {
  if (Number(line.num) < mostOf(line)) return 'active'
  return Number(line.num) === mostOf(line) || (own && isShort(line)) ? 'resting' : 'none'
}
