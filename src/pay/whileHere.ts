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
