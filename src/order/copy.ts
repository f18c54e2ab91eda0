import { $alert, $copyText, $toast } from '@/shell/feedback'

/** Puts a number or an address on the clipboard, and says whether it is there. */
export const doCopy = (text: string) =>
  $copyText(text).then(
    () => $toast('复制成功'),
    () => $alert('复制失败! 请手动复制'),
  )
