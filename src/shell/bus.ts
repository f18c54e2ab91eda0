import mitt from 'mitt'
import { onUnmounted } from 'vue'
import type { Numeric } from './api/entry'
import { whileShown } from './screens'

/** Values that screens tell each other without knowing one another. */
type Events = {
  /** Goods picked for a post. */
  goods_id: Numeric
  /** A topic picked for a post. */
  topic_id: Numeric
}

export const EventBus = mitt<Events>()

/** Hears an event. What is sent while another screen is shown, as a picker does, arrives when the user is back. */
export function useEvent<Name extends keyof Events>(name: Name, handler: (value: Events[Name]) => void) {
  let shown = false
  let missed: [Events[Name]] | undefined
  function hear(value: Events[Name]) {
    if (shown) handler(value)
    else missed = [value]
  }
  EventBus.on(name, hear)
  onUnmounted(() => EventBus.off(name, hear))
  whileShown(() => {
    shown = true
    if (missed) handler(missed[0])
    missed = undefined
    return () => void (shown = false)
  })
}
