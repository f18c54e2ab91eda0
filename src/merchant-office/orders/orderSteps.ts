import type { Numeric } from '@/shell/api/entry'
import type { MchOrderDetail, MchOrderFlags } from '@/shell/api/mch/order'
import { isOn } from '@/shell/utils'
import type { MchOrderKind } from './mchOrderKinds'

/** What a merchant can do with an order. While its buyer waits for an answer, that comes first, as far as its kind says. */

const lives = ({ is_cancel, is_delete }: MchOrderFlags) => !isOn(is_cancel) && !isOn(is_delete)
const wishOf = ({ apply_delete }: MchOrderFlags) => Number(apply_delete) || 0
const isHeld = ({ isAsked, heldUp }: MchOrderKind, order: MchOrderFlags) =>
  heldUp === 'parcel' ? wishOf(order) !== 0 : isAsked(wishOf(order))
const isToSend = (order: MchOrderFlags) => lives(order) && isOn(order.is_pay) && !isOn(order.is_send)

export const hasAmount = lives
export const waitsForAnswer = ({ isAsked }: MchOrderKind, order: MchOrderFlags) =>
  lives(order) && isAsked(wishOf(order))
export const canSend = (kind: MchOrderKind, order: MchOrderFlags) => isToSend(order) && !isHeld(kind, order)
export const canSendFromList = (kind: MchOrderKind, order: MchOrderFlags) =>
  kind.heldUp === 'details' ? isToSend(order) : canSend(kind, order)

/** With most kinds a parcel can always be seen: somebody may have to call it back. */
const hidesParcel = (kind: MchOrderKind, order: MchOrderFlags) =>
  kind.heldUp === 'parcel' && (isOn(order.is_cancel) || isHeld(kind, order))
export const hasParcel = (kind: MchOrderKind, order: MchOrderDetail) =>
  isOn(order.is_pay) && isOn(order.is_send) && isOn(order.is_express) && !hidesParcel(kind, order)
/** What was said about a parcel can be mended until the buyer has it. */
export const canSendAgain = (kind: MchOrderKind, order: MchOrderDetail) =>
  lives(order) &&
  isOn(order.is_pay) &&
  isOn(order.is_send) &&
  !isOn(order.is_confirm) &&
  !hidesParcel(kind, order)
export const canChangePrice = ({ priced }: MchOrderKind, order: MchOrderFlags) =>
  priced && lives(order) && !isOn(order.is_pay)

/**
 * Somebody else has sent the order: under none of the numbers that are `known` here. Without a parcel it went out under an
 * empty one.
 */
export const isSentByOthers = (
  { is_send, express_no }: Pick<MchOrderDetail, 'is_send' | 'express_no'>,
  known: Numeric[],
) => isOn(is_send) && !known.map(String).includes(String(express_no ?? ''))
