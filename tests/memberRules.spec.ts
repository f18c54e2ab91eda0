/*
 * Checks rules of the app as plain functions, without a page: what a menu entry becomes for a
 * member, which step leads to becoming a distributor, and which phones and addresses the download
 * accepts. The cases stand in tables and run through the same call, so a new rule mostly means a
 * new row.
 */
import { expect, test } from '@playwright/test'
import { centreEntries } from '../src/account/centre/centreEntries'
import { downloadAddress, isIosAgent } from '../src/account/pages/download'
import { shareStep } from '../src/distribution/shareStep'
import type { User } from '../src/shell/api/user'
import type { MenuEntry } from '../src/shell/api/user/centre'

/**
 * new_url and url differ on purpose, so that the result shows which of them was used: '/there' for
 * ordinary entries, '/url' for the delivery centre.
 */
const entry = (more: Partial<MenuEntry>): MenuEntry => ({
  id: 'other',
  open_type: 'navigate',
  icon: '',
  name: '名称',
  new_url: '/there',
  url: '/url',
  ...more,
})

test('each entry of the member menu means what the role of the member makes of it', () => {
  const share = { id: 'share' }
  const live = { id: 'live', name_1: '申请主播' }
  const service = { id: 'show_customer_service', open_type: 'contact' } as const
  // An undefined third column means that the entry is left out. Flags come as numbers or as text,
  // and a missing one isn't always a 0: without is_anchor the live entry stays as it is, with '0'
  // it becomes an application. The id 'constructor' makes sure that a name which each object
  // inherits isn't taken for a rule.
  const cases: [
    entry: Partial<MenuEntry>,
    member: Partial<User>,
    shown: Record<string, unknown> | undefined,
  ][] = [
    [{}, {}, { to: '/there' }],
    [{ id: 'constructor' }, {}, { to: '/there' }],
    [share, { is_distributor: 0 }, { name: '成为分销商', run: 'apply' }],
    [{ ...share, name_1: '一起赚' }, { is_distributor: '2' }, { name: '一起赚', run: 'apply' }],
    [share, { is_distributor: '1' }, { name: '名称', to: '/there' }],
    [{ id: 'tuanzhang' }, { is_tuanzhang: 3 }, { to: '/there' }],
    [{ id: 'tuanzhang' }, { is_tuanzhang: '0' }, { name: '申请自提点', to: { name: 'ShopApply' } }],
    [{ id: 'admin' }, { is_admin: 1 }, { to: '/there' }],
    [{ id: 'admin' }, { is_admin: 0 }, undefined],
    [live, { is_anchor: 1 }, { name: '名称', to: '/there' }],
    [live, {}, { name: '名称', to: '/there' }],
    [live, { is_anchor: '0' }, { name: '申请主播', to: { name: 'Apply' } }],
    [{ id: 'addcart' }, {}, { run: 'onAddCart' }],
    [{ id: 'delivery_center' }, { is_delivery: 1 }, { to: '/url' }],
    [{ id: 'delivery_center' }, {}, undefined],
    [{ open_type: 'tel', tel: 4008000001 }, {}, { tel: '4008000001' }],
    [{ open_type: 'wxapp' }, {}, { name: '名称' }],
    [{ open_type: 'clear_cache' }, {}, { run: 'clearCache' }],
    [service, {}, { run: 'onKefu' }],
    [{ ...service, id: 'show_something' }, {}, undefined],
    [{ open_type: 'unheard' as 'tel' }, {}, undefined],
  ]
  const baseData = { show_customer_service: 1 }
  // Runs a single entry through centreEntries and returns what became of it, or undefined if it
  // was dropped. By default distribution is on, with level 3, and customer service is switched on.
  const see = (menu: Partial<MenuEntry>, user_info: Partial<User>, level = 3, settings: object = baseData) =>
    centreEntries([entry(menu)], { user_info, share_setting: { level }, baseData: settings })[0]
  for (const [menu, member, shown] of cases) {
    const title = JSON.stringify([menu, member])
    if (shown) expect(see(menu, member), title).toMatchObject(shown)
    else expect(see(menu, member), title).toBeUndefined()
  }
  expect(see(share, { is_distributor: 1 }, 0), 'without distribution').toBeUndefined()
  expect(see(service, {}, 3, { show_customer_service: 0 }), 'service switched off').toBeUndefined()
  // toMatchObject ignores additional fields, so the absence of a target needs a check of its own.
  expect(see({ open_type: 'wxapp' }, {})).not.toHaveProperty('to')
})

test('the mall chooses how members become distributors', () => {
  // A row without a third value expects undefined, that is, no step. With state 0, condition 0
  // gives 2 and condition 2 gives 1, while state 2 gives the form under either.
  const cases: [
    condition: number | string | null | undefined,
    state: number | string,
    step?: 'form' | 1 | 2,
  ][] = [
    [1, 0, 'form'],
    ['1', 2, 'form'],
    [0, 0, 2],
    ['0', '0', 2],
    [0, 2, 'form'],
    [2, 0, 1],
    [2, 2, 'form'],
    [3, 0],
    [undefined, 0],
    [null, 0],
  ]
  for (const [condition, state, step] of cases) expect(shareStep(condition, state)).toBe(step)
})

test('the download fits the phone, and comes from nowhere odd', () => {
  const apple = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605'
  expect(isIosAgent(apple)).toBe(true)
  expect(isIosAgent(apple.replace('iPhone; CPU', 'iPad; U; CPU'))).toBe(true)
  // A desktop Mac also has "Mac OS X" in its agent, so that text alone must not count as a phone.
  expect(isIosAgent('Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605')).toBe(false)
  expect(isIosAgent('Mozilla/5.0 (Linux; Android 14; Pixel 8)')).toBe(false)
  for (const address of ['https://a.b/app', 'itms-services://?x', 'market://details?id=1'])
    expect(downloadAddress(address)).toBe(address)
  // Scripts, inline data and paths without a scheme give undefined, while the addresses above come
  // back unchanged.
  for (const address of ['javascript:alert(1)', 'data:text/html,x', '/app', '', undefined])
    expect(downloadAddress(address)).toBeUndefined()
})
