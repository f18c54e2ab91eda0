import { closeLayer } from '@/shell/screens/layers'
import { useScreen } from '@/shell/screens/screens'
import { useLeaveQuestion } from '@/shell/screens/useLeaveQuestion'

/** Back asks before something is lost that was written and not sent. To be called once the mall has taken it. */
export function useUnsent(isBegun: () => boolean) {
  const { shown } = useScreen()
  const letPass = useLeaveQuestion(isBegun)
  return function sent() {
    letPass()
    // Whoever went back while it was being sent may still have the question before them.
    if (shown.value) closeLayer()
  }
}
