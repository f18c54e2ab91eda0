/*
 * Checks the booking rules as plain functions, without a page or a mall. Raw values as the mall
 * sends them, with numbers as strings, nulls or missing keys, go in, and the normalised form,
 * buttons, totals or choices are compared with fixed tables. Forms make a round trip: `fieldsOf`
 * turns the mall's form into editable fields, and `filledForm` merges these with the original to
 * give what is sent back.
 */
import { expect, test } from '@playwright/test'
import { fieldsOf, filledForm } from '../src/booking/bookForm'
import { goodsInfo, goodsOf } from '../src/booking/bookGoods'
import { bookBadge, bookButtons, totalOf } from '../src/booking/order/bookOrder'
import { payWays } from '../src/booking/payWays'
import { fillTimes, selectFrom } from '../src/checkout/orderForm'
import { chosenAttr, tapValue } from '../src/goods/sku'
import type { BookField, BookGoods, BookPreview } from '../src/shell/api/book'
import type { FormField } from '../src/shell/api/records/checkout'

/** What a booking needs, offers and tells, as plain rules. */

test('a form goes back as it came, with what was entered', () => {
  // Builds one option per flag: `options(true, false)` gives 选项0 selected and 选项1 not.
  const options = (...chosen: boolean[]) =>
    chosen.map((is_selected, at) => ({ name: `选项${at}`, is_selected }))
  const form: BookField[] = [
    { type: 'text', name: '姓名', tip: '必填', required: 1, default: '' },
    { type: 'date', name: '日期' },
    { type: 'date', name: '生日', default: '2000-2-29' },
    { type: 'time', name: '时间', default: null },
    { type: 'radio', name: '长度', default: options(true, false) },
    { type: 'checkbox', name: '顺便', default: options(true, false, false) },
    { type: 'uploadImg', name: '照片', default: '' },
  ]
  // The copy shows at the end that neither making the fields nor filling the form changed the
  // mall's own data.
  const before = structuredClone(form)
  const fields = fieldsOf(form)
  expect(fields.every(({ required }) => !required)).toBe(true)
  // Month 0 is January, so the empty date becomes 2027-1-5 without padding. The birthday already
  // has a value and keeps it.
  fillTimes(fields, new Date(2027, 0, 5))
  fields[0]!.default = '可可'
  // Choosing the same radio option twice leaves it chosen, whereas a checkbox option toggles:
  // below, 0 goes off and 2 comes on.
  selectFrom(fields[4]!, 1)
  selectFrom(fields[4]!, 1)
  selectFrom(fields[5]!, 0)
  selectFrom(fields[5]!, 2)
  fields[6]!.default = '/uploads/1'

  expect(filledForm(form, fields)).toEqual([
    { type: 'text', name: '姓名', tip: '必填', required: 1, default: '可可' },
    { type: 'date', name: '日期', default: '2027-1-5' },
    { type: 'date', name: '生日', default: '2000-2-29' },
    { type: 'time', name: '时间', default: '00:00' },
    { type: 'radio', name: '长度', default: options(false, true) },
    { type: 'checkbox', name: '顺便', default: options(false, false, true) },
    { type: 'uploadImg', name: '照片', default: '/uploads/1' },
  ])
  expect(form).toEqual(before)
})

test('an empty field is one of its kind however the mall writes "none", and goes back so', () => {
  for (const none of [[], {}, null, false, '', undefined]) {
    const form = ['text', 'textarea', 'uploadImg', 'radio'].map((type) => ({
      type,
      name: '称呼',
      default: none,
    })) as BookField[]
    const fields = fieldsOf(form)
    // The fields hold '' or an empty list, but an untouched field must go back in the very shape
    // it came in, be it null, {} or false.
    expect(filledForm(form, fields)).toEqual(form)
    const [text, , , radio] = fields as [FormField, FormField, FormField, FormField]
    expect([text.default, radio.default_list], JSON.stringify(none)).toEqual(['', []])
    // Appending shows that the default is a real string; a leftover null would give "null可可".
    text.default += '可可'
    expect(filledForm(form, fields)).toEqual([{ ...form[0], default: '可可' }, ...form.slice(1)])
  }
  // Options are options, whatever the mall calls their kind, and keep its own marks until somebody chooses.
  const options = [{ name: '窗边', is_selected: '1' }]
  const form = [{ type: 'select', name: '座位', default: options }] as unknown as BookField[]
  const fields = fieldsOf(form)
  expect(filledForm(form, fields)).toEqual(form)
  expect(fields[0]!.default_list).toEqual([{ name: '窗边', is_selected: 1 }])
})

