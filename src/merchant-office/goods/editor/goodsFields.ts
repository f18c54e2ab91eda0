import type { Numeric } from '@/shell/api/entry'
import type { GoodsForm, KeptGoodsFields, SavedGoods } from '@/shell/api/mch/goods'
import { parsed } from '@/shell/texts/jsonText'
import { isEmpty, isOn, listOf, sameId } from '@/shell/utils'
import { isSameCombination } from './combinations'

/** Whose goods is edited, and which; 0 stands for the mall itself, and for a new goods. */
interface Edited {
  mch_id: Numeric
  id: Numeric
}

/**
 * A stock that the mall has given is an answer, also when nothing is left. In the fields the number 0 stands where
 * nobody has typed anything yet.
 */
const given = (stock: Numeric) => (stock === 0 ? '0' : stock)

/** The stored goods. For a new one the mall may write an empty list, whose `sort` is a function. */
const goodsOf = ({ goods }: GoodsForm) => (isEmpty(goods) ? undefined : goods)

/** What the editor starts from: the stored goods, or what a new one has. */
export function fieldsOf(answer: GoodsForm) {
  const goods = goodsOf(answer)
  return {
    pic_url: listOf(answer.goods_pic_list).map(({ pic_url }) => pic_url),
    goods_name: goods?.name ?? '',
    unit: goods?.unit ?? '件',
    cost_price: goods?.cost_price ?? '',
    original_price: goods?.original_price ?? '',
    price: goods?.price ?? '',
    goods_num: given(goods?.goods_num ?? ''),
    /** Nobody knows that of a stored goods that came without one: unless it is typed, it isn't sent. */
    weight: goods ? (goods.weight ?? undefined) : 0,
    // Where the mall doesn't tell, rows mean that they are used.
    use_attr_btn: isOn(goods?.use_attr ?? Number(listOf(answer.checked_attr_list).length > 0)),
    attr_group_list: listOf(answer.attr_group_list).map((group) => ({
      ...group,
      attr_list: listOf(group.attr_list),
    })),
    checked_attr_list: listOf(answer.checked_attr_list).map((row) => ({
      ...row,
      attr_list: listOf(row.attr_list),
      num: given(row.num),
    })),
    /** Shown, and added to those that the goods has. */
    current_cat: listOf(answer.goods_cat_list)[0],
    current_mch_cat: listOf(answer.goods_mch_cat_list)[0],
    freight: listOf(answer.freight_list).findLast(
      ({ id }) => goods?.freight_id && sameId(id, goods.freight_id),
    ),
    pieces: goods?.full_cut?.pieces ?? '',
    forehead: goods?.full_cut?.forehead ?? '',
    /** Whether there is a limit to what one member may buy. */
    checked: !goods || Number(goods.confine_count) > 0,
    confine_count: goods?.confine_count ?? '',
    forehead_integral: goods?.integral?.forehead ?? '',
    give_integral: goods?.give?.integral ?? '',
    service: goods?.service ?? '',
    detail: goods?.detail ?? '',
  }
}
export type GoodsFields = ReturnType<typeof fieldsOf>

/**
 * What was typed, with the stock of `now` wherever nobody has typed another than that of `opened`: what was sold while the
 * editor was open stays sold.
 */
export function withStockOf(now: GoodsForm, fields: GoodsFields, opened: GoodsForm): GoodsFields {
  const [before, after] = [fieldsOf(opened), fieldsOf(now)]
  return {
    ...fields,
    goods_num: fields.goods_num === before.goods_num ? after.goods_num : fields.goods_num,
    checked_attr_list: fields.checked_attr_list.map((row) => {
      const [old, stored] = [before, after].map(({ checked_attr_list }) =>
        checked_attr_list.find((each) => isSameCombination(each, row)),
      )
      return stored && row.num === old?.num ? { ...row, num: stored.num } : row
    }),
  }
}

/** A typed "0" is an answer. */
const isMissing = (value?: Numeric) => !value

/** The field that has to be changed goes by its name in the form; a row's fields have its place behind theirs. */
type Check = [isWrong: boolean, field: string, msg: string]

