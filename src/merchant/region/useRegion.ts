import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { District } from '@/shell/api/mch/shop'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { $alert, $loading } from '@/shell/screens/feedback'
import { forScreen, useScreen } from '@/shell/screens/screens'
import type { PickedPlace } from '@/shell/sheets/LocationPicker.vue'
import { useStore } from '@/shell/store'
import { listOf } from '@/shell/utils'

/** The place around which merchants are looked for, and the city that it lies in. It is kept for the next visit. */
export function useRegion(moved: () => unknown) {
  const store = useStore()
  const { shown } = useScreen()
  /** This screen's own: another one may have picked a place since. */
  const place = ref(store.user_location)
  const showMap = ref(false)
  const myAddress = ref('')
  const city = ref<Partial<District>>({})
  const district_list = ref<District[]>([])
  const { state, load } = useLoader()

  const Relocation = () => (showMap.value = true)

  /** Names the place by its city. Where that fails, the menu keeps the districts that it had. */
  async function locationContent() {
    const { longitude, latitude } = place.value!
    await load(
      () => request(ApiTable.mch.location, { longitude, latitude }, { loading: false, refused: 'silent' }),
      ({ data }) => {
        city.value = data.city ?? {}
        district_list.value = listOf(data.district_list)
        myAddress.value = data.city?.name || myAddress.value
      },
    )
    if (state.value === 'failed') myAddress.value = '定位失败'
  }
  function show() {
    myAddress.value = place.value!.address ?? ''
    void locationContent()
    moved()
  }
  async function takePlace({ longitude, latitude, poiaddress }: PickedPlace) {
    place.value = { longitude, latitude, address: poiaddress }
    store.setUserLocation(place.value)
    const uncover = $loading.show()
    // The map goes first, then the list changes.
    await forScreen(new Promise((gone) => setTimeout(gone, 500)))
    uncover()
    show()
  }
  async function start() {
    if (place.value) return show()
    await $alert({ title: '提示', content: '请先选择当前位置' })
    if (shown.value) Relocation()
  }

  return { place, showMap, myAddress, city, district_list, Relocation, takePlace, start }
}
