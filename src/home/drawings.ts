import { markRaw, shallowReactive, toRaw, type Component } from 'vue'
import type { Listed } from '@/shell/api/entry'
import type { Block, BlockType, ClassicElement, PageRecord, TimedBlock } from '@/shell/api/records/page'
import { listOf, sameId } from '@/shell/utils'

/** Something to draw on a page: a component by its file, and what it is given. */
interface Drawing {
  file: string
  props: object
}

/** What draws each type of block. "page_bg" is only a colour, and a menu is drawn by its shop. */
const blocks: Record<Exclude<BlockType, 'page_bg' | 'waimai'>, string> = {
  search: 'DiySearch',
  nav: 'DiyNav',
  banner: 'DiyBanner',
  notice: 'DiyNotice',
  coupon: 'DiyCoupon',
  topic: 'DiyTopic',
  link: 'DiyLink',
  rubik: 'DiyRubik',
  video: 'DiyVideo',
  goods: 'DiyGoods',
  miaosha: 'DiyGoods',
  bargain: 'DiyGoods',
  pintuan: 'DiyGoods',
  book: 'DiyGoods',
  integral: 'DiyGoods',
  lottery: 'DiyGoods',
  pintuan_row: 'DiyPinTuan',
  shop: 'DiyShop',
  mch: 'DiyMch',
  line: 'DiyLine',
  time: 'DiyTime',
  modal: 'DiyModal',
  shop_info: 'DiyShopInfo',
  plate: 'DiyPlate',
  super_brand: 'DiySuperBrand',
  nearby_mch: 'DiyNearbyMch',
  fast_nav: 'DiyFastNav',
  miaosha_slot: 'DiyMiaosha',
  index_recommend: 'DiyIndexRecommend',
  recommend_goods: 'DiyRecommendGoods',
}

/** What a component is given, where the block's settings alone are not enough. */
const needs: Record<string, (item: Block, timed?: TimedBlock) => object> = {
  DiyGoods: (item, timed) => ({ item, timed }),
  DiyTime: ({ param }, timed) => ({ param, timed }),
}

/** What draws each classic element; any other name draws the picture blocks that it names. */
const elements: Record<string, string> = {
  notice: 'Notice',
  banner: 'Banner',
  search: 'Search',
  nav: 'Nav',
  topic: 'Topic',
  miaosha: 'MiaoSha',
  pintuan: 'PinTuan',
  yuyue: 'YuYue',
  coupon: 'Coupon',
  cat: 'Cat',
  single_cat: 'Cat',
  video: 'Video',
}

function ofBlock(block: Block, index: number, page: PageRecord): Drawing[] {
  const name = (blocks as Record<string, string>)[block?.type]
  if (!name) return []
  const timed = page.time_all?.[`${block.type}_${index}`]
  // Without any settings, these may be null.
  const item = block.param ? block : ({ ...block, param: {} } as Block)
  const props = needs[name]?.(item, timed) ?? { param: item.param }
  return [{ file: `./blocks/${name}.vue`, props }]
}

function ofElement(element: ClassicElement, page: PageRecord): Drawing[] {
  const name = elements[element?.name]
  if (name) return [{ file: `./classic/${name}.vue`, props: { page, element } }]
  return (page.block_list ?? [])
    .filter(({ id }) => sameId(id, element?.block_id))
    .map((block) => ({ file: './classic/Block.vue', props: { block } }))
}

/** What a page draws at each of its places, in its order: all blocks, or those of some types. */
export const drawingsOf = (page: PageRecord, types?: readonly BlockType[]): Drawing[][] =>
  page.template
    ? page.template.map((block, index) =>
        !types || types.includes(block?.type) ? ofBlock(block, index, page) : [],
      )
    : (page.module_list ?? []).map((element) => ofElement(element, page))

const files = import.meta.glob<Component>(['./blocks/Diy*.vue', './classic/*.vue'], { import: 'default' })

/** The components that some page has needed so far. */
export const components = shallowReactive(new Map<string, Component>())

/** Every list of a page is one, or missing, in whatever form it came. `update_list` holds looks by name. */
function settleLists(part: object) {
  for (const [key, value] of Object.entries(part) as [string, Listed<unknown>][]) {
    const isList = /(^|_)list$|^template$/.test(key) && key !== 'update_list'
    if (value && typeof value === 'object') {
      settleLists(value)
      if (isList) Object.assign(part, { [key]: listOf(value) })
    } else if (isList && [null, false, ''].includes(value)) Object.assign(part, { [key]: undefined })
  }
}

/**
 * Makes a page ready to be drawn, with the code that it needs. What can't be loaded is not drawn, and is tried again with
 * the next page.
 */
export async function loadDrawings(page: PageRecord, types?: readonly BlockType[]) {
  settleLists(toRaw(page))
  const missing = new Set(drawingsOf(page, types).flatMap((place) => place.map(({ file }) => file)))
  await Promise.all(
    [...missing].map(async (file) => {
      if (components.has(file) || !files[file]) return
      const component = await files[file]().catch(() => console.error('No code for', file))
      if (component) components.set(file, markRaw(component))
    }),
  )
}
