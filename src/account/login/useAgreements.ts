import { computed, ref } from 'vue'
import { useStore } from '@/shell/store'

/** The mall has both articles that its members agree to. */
export function hasAgreements() {
  const { client_service_id, client_privacy_id } = useStore().baseData.store.option
  return Number(client_service_id) > 0 && Number(client_privacy_id) > 0
}

/** Whether the visitor has ticked the mall's articles, where it has some. */
export function useAgreements() {
  const both = computed(hasAgreements)
  const is_yes = ref(false)
  /** Nothing is in the way of a login. */
  const show_is_yes = computed(() => !both.value || is_yes.value)
  return { both, is_yes, show_is_yes }
}
