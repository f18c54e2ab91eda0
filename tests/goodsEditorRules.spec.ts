/*
 * Checks the editor's rules without a page: how groups of specifications become rows, what
 * survives when the groups change, what blocks a save, and what is finally sent. The data goes the
 * way it does in the editor: `fieldsOf` turns the mall's answer into fields, `goodsProblem` judges
 * them, and `savedGoods` joins them with the stored goods again. The shared `stored` goods is
 * never changed; each case spreads it into a variant of its own. Strings and numbers are mixed on
 * purpose, because several rules tell a typed '0' from a plain 0.
 */
import { getAttrList, rowsAfter } from '../src/merchant-office/goods/editor/combinations'
import { fieldsOf, goodsProblem, savedGoods } from '../src/merchant-office/goods/editor/goodsFields'
import type { GoodsForm } from '../src/shell/api/mch/goods'
import { expect, test } from './app'

const group = (attr_group_name: string, ...names: string[]) => ({
  attr_group_name,
  attr_list: names.map((attr_name) => ({ attr_name })),
})
/**
 * Writes each row as its value names joined by spaces, so that order and content can be compared
 * at a glance.
 */
const namesOf = (rows: ReturnType<typeof getAttrList>) =>
  rows.map(({ attr_list }) => attr_list.map(({ attr_name }) => attr_name).join(' '))

test('a row for every combination, the last group changing fastest', () => {
  // The group without values is passed over, leaving 2 × 3 = 6 rows. The level with id 2 gives
  // each row an empty `member_price_2`.
  const rows = getAttrList(
    [group('颜色', '红', '蓝'), group('空'), group('尺码', 'S', 'M', 'L')],
    [{ id: 2 }],
  )
  expect(namesOf(rows)).toEqual(['红 S', '红 M', '红 L', '蓝 S', '蓝 M', '蓝 L'])
  expect(rows[0]).toEqual({
    num: 0,
    price: 0,
    no: '',
    pic: '',
    attr_list: [
      { attr_group_name: '颜色', attr_id: null, attr_name: '红' },
      { attr_group_name: '尺码', attr_id: null, attr_name: 'S' },
    ],
    share_commission_first: '',
    share_commission_second: '',
    share_commission_third: '',
    member_price_2: '',
  })
  // With nothing but empty groups there is no row at all, not one row without values.
  expect(getAttrList([group('空')])).toEqual([])
  expect(getAttrList([group('颜色', '红')], null)).toHaveLength(1)
})

test('a change of the groups keeps what was typed for the combinations that are still there', () => {
  // The names are chosen so that 'ab' + 'c' and 'a' + 'bc' both read 'abc'. Rows compared by names
  // run together would swap prices.
  const pairs = [group('甲', 'ab', 'a'), group('乙', 'c', 'bc')]
  // Each case holds the groups before, the groups after, and the expected prices. With 甲 and 乙 the
  // rows are ab c, ab bc, a c, a bc, priced '1' to '4'; without the value c the second and fourth
  // remain, so '2' and '4'.
  for (const [before, after, prices] of [
    // A value more, a value less.
    [[group('颜色', '红', '蓝')], [group('颜色', '红', '蓝', '绿')], ['1', '2', 0]],
    [[group('颜色', '红', '蓝')], [group('颜色', '蓝')], ['2']],
    [pairs, [group('甲', 'ab', 'a'), group('乙', 'bc')], ['2', '4']],
    // An empty group changes no combination, its first value changes all.
    [pairs, [...pairs, group('丙')], ['1', '2', '3', '4']],
    [[group('颜色', '红')], [group('颜色', '红'), group('尺码', 'S')], [0]],
    // Two values of one name have a row each.
    [[group('颜色', '红', '红')], [group('颜色', '红', '红', '蓝')], ['1', '2', 0]],
  ] as const) {
    // Typed prices are strings, while a fresh row starts with the number 0. An expected 0
    // therefore means a new combination.
    const rows = getAttrList([...before]).map((row, at) => ({ ...row, price: String(at + 1) }))
    const now = rowsAfter(rows, [...after])
    expect(
      now.map(({ price }) => price),
      namesOf(now).join(),
    ).toEqual(prices)
  }
})

const stored: GoodsForm = {
  goods: {
    name: '竹篮',
    price: '79.00',
    goods_num: 12,
    confine_count: 0,
    cost_price: '40',
    original_price: '99',
    weight: 300,
    unit: '件',
    use_attr: 0,
    service: '',
    detail: '<p>竹篮</p>',
    sort: 7,
    video_url: '/video',
    cards: [{ id: 3 }],
    freight_id: '2',
  },
  goods_pic_list: [{ pic_url: 'a.png' }],
  goods_cat_list: [
    { id: 5, name: '家居' },
    { id: 9, name: '收纳' },
  ],
  goods_mch_cat_list: [{ id: 21, name: '手作' }],
  freight_list: [
    { id: 1, name: '包邮' },
    { id: 2, name: '偏远加价' },
  ],
}
/**
 * Ids as strings; other cases below use numbers, and a `mch_id` or `id` of 0 stands for the mall
 * itself and for a new goods.
 */
const mine = { mch_id: '8', id: '31' }

