import { computed, ref, shallowRef, watch } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Pond, PondAward } from '@/shell/api/pond'
import { useChanges } from '@/shell/asking/changes'
import { request } from '@/shell/asking/request'
import { useRecordFrom } from '@/shell/asking/useRecord'
import { updateUserInfo } from '@/shell/member/userInfo'
import { $alert } from '@/shell/screens/feedback'
import { useScreen, whileShown } from '@/shell/screens/screens'
import { listOf, sameId } from '@/shell/utils'
import { refusalOf } from './refusal'

const STEP = 200
/** The light runs on for as long after the mall has drawn. */
const SUSPENSE = 2000

/** A draw under way. It keeps its ring, whatever is loaded meanwhile. */
interface Draw {
  ring: PondAward[]
  /** Where the light has to stop: the cell's index + 1, and 0 as long as it runs on. */
  lottert: number
}

/** The prize pond: a light runs round its cells until it reaches the one that the mall has drawn. */
export function usePond() {
  const { setPageTitle } = useScreen()
  const {
    record: pond,
    lost,
    load,
  } = useRecordFrom<Pond>(async (options) => {
    const setting = await request(ApiTable.pond.setting, {}, { ...options, aside: true })
    if (setting?.data.title) setPageTitle(setting.data.title)
    return setting && request(ApiTable.pond.index, {}, options)
  }, 'tell')

  const draw = shallowRef<Draw>()
  /** The ring, clockwise; with fewer cells there is none. */
  const awardList = computed(() => {
    const ring = draw.value?.ring ?? listOf(pond.value?.list).slice(0, 8)
    return ring.length === 8 ? ring : []
  })

  const indexSelect = ref(0)
  /** From an accepted press until its result is on the screen. */
  const isRunning = ref(false)
  /** The dialog that is open: 1 nothing won, 2 won. */
  const prize = ref<false | 1 | 2>(false)
  const name = ref('')

  function move() {
    const { ring, lottert } = draw.value!
    indexSelect.value = (indexSelect.value + 1) % 8
    if (indexSelect.value + 1 !== lottert) return
    const award = ring[indexSelect.value]!
    draw.value = undefined
    isRunning.value = false
    name.value = award.name
    prize.value = Number(award.type) === 5 ? 1 : 2
  }
  const run = (on: boolean, _before: unknown, rests: (stop: () => void) => void) => {
    if (!on) return
    const timer = setInterval(move, STEP)
    rests(() => clearInterval(timer))
  }
  whileShown(() => watch(() => !!draw.value, run, { immediate: true }))

  /** The mall may have drawn all the same, or another day has brought new chances; what is left tells. */
  async function lose(why: string) {
    draw.value = undefined
    await $alert({ title: '提示', content: why })
    void load()
  }

  async function askMall() {
    const drawing: Draw = { ring: awardList.value, lottert: 0 }
    draw.value = drawing
    const answer = await request(
      ApiTable.pond.lottery,
      {},
      {
        loading: false,
        accepted: () => void updateUserInfo(),
        refused: ({ msg }) => lose(msg || '抽奖没有成功，请稍后再试'),
        lost: () => lose('网络不给力，抽奖结果请看“我的奖品”'),
      },
    )
    if (!answer) return void (draw.value = undefined)
    const won = drawing.ring.findIndex(({ id }) => sameId(id, answer.data.id))
    if (won < 0) return lose('抽奖结果请看“我的奖品”')
    setTimeout(() => {
      drawing.lottert = won + 1
      if (pond.value) pond.value.oppty = answer.data.oppty
      // An answer to what was asked before the draw would bring the old count back.
      void load()
    }, SUSPENSE)
  }

  async function start() {
    if (isRunning.value || !awardList.value.length) return
    isRunning.value = true
    const why = refusalOf(pond.value!)
    await (why ? lose(why) : askMall())
    isRunning.value = !!draw.value
  }

  setPageTitle('幸运奖池')
  void load()
  useChanges(['points'], () => !isRunning.value && load())

  return { pond, lost, load, awardList, indexSelect, isRunning, prize, name, start }
}
