import { watch } from 'vue'

/**
 * Hears of an application once for each stage that it reaches, and fills the form then. Whatever is typed meanwhile stays,
 * also while the record is away. Without an application there is no stage.
 */
export function useStages(stage: () => number | undefined, fill: () => void) {
  let known: number | undefined
  watch(stage, (reached) => {
    if (reached === undefined || reached === known) return
    known = reached
    fill()
  })
}
