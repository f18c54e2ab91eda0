import { ref } from 'vue'
import { $toast } from '@/shell/screens/feedback'
import { whileShown } from '@/shell/screens/screens'
import { isMobile } from '@/shell/utils'

interface SmsCodeOptions {
  /** Asks for the code; true once it is on its way. */
  send: (mobile: string) => Promise<boolean>
  valid?: (mobile: string) => boolean
  /** How many seconds after a code the next one may be asked for. */
  free?: number
}

/**
 * Sends SMS codes, one at a time. `count` is what there is to wait, from 60 down, and undefined when a code
 * may be asked for. It follows the clock, so that a look at another screen makes nobody wait longer.
 */
export function useSmsCode({ send, valid = isMobile, free = 61 }: SmsCodeOptions) {
  const count = ref<number>()
  let answered = 0
  let timer = 0
  let sending = false

  function tick() {
    const passed = Date.now() - answered
    count.value = passed < free * 1000 ? 60 - Math.floor(passed / 1000) : undefined
    clearTimeout(timer)
    if (count.value !== undefined) timer = window.setTimeout(tick, 1000 - (passed % 1000))
  }
  whileShown(() => {
    tick()
    return () => clearTimeout(timer)
  })

  async function sendCode(mobile: string) {
    if (!mobile) return $toast('请输入手机号')
    if (!valid(mobile)) return $toast('手机号格式不正确')
    if (sending || count.value !== undefined) return
    sending = true
    if (await send(mobile)) {
      answered = Date.now()
      tick()
    }
    sending = false
  }
  function freeCode() {
    answered = 0
    tick()
  }

  return { count, sendCode, freeCode }
}
