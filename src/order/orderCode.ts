import type { Answer, Entry } from '@/shell/api/entry'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { $alert, $toast, wordsOf } from '@/shell/screens/feedback'

interface CodeOptions {
  loading?: string
  /** How a refusal is shown. */
  told?: 'alert' | 'toast'
}

/** The code that an order is used or collected with. Where the mall refuses it, what is shown of the order is old. */
export async function orderCode<Params>(
  entry: Entry<Params, { url: string }>,
  params: NoInfer<Params>,
  { loading, told = 'alert' }: CodeOptions = {},
) {
  async function refused(answer: Answer) {
    if (told === 'toast') $toast(wordsOf(answer))
    else await $alert({ title: '提示', content: wordsOf(answer) })
    changed('order')
  }
  const answer = await request(entry, ...([params, { loading, refused }] as never))
  return answer?.data.url ?? ''
}
