let last: Promise<unknown> = Promise.resolve()

/**
 * Whoever saves a cart writes the whole of it: what is put into it meanwhile would be gone again. So one change waits for
 * the other.
 */
export function cartTurn<Result>(change: () => Promise<Result>) {
  const done = last.then(change)
  last = done.catch(() => undefined)
  return done
}
