import { ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { ScratchLog, ScratchPrize } from '@/shell/api/scratch'
import { useChanges } from '@/shell/changes'
import { $alert } from '@/shell/feedback'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useRepeated } from '@/shell/repeated'
import { remakeScreen, useScreen } from '@/shell/screens'
import { updateUserInfo } from '@/shell/userInfo'
import { NOTHING, prizeName } from './prizeName'

const LOG_EVERY = 10_000

/**
 * Scratch cards. The mall has drawn the card in hand before it is scratched; confirming it brings the next one, which
 * waits until `cover` has laid a new cover over the old one.
 */
export function useScratch(cover: () => void) {
  const { setPageTitle } = useScreen()
  const title = ref('')
  /** What a card costs, in points. */
  const deplete_register = ref<Numeric>()
  /** The card in hand may be scratched: it is free, or the user agrees to its price. */
  const register = ref(true)
  const name = ref('')
  /** The next card's prize. */
  const monitor = ref('')
  const oppty = ref(0)
  let id: Numeric | undefined
  let type = 5
  /** Why there is no card. */
  const error = ref('')
  /** The user has begun: what lies under the cover may be drawn. */
  const award_name = ref(false)
  let begun = false
  const award = ref(false)
  const confirming = ref(false)
  const log = ref<ScratchLog[]>([])

  function take(prize: ScratchPrize) {
    // There was no card, and now there is: the next day has come, for instance.
    if (error.value) award_name.value = begun
    error.value = ''
    id = prize.id
    type = Number(prize.type)
    monitor.value = prizeName(prize)
  }
  function noCard(why: string) {
    type = 5
    monitor.value = NOTHING
    error.value = why || '没有更多卡片了'
  }

  /** The card in hand. False when no answer came. */
  async function getCard() {
    let refused = false
    const answer = await request(
      ApiTable.scratch.index,
      {},
      {
        loading: false,
        refused({ msg }) {
          refused = true
          noCard(msg)
        },
      },
    )
    if (answer) {
      take(answer.data.award)
      oppty.value = Number(answer.data.oppty)
    }
    return !!answer || refused
  }

  function nextCard() {
    register.value = !Number(deplete_register.value)
    name.value = monitor.value
    award.value = false
  }
  function newCard() {
    nextCard()
    cover()
  }

  const { record, lost, load } = useRecord(async (options) => {
    const answer = await request(ApiTable.scratch.setting, {}, { ...options, aside: true })
    const setting = answer?.data.setting
    if (!setting?.title) return answer
    setPageTitle(setting.title)
    deplete_register.value = setting.deplete_register
    if (!(await getCard())) return undefined
    nextCard()
    title.value = setting.title
    return answer
  }, 'tell')

  function begin() {
    begun = true
    if (error.value) void $alert(error.value)
    else award_name.value = true
  }
  function pay() {
    if (error.value) void $alert(error.value)
    else register.value = true
  }

  /** Nobody knows whether the card counted; the mall tells which one is in hand now. */
  async function failed(why: string) {
    await $alert(why)
    await getCard()
  }
  async function confirm() {
    confirming.value = true
    // Whoever has to sign in first finds the same card under a new cover.
    monitor.value = name.value
    const answer = await request(
      ApiTable.scratch.receive,
      { id },
      {
        loading: false,
        accepted: () => void updateUserInfo(),
        refused: ({ msg }) => failed(msg || '这张卡没有刮成，请再试一次'),
        lost: () => failed('网络不给力，请再刮一次。已经刮中的奖品在中奖记录里'),
      },
    )
    confirming.value = false
    if (!answer) return newCard()
    award.value = type !== 5
    const { award: next, oppty: left } = answer.data
    if (oppty.value > 0 && next) take(next)
    else noCard(answer.msg)
    oppty.value = Number(left)
  }

  async function getLog() {
    const answer = await request(ApiTable.scratch.log, {}, { loading: false, refused: 'silent' })
    if (answer) log.value = answer.data
  }
  const { again } = useRepeated(async () => title.value && getLog(), LOG_EVERY)
  watch(title, again)

  setPageTitle('刮刮乐')
  void load()
  // Points that were missing may have been earned.
  useChanges(['points'], () => error.value && remakeScreen(), { elsewhere: true })

  return {
    ...{ record, lost, load, deplete_register, register, name, oppty, error, award_name, award },
    ...{ confirming, log, begin, pay, confirm, newCard },
  }
}
