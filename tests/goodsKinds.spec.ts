/*
 * Checks what a goods tile shows for each kind of goods: its price lines, the earlier price, the
 * buy button and the screen it opens. All of these are plain functions of the kind, the row and
 * the looks chosen for the list, so no page is needed. The cases vary one shared row and pass the
 * looks as numbers and as strings, since both must work alike.
 */
import { expect, test } from '@playwright/test'
import { goodsLink, hasBuyButton, oldPrice, priceLines } from '../src/home/goodsKinds'
import type { GoodsKind, GoodsRow } from '../src/shell/api/records/page'

const row: GoodsRow = {
  id: 7,
  name: '苹果',
  pic_url: '',
  price: '9.90',
  original_price: '12.00',
  is_negotiable: 0,
  integral_content: '800积分',
}

/** The price lines as they read; "~" strikes through, "/" begins a line. */
function read(type: GoodsKind, looks: object, more: Partial<GoodsRow> = {}) {
  // Prices are switched on unless the case says otherwise: `looks` is spread last, so its own
  // `price` wins.
  const lines = priceLines(type, { ...row, ...more }, { price: 1, ...looks })
  // No lines at all read as an empty string, which the tables below use for "shows no price".
  if (!lines) return ''
  const { label, price, inWords, struck, before } = lines
  return [
    `${label}${inWords ? '' : '￥'}${price}`,
    struck === undefined ? '' : ` ~￥${struck}`,
    before ? `/${before.label}￥${before.price}` : '',
  ].join('')
}

test('each kind of goods has price lines of its own in each list style', () => {
  // Columns: style 0 with the struck price beside, styles 1 and 2 with it on a line of its own,
  // styles 3 and 4 where only goods and book keep a price.
  const cases: [GoodsKind, large: string, inRows: string, small: string][] = [
    ['goods', '￥9.90', '￥9.90', '￥9.90'],
    ['book', '￥9.90', '￥9.90', '￥9.90'],
    ['miaosha', '秒杀价:￥9.90 ~￥12.00', '秒杀价:￥9.90/售价:￥12.00', ''],
    ['pintuan', '2人团:￥9.90 ~￥12.00', '2人团:￥9.90/单买价:￥12.00', ''],
    ['bargain', '最低价:￥9.90 ~￥12.00', '最低价:￥9.90/售价:￥12.00', ''],
    ['lottery', '免费 ~￥12.00', '免费/价值:￥12.00', ''],
    ['integral', '800积分', '800积分/原价:￥12.00', ''],
  ]
  for (const [type, large, inRows, small] of cases) {
    expect(read(type, { list_style: 0 }), type).toBe(large)
    expect(read(type, { list_style: '1' }), type).toBe(inRows)
    expect(read(type, { list_style: 2 }), type).toBe(inRows)
    expect(read(type, { list_style: 3 }), type).toBe(small)
    expect(read(type, { list_style: '4' }), type).toBe(small)
    // Centred text leaves no room beside the price.
    expect(read(type, { list_style: 0, style: 2 }), type).toBe(large.split(' ')[0])
  }
})

test('prices hang on their switch, on the kind and on what the row says', () => {
  const off = { price: 0, list_style: 1 }
  // With the switch off, these four kinds show nothing. Bargain and lottery keep their lines
  // regardless, as the next checks show.
  expect(['goods', 'book', 'miaosha', 'pintuan'].map((type) => read(type as GoodsKind, off))).toEqual(
    Array(4).fill(''),
  )
  expect(read('bargain', off)).toBe('最低价:￥9.90/售价:￥12.00')
  expect(read('lottery', off)).toBe('免费/价值:￥12.00')

  // Labels that come with the row replace the built-in ones, so 2人团 becomes 5人团.
  const said = { price_content: '5人团:', original_price_content: '单买:' }
  expect(read('pintuan', { list_style: 1 }, said)).toBe('5人团:￥9.90/单买:￥12.00')
  // A book at 0.00 reads as free instead of showing a zero price.
  expect(read('book', {}, { price: '0.00' })).toBe('免费')
  // Only a clear 0 means a fixed price; a missing value counts as negotiable, just like 1.
  for (const is_negotiable of [undefined, 1, '1'])
    expect(read('goods', {}, { is_negotiable })).toBe('价格面议')
})

test('ordinary goods show their earlier price by a switch of its own', () => {
  // The word 原价 stands before the price in styles 0 and 2 only, and text style 3 hides the line in
  // list style 0.
  const cases: [list_style: number, style: number, expected: string | undefined][] = [
    [0, 0, '原价：￥12.00'],
    [0, 3, undefined],
    [1, 0, '￥12.00'],
    [2, 2, '原价：￥12.00'],
    [3, 0, '￥12.00'],
    [4, 0, '￥12.00'],
  ]
  for (const [list_style, style, expected] of cases)
    expect(oldPrice('goods', row, { list_style, style, old_price: '1' })).toBe(expected)
  expect(oldPrice('goods', row, { old_price: 0 })).toBeUndefined()
  // Without an earlier price there is no line, even with the switch on.
  expect(oldPrice('goods', { ...row, original_price: null! }, { old_price: 1 })).toBeUndefined()
  // Other kinds, such as this one, have their earlier price in `priceLines`, so it isn't given a
  // second time here.
  expect(oldPrice('miaosha', row, { old_price: 1 })).toBeUndefined()
})

test('a buy button needs a fixed price and room', () => {
  // The same text style can count differently by list style: 3 leaves the button in style 1 but
  // takes it away in style 2. In style 2 miaosha has none, while goods and book do.
  const cases: [GoodsKind, list_style: number, style: number, expected: boolean][] = [
    ['goods', 0, 1, true],
    ['goods', 0, 2, false],
    ['goods', 1, 3, true],
    ['goods', 2, 0, true],
    ['goods', 2, 3, false],
    ['goods', 3, 0, false],
    ['book', 2, 0, true],
    ['miaosha', 2, 0, false],
    ['miaosha', 1, 0, true],
    ['miaosha', 0, 0, true],
    ['miaosha', 4, 0, false],
  ]
  for (const [type, list_style, style, expected] of cases)
    expect(hasBuyButton(type, row, { buy: 1, list_style, style }), `${type} ${list_style} ${style}`).toBe(
      expected,
    )
  expect(hasBuyButton('goods', row, { buy: 0, list_style: 1 })).toBe(false)
  // A row that doesn't say whether its price is negotiable gets no button, in line with the price
  // text above.
  expect(hasBuyButton('goods', { ...row, is_negotiable: undefined }, { buy: 1, list_style: 1 })).toBe(false)
})

test('each kind opens its own screen', () => {
  // The id travels under a different query name for each screen: `gid`, `goods_id` or `id`.
  expect(goodsLink('pintuan', row)).toEqual({ name: 'PtDetail', query: { gid: 7 } })
  expect(goodsLink('bargain', row)).toEqual({ name: 'BargainGoods', query: { goods_id: 7 } })
  expect(goodsLink('goods', row)).toEqual({ name: 'GoodsDetail', query: { id: 7 } })
})
