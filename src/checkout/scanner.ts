import { createApp } from 'vue'
import { useOnce } from '@/shell/buttons/once'
import { loadCode } from '@/shell/screens/code'
import { router } from '@/shell/screens/router'
import { shownScreen } from '@/shell/screens/screens'

const { run } = useOnce()

/**
 * Lets the user scan a code, or type its number. Undefined when they went back without one, and for a second tap.
 * A goods' number is the text's second field: `text.split(',')[1]`.
 */
export const scanQRCode = () =>
  run(async () => {
    const screen = shownScreen.value
    const { default: Scanner } = await loadCode(() => import('./Scanner.vue'))
    if (screen !== shownScreen.value) return
    return new Promise<string | undefined>((scanned) => {
      const place = document.body.appendChild(document.createElement('div'))
      const scanner = createApp(Scanner, { onDone: close })
      const stayHere = router.afterEach(() => close())
      scanner.mount(place)

      function close(text?: string) {
        stayHere()
        scanner.unmount()
        place.remove()
        scanned(text)
      }
    })
  })
