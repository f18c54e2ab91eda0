/*
 * Answers which hot goods are on sale in the current hour, at 70 percent of their price.
 */
import type { ApiTable } from '../../src/shell/api'
import { yuan } from '../../src/shell/money'
import type { Handlers } from '../answer'

const hour = 3600

export const miaosha: Handlers<typeof ApiTable> = {
  miaosha: {
    /** Every hour puts other goods on sale. */
    current_slot({ num }, { mall: { state } }) {
      const slot = Math.floor(state.now() / 1000 / hour)
      const goods = state.goods.filter(({ is_hot }) => is_hot)
      const goods_list = Array.from({ length: Math.min(Number(num), goods.length) }, (_, index) => {
        // The window moves on five places an hour and wraps round: with 12 goods, slot 7 starts at
        // 35 % 12 = 11 and goes on with 0.
        const { id, name, pics, price } = goods[(slot * 5 + index) % goods.length]!
        return {
          id,
          name,
          cover_pic: pics[0]!,
          price: yuan(Math.round(price * 0.7)),
          original_price: yuan(price),
        }
      })
      // `next` is in seconds, unlike `state.now()`.
      return { goods_list, next: (slot + 1) * hour }
    },
  },
}
