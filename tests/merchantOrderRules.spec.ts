import { expect, test } from '@playwright/test'
import {
  canChangePrice,
  canSend,
  canSendAgain,
  hasParcel,
  waitsForAnswer,
} from '../src/merchant-office/orders/orderSteps'
import { servicesIn } from '../src/merchant-office/orders/sendWays'
import { formatPrice } from '../src/merchant-office/orders/typedPrice'
import type { MchOrderDetail } from '../src/shell/api/mch/order'

test('an amount is sent with two decimals, or not at all', () => {
  const cases = {
    '5': '5.00',
    '8.456': '8.46',
    '19.999': '20.00',
    '1.005': '1.01',
    '12.5元': '12.50',
    '0.004': '0.00',
    '0': '',
    '-3': '',
    '': '',
    abc: '',
  }
  for (const [typed, sent] of Object.entries(cases)) expect(formatPrice(typed), typed).toBe(sent)
})

test('each state of an order has its steps', () => {
  const open = {
    is_pay: 0,
    is_send: 0,
    is_cancel: 0,
    is_delete: 0,
    apply_delete: 0,
    is_confirm: 0,
    is_express: 0,
  }
  const paid = { ...open, is_pay: '1' }
  const sent = { ...paid, is_send: 1, is_express: 1 }
  const steps = { canChangePrice, canSend, canSendAgain, hasParcel, waitsForAnswer }
  const cases: [title: string, order: object, steps: string][] = [
    ['open', open, 'canChangePrice'],
    ['open, cancelled', { ...open, is_cancel: 1 }, ''],
    ['paid', paid, 'canSend'],
    ['paid, its buyer wants to cancel', { ...paid, apply_delete: 1 }, 'waitsForAnswer'],
    ['paid, cancelled', { ...paid, apply_delete: 1, is_cancel: '1' }, ''],
    ['paid, deleted', { ...paid, is_delete: 1 }, ''],
    ['sent by express', sent, 'canSendAgain hasParcel'],
    ['sent without logistics', { ...sent, is_express: 0 }, 'canSendAgain'],
    ['received', { ...sent, is_confirm: 1 }, 'hasParcel'],
    ['sent, then cancelled', { ...sent, is_cancel: 1 }, ''],
  ]
  for (const [title, order, possible] of cases) {
    const found = Object.entries(steps).filter(([, can]) => can(order as MchOrderDetail))
    expect(found.map(([name]) => name).join(' '), title).toBe(possible)
  }
})

test('only an offered delivery service is suggested', () => {
  const cases: [is_mch: number, is_uu: number, is_dada: number, offered: string, suggested?: string][] = [
    [1, 1, 1, '商家配送 UU配送 达达配送', 'UU配送'],
    [1, 0, 1, '商家配送 达达配送', '商家配送'],
    [0, 0, 1, '达达配送', '达达配送'],
    [0, 0, 0, ''],
  ]
  for (const [is_mch, is_uu, is_dada, names, suggested] of cases) {
    const found = servicesIn({ is_mch, is_uu, is_dada })
    expect(found.offered.map(({ name }) => name).join(' ')).toBe(names)
    expect(found.suggested?.name).toBe(suggested)
  }
})
