import type { Numeric } from '@/shell/api/entry'

/** How an application stands: 0 it waits for its review, 1 it passed, 2 it was refused; nothing while none was sent. */
export function stateOf(application?: { review_status?: Numeric | null } | null) {
  const status = parseInt(String(application?.review_status))
  return status >= 0 ? status : undefined
}

/** An application can be sent while there is none, and anew after a refusal. Whatever else was sent can only be read. */
export const isOpen = (status?: number) => status === undefined || status === 2
