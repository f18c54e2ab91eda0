import { ref } from 'vue'
import { $ask } from '@/shell/feedback'
import { stackLayer } from '@/shell/layers'
import { once } from '@/shell/once'
import { goBack, useScreen } from '@/shell/screens'

const question = { content: '修改还没有保存，确定要离开吗？', yes: '离开', no: '继续编辑' }

/** Back asks first, while `isUnsaved` says that something would be lost. Gives what lets it pass from then on. */
export function useLeaveQuestion(isUnsaved: () => boolean) {
  const { shown } = useScreen()
  const { position } = history.state
  const passes = ref(false)
  const letPass = () => void (passes.value = true)
  const ask = once(async () => {
    // The browser has taken the step, and comes back from it.
    while (shown.value && history.state.position !== position) await new Promise(requestAnimationFrame)
    if (!shown.value || !(await $ask(question))) return
    letPass()
    goBack()
  })
  stackLayer(() => shown.value && !passes.value && isUnsaved(), ask)
  return letPass
}
