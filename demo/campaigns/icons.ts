/*
 * Supplies the pictures for the pages of flash sales and bargains. Buttons and the backdrop are
 * SVG drawn here and turned into addresses by drawnAddress, small signs come from icon, and the
 * header drawings are files under /pictures.
 */
import { drawnAddress } from '../mall/qrcode'
import { icon } from '../mall/state/icons/icon'
import type { Icons } from '../mall/subject'

/**
 * The names are in single quotes because the list is put into an attribute with double quotes; a
 * double quote here would end it early.
 */
const fonts = "system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif"
/** A button as a picture: a pill with a text. */
const pill = (text: string, ground: [string, string], color: string) => ({
  url: drawnAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 334 48"><defs><linearGradient id="g"><stop stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient></defs><rect width="334" height="48" rx="24" fill="url(#g)"/><text x="167" y="30" text-anchor="middle" font-size="16" font-weight="600" font-family="${fonts}" fill="${color}">${text}</text></svg>`,
  ),
})
/**
 * The text goes into the SVG as it stands, so it must not contain < or &. At font size 16 it also
 * has to fit a pill 334 wide, as nothing wraps it.
 */
const bright = (text: string) => pill(text, ['#ff6a3d', '#d42d17'], '#fff')
const soft = (text: string) => pill(text, ['#ffe6c9', '#ffd29b'], '#8a3b00')

const backdrop = drawnAddress(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 320"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#ffb199"/><stop offset="1" stop-color="#fff1ee"/></linearGradient></defs><rect width="390" height="320" fill="url(#g)"/><g fill="#fff" opacity=".25"><circle cx="340" cy="40" r="70"/><circle cx="30" cy="130" r="46"/></g></svg>',
)

export const campaignsIcons: Icons = {
  miaosha: { tick: { url: icon('circle-check', '127a48') } },
  bargain: {
    bg: { url: backdrop },
    buy: soft('按当前价购买'),
    buy_b: bright('按底价购买'),
    continue: bright('喊好友继续砍'),
    share: bright('喊好友来砍价'),
    own: bright('我也要砍价'),
    again: bright('去看更多砍价'),
    header_bg_1: { url: '/pictures/party-popper.svg?ground=none&w=176' },
    header_bg_2: { url: '/pictures/kitchen-knife.svg?ground=none&w=240' },
    x: { url: icon('x', '6b6f76') },
  },
}
