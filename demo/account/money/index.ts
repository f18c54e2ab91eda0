/*
 * Gathers the handlers, samples, menu and icons of balance, levels and cards into one `Subject`
 * object, with no logic of its own.
 */
import type { Subject } from '../../mall/subject'
import { balance } from './handlers/balance'
import { cards } from './handlers/cards'
import { levels } from './handlers/levels'
import { rebates } from './handlers/rebates'
import { recharge } from './handlers/recharge'
import { moneyIcons } from './icons'
import { moneyMenu } from './menu'
import { addMoneySamples } from './samples'

export const money: Subject = {
  handlers: [recharge, balance, rebates, levels, cards],
  samples: addMoneySamples,
  menu: moneyMenu,
  color: 'c26a12',
  always: true,
  icons: moneyIcons,
}
