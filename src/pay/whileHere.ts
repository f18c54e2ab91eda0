import { $loading } from '@/shell/screens/feedback'
import { router } from '@/shell/screens/router'
import { shownScreen } from '@/shell/screens/screens'

/** What `work` gives; nothing once the buyer has gone on to another screen. */
export function whileHere<Result>(work: Promise<Result> | undefined) {
  const screen = shownScreen.value
  let stay = () => {}
  const gone = new Promise<undefined>((end) => {
    stay = router.afterEach(() => screen !== shownScreen.value && end(undefined))
  })
  return Promise.race([work, gone]).finally(() => stay())
}

/** Gives nothing when a newer question has taken its place, whose answer is still to come. */
export type Load = () => Promise<boolean | undefined>

/** Loads once more, and waits for the newest answer. */
export const newest = async (load: Load): Promise<boolean> => (await load()) ?? newest(load)

/** The same for what is about to be paid. */
export async function loadAgain(load: Load) {
  const uncover = $loading.show('正在提交')
  await whileHere(newest(load)).finally(uncover)
}
