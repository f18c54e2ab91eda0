import type { MchOrderDetail, MchOrderFlags } from '@/shell/api/mch/order'
import { isOn } from '@/shell/utils'

/** What a merchant can do with an order. While its buyer waits for an answer, that comes first. */

const lives = ({ is_cancel, is_delete }: MchOrderFlags) => !isOn(is_cancel) && !isOn(is_delete)
const isAsked = ({ apply_delete }: MchOrderFlags) => Number(apply_delete) > 0

export const hasAmount = lives
export const waitsForAnswer = (order: MchOrderFlags) => lives(order) && isAsked(order)
export const canSend = (order: MchOrderFlags) =>
  lives(order) && !isAsked(order) && isOn(order.is_pay) && !isOn(order.is_send)

/** What was said about a parcel can be mended until the buyer has it. */
export const canSendAgain = (order: MchOrderDetail) =>
  lives(order) && isOn(order.is_pay) && isOn(order.is_send) && !isOn(order.is_confirm)
export const hasParcel = (order: MchOrderDetail) =>
  isOn(order.is_pay) && !isOn(order.is_cancel) && !isAsked(order) && isOn(order.is_express)
export const canChangePrice = (order: MchOrderDetail) => lives(order) && !isOn(order.is_pay)

/**
 * Somebody else has sent the order: under none of the numbers that are `known` here. Without a parcel it went out under an
 * empty one.
 */
export const isSentByOthers = ({ is_send, express_no }: MchOrderDetail, known: string[]) =>
  isOn(is_send) && !known.includes(express_no ?? '')
