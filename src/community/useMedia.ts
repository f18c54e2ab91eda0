import { computed, onUnmounted, ref } from 'vue'
import { ApiTable } from '@/shell/api'
import { upload } from '@/shell/asking/request'
import { refusalOf } from '@/shell/forms/chosenFiles'
import { usePictures } from '@/shell/forms/usePictures'
import { $loading, $toast } from '@/shell/screens/feedback'

const MOST_PICTURES = 9
/** Readers look at them on phones. */
export const pictureWidth = 1600
export const fileTypes = ['jpg', 'jpeg', 'png', 'gif', 'bmp', 'webp']
const videoTypes = ['mp4', 'mov', 'avi', 'mkv', 'wmv', 'rmvb']
const VIDEO_SIZE = 10_240_000
const eitherOr = '只能上传一个视频，或九张图片'

interface ChosenVideo {
  /** Where the browser finds it. */
  temp: string
  file: File
  /** Where the mall keeps it. */
  address?: string
  /** How far its upload has come. */
  message?: string
}

/**
 * What a post shows: up to nine pictures, or a video. Nothing is uploaded before `uploadAll`, which says whether the
 * mall has it all; the addresses then stand in `pic_list_url` and `video_list_url`. `MediaChooser` draws it. `anyCase` is
 * about pictures: videos come straight from phones, some of which name them in capitals.
 */
export function useMedia({ anyCase = false }: { anyCase?: boolean } = {}) {
  const pic_list_url = ref<string[]>([])
  const {
    pictures: pic_list,
    choose,
    uploadAll: uploadPictures,
    remove: delete_picture,
  } = usePictures(pic_list_url, () => ({
    max: MOST_PICTURES,
    types: fileTypes,
    anyCase,
    width: pictureWidth,
    late: true,
  }))
  const video_list = ref<ChosenVideo[]>([])
  const video_list_url = computed(() => video_list.value.flatMap(({ address }) => address ?? []))

  /** Pictures that are still being made smaller, which takes photos a moment. They count as chosen. */
  const coming = ref(0)
  const isEmpty = computed(() => !pic_list.value.length && !coming.value && !video_list.value.length)
  const hasRoom = computed(
    () => pic_list.value.length + coming.value < MOST_PICTURES && !video_list.value.length,
  )

  /** Both give true when every chosen file was taken. */
  async function chooseImage(files: File[]) {
    const wanted = pic_list.value.length + coming.value + files.length
    if (wanted > MOST_PICTURES || video_list.value.length) return void $toast(eitherOr)
    coming.value += files.length
    await choose(files)
    coming.value -= files.length
    return pic_list.value.length + coming.value === wanted
  }
  function chooseVideo(files: File[]) {
    const held = pic_list.value.length + coming.value
    if (held || video_list.value.length + files.length > 1) return void $toast(eitherOr)
    for (const file of files) {
      const refusal = refusalOf(file, { types: videoTypes, anyCase: true, maxSize: VIDEO_SIZE })
      if (refusal) return void $toast(refusal)
      video_list.value.push({ temp: URL.createObjectURL(file), file })
    }
    return true
  }

  function delete_video() {
    for (const { temp } of video_list.value) URL.revokeObjectURL(temp)
    video_list.value = []
  }
  onUnmounted(delete_video)

  async function uploadVideo(video: ChosenVideo) {
    const uncover = $loading.show('正在上传视频')
    const progress = (share: number) => void (video.message = `${Math.round(share * 100)}%`)
    video.address = await upload(ApiTable.default.video_upload, { video: video.file }, { progress })
    video.message = video.address ? '' : '上传失败'
    uncover()
    return !!video.address
  }
  async function uploadAll() {
    const [video] = video_list.value
    if (video) return !!video.address || uploadVideo(video)
    // Where one of them turned out to be none that the mall takes, the writer decides.
    const wanted = pic_list.value.length + coming.value
    return (await uploadPictures()) && pic_list.value.length >= wanted
  }

  return {
    pic_list,
    pic_list_url,
    /** How many pictures will be there in a moment. */
    coming,
    video_list,
    video_list_url,
    isEmpty,
    hasRoom,
    chooseImage,
    chooseVideo,
    delete_picture,
    delete_video,
    uploadAll,
  }
}
