/*
 * Checks the rules behind the cart, the checkout and the counter by calling their functions
 * directly; the tests take no page fixture. `coupon` and `block` build records with workable
 * defaults, and a case overrides just the fields it is about. Prices go in as yuan, as numbers or
 * texts, and totals come out as whole cents, so 100 plus a fee of 8 is expected as 10800.
 * `setWay`, `keepInputs`, `selectFrom`, `fillTimes`, `chooseGroup` and `chooseEverything` change
 * the object they are given, so within those tests each step builds on the one before.
 */
import { expect, test } from '@playwright/test'
import {
  allChosen,
  chooseEverything,
  chooseGroup,
  chosenPrice,
  isShort,
  orderRequest,
  plusOf,
} from '../src/checkout/cart/choice'
import { couponTexts, duePrice } from '../src/checkout/counter'
import { blockProblem, keepInputs, prepareBlock } from '../src/checkout/multi/blocks'
import { chosenWay, setWay, wayOf, waysOf } from '../src/checkout/multi/delivery'
import {
  checkForm,
  dateOf,
  dateText,
  fillTimes,
  formProblem,
  selectFrom,
  timeOf,
} from '../src/checkout/orderForm'
import { very_mobile } from '../src/checkout/phone'
import { getPrice, singlePrice, type PricedBlock } from '../src/checkout/prices'
import type { CartGroup, CartItem } from '../src/shell/api/cart'
import type { FormField, MerchantBlock, UserCoupon } from '../src/shell/api/records/checkout'
import { listOf } from '../src/shell/utils'

/**
 * With `appoint_type` 0 the coupon comes off the whole goods price. The price cases use 1 to limit
 * it to the categories in `cat_id_list` and 2 to limit it to the ids in `goods_id_list`.
 */
const coupon = (sub_price: number, more: Partial<UserCoupon> = {}) =>
  ({ user_coupon_id: 1, sub_price, appoint_type: 0, ...more }) as UserCoupon

/**
 * Unchanged, this block comes to 108: goods at 100 and a parcel fee of 8. `more` is spread last so
 * that a case can replace any default, even with undefined.
 */
const block = (more: Partial<MerchantBlock> = {}): MerchantBlock => ({
  mch_id: 0,
  name: '平台自营',
  goods_list: [],
  total_price: 100,
  level_price: 100,
  express_price: 8,
  send_type: ['express', 'shop', 'waimai'],
  waimai_delivery: 1,
  offline: 0,
  ...more,
})

test('an order by merchants costs its goods, less coupon and points, plus fees', () => {
  const line = { goods_id: 5, cat_id: [3, 4], price: 20 }
  const priced = (more: object) => ({ ...block(), goods_list: [line], ...more }) as PricedBlock
  // The coupon is worth 30 but counts only for the line in category 4, so it takes off no more
  // than that line's 20. The first case is then 100 - 20 - 5 + 8 + 2 = 85. Collecting the goods
  // drops the 8 but keeps the additional 2, which leaves 77.
  const full = {
    picker_coupon: coupon(30, { appoint_type: 1, cat_id_list: ['4'] }),
    integral: { forehead: 5, forehead_integral: 500 },
    extra_price: 2,
  }
  // The 20 line standing in two listed categories counts as 40, so the full 30 comes off: 100 - 30
  // + 8 = 78. A limited coupon that matches no line is taken off in full as well, hence 78 again.
  // Category and goods ids match whether they are numbers or texts.
  const cases: [string, object[], { points?: boolean; extra?: boolean }, number][] = [
    ['coupon worth more than the goods it counts for', [full], {}, 8500],
    ['without points', [full], { points: false }, 9000],
    ['collected', [{ ...full, offline: 1 }], {}, 7700],
    [
      'goods in two listed categories count twice',
      [{ picker_coupon: coupon(30, { appoint_type: 1, cat_id_list: [3, 4] }) }],
      {},
      7800,
    ],
    [
      'coupon for a goods, its id a text',
      [{ picker_coupon: coupon(30, { appoint_type: 2, goods_id_list: ['5'] }) }],
      {},
      8800,
    ],
    [
      'coupon that counts for no line',
      [{ picker_coupon: coupon(30, { appoint_type: 2, goods_id_list: [6] }) }],
      {},
      7800,
    ],
    [
      'coupon for categories, and a line that stands in none',
      [{ goods_list: [{ ...line, cat_id: null }], picker_coupon: full.picker_coupon }],
      {},
      7800,
    ],
    ['the goods cost at least a cent, before the fee', [{ picker_coupon: coupon(130) }], {}, 801],
    [
      'two blocks at a cent, an additional amount on one',
      [
        { level_price: 1, picker_coupon: coupon(9), offline: 1, extra_price: 1 },
        { level_price: 1, picker_coupon: coupon(9), offline: 1 },
      ],
      {},
      102,
    ],
    ['additional amounts that do not count', [{ extra_price: 3 }], { extra: false }, 10800],
    ['amounts as texts', [{ level_price: '0.1', express_price: '0.2' }], {}, 30],
  ]
  // Points and additional amounts count unless a case switches them off. The floor of one cent
  // holds for each block and not for the sum: 0.01 + 1 and 0.01 make 102 cents. The text amounts
  // guard against joining instead of adding, and against the binary remainder of 0.1 + 0.2.
  for (const [name, blocks, { points = true, extra = true }, total] of cases)
    expect(getPrice(blocks.map(priced), { points, extra }).new_total_price, name).toBe(total)
})

