import { computed, ref, watch, type Ref } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import type { AttrInfo, GoodsDetail, MiaoshaAttr } from '@/shell/api/records/goods'
import { $alert, $toast } from '@/shell/feedback'
import { request } from '@/shell/http'
import { isOn } from '@/shell/utils'
import { limitedNum, pickers } from './pickers'
import {
  chosenAttr,
  chosenIds,
  combinationOf,
  combinationsOf,
  isSoldOut,
  openGroup,
  priceOf,
  selectDefaultAttr,
  tapValue,
} from './sku'

interface PurchaseOptions {
  /** The kind of goods, as `pickers` has it. */
  pageType?: string
  updateMiaoShaData?: (chosen: MiaoshaAttr) => void
}

/**
 * What is about to be bought on a goods screen: the choice, how many, and whether the picker is open. Picker and bottom
 * bar share it. Price, stock and picture depend on choice and quantity, and are written into the goods record.
 */
export function usePurchase(
  goods: Ref<GoodsDetail | undefined>,
  { pageType = 'STORE', updateMiaoShaData }: PurchaseOptions = {},
) {
  const open = ref(false)
  const buyNum = ref(1)
  const goodsNum = computed(() => Number(goods.value?.num))
  const soldOut = ref(false)
  /** What the goods costs where a combination has no price of its own. */
  let price: Numeric = 0

  watch(
    goods,
    (record) => {
      if (!record) return
      price = record.price
      soldOut.value = isSoldOut(record)
      record.attr_group_list = selectDefaultAttr(record)
    },
    { immediate: true, flush: 'sync' },
  )

  function setBuyNum(wanted: number) {
    const limits = pickers[pageType]?.limits(goods.value!) ?? []
    const { num, text } = limitedNum(wanted, goodsNum.value, limits)
    if (text) $toast(text)
    buyNum.value = num
  }
  const steady = pickers[pageType]?.steady
  // No overlay: it would catch the next tap on "+", or the one that ends the typing with a purchase.
  watch(buyNum, () => void (steady || getGoodsAttrInfo(false)))

  function storeAttrClick(attr_group_id: Numeric, attr_id: Numeric) {
    const record = goods.value!
    // The only value of a goods without specifications stays chosen.
    if (!isOn(record.use_attr) && !openGroup(record.attr_group_list)) return
    const table = combinationsOf(record)
    const groups = tapValue(record.attr_group_list, table, attr_group_id, attr_id)
    if (groups === record.attr_group_list) return
    record.attr_group_list = groups
    const row = combinationOf(table, groups)
    // Until the mall has answered, and where it doesn't, the table says what the choice costs.
    if (row && !record.miaosha) Object.assign(record, { price: priceOf({ price }, row), num: row.num })
    void getGoodsAttrInfo('正在加载')
  }

  let asked = 0
  let answered = 0
  async function getGoodsAttrInfo(loading: string | false) {
    const record = goods.value!
    const kind = pickers[pageType]
    if (openGroup(record.attr_group_list) && !kind?.early) return
    if (!kind) return void $alert({ title: '提示', content: 'pageType变量未定义或变量值不是预期的' })
    if (!kind.entry) return

    const round = ++asked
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
    if (!answer || round !== asked) return
    answered = round
    takeOver(record, answer.data)
  }
  // Price and stock may still be those of the table, when the answer was lost.
  watch(open, (opened) => opened && answered !== asked && void getGoodsAttrInfo('正在加载'))

  function takeOver(record: GoodsDetail, { miaosha, ...info }: AttrInfo) {
    Object.assign(record, {
      price: info.price,
      num: info.num,
      attr_pic: info.pic,
      is_member_price: info.is_member_price,
      single_price: info.single_price ?? 0,
      group_price: info.price,
      batch_price_tips: info.batch_price_tips ?? '',
    })
    if (miaosha && pageType === 'MIAOSHA') {
      const { price, miaosha_num: num, pic: attr_pic, is_member_price } = miaosha
      Object.assign(record, { price, num, attr_pic, is_member_price })
      updateMiaoShaData?.(miaosha)
    }
    if (!steady) buyNum.value = Math.min(buyNum.value, goodsNum.value) || Math.min(1, goodsNum.value)
  }

  /** For a purchase button: with the picker closed it opens it; otherwise it gives the choice, or tells what is missing. */
  function take(tell: (text: string) => unknown = $toast) {
    if (!open.value) return void (open.value = true)
    const groups = goods.value!.attr_group_list
    const missing = openGroup(groups)
    if (missing) return void tell(`请选择${missing.attr_group_name}`)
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
    getGoodsAttrInfo,
    take,
  }
}
export type Purchase = ReturnType<typeof usePurchase>
