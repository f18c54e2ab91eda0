/*
 * Checks the cart of the menu as plain functions on a list of lines. addPiece and takePiece return
 * the new list, which has to be passed to the next call; piecesOf, totalOf and orderRequest only
 * read it. The tests cover which price counts for a line, how stock limits it, and how lines keep
 * their order.
 */
import { expect, test } from '@playwright/test'
import {
  addPiece,
  orderRequest,
  piecesOf,
  rowOf,
  takePiece,
  totalOf,
  type MenuGoods,
} from '../src/goods/menuCart'
import type { MenuLine } from '../src/shell/api/quick'

const values = (...ids: number[]) => ids.map((attr_id) => ({ attr_id, attr_name: `值${attr_id}` }))
/**
 * One combination as the mall lists it. num is how many there are, and the price may be a number
 * or a text.
 */
const row = (ids: number[], num: number | string, price: number | string) => ({
  attr_list: values(...ids),
  num,
  price,
})
const tier = (full_minus_num: number | string, rows: ReturnType<typeof row>[], goods_id = 1) => ({
  goods_id,
  full_minus_num,
  attr: JSON.stringify(rows),
})
const plain: MenuGoods = { id: 1, name: '椰青', price: 10, use_attr: 0, attr: [row([1], 9, 10)] }
/**
 * The id is a text here, but the lines are expected to carry the number 2. The table has one
 * combination with its own price and two pieces, one with price 0, which falls back to 20.00, and
 * one that is sold out.
 */
const tea: MenuGoods = {
  id: '2',
  name: '龙井',
  price: '20.00',
  use_attr: 1,
  attr: JSON.stringify([row([11, 21], 2, '30.5'), row([12, 21], 5, 0), row([11, 22], 0, 30)]),
}

/** Adds ("+") and takes ("-") pieces of one combination, and tells the line's total after each step. */
function totals(goods: MenuGoods, steps: string, chosen = [1]) {
  let lines: MenuLine[] = []
  return [...steps].map((step) => {
    // Each step works on the list that the step before it returned. Only one combination is added,
    // so its line is the first one.
    lines =
      step === '+'
        ? addPiece(lines, goods, rowOf(goods, values(...chosen)))
        : takePiece(lines, lines[0]!, goods)
    return lines[0]?.goods_price
  })
}

test('a line costs its quantity times the price that counts for it', () => {
  const from = (...tiers: ReturnType<typeof tier>[]): MenuGoods => ({ ...plain, full_minus: tiers })
  // The price is chosen anew for the whole line at each step. With a tier of 8 from 3 pieces on,
  // the third piece makes it 3 × 8 = 24.00, and taking one away gives 2 × 10 = 20.00 again. Where
  // tiers from 3 at 8 and then from 2 at 9 both count, the later in the list wins: 3 × 9 = 27.00.
  const cases: [
    name: string,
    goods: MenuGoods,
    steps: string,
    totals: (string | undefined)[],
    ids?: number[],
  ][] = [
    ['its own price', plain, '++-', ['10.00', '20.00', '10.00']],
    ['its own price, without a table', { ...plain, attr: '' }, '++', ['10.00', '20.00']],
    ['no tiers as an empty text', { ...plain, full_minus: '' as never }, '++', ['10.00', '20.00']],
    ['no tiers as false', { ...plain, full_minus: false as never }, '+', ['10.00']],
    [
      'a tier from its minimum on',
      from(tier(3, [row([1], 9, 8)])),
      '+++-',
      ['10.00', '20.00', '24.00', '20.00'],
    ],
    [
      'the last tier that counts, not the cheapest',
      from(tier('3', [row([1], 9, '8')]), tier(2, [row([1], 9, 9)])),
      '+++',
      ['10.00', '18.00', '27.00'],
    ],
    [
      'no tier without a price, of other values or of other goods',
      from(tier(1, [row([1], 9, 0)]), tier(1, [row([2], 9, 5)]), tier(1, [row([1], 9, 5)], 7)),
      '+',
      ['10.00'],
    ],
    ['the price of the combination', tea, '++', ['30.50', '61.00'], [21, 11]],
    ['the price of the goods where the combination has none', tea, '+', ['20.00'], [12, 21]],
    ['no more than there are', tea, '+++', ['30.50', '61.00', '61.00'], [11, 21]],
    ['nothing that is sold out', tea, '+', [undefined], [11, 22]],
    ['nothing that does not exist', tea, '+', [undefined], [12, 22]],
  ]
  for (const [name, goods, steps, expected, ids] of cases) {
    expect(totals(goods, steps, ids), name).toEqual(expected)
  }
})

test('each combination has one line; an empty one keeps its place and is not ordered', () => {
  let lines: MenuLine[] = []
  const add = (goods: MenuGoods, ...ids: number[]) =>
    (lines = addPiece(lines, goods, rowOf(goods, values(...ids))))
  add(tea, 11, 21)
  add(plain, 1)
  add(tea, 21, 12)
  add(tea, 21, 11)
  // The fourth call names the values in the other order and still lands on the first line, so
  // there are three lines for four pieces.
  expect(lines.map(({ goods_id, num }) => [goods_id, num])).toEqual([
    [2, 2],
    [1, 1],
    [2, 1],
  ])
  expect(piecesOf(lines, 2)).toBe(3)
  // 2 × 30.50 + 10.00 + 20.00 = 91.00; the third line uses the price of the goods.
  expect(totalOf(lines)).toEqual({ total_num: 4, total_price: '91.00' })

  // The goods has left the menu: what is in the cart can still be taken out.
  lines = takePiece(lines, lines[1]!)
  expect(totalOf(lines)).toEqual({ total_num: 3, total_price: '81.00' })
  // The emptied line is left out of the order, though it is still in the list, as the last check
  // shows.
  expect(orderRequest(lines, 0)).toEqual([
    {
      mch_id: 0,
      goods_list: [
        { goods_id: 2, num: 2, attr: values(11, 21) },
        { goods_id: 2, num: 1, attr: values(12, 21) },
      ],
    },
  ])
  // The piece returns to the second place. Had the line been removed, it would now stand at the
  // end.
  add(plain, 1)
  expect(lines.map(({ goods_id }) => goods_id)).toEqual([2, 1, 2])
})
