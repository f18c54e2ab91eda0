import type { Answer } from '@/shell/api/entry'
import { useOnce } from '@/shell/buttons/once'
import { $ask, $toast } from '@/shell/screens/feedback'

/** For steps that are asked about first; `run` is for those that aren't. One at a time. */
export function useAskedStep() {
  const { run } = useOnce()
  const act = (question: Parameters<typeof $ask>[0], step: () => Promise<Answer | undefined>) =>
    run(async () => {
      if (!(await $ask(question))) return
      if (await step()) $toast('操作成功')
    })
  return { act, run }
}
