import { computed, ref, watch } from 'vue'
import type { AttrInfo, GoodsDetail, MiaoshaAttr } from '@/shell/api/goods'
import { EventBus } from '@/shell/bus'
import { $alert, $toast } from '@/shell/feedback'
import { request } from '@/shell/http'
import { limitedNum, pickers } from './pickers'
import { chosenIds, openGroup } from './sku'

interface Picker {
  goodsDetailData: GoodsDetail
  pageType: string
}

/**
 * How many of a choice are bought, within its stock and the limits of one purchase. Price, stock and picture depend on
 * choice and quantity: the mall is asked for them, and they are written into the goods record.
 */
export function useBuyNum(props: Picker, updateMiaoShaData: (chosen: MiaoshaAttr) => void) {
  const buyNum = ref(1)
  const goodsNum = computed(() => Number(props.goodsDetailData.num))

  function setBuyNum(wanted: number) {
    const limits = pickers[props.pageType]?.limits(props.goodsDetailData) ?? []
    const { num, text } = limitedNum(wanted, goodsNum.value, limits)
    if (text) $toast(text)
    buyNum.value = num
  }
  watch(buyNum, (num) => {
    EventBus.emit('updateBuyNum', num)
    // No overlay: it would catch the next tap on "+", or the one that ends the typing with a purchase.
    void getGoodsAttrInfo(false)
  })

  let asked = 0
  let answered = 0
  async function getGoodsAttrInfo(loading: string | false) {
    const goods = props.goodsDetailData
    const kind = pickers[props.pageType]
    if (openGroup(goods.attr_group_list) && !kind?.early) return
    EventBus.emit('updateBuyNum', buyNum.value)
    if (!kind) return void $alert({ title: '提示', content: 'pageType变量未定义或变量值不是预期的' })
    if (!kind.entry) return

    const round = ++asked
    const answer = await request(
      kind.entry,
      {
        ...kind.asked(goods),
        group_id: goods.group_checked,
        attr_list: chosenIds(goods.attr_group_list),
        group_checked: 0,
        number: buyNum.value || 1,
      },
      { loading, refused: 'silent' },
    )
    // An answer to an earlier choice says nothing about this one.
    if (!answer?.data || round !== asked) return
    answered = round
    takeOver(answer.data)
  }
  /** Price and stock may still be those of another choice, when the answer to this one was lost. */
  const catchUp = () => void (answered !== asked && getGoodsAttrInfo('正在加载'))

  function takeOver({ miaosha, ...info }: AttrInfo) {
    const goods = Object.assign(props.goodsDetailData, {
      price: info.price,
      num: info.num,
      attr_pic: info.pic,
      is_member_price: info.is_member_price,
      single_price: info.single_price ?? 0,
      group_price: info.price,
      batch_price_tips: info.batch_price_tips ?? '',
    })
    if (miaosha && props.pageType === 'MIAOSHA') {
      const { price, miaosha_num: num, pic: attr_pic, is_member_price } = miaosha
      Object.assign(goods, { price, num, attr_pic, is_member_price })
      updateMiaoShaData(miaosha)
    }
    buyNum.value = Math.min(buyNum.value, goodsNum.value) || Math.min(1, goodsNum.value)
  }

  return { buyNum, goodsNum, setBuyNum, getGoodsAttrInfo, catchUp }
}
