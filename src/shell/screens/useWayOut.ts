import { $alert, $toast } from './feedback'
import type { Place } from './place'
import { router } from './router'
import { goBack, returnTo, useScreen } from './screens'

type Why = Parameters<typeof $alert>[0]

/** Nobody is led away without a word. */
function said(why: Why): Why {
  const { title, content } = typeof why === 'string' ? { content: why } : why
  return content || (title && title !== '提示') ? why : { title, content: '暂时无法显示' }
}

/** Ways out of a screen. They count while it is shown; whoever has left by themselves stays where they went. */
export function useWayOut() {
  const { shown } = useScreen()

  /** Says why there is nothing to do here, and goes back. */
  async function leave(why: Why, steps = 1) {
    if (shown.value) await $alert(said(why))
    if (shown.value) goBack(steps)
  }
  /** For a request without whose answer there is nothing to do here. */
  const refused = ({ msg }: { msg: string }) => leave({ title: '提示', content: msg })

  /** Puts another screen in the place of this one, or goes back to it where the user came from there. */
  async function goOn(to: Place) {
    if (shown.value) await returnTo(router.resolve(to).fullPath)
  }
  /** Says why there is nothing to do here, and opens another screen in this one's place. */
  async function leaveFor(to: Place, why: Why) {
    if (shown.value) await $alert(said(why))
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
