/**
 * On a phone a room has two views, which share browser storage alone. The upper one, when it hides, leaves there what the
 * lower one is to do next: show the chosen goods, let the user sign in, or open the room again.
 */
type NextStep = 'again' | 'goods' | 'login'
const place = 'live_next_step'

export const leaveNextStep = (step: NextStep) => localStorage.setItem(place, step)
export function takeNextStep() {
  const step = localStorage.getItem(place) as NextStep | null
  localStorage.removeItem(place)
  return step ?? 'goods'
}
