import { onActivated, ref, watch, type Ref } from 'vue'
import { router } from '@/shell/screens/router'

/**
 * Whoever is sent to sign in from a sheet finds it there again on return, with the choice in it. Behind a checkout it is
 * closed for good. Tells whether it will be back.
 */
export function useBackFromLogin(shown: Ref<boolean>) {
  const returns = ref(false)
  watch(shown, (open) => (returns.value = !open && !!router.currentRoute.value.meta.login), { flush: 'sync' })
  onActivated(() => {
    if (returns.value) shown.value = true
  })
  return returns
}
