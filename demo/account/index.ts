/*
 * Joins the account's handlers, sample data, menu and icons into one `Subject`. It holds no logic
 * of its own; the parts are defined beside it.
 */
import type { Subject } from '../mall/subject'
import { centre } from './handlers/centre'
import { favorites } from './handlers/favorites'
import { history } from './handlers/history'
import { pages } from './handlers/pages'
import { accountIcons } from './icons'
import { accountMenu } from './menu'
import { addAccountSamples } from './samples'

export const account: Subject = {
  handlers: [centre, favorites, history, pages],
  samples: addAccountSamples,
  menu: accountMenu,
  always: true,
  icons: accountIcons,
}