test('what keeps a goods from being saved', () => {
  // A typed stock of '0' counts as an answer; the number 0 further down does not.
  const row = { ...getAttrList([group('颜色', '红')])[0]!, price: '5', num: '0' }
  const nameless = { ...row, attr_list: [{ ...row.attr_list[0]!, attr_name: '' }] }
  // Price and stock of the goods itself are left unusable here, so a case can pass only if the
  // rows are judged instead.
  const specs = { use_attr_btn: true, price: '', goods_num: 0 }
  // Sold out by the mall's own account. The cases below still hand over `stored`, with 12 in
  // stock, so the zero must be accepted through what `fieldsOf` makes of it.
  const soldOut = {
    ...stored,
    goods: { ...stored.goods!, goods_num: 0 },
    checked_attr_list: [{ ...row, num: 0 }],
  }
  // Each case lists the changed fields, the expected message and, if need be, another goods. The
  // first problem wins: without pictures and name, the pictures are asked for. An empty detail
  // blocks only a new goods, with id 0.
  for (const [typed, problem, edited = mine] of [
    [{}, undefined],
    // What the mall has given is an answer, also where nothing is left.
    [fieldsOf(soldOut), undefined],
    [{ ...fieldsOf(soldOut), use_attr_btn: true }, undefined],
    [{ pic_url: [], goods_name: '' }, '请上传商品图片'],
    [{ goods_name: '' }, '请输入商品名称'],
    [{ unit: '' }, '请输入单位'],
    [{ cost_price: '' }, '请输入成本价'],
    [{ cost_price: '-1' }, '成本价不能小于0'],
    [{ cost_price: '0' }, undefined],
    [{ original_price: 0 }, '请输入原价'],
    [{ price: '' }, '请输入售价'],
    [{ price: '0' }, '售价不能低于0.01元'],
    [{ goods_num: 0 }, '商品库存不得为空'],
    [{ goods_num: '0' }, undefined],
    // Rows count while the goods has specifications; price and stock of the goods itself otherwise.
    [{ ...specs, checked_attr_list: [row] }, undefined],
    [{ ...specs, checked_attr_list: [row, { ...row, price: 0 }] }, '请输入规格售价'],
    [{ ...specs, checked_attr_list: [{ ...row, num: 0 }] }, '请输入规格库存'],
    [{ ...specs, checked_attr_list: [nameless] }, '请输入规格名'],
    [{ checked_attr_list: [nameless] }, undefined],
    [{ ...specs, price: '5' }, '商品库存不得为空'],
    [{ detail: '' }, undefined],
    [{ detail: '' }, '请添加商品详情图', { mch_id: '8', id: 0 }],
  ] as const)
    expect(
      goodsProblem({ ...fieldsOf(stored), ...(typed as object) }, stored, edited)?.msg,
      JSON.stringify(typed),
    ).toBe(problem)
  // A missing category list blocks the save, while null lets it pass.
  for (const [goods_cat_list, problem] of [
    [undefined, '请设置商品分类'],
    [null, undefined],
  ] as const)
    expect(goodsProblem(fieldsOf(stored), { ...stored, goods_cat_list }, mine)?.msg).toBe(problem)
})

test('an edit sends back what the editor doesn’t show, and each category once', () => {
  const sent = savedGoods(fieldsOf(stored), stored, mine)
  // `sort`, `video_url` and `cards` come straight from the stored goods; `accumulative` and
  // `virtual_sales` are missing there and get defaults. The stored freight '2' becomes the number
  // 2 and brings its entry from the freight list.
  expect(sent).toMatchObject({
    ...{ sort: 7, video_url: '/video', cards: [{ id: 3 }], accumulative: 1, virtual_sales: 0 },
    ...{ cats: [5, 9], mchCats: [21], status: 0, freight_id: 2, freight: { name: '偏远加价' } },
  })
  // Going through JSON drops keys that are undefined, as sending does, so this looks at what would
  // really leave the page.
  expect(JSON.parse(JSON.stringify(sent))).not.toHaveProperty('pieces')

  // The mall may give these lists as JSON text, as empty text or as null. Text is parsed, keeping
  // an object an object, and the empty forms become [].
  for (const [cards, list] of [
    ['[{"id":3}]', [{ id: 3 }]],
    ['{"2":"70"}', { 2: '70' }],
    ['', []],
    [null, []],
  ]) {
    const told = { ...stored, goods: { ...stored.goods!, cards, member_price: cards } }
    expect(savedGoods(fieldsOf(told), told, mine)).toMatchObject({ cards: list, member_price: list })
  }

  // Whatever the mall calls weight and specifications: a new name takes neither away.
  const goods = { ...stored.goods, weight: undefined, use_attr: undefined } as typeof stored.goods & object
  // `use_attr` is unknown here but there is a row, so specifications count as on and 1 is sent;
  // the unknown weight is left out rather than sent as 0.
  const untold = { ...stored, goods, checked_attr_list: getAttrList([group('颜色', '红')]) }
  const kept = savedGoods(fieldsOf(untold), untold, mine)
  expect(kept.use_attr).toBe(1)
  expect(JSON.parse(JSON.stringify(kept))).not.toHaveProperty('weight')

  // A newly chosen category is added behind the stored ones: 5, 9, then 12. With `mch_id` 0 the
  // shop categories are dropped and the goods is on sale.
  const other = { ...fieldsOf(stored), current_cat: { id: 12, name: '厨房' } }
  expect(savedGoods(other, stored, { mch_id: 0, id: 31 })).toMatchObject({
    ...{ cats: [5, 9, 12], mchCats: [], status: 1 },
  })
  const fresh = { goods_cat_list: null, freight_list: null, checked_attr_list: null }
  // A new goods may come as undefined, null or an empty array. All three must lead to the same
  // defaults, which is what the cast lets the test try.
  for (const goods of [undefined, null, []] as undefined[]) {
    const told = { ...fresh, goods }
    const fields = fieldsOf(told)
    expect(fields.checked).toBe(true)
    expect(savedGoods(fields, told, { mch_id: 8, id: 0 })).toMatchObject({
      cats: [],
      sort: 100,
      unit: '件',
      weight: 0,
    })
  }
})
