import { computed, ref, watch, type Ref } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { AttrInfo, GoodsDetail, MiaoshaAttr } from '@/shell/api/records/goods'
import { request } from '@/shell/asking/request'
import { $alert, $toast } from '@/shell/screens/feedback'
import { cents } from '@/shell/texts/money'
import { isEmpty, listOf } from '@/shell/utils'
import { limitedNum, pickers } from './pickers'
import {
  chosenAttr,
  chosenIds,
  combinationOf,
  combinationsOf,
  hasSpecs,
  isSoldOut,
  keepChoice,
  openGroup,
  priceOf,
  selectDefaultAttr,
  stockOf,
  tapValue,
} from './sku'

interface PurchaseOptions {
  /** The kind of goods, as `pickers` has it. */
  pageType?: string
  updateMiaoShaData?: (chosen: MiaoshaAttr) => void
}

/** What is told of a choice; whatever is missing nobody has said. */
type Told = Partial<AttrInfo>

/**
 * What is about to be bought on a goods screen: the choice, how many, and whether the picker is open. Picker and bottom
 * bar share it. Price, stock and picture belong to the choice, and are written into the goods record. A new record takes
 * the old one's place: what was chosen stays as far as it is still offered, and is priced anew.
 */
export function usePurchase(
  goods: Ref<GoodsDetail | undefined>,
  { pageType = 'STORE', updateMiaoShaData }: PurchaseOptions = {},
) {
  const open = ref(false)
  const buyNum = ref(1)
  const goodsNum = computed(() => stockOf(goods.value ?? {}))
  const soldOut = ref(false)
  /** What the record said before anything was chosen. */
  let own: Told & { price: Numeric; min_member_price: Numeric }

  watch(
    goods,
    (record, before) => {
      if (!record) return
      const { price, num, attr_pic: pic, is_member_price, single_price, batch_price_tips } = record
      const { min_member_price } = record
      own = { price, num, pic, is_member_price, single_price, batch_price_tips, min_member_price }
      record.pic_list = listOf(record.pic_list)
      if (!Number(record.mch?.id)) record.mch = null
      soldOut.value = isSoldOut(record)
      const groups = selectDefaultAttr(record)
      record.attr_group_list = before ? keepChoice(groups, before.attr_group_list, greying(record)) : groups
      if (before || Number(record.group_checked)) priceChoice(false)
    },
    { immediate: true, flush: 'sync' },
  )

  /** The table that greys what is sold out. A goods without any stock says nothing of a sale that has one apart. */
  function greying(record: GoodsDetail) {
    return soldOut.value && pickers[pageType]?.apart ? [] : combinationsOf(record)
  }

  const steady = pickers[pageType]?.steady
  function setBuyNum(wanted: number) {
    const limits = pickers[pageType]?.limits(goods.value!) ?? []
    const { num, text } = limitedNum(wanted, goodsNum.value, limits)
    if (text) $toast(text)
    buyNum.value = steady ? Math.max(num, 1) : num
  }
  // No overlay: it would catch the next tap on "+", or the one that ends the typing with a purchase.
  watch(buyNum, () => void (steady || getGoodsAttrInfo(false)))

  function storeAttrClick(attr_group_id: Numeric, attr_id: Numeric) {
    const record = goods.value!
    // The only value of a goods without specifications stays chosen.
    if (!hasSpecs(record) && !openGroup(record.attr_group_list)) return
    const groups = tapValue(record.attr_group_list, greying(record), attr_group_id, attr_id)
    if (groups === record.attr_group_list) return
    record.attr_group_list = groups
    priceChoice()
  }

  /** What the goods' table says of the choice. It knows neither flash sales nor groups of another size. */
  function toldByTable(record: GoodsDetail): Told {
    if (openGroup(record.attr_group_list)) return own
    if (Number(record.group_checked)) return {}
    if (!hasSpecs(record)) return own
    if (record.miaosha?.id) return {}
    const row = combinationOf(combinationsOf(record), record.attr_group_list)
    return row ? { price: priceOf(own, row), num: row.num, pic: row.pic } : {}
  }
  /** The table's word holds until the mall has answered, and where it doesn't. */
  function priceChoice(loading: string | false = '正在加载') {
    takeOver(goods.value!, toldByTable(goods.value!))
    void getGoodsAttrInfo(loading)
  }

  let asked = 0
  let answered = 0
  async function getGoodsAttrInfo(loading: string | false) {
    const record = goods.value!
    const kind = pickers[pageType]
    const round = ++asked
    if (openGroup(record.attr_group_list) && !kind?.early) return
    if (!kind) return void $alert({ title: '提示', content: 'pageType变量未定义或变量值不是预期的' })
    if (!kind.entry) return

    const answer = await request(
      kind.entry,
      {
        group_id: record.group_checked,
        attr_list: chosenIds(record.attr_group_list),
        group_checked: 0,
        number: buyNum.value || 1,
        ...kind.asked(record),
      },
      { loading, refused: 'silent' },
    )
    // An answer to an earlier choice says nothing about this one.
    if (round !== asked) return
    if (!answer) {
      // The price of another quantity doesn't stay.
      const told = toldByTable(record)
      return void (told.price && takeOver(record, told))
    }
    answered = round
    const { miaosha, ...told } = answer.data
    if (!miaosha || isEmpty(miaosha) || pageType !== 'MIAOSHA') return takeOver(record, told)
    takeOver(record, { ...told, ...miaosha, num: miaosha.miaosha_num })
    updateMiaoShaData?.(miaosha)
  }
  // What the mall was asked may have been lost, and a campaign may have a stock of its own.
  watch(
    open,
    (opened) => opened && (answered !== asked || !goodsNum.value) && void getGoodsAttrInfo('正在加载'),
  )

  function takeOver(record: GoodsDetail, told: Told) {
    const price = told.price ?? ''
    Object.assign(record, {
      price,
      group_price: price,
      single_price: told.single_price ?? '',
      num: told.num ?? '',
      attr_pic: told.pic ?? '',
      is_member_price: told.is_member_price ?? false,
      // Nobody says what members pay for a choice with another price.
      min_member_price: cents(price) === cents(own.price) ? own.min_member_price : '',
      batch_price_tips: told.batch_price_tips ?? '',
    })
    if (!steady) buyNum.value = Math.min(buyNum.value, goodsNum.value) || Math.min(1, goodsNum.value)
  }

  /** For a purchase button: with the picker closed it opens it; otherwise it gives the choice, or tells what is missing. */
  function take(tell: (text: string) => unknown = $toast) {
    if (!open.value) return void (open.value = true)
    const groups = goods.value!.attr_group_list
    const missing = openGroup(groups)
    if (missing) return void tell(`请选择${missing.attr_group_name ?? ''}`)
    if (!buyNum.value) return void tell('请选择有效的购买数量')
    return { attr: chosenAttr(groups), num: buyNum.value }
  }

  return {
    goods,
    pageType,
    open,
    buyNum,
    goodsNum,
    soldOut,
    setBuyNum,
    storeAttrClick,
    priceChoice,
    take,
  }
}
export type Purchase = ReturnType<typeof usePurchase>