test('only what is delivered can be stopped by a rule or by the region', () => {
  const rule = { is_allowed: 1, msg: '满10元起送' }
  const stopped = block({ offer_rule: rule, is_area: 1 }) as PricedBlock
  const how = { points: true, extra: true }
  // One stopped block is enough to stop the whole order, even beside one that can be delivered.
  // Once the stopped block is collected, neither its rule nor its region is reported, although
  // both are still set on it.
  expect(getPrice([stopped, block() as PricedBlock], how)).toMatchObject({ offer_rule: rule, is_area: true })
  expect(getPrice([{ ...stopped, offline: 1 }], how)).toMatchObject({ offer_rule: undefined, is_area: false })
})

test('an order as a whole: coupon, points and discount count for its own goods', () => {
  const order = { own: true, offline: 0, express_price: 8, mch_list: [] }
  const shares = [
    { total_price: 20, express_price: 5 },
    { total_price: 30, express_price: 0 },
  ]
  // Points come off before the discount is applied: (100 - 5) × 0.95 + 10 = 100.25. The other
  // order of steps would give exactly 100. Without own goods, the coupon and the order's own fee
  // of 8 are left out, so the shares alone count: 20 + 5 + 30 = 55. An empty list as `level` means
  // no discount.
  const cases: [object, number][] = [
    [{ total_price: 10, picker_coupon: coupon(12) }, 801],
    [
      {
        total_price: 100,
        integral: { forehead: '5.00', forehead_integral: 500 },
        level: { discount: 9.5 },
        express_price: 10,
      },
      10025,
    ],
    [{ total_price: 0, own: false, mch_list: shares, picker_coupon: coupon(12) }, 5500],
    [{ total_price: 100, offline: 1 }, 10000],
    [{ total_price: 100, level: [] }, 10800],
  ]
  for (const [more, total] of cases) expect(singlePrice({ ...order, ...more })).toBe(total)
})

test('the checkout names the first thing that is missing', () => {
  const contact = { offline_name: '林小满', offline_mobile: '13800000001', shop: { id: 1 } }
  const collected = { offline: 1, ...contact }
  // A block without `send_type` has its ways of delivery read from the three separate flags. All
  // are 0 here, so a case turns on just the ways it needs.
  const merchant = {
    mch_id: 3,
    send_type: undefined,
    express_delivery: 0,
    self_delivery: 0,
    waimai_delivery: 0,
  }
  const form = {
    is_form: 1,
    name: '蛋糕定制',
    list: [{ type: 'text', name: '祝福语', required: 1 }] as FormField[],
  }
  // Each row gives the changes to the default block and the first message expected; an empty text
  // means nothing is missing. The order of the checks matters: a block that lacks both a way and a
  // contact is asked for the way first. The courier minimum of 120 is compared with goods at 100,
  // and it also holds when courier is the sole way and was never picked. The same unfilled form
  // stops the default block but not the one with `mch_id` 3.
  const cases: [Partial<MerchantBlock>, string][] = [
    [{}, ''],
    [{ waimai: 1, waimai_min_price: 120 }, '订单需要满120元，才能使用同城配送'],
    [{ ...merchant, waimai_delivery: 1, waimai_min_price: 120 }, '订单需要满120元，才能使用同城配送'],
    [{ send_type: [] }, '请完善配送信息'],
    [{ send_type: ['shop', 'waimai'] }, '请选择配送方式'],
    [{ send_type: ['shop', 'waimai'], waimai: 1 }, ''],
    [{ send_type: ['shop', 'waimai'], offline: 1 }, '请输入联系人'],
    [{ send_type: ['shop'] }, '请完善配送信息'],
    [{ send_type: ['shop'], offline: 1 }, '请完善配送信息'],
    [{ send_type: ['shop'], ...collected }, ''],
    [{ send_type: ['waimai'] }, '请完善配送信息'],
    [{ send_type: 2, ...collected, shop: null }, '请选择门店'],
    [{ ...merchant }, '该商家暂无可用的配送方式'],
    [{ ...merchant, self_delivery: 1, waimai_delivery: 1, offline: 1 }, '请选择配送方式'],
    [{ ...merchant, self_delivery: 1, ...collected }, ''],
    [{ ...merchant, express_delivery: 1 }, ''],
    [{ ...collected, offline_mobile: '' }, '请输入联系电话'],
    [{ ...collected, offline_mobile: '138000000' }, '手机号格式不正确'],
    [{ form }, '请填写蛋糕定制，加‘*’为必填项'],
    [{ ...merchant, express_delivery: 1, form }, ''],
  ]
  for (const [more, problem] of cases) expect(blockProblem(block(more)), JSON.stringify(more)).toBe(problem)

  // Signs such as +, spaces and hyphens do not spoil a number, and a landline of ten digits
  // passes. Text may follow ten digits but may not come before them, and nine digits are too few.
  const numbers = [
    '13800000001',
    '+86 138-0000-0001',
    '0379-651037',
    '1380000000转8',
    '138000000',
    '电话13800000001',
  ]
  expect(numbers.map(very_mobile)).toEqual([true, true, true, true, false, false])
})

