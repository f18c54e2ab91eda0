import { $alert } from '@/shell/feedback'
import { useScreen } from '@/shell/screens'
import { useWayOut } from '@/shell/wayOut'

/** Says why there is nothing to buy here, and opens the home screen. */
export function useWayHome() {
  const { shown } = useScreen()
  const { goOn } = useWayOut()
  return async (why: Parameters<typeof $alert>[0]) => {
    if (shown.value) await $alert(why)
    await goOn({ name: 'Home' })
  }
}
