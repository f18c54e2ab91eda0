/*
 * Draws the backgrounds and symbols for the balance, user and card groups once, when the module
 * loads. `ground` fills an SVG template with two gradient colours and a circle colour and hands
 * the text to `drawnAddress`, while the small symbols come from `icon`.
 */
import { drawnAddress } from '../../mall/qrcode'
import { icon } from '../../mall/state/icons/icon'
import type { Icons } from '../../mall/subject'

/** A ground with two colours and large soft circles. */
const ground = (from: string, to: string, circles: string) =>
  drawnAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 366 140" preserveAspectRatio="xMidYMid slice"><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><path fill="url(#g)" d="M0 0h366v140H0z"/><g fill="${circles}" fill-opacity=".09"><circle cx="316" cy="18" r="92"/><circle cx="250" cy="150" r="64"/><circle cx="20" cy="160" r="80"/></g></svg>`,
  )

/**
 * Colours for `ground` need their # because they go into SVG attributes as they are; `icon` is
 * given the bare digits.
 */
export const moneyIcons: Icons = {
  balance: {
    bg: { url: ground('#ea6446', '#d42d17', '#fff') },
    balance: { url: icon('wallet', 'ffffff') },
    left: { url: icon('chevron-left', '55585e') },
    right: { url: icon('chevron-right', '55585e') },
  },
  user: {
    member_bg: { url: ground('#4a4038', '#2b2522', '#f3c98b') },
    level: { url: icon('crown', 'ffd591') },
    member_rights: { url: icon('gem', 'd42d17') },
  },
  card: {
    qrcode: { url: icon('qr-code', '55585e') },
    bg: { url: ground('#fffaf8', '#fff1ee', '#d42d17') },
  },
}
