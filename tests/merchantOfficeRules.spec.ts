/*
 * Checks plain functions of the merchant office without opening a page: which phones pass, how ids
 * become an area, and which category a shop's form sends. Most cases are tables of input and
 * expected result.
 */
import { expect, test } from '@playwright/test'
import { districtsOf } from '../src/merchant-office/districts'
import { isContactPhone } from '../src/merchant-office/shop/phones'
import { shopDetails, shopForm } from '../src/merchant-office/shop/shopForm'

test('a contact phone has one of three forms', () => {
  // A letter after the digits does no harm, one before them does.
  const phones: [phone: string, passes: boolean][] = [
    ['12345', false],
    ['123456', true],
    ['123456789012', true],
    ['1234567890123', true],
    ['0379-65001234', true],
    ['03791-65001234', true],
    ['037-12345', false],
    ['+86 138 0000 0001', true],
    ['13800000001a', true],
    ['a13800000001', false],
    ['', false],
  ]
  for (const [phone, passes] of phones) expect(isContactPhone(phone), phone).toBe(passes)
})

/**
 * Ids come as numbers and as strings, and 上海市 has no list below it.
 */
const provinces = [
  {
    id: 41,
    name: '河南省',
    list: [{ id: 4103, name: '洛阳市', list: [{ id: 410311, name: '洛龙区' }] }],
  },
  { id: '31', name: '上海市' },
]

test('an area is chosen down to where its ids are found', () => {
  // The search goes from the top and stops at the first id it can't find: with 0 for the city,
  // 410311 is not looked up.
  const cases: [ids: (number | string | undefined)[], names: string[]][] = [
    [
      [41, '4103', 410311],
      ['河南省', '洛阳市', '洛龙区'],
    ],
    [
      ['41', 4103, 0],
      ['河南省', '洛阳市', ''],
    ],
    [
      ['41', 0, 410311],
      ['河南省', '', ''],
    ],
    [[31], ['上海市', '', '']],
    [
      ['0', 4103, 410311],
      ['', '', ''],
    ],
    [[], ['', '', '']],
  ]
  for (const [ids, names] of cases) {
    const { province, city, district } = districtsOf(provinces, ids)
    expect([province.name, city.name, district.name]).toEqual(names)
  }
})

test('a shop keeps its category, whether it is still offered or not; without one it gets the first', () => {
  const categories = [
    { id: 3, name: '生鲜' },
    { id: 4, name: '鲜花' },
  ]
  const sent = (mch_common_cat_id?: number | string) =>
    shopDetails(shopForm(provinces, { mch_common_cat_id }), categories).mch_common_cat_id
  // A missing id and '0' both count as none and give 3, while 99 stays although no category has
  // it.
  expect([sent(), sent('0'), sent(4), sent(99)]).toEqual([3, 3, 4, 99])
  expect(shopDetails(shopForm(), [])).toMatchObject({ mch_common_cat_id: '', province_id: '' })
})
