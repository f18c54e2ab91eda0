import { ref } from 'vue'
import { useLeaveQuestion } from '@/shell/screens/useLeaveQuestion'

/**
 * Back asks before something half-written is lost. On its way to the mall, by `send`, it needs no question,
 * until it turns out that it didn't arrive.
 */
export function useSending(isWritten: () => boolean) {
  const isSent = ref(false)
  const letPass = useLeaveQuestion(() => !isSent.value && isWritten())
  async function send<Reply>(sending: Promise<Reply>) {
    isSent.value = true
    const answer = await sending
    isSent.value = !!answer
    return answer
  }
  return { send, letPass }
}
