/*
 * Draws a poster as one SVG of 600 by 800, with the goods' drawing and a QR code nested in it, and
 * returns its address.
 */
import { picture } from './pictures'
import { drawnAddress, qrCode } from './qrcode'
import type { Goods } from './state/goods'

/**
 * Only the first match is replaced, so svg tags further inside keep their attributes.
 */
const inside = (drawing: string, place: string) => drawing.replace('<svg ', `<svg ${place} `)

/** A picture to show to friends: the goods, its price, and a code that leads to it. */
export function goodsPoster({ id, name, drawing, price, is_negotiable }: Goods) {
  // The drawing's own size is removed because inside adds another, and an attribute given twice is
  // malformed XML.
  const goods = picture(drawing, { w: '600', h: '600' })!.replace(/ width="\d+" height="\d+"/, '')
  const code = qrCode(`https://mall.example/webpage/#/pages/goods/goods?id=${id}`)
  // The first word becomes the title, the second the smaller line, which stays empty for a name
  // without a space.
  const [title = '', more = ''] = name.split(' ')
  return drawnAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800" width="600" height="800" font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif">
<rect width="600" height="800" fill="#fff"/>${inside(goods, 'width="600" height="600"')}
<text x="28" y="660" font-size="30" font-weight="600" fill="#222426">${title}</text>
<text x="28" y="700" font-size="22" fill="#6b6f76">${more}</text>
<text x="28" y="760" font-size="40" font-weight="700" fill="#d42d17">${is_negotiable ? '价格面议' : `￥${price / 100}`}</text>
${inside(code, 'x="430" y="625" width="150" height="150"')}</svg>`)
}
