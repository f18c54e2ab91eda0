/*
 * Checks the pure money rules without opening a page: stepping through months, the amount to
 * recharge, the price of a level and the worth of a card. Most are tables of input and expected
 * result, and the input is passed as the message so that a failure names its case.
 */
import { expect, test } from '@playwright/test'
import { credited } from '../src/account/cards/credited'
import { amountToPay } from '../src/account/money/amount'
import { priceUpTo } from '../src/account/money/level/price'
import { monthText, stepMonth } from '../src/account/money/months'

test('months follow each other over the turn of the year, without a limit', () => {
  const steps: [string, 1 | -1, string][] = [
    ['2023-12', 1, '2024-01'],
    ['2024-01', -1, '2023-12'],
    ['2024-03', 1, '2024-04'],
    ['2024-10', -1, '2024-09'],
    ['2099-12', 1, '2100-01'],
  ]
  for (const [month, by, next] of steps) expect(stepMonth(month, by), month).toBe(next)
  expect([monthText('2024-03'), monthText('')]).toEqual(['2024年03月', ''])
})

test('an amount is paid as it was typed, or as the option says; anything else is asked for', () => {
  const own = '请输入充值金额'
  const typed: [string, object | string][] = [
    ['0.01', { pay_price: '0.01', send_price: 0 }],
    ['88', { pay_price: '88', send_price: 0 }],
    ['', own],
    ['0', own],
    ['0.001', own],
    ['-5', own],
    ['1e3', own],
    ['12元', own],
  ]
  for (const [text, expected] of typed) expect(amountToPay(undefined, text), text).toEqual(expected)
  const option = { pay_price: '100.00', send_price: 0 }
  // A chosen option wins over the typed 7. An option without a price is refused, and the typed
  // amount does not stand in for it.
  expect(amountToPay(option, '7')).toEqual(option)
  expect(amountToPay({ pay_price: 0, send_price: 5 }, '7')).toBe('请选择充值金额')
})

test('a level costs the way to the next one and every level after it', () => {
  const list = [{ price: '100.00' }, { price: 200 }, { price: '300' }]
  // Place 1 costs 100 + 200 = 300 and place 2 adds 300 to make 600. Asking for place 0 again shows
  // that no sum is carried over.
  expect([0, 1, 2, 0].map((place) => priceUpTo('100.00', list, place))).toEqual([100, 300, 600, 100])
  // Plain addition gives 0.30000000000000004, so the sum has to be rounded to pass.
  expect(priceUpTo(0.1, [{ price: 0.1 }, { price: 0.2 }], 1)).toBe(0.3)
})

test('a card adds to the balance or to the points, whether its worth comes as a number or a text', () => {
  // The commas group thousands and must go before adding: 1,012.5 + 50 = 1062.5. Only the field
  // that changes is returned.
  const member = { money: '1,012.5', integral: '1,040' }
  expect(credited(member, { type: 1, num: '50' })).toEqual({ money: 1062.5 })
  expect(credited(member, { type: 2, integral: 300 })).toEqual({ integral: 1340 })
})
