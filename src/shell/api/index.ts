import { admin } from './admin'
import { auth } from './auth'
import { bargain } from './bargain'
import { book } from './book'
import { cart } from './cart'
import { coupon } from './coupon'
import { crowdfunding } from './crowdfunding'
import { defaults } from './default'
import { facepay } from './facepay'
import { fxhb } from './fxhb'
import { group } from './group'
import { integral } from './integral'
import { live } from './live'
import { lottery } from './lottery'
import { mch } from './mch'
import { miaosha } from './miaosha'
import { order } from './order'
import { pond } from './pond'
import { posts } from './posts'
import { quick } from './quick'
import { recharge } from './recharge'
import { scratch } from './scratch'
import { share } from './share'
import { step } from './step'
import { subsidy } from './subsidy'
import { supplier } from './supplier'
import { svcard } from './svcard'
import { topic } from './topic'
import { user } from './user'
import { verify_card } from './verifyCard'
import { vgoods } from './vgoods'
import { wechat } from './wechat'
import { weitao } from './weitao'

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
  recharge,
  svcard,
  verify_card,
  share,
  subsidy,
  integral,
  bargain,
  fxhb,
  crowdfunding,
  admin,
  supplier,
  weitao,
  posts,
  live,
  vgoods,
  topic,
}
