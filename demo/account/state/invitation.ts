/*
 * Composes one SVG poster from a gift picture, the member's nickname, the mall's name and a QR
 * code. `inside` fits the two finished drawings into the outer SVG, and `drawnAddress` receives
 * the whole text.
 */
import { picture } from '../../mall/pictures'
import { drawnAddress, qrCode } from '../../mall/qrcode'
import type { Member } from '../../mall/state/people'

/**
 * The drawing's own size has to go before the new one is put in, as an attribute given twice is
 * not well-formed XML. Just the first match of each pattern is replaced.
 */
const inside = (drawing: string, place: string) =>
  drawing.replace(/ width="\d+" height="\d+"/, '').replace('<svg ', `<svg ${place} `)

/** A picture that a member shows to friends; its code leads to the app. */
export function invitation(mall: string, { nickname }: Member, origin: string) {
  const gifts = picture('wrapped-gift+shopping-bags', { w: '600', h: '420', ground: 'peach' })!
  const code = qrCode(`${origin}/#/account/download`)
  // The code is centred on its white field with a margin of 15: 165 + 15 = 180 and 574 + 15 = 589.
  return drawnAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 960" width="600" height="960" font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif" text-anchor="middle">
<rect width="600" height="960" fill="#fff6f1"/>${inside(gifts, 'width="600" height="420"')}
<text x="300" y="490" font-size="34" font-weight="700" fill="#222426">${nickname} 邀请你来${mall}</text>
<text x="300" y="534" font-size="22" fill="#6b6f76">好东西，一起分享</text>
<rect x="165" y="574" width="270" height="270" rx="20" fill="#fff"/>${inside(code, 'x="180" y="589" width="240" height="240"')}
<text x="300" y="896" font-size="22" fill="#6b6f76">扫一扫，下载App</text></svg>`)
}
