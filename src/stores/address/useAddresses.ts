import { onActivated, ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Address } from '@/shell/api/records'
import { request } from '@/shell/http'
import { useStore } from '@/shell/store'
import { sameId } from '@/shell/utils'

/** Province, city, district and street in one line. */
export const addressText = ({ province, city, district, detail }: Address) =>
  [province, city, district, detail].filter(Boolean).join(' ')

/** The member's address book, loaded anew each time its screen is shown. */
export function useAddresses() {
  const store = useStore()
  const address_list = ref<Address[]>([])
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')

  /** The address chosen for the next order is the row as it is now, or none when the row has gone. */
  function showAddresses(rows: Address[]) {
    address_list.value = rows
    const { id } = store.address
    if (id !== undefined) store.setAddress(rows.find((row) => sameId(row.id, id)) ?? {})
  }

  async function loadData() {
    if (state.value === 'failed') state.value = 'loading'
    // Rows that are there stay; without any, the screen says so.
    const failed = () => state.value === 'loading' && (state.value = 'failed')
    const answer = await request(
      ApiTable.user.address_list,
      {},
      { loading: false, refused: failed, lost: failed },
    )
    if (!answer) return
    showAddresses(answer.data.list)
    state.value = 'loaded'
  }
  onActivated(loadData)

  return { address_list, state, loadData, showAddresses }
}
