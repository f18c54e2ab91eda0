/*
 * Draws posters of 600 by 800 as data addresses: the picture on top, two lines of text and a price
 * below, and a QR code in the corner. Goods and topics are both reduced to a `Poster`, and
 * `poster` nests the drawings from `picture` and `qrCode` in it.
 */
import type { ListedTopic } from '../../src/shell/api/topic'
import { picture } from './pictures'
import { drawnAddress, qrCode } from './qrcode'
import type { Goods } from './state/goods'

/**
 * Only the first `<svg ` is replaced, so drawings nested deeper keep their own places.
 */
const inside = (drawing: string, place: string) => drawing.replace('<svg ', `<svg ${place} `)

interface Poster {
  drawing: string
  title: string
  more: string
  /** What stands large in the accent's colour. */
  price: string
  /** The screen that the code opens. */
  path: string
}
/** A picture to show to friends, with a code that leads to what it shows. */
function poster({ drawing, title, more, price, path }: Poster) {
  // The root's size goes because `inside` adds one, and XML allows no attribute twice.
  const goods = picture(drawing, { w: '600', h: '600' })!.replace(/ width="\d+" height="\d+"/, '')
  const code = qrCode(`https://mall.example/webpage/#${path}`)
  return drawnAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800" width="600" height="800" font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif">
<rect width="600" height="800" fill="#fff"/>${inside(goods, 'width="600" height="600"')}
<text x="28" y="660" font-size="30" font-weight="600" fill="#222426">${title}</text>
<text x="28" y="700" font-size="22" fill="#6b6f76">${more}</text>
<text x="28" y="760" font-size="40" font-weight="700" fill="#d42d17">${price}</text>
${inside(code, 'x="430" y="625" width="150" height="150"')}</svg>`)
}

/**
 * Pieces of the name after the second are dropped; a price of 1250 cents reads ￥12.5.
 */
export function goodsPoster({ id, name, drawing, price, is_negotiable }: Goods) {
  const [title = '', more = ''] = name.split(' ')
  const amount = is_negotiable ? '价格面议' : `￥${price / 100}`
  return poster({ drawing, title, more, price: amount, path: `/pages/goods/goods?id=${id}` })
}

export function topicPoster({ id, title, cover_pic }: ListedTopic) {
  const [head = '', more = ''] = title.split('，')
  const drawing = /pictures\/(.+)\.svg/.exec(cover_pic)![1]!
  return poster({ drawing, title: head, more, price: '专题', path: `/live/topic?id=${id}` })
}
