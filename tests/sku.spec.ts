/*
 * Checks the rules for choosing one value from each group of a goods' specifications, as plain
 * functions without a page. Short texts become groups and a table of combinations, taps are
 * replayed on them by name, and chosen or grey values are read back as one string in group order.
 * The state between two taps is the list of groups that `tapValue` returns, while the table stays
 * the same. The later tests cover flags and stocks that come in unexpected types, and how a wanted
 * quantity is cut.
 */
import { expect, test } from '@playwright/test'
import { limitedNum } from '../src/goods/pickers'
import {
  chosenAttr,
  combinationOf,
  combinationsOf,
  isSoldOut,
  markSoldOut,
  openGroup,
  selectDefaultAttr,
  stockOf,
  tapValue,
} from '../src/goods/sku'
import type { AttrCombination, AttrGroup } from '../src/shell/api/records/common'

/** "红/蓝 S/M" makes two groups; the value at place 2 of group 1 has the id 12. */
const groupsOf = (text: string): AttrGroup[] =>
  text.split(' ').map((values, group) => ({
    attr_group_id: group + 1,
    attr_group_name: `第${group + 1}组`,
    attr_list: values
      .split('/')
      .filter(Boolean)
      .map((attr_name, at) => ({ attr_id: (group + 1) * 10 + at + 1, attr_name })),
  }))

/** Every combination of the groups; those named, as in "红S", have none left. */
function tableOf(groups: AttrGroup[], soldOut: string[], none: number | string = 0): AttrCombination[] {
  // Starts from one empty row and multiplies it group by group: 红/蓝 and S/M give 2, then 4 rows. A
  // group without values would leave no rows at all.
  const rows = groups.reduce<AttrCombination['attr_list'][]>(
    (rows, { attr_list }) => rows.flatMap((row) => attr_list.map((value) => [...row, value])),
    [[]],
  )
  return rows.map((attr_list) => {
    // Names are joined in group order, so a sold-out entry has to be written "红S"; "S红" would
    // match nothing.
    const name = attr_list.map((value) => value.attr_name).join('')
    return { attr_list, price: 10, num: soldOut.includes(name) ? none : 5 }
  })
}

/** Taps values by name, one after the other. */
const tap = (groups: AttrGroup[], table: AttrCombination[], names: string) =>
  [...names].reduce((now, name) => {
    // Names are split into single characters and the first group that has the name is taken, so a
    // value needs a name of one character that no other group uses.
    const group = now.find(({ attr_list }) => attr_list.some((value) => value.attr_name === name))!
    const value = group.attr_list.find(({ attr_name }) => attr_name === name)!
    return tapValue(now, table, String(group.attr_group_id), String(value.attr_id))
  }, groups)

/**
 * Goes by truthiness, so a flag left as the text '0' would show up here as set.
 */
const names = (groups: AttrGroup[], flag: 'checked' | 'attr_num_0') =>
  groups
    .flatMap((group) => group.attr_list.filter((value) => value[flag]))
    .map((value) => value.attr_name)
    .join('')

test('taps choose one value per group and grey what would lead to a sold-out combination', () => {
  // With 红S and 蓝M sold out, 红 greys S, because 红S has none left. M then greys 蓝 for the same
  // reason, so "红M" ends with 红M chosen and 蓝S grey.
  const cases: [groups: string, soldOut: string[], taps: string, chosen: string, grey: string][] = [
    ['红/蓝 S/M', ['红S', '蓝M'], '', '', ''],
    ['红/蓝 S/M', ['红S', '蓝M'], '红', '红', 'S'],
    ['红/蓝 S/M', ['红S', '蓝M'], '红M', '红M', '蓝S'],
    // A grey value can't be chosen, a chosen one can be taken back or moved.
    ['红/蓝 S/M', ['红S', '蓝M'], '红S', '红', 'S'],
    ['红/蓝 S/M', ['红S', '蓝M'], '红红', '', ''],
    ['红/蓝 S/M', ['红S', '蓝M'], '红蓝', '蓝', 'M'],
    // With two groups open nothing is grey yet.
    ['红/蓝 S/M 长/短', ['红S长'], '红', '红', ''],
    ['红/蓝 S/M 长/短', ['红S长'], '红S', '红S', '长'],
    ['红/蓝 S/M 长/短', ['红S长'], '红S短', '红S短', '长'],
    ['红/蓝 S/M 长/短', ['红S长'], '红M长', '红M长', 'S'],
    // What is left of a single group's values is told once one is chosen.
    ['红/蓝', ['红'], '', '', ''],
    ['红/蓝', ['红'], '蓝', '蓝', ''],
    ['红/蓝', ['红'], '红', '红', ''],
  ]
  for (const [text, soldOut, taps, chosen, grey] of cases) {
    const groups = groupsOf(text)
    const after = tap(groups, tableOf(groups, soldOut), taps)
    expect([names(after, 'checked'), names(after, 'attr_num_0')], `${text} ${taps}`).toEqual([chosen, grey])
  }
})

test('a stock that arrives as text greys nothing', () => {
  const groups = groupsOf('红/蓝 S/M')
  // 红S is in the table with '0' in place of 0. The number would grey S here, as the cases above
  // show.
  expect(names(tap(groups, tableOf(groups, ['红S'], '0'), '红'), 'attr_num_0')).toBe('')
})

