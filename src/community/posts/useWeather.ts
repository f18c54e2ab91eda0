/*
 * Finds the phone's position, then the city there, then that city's weather, and fills three refs
 * for the screen. Each step needs the answer before it, so where one is missing the run ends with
 * a message and the later refs stay as they were.
 */
import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import { send } from '@/shell/asking/client'
import { getLocation } from '@/shell/phone/location'
import { $alert, $toast } from '@/shell/screens/feedback'
import { forScreen } from '@/shell/screens/screens'
import { temperature } from './temperature'

/** The city that the user is in, and its weather. */
export function useWeather() {
  const myAddress = ref('')
  const tianqi = ref('')
  const tianqi_image = ref('')

  async function getTianQi() {
    const position = await getLocation()
    if (!position) return $alert('没有获取到您的位置，暂时看不到当地天气')
    const place = await forScreen(send(ApiTable.default.get_location, position))
    if (!place) {
      myAddress.value = '未知城市'
      return $toast('请求失败')
    }
    myAddress.value = place.city
    const weather = await forScreen(send(ApiTable.posts.weather, { city: place.city }))
    if (!weather) return $toast('天气获取失败')
    // A status of 1000 passes as text or number; otherwise the city stays without weather, and
    // nothing is said.
    if (Number(weather.status) !== 1000 || !weather.data?.today) return
    tianqi.value = temperature(weather.data)
    tianqi_image.value = weather.data.today.pic_url ?? ''
  }
  return { myAddress, tianqi, tianqi_image, getTianQi }
}
