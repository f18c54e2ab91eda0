/*
 * Checks the rules behind the merchant's order screens as plain functions, without a page. The
 * name of a screen is turned into a kind of order, and that kind decides how the same fields are
 * read: which steps an order offers and whether a refund request still waits. Amounts and delivery
 * services have rules that don't depend on the kind. The tables mix numbers and strings for flags,
 * since both have to work.
 */
import { expect, test } from '@playwright/test'
import { kindOfScreen } from '../src/merchant-office/orders/mchOrderKinds'
import {
  canChangePrice,
  canSend,
  canSendAgain,
  canSendFromList,
  hasParcel,
  waitsForAnswer,
} from '../src/merchant-office/orders/orderSteps'
import { isUndecided, requestState } from '../src/merchant-office/orders/refundRequest'
import { servicesIn } from '../src/merchant-office/orders/sendWays'
import { formatPrice } from '../src/merchant-office/orders/typedPrice'
import type { MchOrderDetail } from '../src/shell/api/mch/order'

test('an amount is sent with two decimals, or not at all', () => {
  // The sign is judged before rounding: 0.004 is above zero and becomes '0.00', while '0' becomes
  // nothing. 1.005 is stored as slightly less than that, so a bare toFixed(2) would give 1.00
  // instead of 1.01. Text after the number is dropped, as in '12.5元'.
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

test('each state of an order has its steps, and a wish to cancel holds up what its kind says', () => {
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
  // The order of these names is the order in which the expected steps have to be written below,
  // since the found ones are joined into one string.
  const steps = { canChangePrice, canSendFromList, canSend, canSendAgain, hasParcel, waitsForAnswer }
  // A plain string holds for the four screens alike; an object tells them apart.
  type Steps = string | { MchOrder: string; PtMchOrder: string; MsMchOrder: string; YyMchOrder: string }
  // A wish to cancel stops an ordinary order altogether. The other kinds can still be sent from
  // the list but not from the details, and keep the steps of a parcel already sent. With
  // apply_delete at 2, only PtMchOrder still waits for an answer.
  const cases: [title: string, order: object, steps: Steps][] = [
    [
      'open',
      open,
      {
        MchOrder: 'canChangePrice',
        PtMchOrder: 'canChangePrice',
        MsMchOrder: '',
        YyMchOrder: 'canChangePrice',
      },
    ],
    ['open, cancelled', { ...open, is_cancel: 1 }, ''],
    ['paid', paid, 'canSendFromList canSend'],
    ['paid, cancelled', { ...paid, apply_delete: 1, is_cancel: '1' }, ''],
    ['paid, deleted', { ...paid, is_delete: 1 }, ''],
    ['paid, with what a parcel will be', { ...paid, is_express: 1 }, 'canSendFromList canSend'],
    ['sent by express', sent, 'canSendAgain hasParcel'],
    ['sent without logistics', { ...sent, is_express: 0 }, 'canSendAgain'],
    ['received', { ...sent, is_confirm: 1 }, 'hasParcel'],
    [
      'paid, its buyer wants to cancel',
      { ...paid, apply_delete: '1' },
      {
        MchOrder: 'waitsForAnswer',
        PtMchOrder: 'canSendFromList waitsForAnswer',
        MsMchOrder: 'canSendFromList waitsForAnswer',
        YyMchOrder: 'canSendFromList waitsForAnswer',
      },
    ],
    [
      'paid, another value',
      { ...paid, apply_delete: 2 },
      {
        MchOrder: '',
        PtMchOrder: 'canSendFromList waitsForAnswer',
        MsMchOrder: 'canSendFromList canSend',
        YyMchOrder: 'canSendFromList canSend',
      },
    ],
    [
      'sent, its buyer wants to cancel',
      { ...sent, apply_delete: 1 },
      {
        MchOrder: 'waitsForAnswer',
        PtMchOrder: 'canSendAgain hasParcel waitsForAnswer',
        MsMchOrder: 'canSendAgain hasParcel waitsForAnswer',
        YyMchOrder: 'canSendAgain hasParcel waitsForAnswer',
      },
    ],
    [
      'sent, then cancelled',
      { ...sent, is_cancel: 1 },
      { MchOrder: '', PtMchOrder: 'hasParcel', MsMchOrder: 'hasParcel', YyMchOrder: 'hasParcel' },
    ],
  ]
  for (const screen of ['MchOrder', 'PtMchOrder', 'MsMchOrder', 'YyMchOrder'] as const)
    for (const [title, order, possible] of cases) {
      // The orders hold just the fields that the rules read, hence the cast.
      const found = Object.entries(steps).filter(([, can]) =>
        can(kindOfScreen(screen), order as MchOrderDetail),
      )
      expect(found.map(([name]) => name).join(' '), `${screen}: ${title}`).toBe(
        typeof possible === 'string' ? possible : possible[screen],
      )
    }
})

test('a request waits for the merchant while its kind says so', () => {
  // MchOrder goes by status, YyMchOrder by is_refund: there a status of 2 changes nothing. An
  // unpaid booking reads 待处理 yet waits for nobody, but one without is_pay does wait.
  const cases: [screen: string, request: object, line: string, waits: boolean][] = [
    ['MchOrder', { status: '0', is_refund: 1 }, '待处理', true],
    ['MchOrder', { status: 3, is_refund: null }, '已拒绝', false],
    ['YyMchOrder', { is_refund: 0, is_pay: 1, status: 2 }, '待处理', true],
    ['YyMchOrder', { is_refund: '0' }, '待处理', true],
    ['YyMchOrder', { is_refund: 0, is_pay: 0 }, '待处理', false],
    ['YyMchOrder', { is_refund: 2, is_pay: 1, status: 0 }, '已拒绝', false],
  ]
  for (const [screen, request, line, waits] of cases) {
    const kind = kindOfScreen(screen)
    expect([requestState(kind, request).line, isUndecided(kind, request)], JSON.stringify(request)).toEqual([
      line,
      waits,
    ])
  }
})

test('only an offered delivery service is suggested', () => {
  // UU配送 is suggested wherever it is offered. Without it the first offered service is taken, so 1,
  // 0, 1 gives 商家配送, and with none offered there is no suggestion.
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
  expect(servicesIn(null).offered).toEqual([])
})
