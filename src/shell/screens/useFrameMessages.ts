import type { Ref } from 'vue'
import { whileShown } from './screens'

/** Hears what the page in a frame tells, and nobody else, while the screen is shown. */
export function useFrameMessages<Message extends object>(
  frame: Readonly<Ref<HTMLIFrameElement | null>>,
  address: () => string,
  hear: (message: Message) => unknown,
) {
  function take({ source, origin, data }: MessageEvent) {
    if (!source || source !== frame.value?.contentWindow) return
    if (origin !== new URL(address(), location.href).origin) return
    if (data && typeof data === 'object') hear(data as Message)
  }
  whileShown(() => {
    addEventListener('message', take)
    return () => removeEventListener('message', take)
  })
}
