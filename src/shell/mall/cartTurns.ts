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
