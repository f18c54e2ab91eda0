import { shallowReactive, watch } from 'vue'
import { whileShown } from './screens'
import { useStore } from './store'

/** What members see on several screens and change on others. */
export type Subject =
  | 'address'
  | 'bargain'
  | 'booking'
  | 'card'
  | 'cart'
  | 'commission'
  | 'coupon'
  | 'delivery'
  | 'favorite'
  | 'group'
  | 'level'
  | 'lottery'
  | 'money'
  | 'order'
  | 'points'
  | 'prize'
  | 'subsidy'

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
 * changes by itself only wants the second.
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
  function look() {
    if (seen === count()) return
    seen = count()
    void load()
  }
  whileShown(() => {
    look()
    return watch(count, () => (elsewhere ? (seen = count()) : look()))
  })
}
