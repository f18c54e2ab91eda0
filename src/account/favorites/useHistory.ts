import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Answer, Numeric } from '@/shell/api/entry'
import type { BrowsedGoods, BrowsedShop } from '@/shell/api/user/centre'
import { request, type RequestOptions } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { $toast, wordsOf } from '@/shell/screens/feedback'
import { dayText } from '@/shell/texts/countdown'
import { listOf } from '@/shell/utils'

/** "2020-01-22" is asked for as 2020-1-22. */
const asked = (day: string) => day.split('-').map(Number).join('-')

/** What the member looked at on one day, until they want it forgotten. */
export function useHistory() {
  const commodity = ref<BrowsedGoods[]>([])
  const store = ref<BrowsedShop[]>([])

  /** The day whose rows are shown, as the mall is asked for it; at first it chooses today by itself. */
  let day = ''
  const { state, load } = useLoader()
  /** A refused first day is neither shown nor told. */
  const refused = ref(false)
  function getData(wanted = day) {
    refused.value = false
    return load(
      () =>
        request(
          ApiTable.user.browse_list,
          { day: wanted },
          { loading: state.value === 'loaded', refused: () => (refused.value = true) },
        ),
      ({ data }) => {
        day = wanted
        commodity.value = listOf(data.list)
        store.value = listOf(data.re_shop_arr)
      },
      state.value === 'loaded',
    )
  }
  void getData()

  /** The day that the calendar shows as chosen: the one whose rows are shown, where those of the new one don't come. */
  const picked = ref(dayText(new Date()))
  let shown = picked.value
  async function clickDay(chosen: string) {
    picked.value = chosen
    if (await getData(asked(chosen))) picked.value = shown = chosen
    else if (picked.value === chosen) picked.value = shown
  }

  /** Tells what the mall said, and shows what is left. True when the records are gone. */
  async function forget(ask: (options: RequestOptions) => Promise<Answer | undefined>) {
    const answer = await ask({
      loading: '正在删除',
      refused: 'silent',
      // They may be gone all the same.
      again: getData,
    })
    if (!answer) return false
    $toast(wordsOf(answer))
    await getData()
    return true
  }
  const dleGoodsLog = (id: Numeric) =>
    forget((options) => request(ApiTable.default.del_browse, { id }, options))
  const dleShopLog = (id: Numeric) =>
    forget((options) => request(ApiTable.user.del_browse_shop, { id }, options))
  const del = (chosen: Numeric[]) =>
    forget((options) => request(ApiTable.user.del_browse_goods, { list: chosen.join(',') }, options))

  return {
    commodity,
    store,
    state,
    refused,
    getData,
    picked,
    clickDay,
    dleGoodsLog,
    dleShopLog,
    del,
  }
}
