import { toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import type { Numeric } from '../api/entry'
import { $toast, noAnswer } from '../screens/feedback'
import { shownScreen, untilShown } from '../screens/screens'

/** A row of a conversation. What came later has the larger id. */
interface Said {
  id: Numeric
  own: boolean
  text: string
}
interface Sent {
  text: string
  /** The newest row, and the newest of one's own, when these words were first sent. */
  newest: number
  ownNewest: number
  arrived?: () => void
}

const newestOf = (rows: Said[]) => Math.max(0, ...rows.map(({ id }) => Number(id)))
const PAUSE = 3000

/**
 * Words that go from a field into a conversation. Without an answer they stay in the field, to be sent again, until they
 * are seen among the rows that are shown: then they have arrived all the same.
 */
export function useSentWords(
  field: Ref<string>,
  rows: MaybeRefOrGetter<Said[]>,
  /** Loads the rows anew: true when the mall has answered. */
  look: () => Promise<unknown>,
) {
  let sent: Sent | undefined

  function arrive() {
    if (!sent) return
    const { text, arrived } = sent
    sent = undefined
    // Something else may have been begun meanwhile.
    if (field.value === text) field.value = ''
    arrived?.()
  }
  function find() {
    const isThere = ({ id, own, text }: Said) => own && text === sent?.text && Number(id) > sent.newest
    if (sent && toValue(rows).some(isThere)) arrive()
  }
  watch(() => toValue(rows), find)

  /** Looks for them until the mall has answered. Meanwhile the field can be used. */
  async function seek() {
    const sought = sent
    const screen = shownScreen.value
    for (let looks = 0; sent && sent === sought; looks++) {
      const answered = await look()
      find()
      if (sent !== sought) return
      if (!looks) $toast(noAnswer)
      if (answered === true) return
      await new Promise((over) => setTimeout(over, PAUSE))
      await untilShown(screen)
    }
  }

  /**
   * To be called when the words in the field are sent. `after` belongs into `same`: who has seen them arrive, and sends the
   * very same again, means it. `arrived` runs once.
   */
  return function sending(arrived?: () => void) {
    const text = field.value
    if (sent?.text !== text) {
      const shown = toValue(rows)
      sent = { text, newest: newestOf(shown), ownNewest: newestOf(shown.filter(({ own }) => own)) }
    }
    sent.arrived = arrived
    return { after: sent.ownNewest, accepted: arrive, lost: () => void seek() }
  }
}
