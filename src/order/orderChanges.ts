import { onActivated, onDeactivated } from 'vue'

let changes = 0

/** To be called after everything that changes an order: other screens may still show it as it was. */
export const orderChanged = () => void changes++

/** Loads again when the screen returns, if orders were changed while another one was shown. */
export function useOrderChanges(load: () => unknown) {
  let seen = changes
  onDeactivated(() => (seen = changes))
  onActivated(() => seen !== changes && load())
}
