import { shallowReactive, watch, type Ref } from 'vue'
import { useScreen, whileShown } from '../screens/screens'
import { useStore } from '../store'

/** What members see on several screens and change on others. */
export type Subject =
  | 'address'
  | 'anchor'
  | 'application'
  | 'article'
  /** The app was away. Members change nothing by that, but others may have changed anything meanwhile. */
  | 'away'
  | 'bargain'
  | 'booking'
  | 'card'
  | 'cart'
  | 'category'
  | 'commission'
  | 'coupon'
  | 'delivery'
  | 'favorite'
  | 'follow'
  | 'goods'
  | 'level'
  | 'lottery'
  | 'message'
  | 'money'
  | 'order'
  | 'points'
  | 'post'
  | 'prize'
  | 'profile'
  | 'review'
  | 'shop'
  | 'subsidy'
  | 'video'
  | 'withdrawal'

const counts = shallowReactive<Partial<Record<Subject, number>>>({})

/**
 * Something was changed, or may have been. Requests say it by themselves, as the endpoint table tells; this is for what
 * happens without one.
 */
export function changed(...subjects: Subject[]) {
  for (const subject of subjects) counts[subject] = (counts[subject] ?? 0) + 1
}

document.addEventListener('visibilitychange', () => document.hidden || changed('away'))

/** Whoever was sent to sign in, and didn't, isn't sent there again by what the screen asks by itself. */
function useMayAsk() {
  const store = useStore()
  const { needsLogin } = useScreen()
  return () => !!store.user || !needsLogin.value
}

interface ChangesOptions {
  /** The screen shows its own changes by itself. */
  elsewhere?: boolean
  /** Runs before `load` where something was changed, and not only the app away. */
  outdate?: () => void
}

/**
 * Loads again after a change: at once while the screen is shown, otherwise when it returns. Where `load` gives false, its
 * answer was lost, and the next return asks again.
 */
export function useChanges(
  subjects: Subject[],
  load: () => unknown,
  { elsewhere = false, outdate }: ChangesOptions = {},
) {
  const store = useStore()
  const steps = subjects.filter((subject) => subject !== 'away')
  // Whoever signs in on a visitor's screen has everything of their own.
  const count = () => [store.owner, ...steps.map((subject) => counts[subject] ?? 0)].join()
  const returns = () => (subjects.includes('away') ? (counts.away ?? 0) : 0)
  const mayAsk = useMayAsk()
  let seen = count()
  let back = returns()
  async function look() {
    const now = count()
    const cameBack = returns()
    const isChanged = seen !== now
    if (!isChanged && (back === cameBack || !mayAsk())) return
    if (isChanged) outdate?.()
    seen = now
    back = cameBack
    if ((await load()) !== false) return
    if (!isChanged) back = -1
    else if (seen === now) seen = ''
  }
  whileShown(() => {
    void look()
    const rest = [
      // What was lost before stays unseen.
      watch(count, () => void (elsewhere ? (seen &&= count()) : look())),
      watch(returns, look),
    ]
    return () => rest.forEach((stop) => stop())
  })
}

/**
 * The same for a record with steps: from a change until the new answer is there, its screen is outdated. Old buttons would
 * offer what has been done.
 */
export function useStepChanges(
  subjects: Subject[],
  { record, load }: { record: Ref<unknown>; load: () => unknown },
) {
  const { setOutdated } = useScreen()
  useChanges(subjects, load, { outdate: () => setOutdated(!!record.value) })
  watch(record, () => setOutdated(false), { flush: 'sync' })
}

/** Loads what others change: on each return to the screen, and when the app comes to the front. */
export function useReturns(load: () => unknown) {
  const mayAsk = useMayAsk()
  const look = () => void (mayAsk() && load())
  let returns = false
  whileShown(() => {
    if (returns) look()
    returns = true
    return watch(() => counts.away, look)
  })
}

/** Asks again for what didn't come, once on each such return. */
export function useSecondLook(failed: () => unknown, load: () => unknown) {
  // What else the screen does on its return may have asked already.
  useReturns(() => queueMicrotask(() => failed() && load()))
}
