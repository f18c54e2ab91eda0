/*
 * Supplies the pictures for the points mall's pages, grouped by page. Wide backgrounds and round
 * badges are written here as SVG and handed to drawnAddress, simple symbols come from icon, and
 * larger pictures are addresses under /pictures. Both drawing helpers put their arguments into the
 * markup as they are, so they take plain colours and words without characters such as < or a
 * double quote.
 */
import { drawnAddress } from '../mall/qrcode'
import { icon } from '../mall/state/icons/icon'
import type { Icons } from '../mall/subject'

/** A ground that runs from one colour to another, with soft rings in its corner. */
const ground = (from: string, to: string) => ({
  url: drawnAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 120" preserveAspectRatio="xMaxYMid slice"><defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><path fill="url(#g)" d="M0 0h320v120H0z"/><g fill="none" stroke="#fff" stroke-opacity=".22" stroke-width="14"><circle cx="292" cy="26" r="34"/><circle cx="292" cy="26" r="66"/></g></svg>`,
  ),
})

/** A word in a round badge. */
const badge = (text: string, color: string) => ({
  url: drawnAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><circle cx="48" cy="48" r="47" fill="${color}"/><circle cx="48" cy="48" r="40" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="2"/><text x="48" y="56" font-size="24" font-weight="600" fill="#fff" text-anchor="middle" font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif">${text}</text></svg>`,
  ),
})

/**
 * The grounds and badges take colours with a leading #, while icon takes the bare hex digits. In
 * coupon, index and enabled share the pale red ground, no and received the grey one; each is
 * written out, so a pair stays alike only if both are changed.
 */
export const pointsIcons: Icons = {
  integral: {
    head: ground('#e5553b', '#c4240f'),
    detail: { url: icon('receipt-text', 'ffffff') },
    explain: { url: icon('circle-question-mark', 'ffffff') },
    all: { url: '/pictures/shopping-bags.svg' },
    sign: badge('签到', '#e8930c'),
    signed: badge('已签', '#b9823a'),
  },
  store: { exchange: { url: icon('gift', 'ffffff') } },
  coupon: {
    index: ground('#fff1ee', '#ffdcd4'),
    no: ground('#f2f3f5', '#e6e8eb'),
    enabled: ground('#fff1ee', '#ffdcd4'),
    received: ground('#f2f3f5', '#e6e8eb'),
    bg: ground('#e5553b', '#c4240f'),
    close: { url: icon('x', '6b6f76') },
    refused: { url: '/pictures/pensive-face.svg?ground=none' },
    exchanged: { url: '/pictures/party-popper.svg?ground=none' },
  },
  register: {
    bg: ground('#e5553b', '#c4240f'),
    sign_in: badge('签到', '#e8930c'),
    left: { url: icon('chevron-left') },
    right: { url: icon('chevron-right') },
    success: { url: '/pictures/party-popper.svg?ground=none' },
  },
}
