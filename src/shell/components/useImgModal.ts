import { ref } from 'vue'

/** A picture address, or a record of a post's media that holds one. */
export type ShownPicture = string | { feil_url: string }

/** The pictures that a screen shows at full size in `SwiperModal`; while there are none, it draws no modal. */
export function useImgModal() {
  const img_modal_list = ref<ShownPicture[]>([])
  const img_modal_index = ref(0)

  function showImgModal(list: ShownPicture[], index: number) {
    img_modal_list.value = list
    img_modal_index.value = index
  }
  const onClickSwiperModal = () => void (img_modal_list.value = [])

  return { img_modal_list, img_modal_index, showImgModal, onClickSwiperModal }
}
