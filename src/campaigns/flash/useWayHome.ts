import type { $alert } from '@/shell/screens/feedback'
import { useWayOut } from '@/shell/screens/useWayOut'

/** Says why there is nothing to buy here, and opens the home screen. */
export function useWayHome() {
  const { leaveFor } = useWayOut()
  return (why: Parameters<typeof $alert>[0]) => leaveFor({ name: 'Home' }, why)
}
