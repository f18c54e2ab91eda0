import { shallowReactive, watch, type Ref } from 'vue'
import { useScreen, whileShown } from '../screens/screens'
import { useStore } from '../store'

/** What members see on several screens and change on others. */
export type Subject =
  | 'address'
  | 'anchor'
  | 'application'
  | 'article'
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

/**
 * Loads again after a change: at once while the screen is shown, otherwise when it returns. A screen that shows its own
 * changes by itself only wants the second. Where `load` gives false, its answer was lost, and the next return asks again.
 */
export function useChanges(
  subjects: Subject[],
  load: () => unknown,
  { elsewhere = false }: { elsewhere?: boolean } = {},
) {
  const store = useStore()
  // Whoever signs in on a visitor's screen has everything of their own.
  const count = () => [store.owner, ...subjects.map((subject) => counts[subject] ?? 0)].join()
  let seen = count()
  async function look() {
    const now = count()
    if (seen === now) return
    seen = now
    if ((await load()) === false && seen === now) seen = ''
  }
  whileShown(() => {
    void look()
    // What was lost before stays unseen.
    return watch(count, () => void (elsewhere ? (seen &&= count()) : look()))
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
  useChanges(subjects, () => {
    setOutdated(!!record.value)
    return load()
  })
  watch(record, () => setOutdated(false), { flush: 'sync' })
}

/** Loads what others change: on each return to the screen, and when the app comes to the front. */
export function useReturns(load: () => unknown) {
  let returns = false
  whileShown(() => {
    if (returns) void load()
    returns = true
    const look = () => void (document.hidden || load())
    document.addEventListener('visibilitychange', look)
    return () => document.removeEventListener('visibilitychange', look)
  })
}
