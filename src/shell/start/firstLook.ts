import type { Navbar } from '../api/default'
import type { Block, BlockParams, NavItem, PageRecord } from '../api/records/page'
import { appPath } from '../screens/appPath'
import { menuEntries } from '../screens/menuEntries'
import { listOf } from '../utils'

type Style = Partial<CSSStyleDeclaration>

function part(name: string, className: string, style: Style, ...content: (Node | string)[]) {
  const element = document.createElement(name)
  element.className = className
  Object.assign(element.style, style)
  element.append(...content)
  return element
}

const picture = (src = '', loading = 'lazy') => Object.assign(new Image(), { loading, alt: '', src })

/** Paths of the app are links at once; whatever else an address may mean waits for the app. */
function link(url: string | null | undefined, style: Style, ...content: (Node | string)[]) {
  const path = appPath(url || '')
  return Object.assign(part('a', '', style, ...content), path && { href: `#${path}` })
}

/** A picture with its name; only "navigate" leads to a screen, and any other entry keeps its place. */
const cell = ({ open_type, url, pic_url, name }: NavItem) =>
  open_type === 'navigate' ? link(url, {}, picture(pic_url), name) : part('span', '', {})

/** The blocks that most home pages begin with; any other keeps a place. Lengths are those of the blocks themselves. */
const blocks: { [Type in keyof BlockParams]?: (param: BlockParams[Type]) => Node } = {
  shop_info: ({ bg_color, font_color, ...param }) => {
    const buttons = ([1, 2] as const)
      .filter((at) => param[`btn_${at}_open_type`] === 'navigate')
      .map((at) =>
        link(param[`btn_${at}_url`], {}, picture(param[`btn_${at}_icon`]), param[`btn_${at}_name`] ?? ''),
      )
    return part('div', 'shop', { background: bg_color, color: font_color }, ...buttons)
  },

  search: ({ backgroundColorW, backgroundColor, color, radius, placeholder }) => {
    const field = { background: backgroundColor, color, borderRadius: `${radius || 16}px` }
    const way = link('/goods/search', field, placeholder || '搜索')
    return part('div', 'search', { background: backgroundColorW }, way)
  },

  banner: ({ bg_color, height, list }) => {
    const [first] = listOf(list)
    if (!first) return part('div', 'banner', { height: '0px', display: 'flow-root' })
    const url = first.open_type === 'navigate' ? first.page_url : ''
    const slide = link(url, {}, picture(first.pic_url, 'eager'))
    slide.ariaLabel = '查看详情'
    const ground = part('div', '', { background: bg_color })
    return part('div', 'banner', { height: `${Number(height) / 2 || 140}px` }, ground, slide)
  },

  nav: ({ nav_list, row_num, col, is_slide, bg_color }) => {
    const items = listOf(listOf(nav_list)[0])
    const columns = Number(row_num) || 5
    const gridTemplateColumns = `repeat(${columns}, 1fr)`
    const shown = items.filter(({ open_type }) => open_type !== 'wxapp')
    const cells = shown.slice(0, Number(col) > 1 ? undefined : columns).map(cell)
    const card = Number(is_slide) ? 'card slides' : 'card'
    return part('nav', card, { gridTemplateColumns, background: bg_color }, ...cells)
  },

  notice: ({ title, content, color, bg_color }) =>
    content === ''
      ? part('p', '', {})
      : part('p', 'notice', { color, background: bg_color }, part('b', '', {}, title ?? ''), content ?? ''),

  coupon: ({ coupon_list, bg }) => part('div', 'coupon', {}, ...listOf(coupon_list).map(() => picture(bg))),
}

/** What a block lacks costs its own place, not the whole look. */
function drawBlock({ type, param }: Block) {
  const draw = blocks[type] as ((given: typeof param) => Node) | undefined
  try {
    return draw?.(param) ?? part('i', type, {})
  } catch {
    return part('i', type, {})
  }
}

/** Writes down a step in the browser's history as the router would, which knows by that where Back leads. */
function addStep(back: string | null) {
  const step = { back, current: location.hash.slice(1) || '/', position: history.length - 1 }
  if (!history.state) history.replaceState(step, '')
}

const frame = document.querySelector('#index-loading-div')!
const places = frame.querySelector('section')!
const menu = frame.querySelector('footer')!

/** Puts the menu and the first blocks of the home page where the app will draw them. */
export function drawFirstLook(page: PageRecord, { navs }: Navbar) {
  // A page in the classic layout has its grey frame.
  if (!page.template) return
  const template = listOf(page.template)
  const colorsOf = (type: 'shop_info' | 'page_bg') =>
    template
      .filter((block): block is Block<typeof type> => block.type === type)
      .map(({ param }) => param.bg_color)
  // The phone's status bar is as high as it was last time.
  const height = `${localStorage.getItem('status_height') ?? 0}px`
  const drawn = template.slice(0, 9).map(drawBlock)
  const statusBar = part('div', 'status', { height, background: colorsOf('shop_info')[0] })
  const look = part('section', 'drawn', { background: colorsOf('page_bg').at(-1) }, statusBar, ...drawn)

  const entries = menuEntries(navs).map(({ url, address, text, ...entry }) => {
    const [icon, color] = url === '/' ? [entry.active_icon, entry.active_color] : [entry.icon, entry.color]
    return link(address, { color: color || '#999' }, picture(icon), text)
  })
  places.replaceWith(look)
  menu.replaceChildren(part('nav', '', {}, ...entries))

  // A tap leads on before the app is there.
  addStep(null)
  const leave = () => {
    document.documentElement.className = 'elsewhere'
    look.replaceWith(places)
    menu.replaceChildren()
    addStep('/')
  }
  addEventListener('hashchange', leave, { once: true })
}
