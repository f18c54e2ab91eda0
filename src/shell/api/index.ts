import { auth } from './auth'
import { book } from './book'
import { cart } from './cart'
import { coupon } from './coupon'
import { defaults } from './default'
import { facepay } from './facepay'
import { group } from './group'
import { lottery } from './lottery'
import { mch } from './mch'
import { miaosha } from './miaosha'
import { order } from './order'
import { pond } from './pond'
import { quick } from './quick'
import { scratch } from './scratch'
import { step } from './step'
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
  quick,
  book,
  order,
  pond,
  scratch,
  lottery,
  step,
  facepay,
  auth,
  user,
  wechat,
}
