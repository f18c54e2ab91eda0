import { ApiTable } from '@/shell/api'
import type { ChosenAttr } from '@/shell/api/cart'
import type { Answer, Numeric } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'
import { $toast, wordsOf } from '@/shell/screens/feedback'

interface Line {
  goods_id: Numeric
  attr: ChosenAttr[]
  num: number
}

/** Puts a chosen goods into the cart and tells what the mall says to it: false where no answer came. */
export async function addToCart(line: Line, loading = '正在提交') {
  let answer: Answer | undefined
  await request(ApiTable.cart.add_cart, line, {
    loading,
    accepted: (accepted) => (answer = accepted),
    refused: (refused) => (answer = refused),
  })
  if (!answer) return false
  $toast(wordsOf(answer), { duration: 1500 })
  return true
}
