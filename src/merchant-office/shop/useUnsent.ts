import { computed, ref } from 'vue'
import { useLeaveQuestion } from '@/shell/screens/useLeaveQuestion'

/**
 * Back asks before it loses what was typed into a form, while that can be sent. Gives what is to be called once the mall has
 * what stands there: after it came from there, and after it was sent.
 */
export function useUnsent(typed: () => unknown, canSend: () => boolean) {
  const now = computed(() => JSON.stringify(typed()))
  const known = ref(now.value)
  useLeaveQuestion(() => canSend() && now.value !== known.value)
  return () => void (known.value = now.value)
}
