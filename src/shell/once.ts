/** A step that nobody takes a second time before it has ended, however often they tap. */
export function once(step: () => Promise<unknown>) {
  let under_way = false
  return async () => {
    if (under_way) return
    under_way = true
    await step().finally(() => (under_way = false))
  }
}
