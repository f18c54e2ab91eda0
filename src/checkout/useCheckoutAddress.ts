import { computed, onActivated, ref, shallowRef } from 'vue'
import type { Address } from '@/shell/api/records'
import { router } from '@/shell/router'
import { useStore } from '@/shell/store'

/**
 * The consignee of a checkout: the address that the buyer chose, until the mall has said what it priced for.
 * `changed` runs when the buyer comes back from the address book.
 */
export function useCheckoutAddress(changed: () => unknown) {
  const store = useStore()
  const chosen = () => ('id' in store.address ? (store.address as Address) : null)
  const address = shallowRef<Address | null>(chosen())
  const choosing = ref(false)

  function goToAddress() {
    choosing.value = true
    void router.push({ name: 'SelectAddress' })
  }
  onActivated(() => {
    if (!choosing.value) return
    choosing.value = false
    address.value = chosen()
    void changed()
  })

  return { address, address_id: computed(() => address.value?.id ?? ''), goToAddress }
}
