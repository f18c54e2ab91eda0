import { computed, ref, shallowRef, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { ScratchLog, ScratchPrize } from '@/shell/api/scratch'
import { useChanges } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { useRepeated } from '@/shell/asking/useRepeated'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert } from '@/shell/screens/feedback'
import { remakeScreen, useScreen } from '@/shell/screens/screens'
import { listOf } from '@/shell/utils'
import { NOTHING, prizeName } from './prizeName'

const LOG_EVERY = 10_000

interface Card {
  id?: Numeric
  type: number
  /** What lies under the cover. */
  name: string
  /** Why there is no card, if there is none. */
  error: string
}
const cardOf = (prize: ScratchPrize): Card => ({
  id: prize.id,
  type: Number(prize.type),
  name: prizeName(prize),
  error: '',
})

/**
 * Scratch cards. The mall has drawn the card in hand before it is scratched; confirming it brings the next one, which
 * waits until `cover` has laid a new cover over the old one.
 */
export function useScratch(cover: () => void) {
  const { setPageTitle } = useScreen()
  const inHand = shallowRef<Card>({ type: 5, name: NOTHING, error: '' })
  let next = inHand.value
  const oppty = ref(0)
  const noCard = (why: string): Card => ({
    id: inHand.value.id,
    type: 5,
    name: NOTHING,
    error: why || '没有更多卡片了',
  })

  /** Asks which card comes next, or why none does. False when no answer came. */
  async function getCard() {
    let found: Card | undefined
    const refused = ({ msg }: { msg: string }) => void (found = noCard(msg))
    const answer = await request(ApiTable.scratch.index, {}, { loading: false, refused })
    if (answer) {
      found = answer.data.award?.type ? cardOf(answer.data.award) : noCard(answer.msg)
      oppty.value = Number(answer.data.oppty)
    }
    next = found ?? next
    return !!found
  }

  const { record, lost, load } = useRecordFrom(async (options) => {
    const answer = await request(ApiTable.scratch.setting, {}, { ...options, aside: true })
    if (!answer?.data.setting?.title) return answer
    setPageTitle(answer.data.setting.title)
    if (!(await getCard())) return undefined
    nextCard()
    return answer
  }, 'tell')
  const title = computed(() => record.value?.setting?.title)
  /** What a card costs, in points. */
  const deplete_register = computed(() => record.value?.setting?.deplete_register)

  const agreed = ref(false)
  /** The card in hand may be scratched: it is free, or the user agrees to its price. */
  const register = computed(() => agreed.value || !Number(deplete_register.value))
  const begun = ref(false)
  /** What lies under the cover may be drawn: after the first card that may be nothing, too. */
  const award_name = ref(false)
  watch(
    () => begun.value && !inHand.value.error,
    (isThere) => (award_name.value ||= isThere),
  )
  /** The dialog that tells of a prize is open. */
  const award = ref(false)

  function nextCard() {
    inHand.value = next
    agreed.value = false
    award.value = false
  }
  function newCard() {
    nextCard()
    cover()
  }

  function begin() {
    begun.value = true
    if (inHand.value.error) void $alert(inHand.value.error)
  }
  function pay() {
    if (inHand.value.error) void $alert(inHand.value.error)
    else agreed.value = true
  }

  /** Nobody knows whether the card counted; the mall tells which one is in hand now. */
  async function failed(why: string) {
    await $alert(why)
    await getCard()
  }
  const confirming = ref(false)
  async function confirm() {
    confirming.value = true
    // Whoever has to sign in first finds the same card under a new cover.
    next = inHand.value
    const answer = await request(
      ApiTable.scratch.receive,
      { id: inHand.value.id },
      {
        loading: false,
        accepted: () => void updateUserInfo(),
        refused: ({ msg }) => failed(msg || '这张卡没有刮成，请再试一次'),
        lost: () => failed('网络不给力，请再刮一次。已经刮中的奖品在中奖记录里'),
      },
    )
    confirming.value = false
    if (!answer) return newCard()
    award.value = inHand.value.type !== 5
    const { award: prize, oppty: left } = answer.data
    next = oppty.value > 0 && prize && prize.type ? cardOf(prize) : noCard(answer.msg)
    oppty.value = Number(left)
  }

  const log = ref<ScratchLog[]>([])
  async function getLog() {
    const answer = await request(ApiTable.scratch.log, {}, { loading: false, refused: 'silent' })
    if (answer) log.value = listOf(answer.data)
  }
  const { again } = useRepeated(async () => title.value && getLog(), LOG_EVERY)
  watch(title, again)

  setPageTitle('刮刮乐')
  void load()
  // Points that were missing may have been earned.
  useChanges(['points'], () => next.error && remakeScreen(), { elsewhere: true })

  return {
    ...{ record, lost, load, deplete_register, register, inHand, oppty, award_name, award },
    ...{ confirming, log, begin, pay, confirm, newCard },
  }
}