test('buttons and badge follow how far a booking has come', () => {
  const fresh = {
    ...{ is_pay: 0, is_use: 0, is_comment: 0, is_cancel: 0, apply_delete: 0, is_refund: 0 },
    pay_price: '68.00',
  }
  const paid = { is_pay: '1' }
  const used = { ...paid, is_use: 1 }
  // Flags are laid over a fresh, unpaid booking. A paid one at 0.00 has a code but no refund
  // button, and a pending request hides the buttons until it is settled. Both 1 and '1' count as
  // set.
  const cases: [flags: Partial<typeof fresh> | object, buttons: string, badge: string][] = [
    [{}, 'cancel pay', '待付款'],
    [{ is_cancel: 1 }, '', ''],
    [paid, 'refund qrcode', '待使用'],
    [{ ...paid, pay_price: '0.00' }, 'qrcode', '待使用'],
    [used, 'comment', ''],
    [{ ...used, is_comment: 1 }, '', ''],
    [{ ...paid, apply_delete: 1 }, '', '退款申请中'],
    [{ ...paid, apply_delete: 1, is_refund: 1, is_cancel: 1 }, '', '已退款'],
    [{ ...paid, apply_delete: 1, is_refund: '2' }, '', '退款被拒绝'],
    // Refused, and open again.
    [{ ...paid, is_refund: 2 }, 'refund qrcode', '待使用'],
  ]
  for (const [flags, buttons, badge] of cases) {
    const order = { ...fresh, ...flags }
    expect([bookButtons(order, true).join(' '), bookBadge(order)], JSON.stringify(flags)).toEqual([
      buttons,
      badge,
    ])
  }
  // The same used booking offers a comment when the second argument is true, so that argument
  // alone withholds the button here.
  expect(bookButtons({ ...fresh, ...used }, false)).toEqual([])
  const priced = { price: '58.00', pay_price: '68.00' }
  // The price counts until payment and `pay_price` after it, with '1' read as paid.
  expect([0, '1'].map((is_pay) => totalOf({ ...priced, is_pay }))).toEqual(['58.00', '68.00'])
})

test('online payment is chosen first, and offered where the mall says nothing', () => {
  // A missing or null offer falls back to WeChat, but an explicit 0 for both ways leaves none. The
  // string '0' must count as off although it is truthy in JavaScript.
  const cases: [offered: BookPreview['pay_type'], words: string][] = [
    [undefined, 'WECHAT_PAY'],
    [null, 'WECHAT_PAY'],
    [{ balance: 1, wechat: 1 }, 'WECHAT_PAY BALANCE_PAY'],
    [{ balance: '1', wechat: '0' }, 'BALANCE_PAY'],
    [{ balance: 0, wechat: 0 }, ''],
  ]
  for (const [offered, words] of cases)
    expect(
      payWays(offered)
        .map(({ word }) => word)
        .join(' '),
    ).toBe(words)
})

test('what has no specifications is booked with a value of its own, which can be taken back', () => {
  const told = {
    id: 7,
    pic_list: ['/a.svg'],
    sales: '4',
    virtual_sales: 36,
    is_negotiable: 1,
    is_share: true,
  }
  const goods = goodsOf(told as unknown as BookGoods, [])
  // Real and virtual sales are added as numbers: '4' and 36 give 40, not "436".
  expect(goods).toMatchObject({ sales: 40, pic_list: [{ pic_url: '/a.svg' }], is_share: false })
  const groups = goods.attr_group_list
  expect(goodsInfo(7, chosenAttr(groups))).toBe(
    '[{"id":7,"attr":[{"attr_id":0,"attr_group_name":"规格","attr_name":"默认"}]}]',
  )
  // Tapping the chosen value takes it back and tapping again restores it. The value's id is 0, so
  // a truthiness test on ids would break this.
  const untapped = tapValue(groups, [], groups[0]!.attr_group_id!, 0)
  expect(chosenAttr(untapped)).toEqual([])
  expect(chosenAttr(tapValue(untapped, [], groups[0]!.attr_group_id!, 0))).toHaveLength(1)
})
