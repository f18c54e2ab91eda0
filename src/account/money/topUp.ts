import { computed, shallowRef } from 'vue'
import { isFresh } from '@/pay/doubt'
import { useAskedAgain } from '@/pay/useAskedAgain'
import { changed } from '@/shell/asking/changes'
import { useStore } from '@/shell/store'
import { seconds } from '@/shell/texts/countdown'
import { cents } from '@/shell/texts/money'
import { useNow } from '@/shell/texts/ticker'

/** The last payment into the balance. The mall may hear of it late, and no record tells when it has: another sum does. */
const last = shallowRef<{ owner: unknown; money: number; at: number }>()

const balance = () => cents(useStore().user?.money)

/** To be called before a payment. Gives what notes that it was made. */
export function watchTopUp() {
  const { owner } = useStore()
  const money = balance()
  return () => void (last.value = { owner, money, at: seconds() })
}

/** For screens that show the balance: asks for it again until the last payment is in it. */
export function useTopUp(ask: () => unknown) {
  const store = useStore()
  const now = useNow()
  const isMissing = () =>
    !!last.value &&
    last.value.owner === store.owner &&
    last.value.money === balance() &&
    isFresh({ at: last.value.at, paid: true }, now.value)
  const awaited = computed(() => (isMissing() ? String(last.value!.at) : ''))
  useAskedAgain(awaited, async () => {
    await ask()
    if (!isMissing()) changed('money')
  })
}
