import { ref } from 'vue'

/**
 * Something that a screen asks the mall for, perhaps again and again: whether it is there, and which answer counts. An
 * answer to an older question never replaces a newer one.
 */
export function useLoader() {
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
  let round = 0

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
    if (state.value === 'failed') state.value = 'loading'
    const answer = await ask()
    if (asked !== round) return undefined
    if (!answer && keep) return false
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

  return { state, load, drop }
}
