import { ApiTable } from '@/shell/api'
import type { ChosenAttr } from '@/shell/api/cart'
import type { Answer, Numeric } from '@/shell/api/entry'
import { $toast } from '@/shell/feedback'
import { request } from '@/shell/http'

interface Line {
  goods_id: Numeric
  attr: ChosenAttr[]
  num: number
}

/** A tap whose answer was lost, and the next one, put the same pieces into the cart. */
let unanswered: { line: string; submit_key: string } | undefined

/** Puts a chosen goods into the cart and tells what the mall says to it: false where no answer came. */
export async function addToCart(line: Line, loading = '正在提交') {
  const text = JSON.stringify(line)
  if (unanswered?.line !== text) unanswered = { line: text, submit_key: `${Date.now()}${Math.random()}` }
  let answer: Answer | undefined
  const { submit_key } = unanswered
  await request(
    ApiTable.cart.add_cart,
    { ...line, submit_key },
    { loading, accepted: (accepted) => (answer = accepted), refused: (refused) => (answer = refused) },
  )
  if (!answer) return false
  unanswered = undefined
  $toast(answer.msg, { duration: 1500 })
  return true
}
