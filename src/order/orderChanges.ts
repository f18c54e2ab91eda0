import { onActivated } from 'vue'

let changes = 0

/** To be called after everything that changes an order: other screens may still show it as it was. */
export const orderChanged = () => void changes++

/** Loads again when the screen returns, if an order was changed since the screen last called `loaded`. */
export function useOrderChanges(load: () => unknown) {
  let seen = changes
  onActivated(() => seen !== changes && load())
  return { loaded: () => void (seen = changes) }
}
