import { ref, watch } from 'vue'
import { once } from '../buttons/once'
import { $ask } from './feedback'
import { closeLayer, keepApp, stackLayer } from './layers'
import { router } from './router'
import { goBack, useScreen } from './screens'

const question = { content: '修改还没有保存，确定要离开吗？', yes: '离开', no: '继续编辑' }

/** Back asks first, while `isUnsaved` says that something would be lost. Gives what lets it pass from then on. */
export function useLeaveQuestion(isUnsaved: () => boolean) {
  const { shown } = useScreen()
  const { position } = history.state
  const passes = ref(false)
  const letPass = () => void (passes.value = true)
  /** The browser has taken the step. The router brings it back, but only by one of two that came at once. */
  async function returned() {
    for (let frame = 1; shown.value && history.state.position !== position; frame++) {
      if (frame % 30 === 0) router.options.history.go(position - history.state.position, false)
      await new Promise(requestAnimationFrame)
    }
  }
  const asks = () => shown.value && !passes.value && isUnsaved()
  let asking = false
  const ask = once(async () => {
    await returned()
    if (!asks()) return
    asking = true
    const leaves = await $ask(question)
    asking = false
    if (!leaves) return
    letPass()
    goBack()
  })
  stackLayer(asks, ask, 'below')
  function follow(now: boolean) {
    if (now) keepApp()
    // The mall has taken it meanwhile: there is nothing left to ask.
    else if (asking && shown.value) closeLayer()
  }
  watch(asks, follow, { immediate: true, flush: 'sync' })
  return letPass
}
