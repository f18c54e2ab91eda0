import { onActivated, ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Address } from '@/shell/api/records/common'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { $toast } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { listOf, sameId } from '@/shell/utils'

/** Province, city, district and street in one line. */
export const addressText = ({ province, city, district, detail }: Address) =>
  [province, city, district, detail].filter(Boolean).join(' ')

/** The member's address book, loaded anew each time its screen is shown. */
export function useAddresses() {
  const store = useStore()
  const address_list = ref<Address[]>([])
  const { state, stale, load, drop } = useLoader()
  /** Why the mall has refused it; empty after a lost answer. */
  const refusal = ref('')

  /** The address chosen for the next order is the row as it is now, or none when the row has gone. */
  function showAddresses(rows: Address[]) {
    // An answer that is still on its way is older than this.
    drop()
    stale.value = false
    address_list.value = rows
    const { id } = store.address
    if (id !== undefined) store.setAddress(rows.find((row) => sameId(row.id, id)) ?? {})
  }

  /** Rows that are there stay, and a refusal is told in passing; without any, the screen says it. */
  function refused({ msg }: { msg: string }) {
    if (address_list.value.length) $toast(msg)
    else refusal.value = msg
  }
  function loadData() {
    refusal.value = ''
    return load(
      () => request(ApiTable.user.address_list, {}, { loading: false, refused }),
      ({ data }) => showAddresses(listOf(data.list)),
      address_list.value.length > 0,
    )
  }
  onActivated(loadData)

  return { address_list, state, stale, refusal, loadData, showAddresses }
}
