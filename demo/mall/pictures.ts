/*
 * Builds SVG markup from names: product pictures of one or more emoji drawings on a coloured
 * ground, with text if wanted, and one-coloured line icons. `picture` gets each body from
 * `drawing`, which looks in the cache folder before it searches the big collection. `icon` looks
 * its body up in a smaller collection, parsed at load. Both answer undefined for a name that they
 * can't find.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

const source = createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji/icons.json')
const cache = join(dirname(source), '../../.cache/demo-mall')

/**
 * Filled at the first drawing that isn't cached yet, then held for the rest of the process.
 */
let drawings: Buffer | undefined
/**
 * One drawing out of the collection's 100 MB, found without reading them as JSON, and kept as a file of its own.
 */
function drawing(name: string) {
  // The name becomes part of a file path and of the search text, so slashes, dots and quotes are
  // refused.
  if (!/^[a-z0-9-]+$/.test(name)) return undefined
  const kept = join(cache, `${name}.svg`)
  if (existsSync(kept)) return readFileSync(kept, 'utf8')
  drawings ??= readFileSync(source)
  // Relies on the collection's exact layout: tabs, and `body` as the entry's first property.
  const start = drawings.indexOf(`"${name}": {\n\t\t\t"body": "`)
  if (start < 0) return undefined
  // JSON strings hold no raw line breaks, so the body ends with its line.
  const end = drawings.indexOf('\n', drawings.indexOf('"body"', start))
  const line = drawings.toString('utf8', drawings.indexOf('"body"', start), end).replace(/,$/, '')
  const { body } = JSON.parse(`{${line}}`) as { body: string }
  mkdirSync(cache, { recursive: true })
  writeFileSync(kept, body)
  return body
}

/**
 * Order matters: `groundOf` picks among the first seven, so `night` and `coral` come only on
 * request. "a" has code 97, and 97 % 7 = 6 gives `sand`.
 */
const grounds: Record<string, [string, string]> = {
  peach: ['#ffe9dc', '#ffd3bd'],
  mint: ['#e2f6ec', '#c4ecd8'],
  sky: ['#e3f0fd', '#c7e0fa'],
  lemon: ['#fff6d9', '#ffeaa9'],
  lilac: ['#efeafc', '#ddd3f8'],
  rose: ['#ffe6ea', '#ffccd5'],
  sand: ['#f6f0e6', '#e9dcc6'],
  night: ['#33405c', '#1f2a44'],
  coral: ['#e5553b', '#d42d17'],
}
/** Names that are not drawings get a ground of their own all the same. */
const groundOf = (name: string) =>
  Object.keys(grounds)[[...name].reduce((sum, c) => sum + c.charCodeAt(0), 0) % 7]!

const lines = createRequire(import.meta.url)('@iconify-json/lucide/icons.json') as {
  icons: Record<string, { body: string }>
}

/** An icon in one colour, for menus and buttons. */
export function icon(name: string, color = '666') {
  const body = lines.icons[name.replace(/\.svg$/, '')]?.body
  if (!body || !/^[0-9a-f]{3,6}$/.test(color)) return undefined
  return `<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="0 0 24 24" color="#${color}">${body}</svg>`
}

const escape = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * A product picture: `name` is a drawing, or several joined by "+". The query may choose `ground`
 * (`none` leaves it out), the size as `w` and `h`, and a `text` beside the drawing.
 */
export function picture(name: string, query: Record<string, string>) {
  const names = name.replace(/\.svg$/, '').split('+')
  const bodies = names.map(drawing)
  if (bodies.some((body) => !body)) return undefined
  const width = Math.min(Number(query.w) || 400, 1500)
  const height = Math.min(Number(query.h) || width, 1500)
  const [from, to] = grounds[query.ground ?? ''] ?? grounds[groundOf(name)]!
  const bare = query.ground === 'none'
  // At 600 by 480 with text, size is 326.4 but room only 264, so the drawing shrinks to 264 and
  // starts at x = 336.
  const size = Math.min(width / names.length, height) * (bare ? 1 : 0.68)
  const room = query.text ? width * 0.44 : width
  const left = width - room
  // Drawings may use the same ids; prefixes `d0`, `d1` keep each with its own gradients.
  const ids = (body: string, index: number) =>
    body.replace(/(id="|url\(#|href="#)/g, (start) => `${start}d${index}`)
  const drawn = bodies.map((body, index) => {
    const each = Math.min(size, room / names.length)
    const x = left + (room / names.length) * (index + 0.5) - each / 2
    return `<svg x="${x}" y="${(height - each) / 2}" width="${each}" height="${each}" viewBox="0 0 32 32">${ids(body!, index)}</svg>`
  })
  const dark = query.ground === 'night' || query.ground === 'coral'
  // Without a text this yields one empty line, which the result leaves out.
  const lines = (query.text ?? '').split('|').map((line, index, all) => {
    const font = index === 0 ? height * 0.17 : height * 0.095
    const y = height * (all.length > 1 ? 0.47 : 0.56) + index * height * 0.19
    return `<text x="${width * 0.07}" y="${y}" font-size="${font}" font-weight="${index ? 400 : 700}">${escape(line)}</text>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
<defs><linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
${bare ? '' : '<rect width="100%" height="100%" fill="url(#ground)"/>'}
${drawn.join('')}<g fill="${dark ? '#fff' : '#3a2a22'}" font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif">${query.text ? lines.join('') : ''}</g></svg>`
}