const priceChecks = (field: string, name: string, price: Numeric): Check[] => [
  [isMissing(price), field, `请输入${name}`],
  [Number(price) < 0, field, `${name}不能小于0`],
]
const rowChecks = (
  { attr_list, price, num }: GoodsFields['checked_attr_list'][number],
  at: number,
): Check[] => [
  [!attr_list[0]?.attr_name, 'attr_group_name', '请输入规格名'],
  [isMissing(price), `price${at}`, '请输入规格售价'],
  [isMissing(num), `num${at}`, '请输入规格库存'],
]
function saleChecks({ use_attr_btn, checked_attr_list: rows, price, goods_num }: GoodsFields): Check[] {
  if (use_attr_btn && rows.length) return rows.flatMap(rowChecks)
  return [
    [isMissing(price), 'price', '请输入售价'],
    // With specifications the stock is theirs.
    [isMissing(goods_num), use_attr_btn ? 'attr_group_name' : 'goods_num', '商品库存不得为空'],
    [Number(price) < 0.01, 'price', '售价不能低于0.01元'],
  ]
}

/** The first thing that keeps a goods from being saved. Fields whose pictures are still `coming` count as filled in. */
export function goodsProblem(
  fields: GoodsFields,
  stored: GoodsForm,
  { mch_id, id }: Edited,
  coming: { pic_url?: boolean; detail?: boolean } = {},
) {
  const checks: Check[] = [
    [!fields.pic_url.length && !coming.pic_url, 'pic_url', '请上传商品图片'],
    [!fields.goods_name, 'goods_name', '请输入商品名称'],
    [stored.goods_cat_list === undefined, 'current_cat', '请设置商品分类'],
    [!!Number(mch_id) && stored.goods_mch_cat_list === undefined, 'current_mch_cat', '请设置店铺分类'],
    [!fields.unit, 'unit', '请输入单位'],
    ...priceChecks('cost_price', '成本价', fields.cost_price),
    ...priceChecks('original_price', '原价', fields.original_price),
    ...saleChecks(fields),
    [!Number(id) && !fields.detail && !coming.detail, 'detail', '请添加商品详情图'],
  ]
  const failed = checks.find(([isWrong]) => isWrong)
  return failed && { field: failed[1], msg: failed[2] }
}

/** What the editor doesn't show: a stored goods keeps its own. Lists may have come as JSON text. */
const fresh: KeptGoodsFields = {
  cards: [],
  virtual_sales: 0,
  sort: 100,
  accumulative: 1,
  member_price: [],
  individual_share: 0,
  is_level: 0,
  video_url: '',
}

const filled = (value: Numeric) => (isMissing(value) ? undefined : value)

/** The goods as it is saved. */
export function savedGoods(fields: GoodsFields, stored: GoodsForm, { mch_id, id }: Edited): SavedGoods {
  const { current_cat, current_mch_cat, freight, checked_attr_list: rows } = fields
  const kept = <Key extends keyof KeptGoodsFields>(key: Key) => goodsOf(stored)?.[key] ?? fresh[key]
  const keptList = (key: 'cards' | 'member_price') => {
    const value = kept(key)
    return typeof value === 'string' ? (parsed(value) ?? fresh[key]) : value
  }
  const cats = [...listOf(stored.goods_cat_list), current_cat].flatMap((cat) => cat?.id || [])
  return {
    name: fields.goods_name,
    price: fields.price,
    goods_num: fields.goods_num,
    confine_count: fields.confine_count,
    cost_price: fields.cost_price,
    original_price: fields.original_price,
    weight: fields.weight,
    pic_url: fields.pic_url.map((pic_url) => ({ pic_url })),
    cats: cats.filter((cat, at) => cats.findIndex((each) => sameId(each, cat)) === at),
    mchCats: Number(mch_id) && current_mch_cat?.id ? [current_mch_cat.id] : [],
    unit: fields.unit,
    use_attr: Number(fields.use_attr_btn),
    attr: [],
    service: fields.service,
    cards: keptList('cards'),
    // A merchant puts goods on sale in the list; those of the mall are on sale at once.
    status: Number(mch_id) ? 0 : 1,
    virtual_sales: kept('virtual_sales'),
    cover_pic: '',
    sort: kept('sort'),
    accumulative: kept('accumulative'),
    member_price: keptList('member_price'),
    individual_share: kept('individual_share'),
    is_level: kept('is_level'),
    video_url: kept('video_url'),
    mch_id,
    id,
    detail: fields.detail,
    freight_id: freight?.id,
    freight,
    checked_attr_list: rows.length ? rows : undefined,
    pieces: filled(fields.pieces),
    forehead: filled(fields.forehead),
    give_integral: filled(fields.give_integral),
    forehead_integral: filled(fields.forehead_integral),
  }
}
