import type { Numeric } from '@/shell/api/entry'
import type { Attr, AttrCombination, AttrGroup, AttrValue } from '@/shell/api/records/common'
import type { GoodsDetail } from '@/shell/api/records/goods'
import { cents } from '@/shell/texts/money'
import { idOf, isOn, listOf, sameId } from '@/shell/utils'

/**
 * How a specification is chosen, for every picker: one value per group, and a value that would lead to a
 * sold-out combination is grey. Groups and values are never changed in place; each step gives new groups.
 */

/** A group may have no id; it is the only one then. */
const isGroup = ({ attr_group_id: id }: AttrGroup, wanted?: Numeric) => id === wanted || sameId(id, wanted)

const chosenValue = (group: AttrGroup) => group.attr_list.find((value) => value.checked)

/** Both flags may come as texts, of which "0" would count as set. */
const flagged = (value: AttrValue) => ({
  ...value,
  checked: isOn(value.checked),
  attr_num_0: isOn(value.attr_num_0),
})

/** The groups of a goods, and its combination table, which some answers carry as JSON text: none where the mall has none. */
export const groupsOf = ({ attr_group_list }: { attr_group_list?: AttrGroup[] | null }): AttrGroup[] =>
  listOf(attr_group_list).map((group) => ({ ...group, attr_list: listOf(group.attr_list).map(flagged) }))
export function combinationsOf({ attr }: { attr?: AttrCombination[] | string | null }): AttrCombination[] {
  const table = typeof attr === 'string' && attr ? (JSON.parse(attr) as AttrCombination[]) : attr
  return listOf(table as AttrCombination[]).map((row) => ({ ...row, attr_list: listOf(row.attr_list) }))
}

/** Makes a value the only chosen one of its group; the chosen value itself is taken back. */
const toggleValue = (groups: AttrGroup[], group_id: Numeric, attr_id: Numeric) =>
  groups.map((group) => ({
    ...group,
    attr_list: group.attr_list.map((value) => {
      if (!isGroup(group, group_id)) return value
      return { ...value, checked: sameId(value.attr_id, attr_id) && !value.checked }
    }),
  }))

/** What carts and orders take for a goods without specifications. */
export const plainAttr = [{ attr_group_id: 1, attr_id: 1 }]

/** Only a 0 says that there is nothing to choose. */
export const hasSpecs = ({ use_attr }: { use_attr?: Numeric | null }) => String(use_attr) !== '0'

/** Goods without specifications have one value, which is chosen in advance. */
export function selectDefaultAttr(goods: Pick<GoodsDetail, 'use_attr' | 'attr_group_list'>) {
  const groups = groupsOf(goods)
  if (hasSpecs(goods)) return groups
  return groups.map((group) => ({
    ...group,
    attr_list: group.attr_list.map((value, at) => ({ ...value, checked: at === 0 })),
  }))
}

/** A stock that nobody knows limits nothing. */
export function stockOf({ num }: { num?: Numeric | null }) {
  const stock = parseFloat(String(num))
  return Number.isNaN(stock) ? Infinity : stock
}

/**
 * Nothing is left of any combination; of a goods without a table, nothing of the goods. Only the number 0 says so: a stock
 * that is a text, or missing, is for the mall to judge.
 */
export function isSoldOut(goods: Pick<GoodsDetail, 'attr' | 'num'>) {
  const table = combinationsOf(goods)
  return (table.length ? table : [goods]).every(({ num }) => num === 0)
}

/** Makes the values of a combination the only chosen ones. */
export const chooseRow = (groups: AttrGroup[], { attr_list }: AttrCombination) =>
  groups.map((group) => ({
    ...group,
    attr_list: group.attr_list.map((value) => ({
      ...value,
      checked: attr_list.some(({ attr_id }) => sameId(attr_id, value.attr_id)),
    })),
  }))

/** Chooses what was chosen before, as far as it is still offered. */
export const keepChoice = (groups: AttrGroup[], before: AttrGroup[], table: AttrCombination[]) =>
  markSoldOut(
    groups.map((group) => {
      const chosen = before.find(({ attr_group_id }) => isGroup(group, attr_group_id))
      const kept = chosen && chosenValue(chosen)
      if (!kept || !group.attr_list.some(({ attr_id }) => sameId(attr_id, kept.attr_id))) return group
      const mark = (value: AttrValue) => ({ ...value, checked: sameId(value.attr_id, kept.attr_id) })
      return { ...group, attr_list: group.attr_list.map(mark) }
    }),
    severalIn(table),
  )

/** Greys each value that a sold-out combination consists of when all its other values are chosen. */
export function markSoldOut(groups: AttrGroup[], table: AttrCombination[]) {
  const chosen = new Set(chosenIds(groups))
  const grey = new Set<Numeric>()
  for (const { num, attr_list } of table) {
    // Only the number: a stock that is a text is for the server to judge.
    if (num !== 0) continue
    const open = attr_list.map((value) => idOf(value.attr_id)).filter((id) => !chosen.has(id))
    if (open.length === 1) grey.add(open[0]!)
  }
  const mark = (value: AttrValue) => ({ ...value, attr_num_0: grey.has(idOf(value.attr_id)) })
  return groups.map((group) => ({ ...group, attr_list: group.attr_list.map(mark) }))
}

/** Goods with a single group keep all their values open. */
const severalIn = (table: AttrCombination[]) => table.filter(({ attr_list }) => attr_list.length > 1)

/**
 * A tap on a value. On a grey one it changes nothing, and the very same groups come back.
 * Goods with a single group keep all their values open: what is left of them shows with the choice.
 */
export function tapValue(groups: AttrGroup[], table: AttrCombination[], group_id: Numeric, attr_id: Numeric) {
  const tapped = groups
    .find((group) => isGroup(group, group_id))
    ?.attr_list.find((value) => sameId(value.attr_id, attr_id))
  if (!tapped || tapped.attr_num_0) return groups
  return markSoldOut(toggleValue(groups, group_id, attr_id), severalIn(table))
}

/** The ids of the chosen values, in group order. */
export const chosenIds = (groups: AttrGroup[]) =>
  groups.flatMap((group) => chosenValue(group)?.attr_id ?? []).map(idOf)

/** The first group that still needs a value. One without any values always does. */
export const openGroup = (groups: AttrGroup[]) => groups.find((group) => !chosenValue(group))

/** The choice as carts and orders take it. */
export const chosenAttr = (groups: AttrGroup[]): Attr[] =>
  groups.flatMap((group) => {
    const value = chosenValue(group)
    if (!value) return []
    const { attr_group_id, attr_group_name } = group
    return { attr_group_id, attr_group_name, attr_id: value.attr_id, attr_name: value.attr_name }
  })

/** Whether two lists hold the same values, whatever their order. */
export function sameValues(a: { attr_id: Numeric }[], b: { attr_id: Numeric }[]) {
  const ids = new Set(a.map((value) => idOf(value.attr_id)))
  return a.length === b.length && b.every((value) => ids.has(idOf(value.attr_id)))
}

/** The row of the table that the choice makes up; none while the choice is incomplete. */
export const combinationOf = (table: AttrCombination[], groups: AttrGroup[]) => {
  const chosen = chosenAttr(groups)
  return table.find(({ attr_list }) => sameValues(attr_list, chosen))
}

/** What a piece of a combination costs; one without a price of its own costs what the goods does. */
export const priceOf = (goods: { price: Numeric }, row?: AttrCombination) =>
  row && cents(row.price) ? row.price : goods.price
