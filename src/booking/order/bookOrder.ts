import type { BookOrderRecord } from '@/shell/api/book'
import type { OrderAttr } from '@/shell/api/records/orders'
import { listFrom } from '@/shell/texts/jsonText'
import { cents } from '@/shell/texts/money'
import { isOn } from '@/shell/utils'

/** What a buyer can do with a booking, in the order in which it is offered. */
export type BookButton = 'cancel' | 'refund' | 'qrcode' | 'pay' | 'comment'

type Flags = Pick<
  BookOrderRecord,
  'is_pay' | 'is_use' | 'is_comment' | 'is_cancel' | 'apply_delete' | 'is_refund' | 'pay_price'
>
const isRefunded = ({ is_refund }: Flags) => isOn(is_refund)
const isRefused = ({ is_refund }: Flags) => Number(is_refund) === 2

export function bookButtons(order: Flags, mallHasComments: boolean): BookButton[] {
  if (isOn(order.apply_delete) || isRefunded(order) || isOn(order.is_comment)) return []
  const usable = isOn(order.is_pay) && !isOn(order.is_use)
  const open = !isOn(order.is_pay) && !isOn(order.is_cancel)
  const shown: Record<BookButton, boolean> = {
    cancel: open,
    refund: usable && cents(order.pay_price) > 0,
    qrcode: usable,
    pay: open,
    comment: isOn(order.is_use) && mallHasComments,
  }
  return (Object.keys(shown) as BookButton[]).filter((button) => shown[button])
}

/** How a booking stands; nothing where there is nothing more to do. */
export function bookBadge(order: Flags) {
  if (isOn(order.apply_delete))
    return isRefunded(order) ? '已退款' : isRefused(order) ? '退款被拒绝' : '退款申请中'
  if (!isOn(order.is_pay)) return isOn(order.is_cancel) ? '' : '待付款'
  return isOn(order.is_use) ? '' : '待使用'
}

/** The chosen values. What can't be read counts as none. */
export const attrOf = ({ attr }: Pick<BookOrderRecord, 'attr'>) => (listFrom(attr) ?? []) as OrderAttr[]

/** What was paid, and before that what the goods costs. */
export const totalOf = ({
  is_pay,
  pay_price,
  price,
}: Pick<BookOrderRecord, 'is_pay' | 'pay_price' | 'price'>) => (isOn(is_pay) ? pay_price : price)
