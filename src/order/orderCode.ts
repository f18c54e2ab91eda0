import { ref, watch } from 'vue'
import type { Answer, Entry } from '@/shell/api/entry'
import { changed } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { $alert, $toast, wordsOf } from '@/shell/screens/feedback'

interface CodeOptions {
  loading?: string
  /** How a refusal is shown. */
  told?: 'alert' | 'toast'
}

/** The picture of a code, empty where there is none. Some malls answer with nothing but its address. */
export const pictureOf = (code: { url: string } | string) =>
  (typeof code === 'string' ? code : code.url) || ''

/**
 * The code that is shown, empty while none is. Whoever closes it may have been served with it; on a bad line they have to be
 * able to show it once more.
 */
export function useShownCode() {
  const qrcode = ref('')
  watch(qrcode, (code) => code || changed('away'))
  return qrcode
}

/**
 * The code that an order is collected with, or a card used, as its picture's address. Where the mall refuses it, what is
 * shown of the order is old.
 */
export async function orderCode<Params>(
  entry: Entry<Params, { url: string }>,
  params: NoInfer<Params>,
  { loading, told = 'alert' }: CodeOptions = {},
) {
  async function refused(answer: Answer) {
    if (told === 'toast') $toast(wordsOf(answer))
    else await $alert({ title: '提示', content: wordsOf(answer), yesText: '确认' })
    changed('order')
  }
  const answer = await request(entry, ...([params, { loading, refused, mayBeEmpty: true }] as never))
  const picture = answer ? pictureOf(answer.data) : ''
  if (answer && !picture) $toast('核销码没有加载出来')
  return picture
}