test('a way of delivery brings its fee, and going back brings the old one', () => {
  const priced = block({ waimai_delivery_cost: 6 })
  // The same block goes through all three ways in turn, so the 8 after 'waimai' shows that the
  // parcel fee survived being replaced by 6.
  const fees = (['waimai', 'shop', 'express'] as const).map((way) => {
    setWay(priced, way)
    return [wayOf(priced), priced.express_price]
  })
  expect(fees).toEqual([
    ['waimai', 6],
    ['shop', 8],
    ['express', 8],
  ])
  const free = block({ waimai_delivery_cost: 0 })
  setWay(free, 'waimai')
  expect(free.express_price, 'a courier without a fee costs what the parcel would').toBe(8)
  // A way listed in `send_type` is still not offered when its own flag is 0.
  expect(waysOf(block({ waimai_delivery: 0 }))).toEqual(['express', 'shop'])
})

test('a block priced anew keeps what the buyer entered, as far as it is on offer', () => {
  const shops = [1, 2].map((id) => ({ id, name: `${id}号店` }) as never)
  const sent = block({ shop_list: shops, coupon_list: [coupon(5), coupon(9, { user_coupon_id: 2 })] })
  const before = prepareBlock(sent, null)
  setWay(before, 'shop')
  Object.assign(before, {
    shop: shops[1],
    picker_coupon: coupon(9, { user_coupon_id: 2 }),
    content: '少放糖',
  })

  // Preparing `sent` a second time gives a block without a chosen way, so what was set on `before`
  // did not leak into the shared source. `keepInputs` then copies from its second argument into
  // its first.
  const same = prepareBlock(sent, null)
  expect([chosenWay(same), chosenWay(before)]).toEqual([undefined, 'shop'])
  keepInputs(same, before)
  expect(same).toMatchObject({ shop: { id: 2 }, picker_coupon: { sub_price: 9 }, content: '少放糖' })

  // Shop 2 and the coupon are no longer on offer here. The shop becomes the one that is left, the
  // coupon becomes false, and the free text stays because it depends on no list.
  const less = prepareBlock(
    { ...sent, send_type: ['express'], shop_list: [shops[0]!], coupon_list: [] },
    null,
  )
  keepInputs(less, before)
  expect(less).toMatchObject({ shop: { id: 1 }, picker_coupon: false, content: '少放糖' })

  const current = { id: 9, name: '龙门大道店' } as never
  expect(prepareBlock(sent, current).shop, 'the shop chosen in the mall wins').toMatchObject({ id: 9 })
})

