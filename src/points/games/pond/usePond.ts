import { computed, ref, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Pond } from '@/shell/api/pond'
import { useChanges } from '@/shell/changes'
import { $alert } from '@/shell/feedback'
import { request } from '@/shell/http'
import { useRecord } from '@/shell/record'
import { useScreen, whileShown } from '@/shell/screens'
import { updateUserInfo } from '@/shell/userInfo'
import { sameId } from '@/shell/utils'
import { refusalOf } from './refusal'

const STEP = 200
/** The light runs on for as long after the mall has drawn. */
const SUSPENSE = 2000

/** The prize pond: a light runs round its cells until it reaches the one that the mall has drawn. */
export function usePond() {
  const { setPageTitle } = useScreen()
  const {
    record: pond,
    lost,
    load,
  } = useRecord<Pond>(async (options) => {
    const setting = await request(ApiTable.pond.setting, {}, { ...options, aside: true })
    if (setting?.data.title) setPageTitle(setting.data.title)
    return setting && request(ApiTable.pond.index, {}, options)
  }, 'tell')
  /** The ring, clockwise; with fewer cells there is none. */
  const awardList = computed(() => {
    const ring = pond.value?.list.slice(0, 8) ?? []
    return ring.length === 8 ? ring : []
  })

  const indexSelect = ref(0)
  /** From an accepted press until its result is on the screen. */
  const isRunning = ref(false)
  const moving = ref(false)
  /** The dialog that is open: 1 nothing won, 2 won. */
  const prize = ref<false | 1 | 2>(false)
  const name = ref('')
  /** Where the light has to stop: the cell's index + 1, and 0 as long as nobody knows. */
  let lottert = 0

  function move() {
    indexSelect.value = (indexSelect.value + 1) % 8
    if (indexSelect.value + 1 !== lottert) return
    const award = awardList.value[indexSelect.value]!
    moving.value = false
    isRunning.value = false
    name.value = award.name
    prize.value = Number(award.type) === 5 ? 1 : 2
  }
  const run = (on: boolean, _before: unknown, rests: (stop: () => void) => void) => {
    if (!on) return
    const timer = setInterval(move, STEP)
    rests(() => clearInterval(timer))
  }
  whileShown(() => watch(moving, run, { immediate: true }))

  function stop(why: string) {
    moving.value = false
    return $alert({ title: '提示', content: why })
  }
  /** The mall may have drawn all the same, or another day has brought new chances; what is left tells. */
  const lose = (why: string) => stop(why).then(load)

  async function draw() {
    lottert = 0
    moving.value = true
    const answer = await request(
      ApiTable.pond.lottery,
      {},
      {
        loading: false,
        accepted: () => void updateUserInfo(),
        refused: ({ msg }) => stop(msg || '抽奖没有成功，请稍后再试'),
        lost: () => lose('网络不给力，抽奖结果请看中奖记录'),
      },
    )
    if (!answer) return void (moving.value = isRunning.value = false)
    const won = awardList.value.findIndex(({ id }) => sameId(id, answer.data.id))
    if (won < 0) return lose('抽奖结果请看中奖记录').finally(() => (isRunning.value = false))
    setTimeout(() => {
      lottert = won + 1
      pond.value!.oppty = answer.data.oppty
    }, SUSPENSE)
  }

  async function start() {
    if (isRunning.value || !awardList.value.length) return
    isRunning.value = true
    const why = refusalOf(pond.value!)
    if (!why) return draw()
    await lose(why)
    isRunning.value = false
  }

  setPageTitle('幸运奖池')
  void load()
  useChanges(['points'], () => !isRunning.value && load())

  return { pond, lost, load, awardList, indexSelect, isRunning, prize, name, start }
}
