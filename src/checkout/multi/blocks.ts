import type { MerchantBlock, PickupPoint } from '@/shell/api/records/checkout'
import type { Shop } from '@/shell/api/records/common'
import { isOn, listOf, sameId } from '@/shell/utils'
import { formProblem } from '../orderForm'
import { very_mobile } from '../phone'
import { wayProblem } from './delivery'

/** The only shop, or the one that its merchant suggests. */
const suggested = (shops: PickupPoint[]) =>
  shops.length === 1 ? shops[0] : shops.find(({ is_default_shop }) => isOn(is_default_shop))

/** Adds what the buyer decides to a block as the server sent it. The `current` shop wins, if one was chosen. */
export function prepareBlock(block: MerchantBlock, current: Shop | null): MerchantBlock {
  const { send_type } = block
  const goods_list = listOf(block.goods_list)
  const shop_list = listOf(block.shop_list)
  return {
    ...block,
    goods_list,
    shop_list,
    coupon_list: listOf(block.coupon_list),
    send_type: send_type && typeof send_type === 'object' ? listOf(send_type) : send_type,
    show: false,
    more_num: goods_list.length - 1,
    shop: current?.name ? current : (suggested(shop_list) ?? null),
    offline: String(send_type) === '2' ? 1 : 0,
    waimai: 0,
    offline_name: '',
    offline_mobile: '',
    content: '',
  }
}

/** Takes over what the buyer had entered before the block was priced anew, as far as it is still on offer. */
export function keepInputs(block: MerchantBlock, before: MerchantBlock) {
  const { show, content, offline_name, offline_mobile, picker_coupon, shop, form } = before
  Object.assign(block, { show, content, offline_name, offline_mobile })
  if (picker_coupon)
    block.picker_coupon =
      block.coupon_list?.find((coupon) => sameId(coupon.user_coupon_id, picker_coupon.user_coupon_id)) ??
      false
  block.shop = block.shop_list?.find(({ id }) => sameId(id, shop?.id)) ?? block.shop
  const names = (of = block.form) => JSON.stringify(listOf(of?.list).map(({ type, name }) => [type, name]))
  if (form && names() === names(form)) block.form = form
}

/** What is missing about the person and the shop of a block that is collected. */
export function pickupProblem({ offline_name, offline_mobile, shop }: MerchantBlock) {
  if (!offline_name) return '请输入联系人'
  if (!offline_mobile) return '请输入联系电话'
  if (!very_mobile(offline_mobile)) return '手机号格式不正确'
  return shop?.id ? '' : '请选择门店'
}

/** Only the mall's own goods come with a form. */
export const blockFormProblem = ({ mch_id, form }: MerchantBlock) => (Number(mch_id) ? '' : formProblem(form))

/** The first thing that a block still needs before it can be ordered. */
export const blockProblem = (block: MerchantBlock) =>
  wayProblem(block) || blockFormProblem(block) || (block.offline ? pickupProblem(block) : '')
