import type { Numeric } from '@/shell/api/entry'
import type { EditedCombination, EditedGroup } from '@/shell/api/mch/goods'
import { listOf } from '@/shell/utils'

type Value = EditedCombination['attr_list'][number]

type Levels = { id: Numeric }[] | null

const freshRow = (attr_list: Value[], levels?: Levels): EditedCombination => ({
  num: 0,
  price: 0,
  no: '',
  pic: '',
  attr_list,
  share_commission_first: '',
  share_commission_second: '',
  share_commission_third: '',
  ...Object.fromEntries(listOf(levels).map(({ id }) => [`member_price_${id}`, ''])),
})

/** A row for every way of taking one value of each group; the last group changes fastest. Empty ones don't count. */
export function getAttrList(groups: EditedGroup[], levels?: Levels): EditedCombination[] {
  const filled = groups.filter(({ attr_list }) => attr_list.length)
  if (!filled.length) return []
  const combinations = filled.reduce<Value[][]>(
    (rows, { attr_group_name, attr_list }) =>
      rows.flatMap((row) =>
        attr_list.map(({ attr_name }) => [...row, { attr_group_name, attr_id: null, attr_name }]),
      ),
    [[]],
  )
  return combinations.map((attr_list) => freshRow(attr_list, levels))
}

const namesOf = ({ attr_list }: EditedCombination) =>
  JSON.stringify(attr_list.map((value) => value.attr_name))
export const isSameCombination = (one: EditedCombination, other: EditedCombination) =>
  namesOf(one) === namesOf(other)

/** The rows after a change of the groups: a combination that was there before keeps its row, with all it holds. */
export function rowsAfter(
  before: EditedCombination[],
  groups: EditedGroup[],
  levels?: Levels,
): EditedCombination[] {
  const left = new Map<string, EditedCombination[]>()
  for (const row of before) left.set(namesOf(row), [...(left.get(namesOf(row)) ?? []), row])
  return getAttrList(groups, levels).map((row) => left.get(namesOf(row))?.shift() ?? row)
}
