import type { Subject } from '../subject'
import { accountHandlers } from './handlers'
import { accountIcons } from './icons'
import { accountMenu } from './menu'
import { addAccountSamples } from './samples'

export const account: Subject = {
  handlers: accountHandlers,
  samples: addAccountSamples,
  menu: accountMenu,
  always: true,
  icons: accountIcons,
}
