import { onActivated, watch, type Ref } from 'vue'
import { useScreen } from '@/shell/screens/screens'

/** For a sheet that comes back with its screen. `closed` hears of it when the user has closed it, and no other screen. */
export function useReturning(shown: Ref<boolean>, closed: () => void) {
  const screen = useScreen()
  let returns = false
  watch(shown, (open) => {
    if (open) return
    returns = !screen.shown.value
    if (!returns) closed()
  })
  onActivated(() => void (returns && (shown.value = true)))
}
