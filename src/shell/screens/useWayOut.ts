import { $alert, $toast } from './feedback'
import type { Place } from './place'
import { router } from './router'
import { goBack, returnTo, useScreen } from './screens'

/** Ways out of a screen. They count while it is shown; whoever has left by themselves stays where they went. */
export function useWayOut() {
  const { shown } = useScreen()

  /** Says why there is nothing to do here, and goes back. */
  async function leave(why: Parameters<typeof $alert>[0], steps = 1) {
    if (shown.value) await $alert(why)
    if (shown.value) goBack(steps)
  }
  /** For a request without whose answer there is nothing to do here. */
  const refused = ({ msg }: { msg: string }) => leave({ title: '提示', content: msg || '暂时无法显示' })

  /** Puts another screen in the place of this one, or goes back to it where the user came from there. */
  async function goOn(to: Place) {
    if (shown.value) await returnTo(router.resolve(to).fullPath)
  }
  /** Says why there is nothing to do here, and opens another screen in this one's place. */
  async function leaveFor(to: Place, why: Parameters<typeof $alert>[0]) {
    if (shown.value) await $alert(why)
    await goOn(to)
  }
  /** Says how it went, and after `ms` goes on. Fulfilled only then: a button that waits for it stays dead. */
  async function told(text: string, ms: number, then: () => unknown = goBack) {
    $toast(text)
    await new Promise((read) => setTimeout(read, ms))
    if (shown.value) await then()
  }
  return { leave, refused, goOn, leaveFor, told }
}
