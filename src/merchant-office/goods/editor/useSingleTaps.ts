import { afterQuickTap, useOnce } from '@/shell/buttons/once'

/** For what takes something away: a quick second tap was not meant for what has moved up under the finger. */
export function useSingleTaps() {
  const { run } = useOnce()
  return (step: () => void) =>
    void run(() => {
      step()
      return afterQuickTap()
    })
}
