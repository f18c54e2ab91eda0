import { cash } from './cash'
import { cat } from './cat'
import { comment } from './comment'
import { dashboard } from './dashboard'
import { goods } from './goods'
import { goodsEditor } from './goodsEditor'
import { mch } from './mch'
import { user } from './user'

/** What those who manage the mall do from their phones. */
export const admin = {
  index: dashboard,
  goods: { ...goods, ...goodsEditor },
  cat,
  comment,
  user,
  mch,
  cash,
}
