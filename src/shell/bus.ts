import mitt from 'mitt'
import type { Numeric } from './api/entry'
import { whileShown } from './ticker'

/** Values that screens and page parts tell each other without knowing one another. */
type Events = {
  /** Goods picked for a post. */
  goods_id: Numeric
  /** The quantity chosen in a specification picker. */
  updateBuyNum: number
}

export const EventBus = mitt<Events>()

/** Hears an event while the component's screen is shown. */
export function useEvent<Name extends keyof Events>(name: Name, handler: (value: Events[Name]) => void) {
  whileShown(() => {
    EventBus.on(name, handler)
    return () => EventBus.off(name, handler)
  })
}
