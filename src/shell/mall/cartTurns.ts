/** Whoever saves a cart writes the whole of it: what is put into it meanwhile would be gone again. So one waits for the other. */

let saves: Promise<unknown> = Promise.resolve()
let all = saves

/** Puts something into a cart, or takes it out. */
export function cartChange<Result>(change: () => Promise<Result>) {
  const done = saves.then(change)
  all = Promise.all([all, done])
  return done
}
export function cartSave<Result>(save: () => Promise<Result>) {
  const done = all.then(save)
  saves = all = done.catch(() => undefined)
  return done
}

/** What was tapped into the cart piece by piece. The mall hears of one after the other. */
interface Pieces {
  coming: boolean
  /** Fulfilled with the last answer. */
  sent: Promise<void>
}
let pieces: Pieces = { coming: false, sent: Promise.resolve() }

/**
 * Whoever needs the whole cart waits until all `tappedPieces` are sent. A save itself doesn't: the next piece waits for it
 * already.
 */
export function cartPieces(sent: Promise<unknown>) {
  const all = Promise.allSettled([pieces.sent, sent])
  const now: Pieces = { coming: true, sent: all.then(() => void (now.coming = false)) }
  pieces = now
}
export const tappedPieces = () => pieces
