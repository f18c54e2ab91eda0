import type { Answer, Entry } from '@/shell/api/entry'
import { request } from '@/shell/asking/request'
import { afterQuickTap, useOnce } from '@/shell/buttons/once'
import { $alert, $ask, $toast, wordsOf } from '@/shell/screens/feedback'

interface Action {
  /** Asked first; only a tap on "是" goes on. */
  question?: Parameters<typeof $ask>[0]
  /** False: the screen waits for nothing else, so whoever has to sign in comes back to it anew. */
  loading?: string | false
  /** How the mall's words are shown, whatever the answer. */
  told?: 'alert' | 'toast' | 'silent'
  /** What follows when no answer came. */
  lost?: () => unknown
  /** Loads what may have changed all the same; see `request`. */
  again?: () => unknown
  /** What has to be equal for a second try to count as the first one; see `request`. */
  same?: unknown
}

/**
 * Changes an order: asks, sends, tells what the mall said, and gives its answer, accepted or refused. Until all that is
 * done further taps count for nothing. Whatever shows the order loads it again by itself.
 */
export function useOrderAction() {
  const { run } = useOnce()

  const act = <Params, Data>(
    entry: Entry<Params, Data>,
    params: NoInfer<Params>,
    { question, loading, told = 'alert', lost, again, same }: Action = {},
  ) =>
    run(async () => {
      if (question && !(await $ask(question))) return
      // The row may be gone with the answer, and the next one stand there.
      const quick = question ? undefined : afterQuickTap()
      let refusal = undefined as Answer<Data> | undefined
      const refused = (answer: Answer<Data>) => (refusal = answer)
      const answer =
        (await request(entry, ...([params, { loading, lost, again, same, refused }] as never))) ?? refusal
      await quick
      if (!answer) return
      if (told === 'toast') $toast(wordsOf(answer))
      else if (told === 'alert') await $alert({ title: '提示', content: wordsOf(answer), yesText: '确认' })
      return answer
    })
  return { act }
}
