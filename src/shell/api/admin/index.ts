import { goods } from './goods'
import { goodsEditor } from './goodsEditor'

/** What those who manage the mall do from their phones. */
export const admin = {
  goods: { ...goods, ...goodsEditor },
}
