import { cart } from './cart'
import { coupon } from './coupon'
import { mch } from './mch'
import { miaosha } from './miaosha'
import { defaults } from './default'
import { user } from './user'
import { wechat } from './wechat'

/** Every entry of the mall server, by group and action. */
export const ApiTable = {
  default: defaults,
  miaosha,
  mch,
  coupon,
  cart,
  user,
  wechat,
}
