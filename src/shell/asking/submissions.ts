import { shallowRef, watch } from 'vue'
import { keyedUntil } from '../api/entry'
import { shownScreen } from '../screens/screens'
import { useStore } from '../store'
import { seconds } from '../texts/countdown'

/**
 * What was sent to keyed entries and not accepted yet. The mall knows by its key what it gets twice, and counts it once.
 * It is kept in browser storage, since people close an app that hangs; of what was sent only a digest, since that holds
 * names, phones and bank accounts.
 */
interface Submission {
  key: string
  /** When it was sent first, and when last, in seconds. */
  since?: number
  at: number
  /** The screen from which it was sent, unless the mall is known to have done nothing. */
  from?: string
  /** The mall has refused each try so far. */
  refused?: boolean
  /** It ends as soon as another screen is shown. */
  brief?: boolean
}
type Submissions = Record<string, Submission>

/** The very same that is wanted half an hour later is wanted anew. */
const LASTS = 30 * 60
const place = 'submissions'

/** Short, and enough to tell submissions apart: pages that came over plain http have no `crypto.subtle`. */
function digest(...what: unknown[]) {
  let [a, b] = [0x811c9dc5, 0x9e3779b9]
  for (const char of JSON.stringify(what)) {
    const code = char.codePointAt(0)!
    a = Math.imul(a ^ code, 0x01000193)
    b = Math.imul(b ^ (b >>> 15) ^ code, 0x85ebca6b)
  }
  return (a >>> 0).toString(36) + (b >>> 0).toString(36)
}

function kept(): Submissions {
  try {
    const all = Object.entries((JSON.parse(localStorage.getItem(place) ?? '{}') ?? {}) as Submissions)
    return Object.fromEntries(all.filter(([, { at }]) => at > seconds() - LASTS))
  } catch {
    return {}
  }
}
const submissions = shallowRef(kept())
/** Those that still may be answered: all others have been lost, perhaps with the page that sent them. */
const underWay = shallowRef<string[]>([])

function keep(change: (all: Submissions) => Submissions) {
  submissions.value = change(kept())
  localStorage.setItem(place, JSON.stringify(submissions.value))
}
const without = (all: Submissions, gone: (submission: Submission, id: string) => unknown) =>
  Object.fromEntries(Object.entries(all).filter(([id, submission]) => !gone(submission, id)))

/** Whoever has seen the cart and adds the same again wants one more. */
watch(shownScreen, (_screen, before) => {
  if (before && Object.values(submissions.value).some(({ brief }) => brief))
    keep((all) => without(all, ({ brief }) => brief))
})

/** A screen as the member and the mall store have it that are here now. */
const screenNow = (path = shownScreen.value?.route.fullPath) => {
  const { owner, store_id } = useStore()
  return digest(String(owner), String(store_id), path)
}

/** A submission belongs to the member, the mall store, the entry, and `what` was sent. */
function idFor(entry: string, what: unknown) {
  const { owner, store_id } = useStore()
  return digest(String(owner), String(store_id), entry, what)
}

/** Under which id it is submitted, since when, and whether an earlier try may have counted. */
export function earlierTry(entry: string, what: unknown) {
  const id = idFor(entry, what)
  const before = kept()[id]
  return { id, since: before?.since ?? seconds(), isLost: !!before && !before.refused }
}

/** Begins a submission, or repeats the one whose answer never came. */
export function beginSubmission(entry: string, what: unknown) {
  const id = idFor(entry, what)
  const from = screenNow()
  const before = kept()[id]
  const key = before?.key ?? `${Date.now()}${Math.random()}`
  const at = seconds()
  const sent = { key, since: before?.since ?? at, at, from, brief: keyedUntil(entry) === 'left' }
  keep((all) => ({ ...all, [id]: sent }))
  underWay.value = [...underWay.value, id]

  return {
    key,
    /** What is answered now may be an earlier try, which the mall has accepted without anybody hearing that. */
    repeats: () => !!before && !before.refused && kept()[id]?.key === key,
    /** Refused, also for an expired login, it has done nothing; but the mall may still work on an earlier try. */
    end(how: 'accepted' | 'refused' | 'lost') {
      underWay.value = underWay.value.filter((each) => each !== id)
      if (how === 'refused') {
        const earlier = { from: before?.from, refused: !before || before.refused }
        keep((all) => (all[id] ? { ...all, [id]: { ...all[id], ...earlier } } : all))
      }
      if (how !== 'accepted') return
      // Whoever has an answer from there has seen how things stand.
      const heard = (submission: Submission) =>
        submission.from === from ? { ...submission, from: undefined } : submission
      keep((all) =>
        Object.fromEntries(
          Object.entries(without(all, (_, each) => each === id)).map(([each, submission]) => [
            each,
            heard(submission),
          ]),
        ),
      )
    },
  }
}

/**
 * For `same`, where an earlier state may be wanted again: what is sent, and since when. A second try is the first one. What
 * is sent after something else, or from another form, is sent anew.
 */
export function useTries() {
  let last = ''
  let since = 0
  return (sent: unknown) => {
    const now = JSON.stringify(sent)
    if (now !== last) [last, since] = [now, Date.now()]
    return [sent, since]
  }
}

/** Something was sent from a screen, and nobody knows what became of it. */
export function isUnanswered(path: string) {
  const from = screenNow(path)
  return Object.entries(submissions.value).some(
    ([id, submission]) => submission.from === from && !underWay.value.includes(id),
  )
}
