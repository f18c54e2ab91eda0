import { ref } from 'vue'
import { useSecondLook } from './changes'

/**
 * Something that a screen asks the mall for, perhaps again and again: whether it is there, and which answer counts. An
 * answer to an older question never replaces a newer one. What didn't come is asked for again on return, by `again` or
 * in the same way.
 */
export function useLoader(again?: () => unknown) {
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
  /** The last answer didn't come, and what was there before has stayed. */
  const stale = ref(false)
  let round = 0
  let repeat = again

  /**
   * Hands the answer of `ask` to `take`. What can't be taken counts as lost. With `keep`, what is there stays where
   * nothing new comes. Gives true when the answer came, false when it was lost, and nothing when a newer question took
   * its place.
   */
  async function load<Answer>(
    ask: () => Promise<Answer | undefined>,
    take: (answer: Answer) => unknown,
    keep = false,
  ): Promise<boolean | undefined> {
    const asked = ++round
    repeat = again ?? (() => load(ask, take, keep))
    stale.value = false
    if (state.value === 'failed') state.value = 'loading'
    const answer = await ask()
    if (asked !== round) return undefined
    stale.value = !answer && keep
    if (stale.value) return false
    try {
      if (answer) take(answer)
      state.value = answer ? 'loaded' : 'failed'
    } catch (error) {
      console.error(error)
      state.value = 'failed'
    }
    return state.value === 'loaded'
  }
  /** Whatever is still on its way counts for nothing. */
  const drop = () => void round++
  useSecondLook(
    () => state.value === 'failed',
    () => repeat?.(),
  )

  return { state, stale, load, drop }
}
