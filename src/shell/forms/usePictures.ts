import { onUnmounted, reactive, ref, watch, type Ref } from 'vue'
import { ApiTable } from '../api'
import { upload } from '../asking/request'
import { $loading, $toast } from '../screens/feedback'
import { pictureTypes, refusalOf, sift, type FileRules } from './chosenFiles'
import { smallerPicture } from './smallerPicture'

export interface PictureRules extends FileRules {
  max: number
  /** Nothing is uploaded before `uploadAll`. */
  late?: boolean
  /** Pictures that were there from the beginning don't count toward `max`. */
  onlyNew?: boolean
}
export interface ChosenPicture {
  /** Where the browser finds it. */
  url: string
  isImage: true
  file?: File
  /** Where the mall keeps it. */
  address?: string
  status?: 'uploading' | 'failed' | 'done'
  message?: string
  sending?: Promise<void>
}

/**
 * Pictures that people choose, each uploaded by itself. `addresses` holds those that the mall has got, in the order shown.
 * Before a screen sends them, it asks `uploadAll` whether the mall has them all.
 */
export function usePictures(addresses: Ref<string[]>, rules: () => PictureRules) {
  const pictures = ref<ChosenPicture[]>([])
  const uploaded = () => pictures.value.flatMap(({ address }) => address ?? [])
  /** Also after the pictures were put into another order. */
  const report = () => void (addresses.value = uploaded())

  watch(
    addresses,
    (list) => {
      if (String(list) === String(uploaded())) return
      pictures.value = list.map((address) => ({ url: address, address, isImage: true }))
    },
    { immediate: true },
  )

  async function take(chosen: File[]) {
    const { max, types = pictureTypes, anyCase, maxSize, width, late, onlyNew } = rules()
    const files: File[] = []
    for (const file of chosen)
      files.push(refusalOf(file, { types, anyCase }) ? file : await smallerPicture(file, { maxSize, width }))
    const held = pictures.value.filter(({ file }) => file || !onlyNew).length
    const { taken, refusal } = sift(files, held, max, { types, anyCase, maxSize })
    if (refusal) $toast(refusal)
    for (const file of taken) {
      const picture: ChosenPicture = reactive({ url: URL.createObjectURL(file), file, isImage: true })
      pictures.value.push(picture)
      if (!late) void send(picture)
    }
  }

  /** Large ones take a moment to be made smaller; whoever submits meanwhile means them, too. */
  let choosing = Promise.resolve()
  const choose = (chosen: File[]) => (choosing = choosing.then(() => take(chosen)))

  function send(picture: ChosenPicture) {
    picture.sending ??= (async () => {
      Object.assign(picture, { status: 'uploading', message: '0%' })
      const progress = (share: number) => void (picture.message = `${Math.round(share * 100)}%`)
      picture.address = await upload(ApiTable.default.upload_image, { image: picture.file! }, { progress })
      Object.assign(picture, picture.address ? { status: 'done' } : { status: 'failed', message: '轻触重试' })
      picture.sending = undefined
      report()
    })()
    return picture.sending
  }

  async function uploadAll() {
    await choosing
    const missing = pictures.value.filter(({ address }) => !address)
    if (!missing.length) return true
    const uncover = $loading.show('正在上传图片')
    await Promise.all(missing.map(send))
    uncover()
    return missing.every(({ address }) => address)
  }

  const release = ({ url, file }: ChosenPicture) => file && URL.revokeObjectURL(url)
  function remove(picture: ChosenPicture) {
    pictures.value = pictures.value.filter((each) => each !== picture)
    release(picture)
    report()
  }
  onUnmounted(() => pictures.value.forEach(release))

  return { pictures, choose, send, uploadAll, remove, report }
}