test('an order form: choices, times, dates and what has to be filled', () => {
  // A function, so that the radio and the checkbox get separate option objects. With a shared
  // list, a selection in one field would show up in the other.
  const options = () => ['甲', '乙'].map((name) => ({ name, is_selected: 0 }))
  const radio: FormField = {
    type: 'radio',
    name: '口味',
    required: 1,
    default: '甲',
    default_list: options(),
  }
  const checkbox: FormField = { ...radio, type: 'checkbox', default_list: options() }
  expect(checkForm([radio]), 'text in a choice field chooses nothing').toBe(false)
  // Picking 0, 1 and 1 again tells the two kinds apart. The radio moves to the second option and
  // stays there, giving [0, 1]; the checkbox toggles each pick, so the second option goes on and
  // off again, giving [1, 0].
  for (const index of [0, 1, 1]) {
    selectFrom(radio, index)
    selectFrom(checkbox, index)
  }
  expect(
    [radio, checkbox].map(({ default_list }) => listOf(default_list).map(({ is_selected }) => is_selected)),
  ).toEqual([
    [0, 1],
    [1, 0],
  ])
  expect(formProblem({ is_form: 1, list: [] })).toBe('')
  const empty = { type: 'text', name: '贺词', required: 1, default: [] as unknown as string } as const
  expect(checkForm([empty]), 'an empty list is no text').toBe(false)

  // Months count from zero in `Date`, so this is 5 March 2026, 09:07. Times and dates that cannot
  // be read fall back to it, including 30 February, which `Date` itself would roll over into
  // March.
  const now = new Date(2026, 2, 5, 9, 7)
  expect(['18:30', '', '25:00', null].map((text) => timeOf(text, now).join(':'))).toEqual([
    '18:30',
    '09:07',
    '09:07',
    '09:07',
  ])
  expect(['2024-2-29', '2025-03-05', '2025-2-30', '明天'].map((text) => dateText(dateOf(text, now)))).toEqual(
    ['2024-2-29', '2025-3-5', '2026-3-5', '2026-3-5'],
  )
  const open = (['time', 'date', 'text'] as const).map((type): FormField => ({ type, name: '', required: 0 }))
  // An empty time field starts at midnight and not at the current time, while a date field starts
  // at today. Text is left alone.
  fillTimes(open, now)
  expect(open.map((field) => field.default)).toEqual(['00:00', '2026-3-5', undefined])
})

test('in a cart, groups and all are chosen without the lines that are sold out', () => {
  // 0.1 * 3 is slightly more than 0.3 in binary, so the price check further down also proves the
  // rounding.
  const line = (cart_id: number, more: Partial<CartItem> = {}) =>
    ({ cart_id, price: 0.1 * 3, num: 3, max_num: 5, disabled: 0, checked: false, ...more }) as CartItem
  const group = (id: number, list: CartItem[]): CartGroup => ({ id, name: '', list, checked_all: false })
  const groups = [group(0, [line(1), line(2, { disabled: 1, checked: true })]), group(7, [line(3)])]

  chooseGroup(groups[0]!)
  expect(orderRequest(groups)).toEqual([{ mch_id: 0, goods_list: [{ cart_id: 1 }] }])
  expect(allChosen(groups[0]!.list)).toBe(false)
  groups[0]!.list[1]!.checked = true
  chooseEverything(groups, false)
  expect(orderRequest(groups), 'a sold-out line keeps its state').toEqual([
    { mch_id: 0, goods_list: [{ cart_id: 2 }] },
  ])
  chooseEverything(groups, true)
  // All three lines are marked at this point. `price` is the amount for the line and is not
  // multiplied by `num`: 3 × 0.3 = 0.9, or 90 cents.
  expect(chosenPrice(groups)).toBe(90)

  // The last two columns are the results for own goods and for a merchant's. They differ only
  // above the limit, where the button rests for own goods and disappears for a merchant's. Without
  // a limit neither has one.
  const plus: [num: number, max_num: number | null | undefined, own: string, merchant: string][] = [
    [3, 5, 'active', 'active'],
    [5, 5, 'resting', 'resting'],
    [6, 5, 'resting', 'none'],
    [3, undefined, 'none', 'none'],
    [3, null, 'none', 'none'],
  ]
  for (const [num, max_num, own, merchant] of plus)
    expect([true, false].map((of) => plusOf(line(1, { num, max_num }), of))).toEqual([own, merchant])
  expect([2, 5, null].map((max_num) => isShort(line(1, { max_num })))).toEqual([true, false, false])
})

test('an amount paid at a counter, less its coupon', () => {
  const ten = coupon(10, { min_price: 100 })
  // A coupon larger than the amount leaves one cent to pay: 5 less 10 gives 1. That floor does not
  // turn nothing into a cent, since an empty amount stays 0 even with a coupon, and 0.004 rounds
  // down to 0.
  const due: [string, UserCoupon | undefined, number][] = [
    ['100', ten, 9000],
    ['5', ten, 1],
    ['0.004', undefined, 0],
    ['', ten, 0],
    ['88.8', undefined, 8880],
  ]
  for (const [price, chosen, amount] of due) expect(duePrice(price, chosen), price).toBe(amount)
  expect(couponTexts([ten, ten], ten)).toEqual({ coupon_info: '优惠10元', coupon: '满100减10元' })
  expect(couponTexts([ten, ten]).coupon).toBe('有2张优惠券可用')
})
