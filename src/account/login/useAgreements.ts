import { computed, ref } from 'vue'
import { useStore } from '@/shell/store'

/** The articles that the mall wants its members to agree to, and whether the visitor has ticked them. */
export function useAgreements() {
  const store = useStore()
  const both = computed(() => {
    const { client_service_id, client_privacy_id } = store.baseData.store.option
    return Number(client_service_id) > 0 && Number(client_privacy_id) > 0
  })
  const is_yes = ref(false)
  /** Nothing is in the way of a login. */
  const show_is_yes = computed(() => !both.value || is_yes.value)
  return { both, is_yes, show_is_yes }
}
