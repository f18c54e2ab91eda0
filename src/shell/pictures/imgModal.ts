import { markRaw, ref, shallowRef, type Component } from 'vue'
import type { Numeric } from '../api/entry'
import { loadCode } from '../screens/code'
import { router } from '../screens/router'
import { shownScreen } from '../screens/screens'

/** A picture address, or a record of a post's media that holds one; with `type` 2 it is that of a video. */
export type ShownPicture = string | { feil_url: string; type?: Numeric }

/** The pictures that the root view shows at full size in `SwiperModal`; while there are none, it draws no modal. */
export const img_modal_list = shallowRef<ShownPicture[]>([])
export const img_modal_index = ref(0)
export const SwiperModal = shallowRef<Component>()

/** Shows pictures at full size, beginning with the one at `index`. */
export async function showImgModal(list: ShownPicture[], index = 0) {
  const screen = shownScreen.value
  SwiperModal.value ??= markRaw((await loadCode(() => import('./SwiperModal.vue'))).default)
  // Whoever went on meanwhile no longer wants to see them.
  if (screen !== shownScreen.value) return
  img_modal_list.value = list
  img_modal_index.value = index
}
export const onClickSwiperModal = () => void (img_modal_list.value = [])
router.afterEach(onClickSwiperModal)
