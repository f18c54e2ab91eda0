import { anchor } from './anchor'
import { rooms } from './rooms'

/** Live rooms and their anchors. */
export const live = { ...rooms, ...anchor }
