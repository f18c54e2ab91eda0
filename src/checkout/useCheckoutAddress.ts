import { computed, onActivated, ref, shallowRef } from 'vue'
import type { Address } from '@/shell/api/records/common'
import { router } from '@/shell/screens/router'
import { useStore } from '@/shell/store'

/**
 * The consignee of a checkout: the address that the buyer chose, until the mall has said what it priced for.
 * `changed` runs when the buyer comes back from the address book; where it gives false, the old address stays.
 */
export function useCheckoutAddress(changed: () => Promise<boolean | undefined>) {
  const store = useStore()
  const chosen = () => ('id' in store.address ? (store.address as Address) : null)
  const address = shallowRef<Address | null>(chosen())
  const choosing = ref(false)

  function goToAddress() {
    choosing.value = true
    void router.push({ name: 'SelectAddress' })
  }
  onActivated(async () => {
    if (!choosing.value) return
    choosing.value = false
    const before = address.value
    address.value = chosen()
    if ((await changed()) !== false) return
    address.value = before
    store.setAddress(before ?? {})
  })

  return { address, address_id: computed(() => address.value?.id ?? ''), goToAddress }
}
