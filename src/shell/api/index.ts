import { auth } from './auth'
import { cart } from './cart'
import { coupon } from './coupon'
import { group } from './group'
import { mch } from './mch'
import { miaosha } from './miaosha'
import { defaults } from './default'
import { order } from './order'
import { user } from './user'
import { wechat } from './wechat'

/** Every entry of the mall server, by group and action. */
export const ApiTable = {
  default: defaults,
  miaosha,
  group,
  mch,
  coupon,
  cart,
  order,
  auth,
  user,
  wechat,
}
