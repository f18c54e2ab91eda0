import type { CategoryRecord } from '../../../src/shell/api/admin/cat'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { everyCategory, type DemoCategory } from '../../mall/state/categories'

/** So deep may the tree become. */
const LEVELS = 3

export const parentOf = ({ categories }: State, category: DemoCategory) =>
  everyCategory(categories).find(({ list }) => list.includes(category))

const levelOf = (state: State, category?: DemoCategory): number =>
  category ? 1 + levelOf(state, parentOf(state, category)) : 0
const heightOf = ({ list }: DemoCategory): number => 1 + Math.max(0, ...list.map(heightOf))

/** Puts a category below another one, or at the top; its sub-categories come along. */
export function place(state: State, category: DemoCategory, parent?: DemoCategory) {
  if (parent && everyCategory([category]).includes(parent)) throw new Refusal('不能选择自己或下级分类')
  if (levelOf(state, parent) + heightOf(category) > LEVELS) throw new Refusal('分类最多三级')
  const isNew = !everyCategory(state.categories).includes(category)
  if (!isNew && parentOf(state, category) === parent) return
  remove(state, category)
  ;(parent?.list ?? state.categories).push(category)
}

/** Takes a category out of the tree, wherever it stands. */
export function remove(state: State, category: DemoCategory) {
  const parent = parentOf(state, category)
  if (parent) parent.list = parent.list.filter((each) => each !== category)
  else state.categories = state.categories.filter((each) => each !== category)
}

/** What was typed, as the mall keeps it: without a number a category stands behind those that have one. */
export const fieldsOf = ({ name, sort, is_show, ...pictures }: CategoryRecord) => ({
  name: name.trim(),
  sort: Number(sort) || 100,
  is_show: Number(is_show) === 1 ? 1 : 2,
  pic_url: pictures.pic_url,
  big_pic_url: pictures.big_pic_url,
  advert_pic: pictures.advert_pic,
  advert_url: pictures.advert_url,
})
