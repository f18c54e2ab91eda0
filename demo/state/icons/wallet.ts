/*
 * Pictures for the groups `balance`, `user` and `card`. index.ts merges by group and name, so a
 * later feature's picture of the same name would win.
 */
import type { Icons } from '.'
import { icon } from './icon'

export const walletIcons: Icons = {
  balance: {
    balance: { url: icon('wallet', 'ffffff') },
    left: { url: icon('chevron-left', '55585e') },
    right: { url: icon('chevron-right', '55585e') },
  },
  user: {
    level: { url: icon('crown', 'ffd591') },
    member_rights: { url: icon('gem', 'd42d17') },
  },
  card: { qrcode: { url: icon('qr-code', '55585e') } },
}
