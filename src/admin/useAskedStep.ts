import type { Answer } from '@/shell/api/entry'
import { useOnce } from '@/shell/buttons/once'
import { $ask, $toast, wordsOf } from '@/shell/screens/feedback'

/** For steps that are asked about first, with what the mall says to them; `run` is for those that aren't. One at a time. */
export function useAskedStep() {
  const { run } = useOnce()
  const act = (question: Parameters<typeof $ask>[0], step: () => Promise<Answer | undefined>) =>
    run(async () => {
      if (!(await $ask(question))) return
      const answer = await step()
      if (answer) $toast(wordsOf(answer))
    })
  return { act, run }
}
