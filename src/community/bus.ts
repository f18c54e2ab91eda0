import mitt from 'mitt'
import { onUnmounted } from 'vue'
import type { Numeric } from '@/shell/api/entry'
import { whileShown } from '@/shell/screens/screens'

/** Values that screens tell each other without knowing one another. */
type Events = {
  /** Goods picked for a post. */
  goods_id: Numeric
  /** A topic picked for a post. */
  topic_id: Numeric
}

export const EventBus = mitt<Events>()

/** Of several open screens that hear an event, the one shown last: it is they who opened the picker. */
const asking = new Map<keyof Events, unknown>()

/** Hears an event. What is sent while another screen is shown, as a picker does, arrives when the user is back. */
export function useEvent<Name extends keyof Events>(name: Name, handler: (value: Events[Name]) => void) {
  let shown = false
  let missed: [Events[Name]] | undefined
  function hear(value: Events[Name]) {
    if (asking.get(name) !== hear) return
    if (shown) handler(value)
    else missed = [value]
  }
  EventBus.on(name, hear)
  onUnmounted(() => EventBus.off(name, hear))
  whileShown(() => {
    shown = true
    asking.set(name, hear)
    if (missed) handler(missed[0])
    missed = undefined
    return () => void (shown = false)
  })
}
