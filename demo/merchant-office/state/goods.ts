/*
 * Turns the form that an editor sends into goods of the mall, and tells in which categories goods
 * stand. saveGoods checks the form, builds groups and combinations from its rows or, without rows,
 * a single default combination, and only then writes. The form itself is kept in editedGoods by
 * goods id, while the goods get the values derived from it. catsOf reads that kept form, so it
 * must be stored before the first category can be copied into the goods.
 */
import type { EditedCombination, SavedGoods } from '../../../src/shell/api/mch/goods'
import { cents } from '../../../src/shell/texts/money'
import { Refusal } from '../../mall/answer'
import type { State } from '../../mall/state'
import { everyCategory } from '../../mall/state/categories'
import { makeGoods, type Goods } from '../../mall/state/goods'

/** Goods as their editors sent them last, by their ids: most of that no shopper ever sees. */
export const createEditedGoods = () => new Map<number, Partial<SavedGoods>>()
export const editedOf = ({ merchantOffice }: State, { id }: Goods) => merchantOffice.editedGoods.get(id) ?? {}

export const freightTemplates = [
  { id: 1, name: '全国包邮', type: 1, rule: [{ area: '全国', first: 0 }] },
  { id: 2, name: '江浙沪包邮，其他地区8元', type: 1, rule: [{ area: '其他地区', first: 8 }] },
  { id: 3, name: '按重量计费', type: 2, rule: [{ area: '全国', first: 10, next: 2 }] },
]

/** The categories of the mall that a goods stands in; shoppers find it in the first. */
export function catsOf(state: State, goods: Goods) {
  const every = everyCategory(state.categories)
  // Ids may be sent as text, hence Number. An id that matches no category falls out, and the order
  // of the form stays. An empty list is not nullish: it means no category at all, and cat_id is
  // not consulted.
  return (editedOf(state, goods).cats ?? [goods.cat_id]).flatMap(
    (wanted) => every.find(({ id }) => id === Number(wanted)) ?? [],
  )
}
export const shopCatsOf = ({ merchant }: State, mch_id: number) =>
  merchant.categories.filter((category) => category.mch_id === mch_id)
export const mchCatsOf = (state: State, { id, mch_id }: Goods) =>
  everyCategory(shopCatsOf(state, mch_id)).filter(({ goods_ids }) => goods_ids.includes(id))

type Table = Pick<Goods, 'groups' | 'combinations'>

/** Groups and combinations out of the rows that were sent. Values that the goods had before keep their ids. */
function tableOf({ newId }: State, before: Goods, rows: EditedCombination[]): Table {
  const groups: Goods['groups'] = []
  // attr_list.map hands over the position as `at`, so the first row to reach a position founds the
  // group there. Rows red/S and red/M give the groups [red] and [S, M], and red has one id in
  // both.
  function idOf({ attr_group_name = '规格', attr_name }: EditedCombination['attr_list'][number], at: number) {
    // Id 1 belongs to the default group of plainTable, which is called 规格 as well; a real group of
    // that name must not take it over.
    const known = before.groups.find(({ id, name }) => id !== 1 && name === attr_group_name)
    const group = (groups[at] ??= { id: known?.id ?? newId(), name: attr_group_name, values: [] })
    const named = ({ name }: { name: string }) => name === attr_name
    const value = group.values.find(named)
    if (value) return value.id
    const added = known?.values.find(named) ?? { id: newId(), name: attr_name }
    group.values.push(added)
    return added.id
  }
  const combinations = rows.map(({ attr_list, num, price, no = '', pic }) => ({
    attr_ids: attr_list.map(idOf),
    num: Number(num),
    price: cents(price),
    no,
    pic: pic || undefined,
  }))
  // Arrays compare by identity, so the ids are joined to text first: two rows that both give "7,9"
  // leave one entry in the set.
  if (new Set(combinations.map(({ attr_ids }) => String(attr_ids))).size < rows.length)
    throw new Refusal('同一规格的规格值不能重复')
  return { groups, combinations }
}
const plainTable = ({ goods_num, price }: SavedGoods): Table => ({
  groups: [{ id: 1, name: '规格', values: [{ id: 1, name: '默认' }] }],
  combinations: [{ attr_ids: [1], num: Number(goods_num), price: cents(price), no: '' }],
})

/** Stores what an editor sent, in the goods that it opened or in a new one. */
export function saveGoods(state: State, form: SavedGoods, opened?: Goods) {
  if (!form.name || !form.pic_url.length) throw new Refusal('请填写商品名称并上传图片')
  const mch_id = Number(form.mch_id)
  const goods = opened ?? { ...makeGoods([form.name, '', '', 0], state.newId(), 0), mch_id, sales: 0 }
  const rows = Number(form.use_attr) ? (form.checked_attr_list ?? []) : []
  const table = rows.length ? tableOf(state, goods, rows) : plainTable(form)
  // Written as !(num >= 0) so that NaN is refused, too; a stock of 0 passes.
  if (table.combinations.some(({ price, num }) => price <= 0 || !(num >= 0)))
    throw new Refusal('请检查商品的售价和库存')

  // The refusals all come before this line, so a refused form changes neither the goods nor the
  // kept forms.
  state.merchantOffice.editedGoods.set(goods.id, form)
  // Changes opened goods in place. Their price is that of the cheapest combination: 1200 and 900
  // give 900.
  Object.assign(goods, {
    ...table,
    name: form.name,
    pics: form.pic_url.map(({ pic_url }) => pic_url),
    unit: form.unit,
    price: Math.min(...table.combinations.map(({ price }) => price)),
    original_price: cents(form.original_price),
    detail: form.detail,
    services: form.service.split(/[,，]/).filter(Boolean),
    points: Number(form.give_integral) || 0,
    video_url: form.video_url,
    one_buy_limit: Number(form.confine_count) || 0,
    status: Number(form.status),
  })
  const [cat] = catsOf(state, goods)
  if (cat) Object.assign(goods, { cat: cat.name, cat_id: cat.id })
  const added = form.mchCats.map(Number)
  for (const { id, goods_ids } of everyCategory(shopCatsOf(state, mch_id)))
    if (added.includes(id) && !goods_ids.includes(goods.id)) goods_ids.push(goods.id)
  if (!opened) state.goods.push(goods)
}
