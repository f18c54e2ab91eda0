import type { Numeric } from '@/shell/api/entry'
import type { MchOrderDetail, MchOrderFlags } from '@/shell/api/mch/order'
import { isOn } from '@/shell/utils'
import type { MchOrderKind } from './mchOrderKinds'

/** What a merchant can do with an order. What a buyer's wish to cancel means, and what it holds up, depends on the kind. */

const lives = ({ is_cancel, is_delete }: MchOrderFlags) => !isOn(is_cancel) && !isOn(is_delete)
const wishOf = ({ apply_delete }: MchOrderFlags) => Number(apply_delete) || 0
const isHeldUp = ({ holdsParcel }: MchOrderKind, order: MchOrderFlags) =>
  !!holdsParcel && (isOn(order.is_cancel) || wishOf(order) !== 0)

export const hasAmount = lives
export const waitsForAnswer = ({ wantsToCancel }: MchOrderKind, order: MchOrderFlags) =>
  lives(order) && wantsToCancel(wishOf(order))

/** There the answers to the buyer stand beside it. */
export const canSendFromList = (kind: MchOrderKind, order: MchOrderFlags) =>
  lives(order) && isOn(order.is_pay) && !isOn(order.is_send) && !isHeldUp(kind, order)
export const canSend = (kind: MchOrderKind, order: MchOrderFlags) =>
  canSendFromList(kind, order) && !waitsForAnswer(kind, order)

/** Somebody may have to call it back. */
export const hasParcel = (kind: MchOrderKind, order: MchOrderDetail) =>
  isOn(order.is_pay) && isOn(order.is_send) && isOn(order.is_express) && !isHeldUp(kind, order)
/** What was said about a parcel can be mended until the buyer has it. */
export const canSendAgain = (kind: MchOrderKind, order: MchOrderDetail) =>
  lives(order) &&
  isOn(order.is_pay) &&
  isOn(order.is_send) &&
  !isOn(order.is_confirm) &&
  !isHeldUp(kind, order)
export const canChangePrice = ({ priced }: MchOrderKind, order: MchOrderFlags) =>
  priced && lives(order) && !isOn(order.is_pay)

/**
 * Somebody else has sent the order: under none of the numbers that are `known` here. Without a parcel it went out under an
 * empty one.
 */
export const isSentByOthers = (
  { is_send, express_no }: Pick<MchOrderDetail, 'is_send' | 'express_no'>,
  known: Numeric[],
) => isOn(is_send) && !known.map(String).includes(String(express_no || ''))