test('a screen that greys the values of a single group marks them itself, and they stay so', () => {
  const groups = groupsOf('红/蓝')
  const table = tableOf(groups, ['红'])
  const opened = markSoldOut(groups, table)
  expect(names(opened, 'attr_num_0')).toBe('红')
  // A tap on a grey value gives back the very same list, not an equal copy. Without the marks from
  // `markSoldOut`, 红 could be chosen, as the last case of the table above shows.
  expect(tap(opened, table, '红')).toBe(opened)
  expect(names(markSoldOut(tap(opened, table, '蓝'), table), 'attr_num_0')).toBe('红')
})

test('flags that come as texts choose nothing, and grey nothing', () => {
  const [group] = groupsOf('红/蓝')
  const told = { checked: '0', attr_num_0: '0' } as unknown as AttrGroup['attr_list'][number]
  // Place 0 spreads the number 0, which adds nothing, so 红 keeps '0' and 蓝 gets '1'. Both texts
  // are truthy, so `selectDefaultAttr` has to turn them into real flags for only 蓝 to come out as
  // chosen.
  const attr_list = group!.attr_list.map((value, at) => ({ ...value, ...told, ...(at && { checked: '1' }) }))
  const groups = selectDefaultAttr({
    use_attr: 1,
    attr_group_list: [{ ...group!, attr_list }] as AttrGroup[],
  })
  expect([names(groups, 'checked'), names(groups, 'attr_num_0')]).toEqual(['蓝', ''])
})

test('a choice is complete when every group has a value', () => {
  const groups = groupsOf('红/蓝 S/M')
  const table = combinationsOf({ attr: JSON.stringify(tableOf(groups, [])) })
  // The second group is filled first, so the open group is found by what is missing and not by how
  // many taps there were.
  const half = tap(groups, table, 'M')
  expect(openGroup(half)?.attr_group_name).toBe('第1组')
  expect(combinationOf(table, half)).toBeUndefined()

  const full = tap(half, table, '蓝')
  expect(openGroup(full)).toBeUndefined()
  // The table is reversed to show that a combination is found by its values, wherever its row
  // stands.
  expect(combinationOf([...table].reverse(), full)?.attr_list.map((value) => value.attr_name)).toEqual([
    '蓝',
    'M',
  ])
  expect(chosenAttr(full)).toEqual([
    { attr_group_id: 1, attr_group_name: '第1组', attr_id: 12, attr_name: '蓝' },
    { attr_group_id: 2, attr_group_name: '第2组', attr_id: 22, attr_name: 'M' },
  ])
  // A group without values is not drawn, and yet nothing can be bought without it.
  expect(openGroup(tap(groupsOf('红/蓝 /'), [], '红'))?.attr_group_name).toBe('第2组')
  // A goods with no table, or with an empty text for it, has an empty list of combinations and
  // doesn't throw.
  expect([combinationsOf({}), combinationsOf({ attr: '' })]).toEqual([[], []])
})

test('a quantity stays within the stock, and within the limits of a purchase, which say so', () => {
  const ofPurchase = (most?: number | string): [typeof most, string] => [most, '限购']
  const ofOrder = (most?: number): [typeof most, string] => [most, '一单限购']
  // The lowest of wanted, stock and limits wins, and the text is that of the limit which cut last.
  // Wanted 4 with limits 3 and 2 gives 2 and "一单限购"; with 2 and 3 the second cuts nothing, so "限购"
  // stays. A limit equal to the stock is silent, as the stock has already cut to it, and 0 or
  // undefined is no limit.
  const cases: [
    wanted: number,
    stock: number,
    limits: ReturnType<typeof ofPurchase>[],
    num: number,
    text: string,
  ][] = [
    [4, 9, [], 4, ''],
    [4, 3, [ofPurchase(3)], 3, ''],
    [4, 9, [ofPurchase('3')], 3, '限购'],
    [4, 9, [ofPurchase(0), ofOrder(undefined)], 4, ''],
    [4, 9, [ofPurchase(3), ofOrder(2)], 2, '一单限购'],
    [4, 9, [ofPurchase(2), ofOrder(3)], 2, '限购'],
    [1, 0, [ofPurchase(2)], 0, ''],
  ]
  for (const [wanted, stock, limits, num, text] of cases) {
    expect(limitedNum(wanted, stock, limits), `${wanted} of ${stock}`).toEqual({ num, text })
  }
})

test('only the number 0 is a stock of nothing, and only a 0 says that there is nothing to choose', () => {
  const groups = groupsOf('红/蓝')
  // '0' is a stock of 0 for counting and yet not sold out, while null, undefined and an empty text
  // count as no bound at all.
  const cases: [num: unknown, soldOut: boolean, stock: number][] = [
    [0, true, 0],
    ['0', false, 0],
    [null, false, Infinity],
    [undefined, false, Infinity],
    ['', false, Infinity],
    ['7', false, 7],
  ]
  for (const [given, soldOut, stock] of cases) {
    const num = given as number
    expect(isSoldOut({ num, attr: [] }), `a goods with ${given}`).toBe(soldOut)
    const attr = tableOf(groups, []).map((row) => ({ ...row, num }))
    // The goods' own number is 0 here, so the result shows that combinations, where there are
    // some, decide alone.
    expect(isSoldOut({ num: 0, attr }), `combinations with ${given}`).toBe(soldOut)
    expect(stockOf({ num }), `${given}`).toBe(stock)
  }
  // Only 0 and '0' make the first value, 红, chosen from the start; null and undefined must not be
  // taken for 0.
  for (const use_attr of [1, '1', null, undefined, 0, '0'] as number[])
    expect(names(selectDefaultAttr({ use_attr, attr_group_list: groups }), 'checked'), `${use_attr}`).toBe(
      String(use_attr) === '0' ? '红' : '',
    )
})
