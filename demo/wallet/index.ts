/*
 * Gathers what the wallet adds to the mall into one Subject: its handlers, samples, menu entries
 * and icons.
 */
import type { Subject } from '../subject'
import { walletHandlers } from './handlers'
import { walletIcons } from './icons'
import { walletMenu } from './menu'
import { addWalletSamples } from './samples'

export const wallet: Subject = {
  handlers: walletHandlers,
  samples: addWalletSamples,
  menu: walletMenu,
  color: 'c26a12',
  always: true,
  icons: walletIcons,
}
