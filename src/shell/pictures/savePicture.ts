import { phone } from '../phone'
import { $confirm, $toast } from '../screens/feedback'

/** Saves a picture once the user agrees, and says how that went; where the phone can't, how to do it by hand. */
export async function savePicture(address: string, question: Parameters<typeof $confirm>[0]) {
  if (!phone.savePicture) return $toast('长按图片保存')
  await $confirm(question)
  await phone.savePicture(address).then(
    () => $toast('保存成功'),
    () => $toast('下载失败'),
  )
}
