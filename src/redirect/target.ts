/**
 * Where the page at `address` forwards to: the value of `app3Redirect`, if that lies under `host`.
 * The query is read up to a second "?", and each value up to a second "=".
 */
export function redirectTarget(address: string, host: string) {
  const pieces = (address.split('?')[1] ?? '').split('&').map((piece) => piece.split('='))
  const value = pieces.filter(([key]) => key === 'app3Redirect').pop()?.[1]
  if (!value) return
  const target = decodeURIComponent(value)
  if (target === host || ['/', '?', '#'].some((end) => target.startsWith(host + end))) return target
}
